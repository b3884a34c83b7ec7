// All animations that the code plays by name. A skeleton may lack most of them.
#pragma once
#include "engine/core/Enum.hpp"

// Entries without a number continue from the one before: attack is 0 and get_hurt ends the first
// run at 52, then skill restarts at 60. An entry inserted into a run shifts the rest of that run,
// up to the next explicit number. The gaps limit how much a run can grow: after get_hurt, 53 to 59
// are free, and an eighth new entry there would get 60, the value of skill, without any complaint
// from the language. Adding after skill_fall moves nothing. The numbers do not group related
// animations: skill_4_4 is 1, while skill_4 is 77.
ENUM(AnimationType, none = -1, attack, skill_4_4, attack_1, attack_2, attack_3, attack_4, air_attack, air_attack_1, air_attack_2,
     air_attack_3, air_attack_4, appear, attack_block, dash, dash_attack, dash_air, dash_air_attack, die, die_1, die_knock,
     die_idle_bottom, die_run_bottom, die_upper, die_upper_front, die_upper_landing, die_upper_landing_front, die_knocked,
     die_knocked_landing, die_weapon, die_weapon_1, die_weapon_2, die_head, fall, skill_3_3, hugged, idle, idle_1, idle_2,
     skill_jump, jump_end, jump_end_hard, jump_middle, jump_start, jump_start_double, skill_4_1_1, skill_4_1_2, skill_4_1_3,
     skill_4_1_4, skill_4_1_5, skill_4_1_6, skill_3_4, holding, get_hurt, skill = 60, skill_1, skill_1_1, skill_1_start,
     skill_1_end, skill_2, skill_2_1, skill_2_2, skill_3 = 73, skill_4 = 77, skill_5, skill_6, skill_7, stand_up = 83, stun,
     appear_standby = 93, appear_end, move, move_1, move_fast, move_fast_1, move_to_attack, move_torch, move_very_fast, sleep,
     knock_flying, knock_landing, idle_torch, idle_torch_ready, attack_torch, attack_torch_1, detect, move_fast_torch,
     move_to_attack_torch, die_fly_upper, die_landing_upper, die_flying_upper = 115, move_fast_turn, skill_2_loop, turn,
     over_through, appear_end_1, appear_standby_1, die_flying_bottom, die_landing_bottom, move_fast2, sleep_get_hurt, appear_1,
     appear_2, skill_1_loop_1, skill_1_loop_2, paralyze_start, paralyze_loop, paralyze_loop_hurt, paralyze_end, combo_attack,
     skill_4_1 = 138, skill_1_2 = 140, skill_3_2, appear_end_torch, appear_standby_torch, paralyze_special_end = 148,
     paralyze_special_hurt, special_attack, knock_up, dash_end, idle_3, appear_start = 155, paralyze_special_hurt2, paralyze_die,
     knock_down, attack_torch_2, attack_special, move_fast_back, appear_type_4, appear_type_4_1, teleport_start, teleport_end,
     skill_end, knock_landing_1 = 170, skill_3_1, skill_4_start, attack_charge, air_attack_charge, get_hurt_1, get_hurt_2,
     appear_end_torch2, move_fast_torch_1, appear_type_5, appear_end_type_5, skill_1_loop_3, knock_hold, move_back,
     move_fast_torch_back, skill_0, skill_0_1, stun_1, paralyze_special_hurt_1 = 189, knock_landing_2, knock_back, skill_stop,
     skill_4_2, skill_3_air, skill_1_air, skill_torch_1, move_torch_1, skill_dash, select, skill_0_2, skill_5_1 = 202,
     skill_4_air, skill_0_air, skill_2_air, cutscene_sleep, cutscene_sleep_blink, cutscene_stand_up, move_up, hug, idle2,
     skill_fall)
