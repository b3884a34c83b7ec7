/*
 * An enemy that chooses between a staff swing and a fire from the distance to its target. Entering
 * the attack state picks the attack type and the animation, and for the fire also fixes and marks
 * a spot on the ground. The later `spawn_skill` event lights the fire at that stored spot, with an
 * invisible-to-this-code link between the two steps: `positionTarget`. A bullet placed there
 * reports the units that enter, and each gets a burn effect.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/units/SkillData.hpp"
#include "game/enemies/base/BaseEnemy.hpp"
#include "game/enemies/base/EnemyShots.hpp"
#include "game/items/CustomStatKeyType.hpp"

// Swings its staff at melee distance. At a greater distance it lights a fire under its target. The fire burns all units that
// touch it, whatever their team.
struct COMPONENT(WitchDoctor, BaseEnemy) {
    FIELD(Ref<const IEffect>, fxTarget);  // marks the place of the fire
    FIELD(Ref<const IEffect>, fxFire);
    FIELD(Ref<const IEffect>, burnEffect);
    FIELD(Ref<const IBullet>, sphereBullet);
    float ignitePercent = 0;  // damage of each burn tick, as a share of the victim's maximum health
    float igniteTime = 0;
    // Set when the ranged attack starts and read when the fire is lit, so a target that moves away
    // in between can escape the flames.
    Vector2 positionTarget;

    void OnInit(Hook) override {
        SkillItemData& row = unitData->SkillsData().GetSkillData(0);
        // Both values come from the first skill row and fall back to 0 if the row lacks them.
        ignitePercent = row.GetValue(CustomStatKeyType::ignite_percent, 0);
        igniteTime = row.GetValue(CustomStatKeyType::ignite_time, 0);
    }
    void RefreshAttack() override {
        if (!target) return;
        // Melee is tested first and wins when both distances are valid. If neither is, the
        // previous attack type stays.
        if (IsValidDistanceAttack(*target, AttackType::Melee)) attackType = AttackType::Melee;
        else if (IsValidDistanceAttack(*target, AttackType::Range)) attackType = AttackType::Range;
    }
    void SetAnimationState(StateType stateType) override {
        if (stateType != StateType::Attack) return BaseEnemy::SetAnimationState(stateType);
        // Must come before the animation is chosen, which depends on the attack type.
        RefreshAttack();
        SetAnimation(attackType == AttackType::Range ? skill : attack);
        if (attackType != AttackType::Range || !target) return;
        positionTarget = EnemyShots::GroundUnder(*target);
        if (fxTarget) GamePlayUtility::GetAndInitEffect(*fxTarget, {.attacker = this, .position = positionTarget});
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        BaseEnemy::HandleOnAnimationEvent(type, event);
        if (event != AnimationEventType::spawn_skill || !target || !fxFire || !sphereBullet) return;
        GamePlayUtility::GetAndInitEffect(*fxFire, {.attacker = this, .position = positionTarget});
        // Stays on the spot for as long as the fire effect lasts, so the flames seen and the area
        // that burns end together.
        GamePlayUtility::GetAndInitBullet(*sphereBullet,
                                          {.attacker = this,
                                           .startPosition = positionTarget,
                                           .onEnter = {this, &WitchDoctor::HandleOnEnter},
                                           .teamType = TeamType::All,
                                           .size = {1, 1},
                                           .timeTrigger = fxFire->effectDuration});
    }
    // The burn scales with the victim: a share of 0.02 on a unit with 500 maximum health gives
    // ticks of 10.
    void HandleOnEnter(IBullet&, DynamicUnit* victim) {
        if (!victim) return;
        GamePlayUtility::GetAndInitEffect(
            *burnEffect,
            {.attacker = this, .victim = victim, .duration = igniteTime, .damage = ignitePercent * victim->MaxHealth()});
    }
};
