/*
 * Runs a caster with a normal bolt, a single teleport and a stunning bolt. Animation events
 * release the bolts, and their hit callbacks deal the damage. The teleport instead waits for the
 * length of its start animation, then moves the unit and plays the end animation.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/BoltEnemy.hpp"
#include "game/items/CustomStatKeyType.hpp"

struct COMPONENT(BlindAcolyte, BoltEnemy) {
    CHILD(SceneObject, target_fx_attack);

    Vector2 BulletPosition() const override { return target_fx_attack->Position(); }
    AppearType GetAppearType() const override { return AppearType::Type_4; }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        BoltEnemy::HandleOnAnimationEvent(type, event);
        if (type == attack && event == AnimationEventType::attack) FireBolt(EnemyShots::Aim(*this));
    }
    // The damage is rolled when the bolt hits, not when it is shot.
    void OnBoltHit(DynamicUnit& victim) override { victim.TakeDamage({DamageRandom(), damageType, attackType, this, true}); }
};

// Teleports once, at half health, to the side with more room.
struct COMPONENT(BlindAcolyteSkill0, ISkillActive) {
    FIELD(float, teleportRange, 20);
    // Stays false until OnSetData arms the skill; setting the data again arms it anew.
    bool canTeleport = false;
    Routine teleport;

    void OnSetData(Hook) override { canTeleport = true; }
    bool IsUsable() const override { return canTeleport && unit->HealthPercent() <= 0.5f; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // Spent at the start, so a teleport that is cancelled is not available again.
        canTeleport = false;
        teleport = Delay(unit->GetAnimationTime(AnimationType::teleport_start), {this, &BlindAcolyteSkill0::Teleport});
    }
    void Teleport() {
        Vector2 here = unit->Position();
        float right = GamePlayUtility::GetEndPosition(*unit, {1, 0}, teleportRange).x;
        float left = GamePlayUtility::GetEndPosition(*unit, {-1, 0}, teleportRange).x;
        // At x = 10 with ends at 30 and 4, the room is 20 against 6, so the unit goes right. With
        // ends at 18 and 2 both sides have 8, and the tie goes left.
        bool isRight = right - here.x > here.x - left + 0.001f;  // ignores rounding errors if both sides have equal room
        unit->SetPosition({isRight ? right : left, here.y});
        unit->SetAnimation({AnimationType::teleport_end, false, false});
    }
    // Without this, a skill cancelled during the start animation would still move the unit when
    // the delay is over.
    void OnCancel(Hook) override { teleport.Stop(); }
};

// A bolt that stuns.
struct COMPONENT(BlindAcolyteSkill1, ISkillActive) {
    FIELD(Ref<const IBullet>, bullet);
    FIELD(Ref<SceneObject>, targetSkill);  // follows the bone "target_fx_skill"
    float stun_time = 0;

    // Read here, so a bolt shot before the data is set would stun for 0 seconds.
    void OnSetData(Hook) override { stun_time = GetValue(CustomStatKeyType::stun_time); }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::skill)
            EnemyShots::Straight(*unit, *bullet, targetSkill->Position(), {this, &BlindAcolyteSkill1::HandleOnEnter});
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) {
        if (!victim) return;
        victim->TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_0, unit});
        // The stun names the caster as its source and comes after the damage.
        victim->DoStun(stun_time, unit.Get());
    }
};
