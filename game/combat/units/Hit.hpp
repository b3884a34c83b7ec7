// One blow, shot or flame on its way to a unit:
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
    Ref<DynamicUnit> attacker;  // none: a trap, or an owner who is gone
    bool canCrit = false;       // strokes and shots of normal attacks can
    float delayTime = 0;        // seconds until it lands

    // Share of the victim's defence; it makes that count for more.
    float armorPenetrationPercent = 0, resistancePenetrationPercent = 0;

    // Known while it lands.
    Ref<DynamicUnit> victim;
    bool isCrit = false;

    bool IsBurn() const { return attackType == AttackType::Burn; }
};
