#include "game/battle/BattleManager.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// A burn, poison or bleeding: damages the victim once a second, except while the player cannot act.
struct COMPONENT(BurnEffect, DynamicEffect) {
    FIELD(AttackType, attackType, AttackType::Burn);
    FIELD(DamageType, damageType, DamageType::Pure);

    bool IsBuff() const override { return false; }

    void OnSetData(Hook) override { effectData.duration += 0.1f; }  // ends the effect only after its last hit
    void OnApply(Hook) override { InvokeRepeating(&BurnEffect::Burn, 1, 1); }

private:
    void Burn() {
        Ref<BattleManager> battle = BattleManager::Instance();
        if (IsRunning() && !(battle && battle->IsHeld()))
            effectData.victim->TakeDamage({std::max(effectData.damage, 2.f), damageType, attackType, effectData.attacker});
    }
};
