#include "game/heroes/base/ImpulseSwordHero.hpp"

// The reaper: wide sweeps with a scythe. Many of them hit twice, each time for half the damage.
struct COMPONENT(Zizovu, ImpulseSwordHero) {
    FIELD(float, chargeAtkForce);  // force with which the last hit of the charged attack pulls its victims in

    void HitOnGround(DynamicUnit& victim, AnimationType stroke) override {
        if (stroke == attack_3) DealBlow(victim, attack4DamagePercent * 0.5f, AttackType::ComboNormal, indexHitBox == 1 ? 1 : 0);
        else DealBlow(victim, attackDamagePercent * (stroke == attack_2 ? 0.5f : 1), AttackType::ComboNormal, 0);
    }
    void HitInAir(DynamicUnit& victim, AnimationType stroke) override {
        if (stroke == air_attack_2) DealBlow(victim, attackDamagePercent * 0.5f, AttackType::ComboAir, 2);
        else ImpulseSwordHero::HitInAir(victim, stroke);
    }
    void HitCharged(DynamicUnit& victim) override {
        DealBlow(victim, attackChargeDamagePercent * 0.25f, AttackType::ComboNormal, indexHitBox == 3 ? 5 : 0);
        if (indexHitBox == 3) victim.AddForceOtherUnit(Direction() * -1, chargeAtkForce);
    }
    void HitChargedInAir(DynamicUnit& victim) override {
        DealBlow(victim, airAttackChargeDamagePercent * 0.5f, AttackType::ComboNormal, indexHitBox == 0 ? 6 : 7);
    }
};
