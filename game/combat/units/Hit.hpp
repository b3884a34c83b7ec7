// One hit on a unit:
//     victim.TakeDamage({totalDamage, DamageType::Physic, AttackType::Skill_0, unit});
#pragma once
#include "engine/core/Life.hpp"
#include "game/combat/units/AttackType.hpp"
#include "game/combat/units/DamageType.hpp"

struct DynamicUnit;

struct Hit {
    float damage = 0;  // raw damage, before armor and resistance; negative values heal
    DamageType damageType{};
    AttackType attackType{};
    Ref<DynamicUnit> attacker;  // null for traps, or if the attacker no longer exists
    bool canCrit = false;       // whether the hit can be critical; most normal attacks set it
    float delayTime = 0;        // seconds until the hit lands

    // Added to the share of the victim's armor or resistance that counts. Despite the names, positive values lower the damage.
    float armorPenetrationPercent = 0, resistancePenetrationPercent = 0;

    // Filled in by the damage pipeline.
    Ref<DynamicUnit> victim;
    bool isCrit = false;
    float healthLost = 0;  // health that the victim has lost: without what the shield absorbed, and no more than was left

    bool IsBurn() const { return attackType == AttackType::Burn; }
};
