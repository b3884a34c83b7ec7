// Events that skeletons send during their animations.
#pragma once
#include "engine/core/Enum.hpp"

// The values simply count up from none, which is 0 here and not -1 as in AnimationType. An entry
// inserted in the middle therefore renumbers all that follow; one added at the end changes no
// existing value. FrameTable.cpp compares the event names hitbox and hitstop as text, so renaming
// those two here does not reach its tests.
ENUM(AnimationEventType, none, attack_block, cancel_anim, move_combo, vibranium_easy, vibranium_normal, vibranium_hard, foot_step,
     start_rotate, end_rotate, bounce, fall, attack, can_hurt, die, stop, move_charge_back, skill_4_throwsword, attack_range,
     ghost_on, ghost_off, spawn_skill, shoot, skill_1, skill_2, skill_3, skill_4, skill_5, skill_6, skill_7, skill_7_phase1,
     skill_7_phase2, skill_7_phase3, move_combo_back, attack_1, attack_2, attack_3, attack_4, air_attack, air_attack_1,
     air_attack_2, air_attack_3, dash_attack, over_through, jump_forward, skill, flip, slide_back, move_attack_1, move_attack_2,
     detect, hold_on, hold_off, move_back, move_skill_3, move_skill_5, bounce_hold, throw_away, move, dodge, attack_special,
     exploder, skill_6_final, skill_6_up, skill_6_jump, hitbox, back_to_idle, end_hitbox, move_charge, skill_0, hitstop,
     attack_charge, air_attack_charge, detect_flip, can_take_damage, skill_0_jump, jump, immortal, vfx_map_1, vfx_map_2, hud_in,
     hud_out, can_flip, dash, on_land, jump_back)
