// The names of stats in design sheets; those in "_percent" are given in percent.
#pragma once
#include "engine/core/Enum.hpp"

// The names are also data: CustomStatItemData::ParseData reads them from the "key" column, so a
// changed spelling, even of endurance_coldown, no longer matches the sheets. Numbers count up from
// none = -1, so health is 0, armor 1 and damage 2; a name inserted in the middle shifts those
// after it. Keys without a StatType have their value used as it is.
ENUM(CustomStatKeyType, none = -1, health, armor, damage, attack_speed, move_speed, crit_damage_percent, crit_percent,
     life_steal_percent, health_regen_percent, detect_range, shield, cost, health_percent, armor_percent, damage_percent,
     attack_speed_percent, move_speed_percent, damage_per_second, range, time, ratio, cooldown, value_per_secs, value,
     upgrade_value, slow_time, slow_percent, silent_time, ignite_time, ignite_percent, stun_time, distance, stun_percent,
     min_value, max_value, crit_damage_increase_attack_speed, health_lost_increase_damage_reduce, attack_random_increase_attack,
     resistance, rate, max_damage, accuracy, blind, cooldown_reduction, evasion, stack, gold_gain, cooldown_max_stack,
     armor_penetration_percent, resistance_penetration_percent, damage_reduce_percent, damage_second_percent, range_second,
     number, damage_percent2, endurance, magic_reduce_percent, physic_reduce_percent, burning, wounded, exp, fast_move_speed,
     patrol_range, endurance_coldown, dash_coldown, move_fast_back_speed, damage_percent3, range_min, resistance_percent,
     attack_animation_speed, crit_damage_reduce_percent)
