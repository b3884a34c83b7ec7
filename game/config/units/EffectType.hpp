// Status effects of fighters. Tables refer to them by number.
#pragma once
#include "engine/core/Enum.hpp"

// Numbers the effects upwards from None without explicit values, so Stun is 1 and Bleed 4. Add new
// effects at the end, or the numbers used in tables shift.
ENUM(EffectType, None, Stun, Silent, Knockout, Bleed, Burn, Health, Armor, Damage, AttackSpeed, MoveSpeedDown, CritDamage,
     CritRate, LifeStealRate, HealthRegenRate, DetectMeleeRange, DetectRange, Jump, Shield, Blind, PassiveSkill, Healing, Pickup,
     Talent, AntiEffect, HealthBar, UnitPart, MoveFastSpeedDown, MoveSpeedUp, MoveFastSpeedUp, BurnTrapEffect,
     DavadezuPassiveReduceCooldown, PhysicalDamageImmortal, MagicDamageImmortal, GrievousWounds, Resistance, Rooted, DelayExplose,
     Freeze, FreezeDevazaveEffect, Poison)
