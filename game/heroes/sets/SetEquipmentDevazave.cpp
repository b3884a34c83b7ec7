/*
 * Answers each normal attack hit that the hero deals with a random roll, and on success puts the
 * freeze effect on the victim for frezzeDuration. Hits of other attack types return before the
 * roll.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"

// Normal attacks may freeze their victim.
struct COMPONENT(SetEquipmentDevazave, BaseSetEquipment) {
    FIELD(float, rateActiveSkill, 5);  // chance in percent
    FIELD(float, frezzeDuration, 4);
    FIELD(Ref<const IEffect>, freezeDevazaveEffect);

    void HandleOnDealDamage(const Hit& hit) override {
        if (!GamePlayUtility::IsNormalAttack(hit.attackType) || !MathUtility::GetRandom(rateActiveSkill)) return;
        GamePlayUtility::GetAndInitEffect(*freezeDevazaveEffect,
                                          {.attacker = hit.attacker, .victim = hit.victim, .duration = frezzeDuration});
    }
};
