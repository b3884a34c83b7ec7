// The stats of fighters and the parameters of their skills. Tables store the numbers.
#pragma once
#include "engine/core/Enum.hpp"

// Numbers the stats from Health, which is 0, with None as -1 for no stat. Entries without a number
// take the previous one plus one, so inserting or removing one in the middle would change what the
// numbers in tables mean. Last is no stat but the end mark, one above the highest number.
ENUM(StatType, None = -1, Health, Armor, Damage, AttackSpeed, MoveSpeed, CritDamagePercent, CritPercent, LifeStealPercent,
     HealthRegenPercent, DetectRange, Shield, Cost, Exp, DamagePerSecond, Range, Time, Ratio, Cooldown, ValuePerSecs, Value,
     UpgradeValue, SlowTime, SlowPercent, SilentTime, IgniteTime, IgnitePercent, StunTime, Distance, StunPercent, MinValue,
     MaxValue, CritDamageInCreaseAttackSpeed, HealthLostIncreaseDamageReduce, AttackRandomIncreaseAttack, Resistance,
     OriginalMoveSpeed, Blind, Accuracy, Burning, CooldownReduction, Evasion, Wounded, GoldGain, AttackAnimationSpeed,
     ArmorPenetrationPercent, ResistancePenetrationPercent, DamageReducePercent, Endurance, MagicReducePercent,
     PhysicReducePercent, PatrolRange, MoveFastSpeed, EnduranceCooldown, DashCooldown, CooldownMaxStack = 53,
     CritDamageReducePercent, Last)
