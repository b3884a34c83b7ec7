#include "game/combat/effects/FreezeEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// Adds up the damage that the victim takes, and deals half of it again when the freeze ends.
struct COMPONENT(FreezeDevazaveEffect, FreezeEffect) {
    FIELD(float, maxHpEnemyPercent, 0.2f);  // limit of the damage at the end, as a fraction of the victim's maximum health
    FIELD(float, dame, 0.5f);

    void OnApply(Hook) override {
        effectData.victim->OnCalculateTakeDamage += {this, &FreezeDevazaveEffect::HandleOnCalculateTakeDamage};
    }
    void OnRevoke(Hook) override {
        DynamicUnit& victim = *effectData.victim;
        victim.OnCalculateTakeDamage -= {this, &FreezeDevazaveEffect::HandleOnCalculateTakeDamage};
        if (damageBonus <= 0) return;
        float damage = std::min(std::max(damageBonus * dame, 1.f), victim.MaxHealth() * maxHpEnemyPercent);
        victim.TakeDamage({damage, DamageType::Pure, AttackType::Bonus, effectData.attacker});
    }

private:
    void HandleOnCalculateTakeDamage(float& damage, const Hit& hit) {
        if (!hit.IsBurn() && damage > 0) damageBonus += damage;
    }
    float damageBonus = 0;
};
