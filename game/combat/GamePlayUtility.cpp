#include "game/combat/GamePlayUtility.hpp"

#include "engine/core/Log.hpp"
#include "game/config/GameMode.hpp"

CustomStatKeyType GamePlayUtility::GetCustomStatKeyType(StatType statType) {
    using enum CustomStatKeyType;
    static constexpr CustomStatKeyType late[] = {resistance,
                                                 none,
                                                 blind,
                                                 accuracy,
                                                 burning,
                                                 none,
                                                 evasion,
                                                 wounded,
                                                 gold_gain,
                                                 attack_animation_speed,
                                                 armor_penetration_percent,
                                                 resistance_penetration_percent,
                                                 damage_reduce_percent,
                                                 endurance,
                                                 magic_reduce_percent,
                                                 physic_reduce_percent,
                                                 patrol_range,
                                                 fast_move_speed,
                                                 endurance_coldown,
                                                 dash_coldown,
                                                 crit_damage_reduce_percent};
    int index = int(statType);
    if (index < 0 || statType >= StatType::Last) return none;
    if (statType == StatType::Exp) return exp;
    if (statType < StatType::Exp) return CustomStatKeyType(index);
    if (statType < StatType::Resistance) return CustomStatKeyType(index + 4);
    return late[index - int(StatType::Resistance)];
}

StatType GamePlayUtility::GetStatType(CustomStatKeyType key) {
    using enum CustomStatKeyType;
    if (key >= none && key <= cost) return StatType(int(key));
    if (key >= damage_per_second && key <= attack_random_increase_attack) return StatType(int(key) - 4);
    switch (key) {
        case health_percent: return StatType::Health;
        case armor_percent: return StatType::Armor;
        case damage_percent: return StatType::Damage;
        case attack_speed_percent: return StatType::AttackSpeed;
        case move_speed_percent: return StatType::MoveSpeed;
        case resistance:
        case resistance_percent: return StatType::Resistance;
        case accuracy: return StatType::Accuracy;
        case blind: return StatType::Blind;
        case cooldown_reduction: return StatType::CooldownReduction;
        case evasion: return StatType::Evasion;
        case gold_gain: return StatType::GoldGain;
        case cooldown_max_stack:
        case dash_coldown: return StatType::DashCooldown;
        case armor_penetration_percent: return StatType::ArmorPenetrationPercent;
        case resistance_penetration_percent: return StatType::ResistancePenetrationPercent;
        case endurance: return StatType::Endurance;
        case magic_reduce_percent: return StatType::MagicReducePercent;
        case physic_reduce_percent: return StatType::PhysicReducePercent;
        case burning: return StatType::Burning;
        case wounded: return StatType::Wounded;
        case exp: return StatType::Exp;
        case fast_move_speed: return StatType::MoveFastSpeed;
        case patrol_range: return StatType::PatrolRange;
        case endurance_coldown: return StatType::EnduranceCooldown;
        case attack_animation_speed: return StatType::AttackAnimationSpeed;
        case crit_damage_reduce_percent: return StatType::CritDamageReducePercent;
        default: Log::Info("[Gameplay] Not implement: {}", NameOf(key)); return StatType::None;
    }
}

bool GamePlayUtility::IsDefinePercent(StatType statType) {
    switch (statType) {
        case StatType::CritDamagePercent:
        case StatType::CritPercent:
        case StatType::LifeStealPercent:
        case StatType::HealthRegenPercent:
        case StatType::Blind:
        case StatType::Burning:
        case StatType::Wounded:
        case StatType::AttackAnimationSpeed:
        case StatType::CritDamageReducePercent: return true;
        default: return false;
    }
}

int GamePlayUtility::CalculateStageId(GameMode gameMode, int chapter, ChapterMode chapterMode, int stage) {
    if (gameMode == GameMode::Tower) return 100000 + stage;
    if (gameMode == GameMode::DailyDungeon) chapter = 0;
    return int(gameMode) * 100000 + int(chapterMode) * 10000 + chapter * 1000 + stage;
}
