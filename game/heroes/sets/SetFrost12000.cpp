/*
 * Rolls a chance for each normal attack hit that the hero deals, and on success slows the victim
 * by percentSlow for the given time.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"

// Normal attacks may slow their victim.
struct COMPONENT(SetFrost12000, BaseSetEquipment) {
    FIELD(float, percentActiveSkill, 0.05f);
    FIELD(float, time, 2);
    FIELD(float, percentSlow, 0.3f);

    void HandleOnDealDamage(const Hit& hit) override {
        if (GamePlayUtility::IsNormalAttack(hit.attackType) && MathUtility::GetBool(percentActiveSkill))
            hit.victim->DoSlowMoveSpeedEffect(percentSlow, time);
    }
};
