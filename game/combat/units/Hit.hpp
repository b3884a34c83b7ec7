// One hit on a unit:
//     victim.TakeDamage({totalDamage, DamageType::Physic, AttackType::Skill_0, unit});
#pragma once
#include "engine/core/Life.hpp"
#include "game/combat/units/AttackType.hpp"
#include "game/combat/units/DamageType.hpp"

struct DynamicUnit;

struct Hit {
    float damage = 0;  // raw; below 0 it heals
    DamageType damageType{};
    AttackType attackType{};
    Ref<DynamicUnit> attacker;  // none for traps, or when the attacker is gone
    bool canCrit = false;       // normal attacks pass true
    float delayTime = 0;        // seconds until it lands

    // Added to the fraction of the victim's defence that counts, so a positive value lowers the damage.
    float armorPenetrationPercent = 0, resistancePenetrationPercent = 0;

    // Filled in by the damage pipeline.
    Ref<DynamicUnit> victim;
    bool isCrit = false;

    bool IsBurn() const { return attackType == AttackType::Burn; }
};
