/*
 * A plain melee enemy with one skill, driven by two animation events: move_back picks the goal and
 * hops away, then move dashes to that goal. The events must come in this order, or the dash uses
 * an old goal.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// A weak, quick melee enemy.
struct COMPONENT(ForsakenGremlin, NormalEnemy) {};

// Hops back, then dashes in. A dash that misses ends early.
struct COMPONENT(ForsakenGremlinSkill0, ISkillActive) {
    FIELD(float, rangeMoveBack, 3);
    FIELD(float, speedBack, 10);
    FIELD(float, speedMove, 20);
    Vector2 poisitionMove;

    bool CanBackToIdle() const override { return unit->IsAnimation(AnimationType::skill_0); }
    void OnTriggerEvent(AnimationEventType event) override {
        if (!unit->IsAnimation(AnimationType::skill_0)) return;
        if (event == AnimationEventType::move) unit->DoMoveSkillPhysic(poisitionMove, speedMove);
        if (event != AnimationEventType::move_back) return;
        Vector2 here = unit->Position(), hero = Player() ? Player()->Position() : here;
        // Fixed before the hop, so a hero who moves on can escape the dash. Keeping the unit's own
        // y makes the dash level.
        poisitionMove = {GamePlayUtility::CalculateAttackPosition(here, hero, unit->DistanceMeleeAttack()).x, here.y};
        unit->DoMoveSkillPhysic(unit->GetCustomUnitPosition(-rangeMoveBack, 0), speedBack);
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, DamageType::Physic, AttackType::Skill_0); }
};
