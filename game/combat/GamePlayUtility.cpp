/*
 * Answers small questions about battle types, converts between stage and stat encodings, and
 * brings effects and bullets to life. The queries depend only on their arguments and, for the boss
 * forms, on the config lists; several of them test ranges of enum values, so the order of those
 * enums matters. Effects and bullets take one path: the public templates in the header pass the
 * template object to SpawnEffect or SpawnBullet, which complete the data, take an instance from
 * the pool, hand it the data and then initialise it. The last functions act on all units through
 * the battle's managers, which may be absent.
 */
#include "game/combat/GamePlayUtility.hpp"

#include <algorithm>

#include "engine/core/Log.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/map/EnemyTimeDelayUtillity.hpp"
#include "game/combat/bullets/BulletPool.hpp"
#include "game/combat/effects/EffectPool.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/ItemType.hpp"

// ---- kinds

template <class T> static bool IsIn(T value, std::initializer_list<T> all) {
    // The initializer_list parameter lets callers write the accepted values in braces. A vector
    // cannot bind to it, which is why the config lists need the overload below.
    return std::find(all.begin(), all.end(), value) != all.end();
}
static bool IsIn(UnitType value, const std::vector<UnitType>& all) {
    return std::find(all.begin(), all.end(), value) != all.end();
}

bool GamePlayUtility::IsUnitFace1(UnitType unitType) { return IsIn(unitType, ConfigConstants::Instance().enemyFace1); }
bool GamePlayUtility::IsUnitFace2(UnitType unitType) { return IsIn(unitType, ConfigConstants::Instance().enemyFace2); }

// Relies on the order of StatusType: a status inserted between Stun and Rooted becomes a control
// status without a change here.
bool GamePlayUtility::IsControlStatus(StatusType type) { return type >= StatusType::Stun && type <= StatusType::Rooted; }
bool GamePlayUtility::IsValidComsumable(ItemType itemType) { return itemType == ItemType::EquipmentPiece; }
bool GamePlayUtility::IsWeaponUltimateProSelect(ItemType itemType) { return itemType == ItemType::WeaponUltimateProSelection; }

// ---- families of animations

bool GamePlayUtility::IsAnimationIdle(AnimationType type) { return type == idle || type == idle_1; }
bool GamePlayUtility::IsAnimationMove(AnimationType type) {
    // The range covers the enumerators from move to move_fast_1 in their declared order. The
    // listed ones are named singly, so a new movement animation outside the range has to be added
    // to the list.
    return (type >= move && type <= move_fast_1) || IsIn(type, {move_torch, move_very_fast, move_fast_torch, move_fast_torch_1});
}
bool GamePlayUtility::IsAnimationComboAttackNoAir(AnimationType type) {
    // The plain attack is tested apart from the numbered range attack_1 to attack_4, and the torch
    // variants and the attacks out of a move are listed by name.
    return type == attack || (type >= attack_1 && type <= attack_4) ||
        IsIn(type, {move_to_attack, attack_torch, attack_torch_1, move_to_attack_torch});
}
bool GamePlayUtility::IsAnimationComboAttack(AnimationType type) {
    // Extends the ground attacks by the air range, which here runs to air_attack_4, and by
    // combo_attack. IsAnimationAirAtk stops at air_attack_3, so the two ranges are not
    // interchangeable.
    return IsAnimationComboAttackNoAir(type) || (type >= air_attack && type <= air_attack_4) || type == combo_attack;
}
bool GamePlayUtility::IsAnimationAirAtk(AnimationType type) { return type >= air_attack && type <= air_attack_3; }
bool GamePlayUtility::IsAnimationDashAttack(AnimationType type) { return type == dash_attack || type == dash_air_attack; }
bool GamePlayUtility::IsAnimationChargeDashAttack(AnimationType type) {
    // Every dash attack also counts here, so callers that must tell the two apart should test
    // IsAnimationDashAttack first.
    return IsAnimationDashAttack(type) || type == attack_charge || type == air_attack_charge;
}
bool GamePlayUtility::IsAnimationJumpStart(AnimationType type) { return type == jump_start || type == jump_start_double; }
bool GamePlayUtility::IsAnimationJumpEnd(AnimationType type) { return type == jump_end || type == jump_end_hard; }
bool GamePlayUtility::IsAnimationGetHurt(AnimationType type) { return IsIn(type, {get_hurt, get_hurt_1, get_hurt_2}); }
bool GamePlayUtility::IsAnimationApearStandBy(AnimationType type) {
    return IsIn(type, {appear_standby, appear_standby_1, appear_standby_torch});
}
// Searches the animation's name instead of its enum value, so renaming an animation can change the
// result of the three functions below.
static bool IsNamed(AnimationType type, std::string_view part) { return NameOf(type).find(part) != std::string::npos; }
bool GamePlayUtility::IsAnimationParalyze(AnimationType type) { return IsNamed(type, "paralyze"); }
// "knock" is also part of "knocked", so this is true for everything that IsAnimationKnocked
// accepts.
bool GamePlayUtility::IsAnimationKnock(AnimationType type) { return IsNamed(type, "knock"); }
bool GamePlayUtility::IsAnimationKnocked(AnimationType type) { return IsNamed(type, "knocked"); }

float GamePlayUtility::GetTimeAnimation(const SkeletonAnimation& skeleton, AnimationType type) {
    // A skeleton without loaded data is treated like one that lacks the animation; both give a
    // length of 0.
    const Skeleton::Animation* animation = skeleton.Data() ? skeleton.Data()->FindAnimation(NameOf(type)) : nullptr;
    return animation ? animation->duration : 0;
}
bool GamePlayUtility::ExitAnimationType(const SkeletonAnimation& skeleton, AnimationType type) {
    return skeleton.Data() && skeleton.Data()->FindAnimation(NameOf(type));
}
void GamePlayUtility::SetAnimation(SkeletonAnimation& skeleton, AnimationType type, bool loop, bool canIdle) {
    // Leaves the current animation running when the requested one does not exist.
    if (!ExitAnimationType(skeleton, type)) return;
    float duration = skeleton.SetAnimation(0, NameOf(type), loop).Duration();
    // Queued on the same track 0, with the length of the first animation as the delay. The delay
    // is one pass long even if `loop` is true.
    if (canIdle) skeleton.AddAnimation(0, NameOf(idle), true, duration);
}

// ---- stages

int GamePlayUtility::CalculateStageId(GameMode gameMode, int chapter, ChapterMode chapterMode, int stage) {
    // Tower stages ignore chapter and difficulty and get a fixed base: stage 7 becomes 100007.
    if (gameMode == GameMode::Tower) return 100000 + stage;
    // Daily dungeons have no chapter of their own in the id, so whatever the caller passes is
    // dropped.
    if (gameMode == GameMode::DailyDungeon) chapter = 0;
    // Each part has its own decimal places: three digits for the stage, one for the chapter, one
    // for the difficulty, and the game mode above them. The parts stay distinct only while stage
    // is below 1000 and chapter and difficulty are below 10; chapter 10 would give the same number
    // as one difficulty higher with chapter 0.
    return int(gameMode) * 100000 + int(chapterMode) * 10000 + chapter * 1000 + stage;
}

std::string GamePlayUtility::GetStageName(GameMode gameMode, int mapId, int stageId, bool isTutorial, CampaignType campaignType) {
    // The tutorial comes first because it replaces the name of whatever mode it is played in.
    if (isTutorial) return GameLocalize::GetText("common/tutorial");
    switch (gameMode) {
        case GameMode::Campaign: {
            std::string stage = BattleStartData::GetStageStr(stageId, campaignType);
            // The difficulty comes from the current battle's start data, not from a parameter, so
            // the name fits only the stage that this data describes.
            std::string mode = GameLocalize::GetChapterMode(BattleStartData::Instance().ChapterMode());
            // Maps are counted from 0 in code and from 1 on screen, so mapId 2 is shown as 3. The
            // tower does the same with its stageId.
            return GameLocalize::GetTextFormat("campaign/map_stage_intro", {mapId + 1, stage, mode});
        }
        case GameMode::Tower:
            return GameLocalize::GetTextFormat("campaign/map_tower_intro",
                                               {stageId + 1, GameLocalize::GetTextTab("tower_of_doom", "account_info")});
        case GameMode::DailyDungeon: return GameLocalize::GetIntroDailyDungeon();
        case GameMode::Survival: return GameLocalize::GetTextTab("map_survival_intro", "survival");
        // Modes without a text of their own get an empty name.
        default: return {};
    }
}

// ---- stats

CustomStatKeyType GamePlayUtility::GetCustomStatKeyType(StatType statType) {
    using enum CustomStatKeyType;
    // StatType is the index into this table, so an entry's place is its meaning. A new StatType
    // needs its key at the same position, and the two `none` entries hold the places of stats that
    // have no key.
    static constexpr CustomStatKeyType keys[] = {// in the order of StatType
                                                 health,
                                                 armor,
                                                 damage,
                                                 attack_speed,
                                                 move_speed,
                                                 crit_damage_percent,
                                                 crit_percent,
                                                 life_steal_percent,
                                                 health_regen_percent,
                                                 detect_range,
                                                 shield,
                                                 cost,
                                                 exp,
                                                 damage_per_second,
                                                 range,
                                                 time,
                                                 ratio,
                                                 cooldown,
                                                 value_per_secs,
                                                 value,
                                                 upgrade_value,
                                                 slow_time,
                                                 slow_percent,
                                                 silent_time,
                                                 ignite_time,
                                                 ignite_percent,
                                                 stun_time,
                                                 distance,
                                                 stun_percent,
                                                 min_value,
                                                 max_value,
                                                 crit_damage_increase_attack_speed,
                                                 health_lost_increase_damage_reduce,
                                                 attack_random_increase_attack,
                                                 resistance,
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
    // Catches a table that is too short or too long, but not two entries in the wrong order.
    static_assert(std::size(keys) == size_t(StatType::Last));
    // The range test must come before the lookup: values below Health or from Last upwards have no
    // entry and give `none`.
    return statType >= StatType::Health && statType < StatType::Last ? keys[size_t(statType)] : none;
}

// Several keys can lead to one stat, so this is not an exact inverse of GetCustomStatKeyType:
// health_percent becomes Health, which converts back to health. Callers that need to know whether
// a value is flat or a percentage must keep the key.
StatType GamePlayUtility::GetStatType(CustomStatKeyType key) {
    using enum CustomStatKeyType;
    // In this range both enums use the same numbers, so a cast is enough. Inserting an enumerator
    // into one of them alone would shift the results.
    if (key >= none && key <= cost) return StatType(int(key));
    // Here the key's number is four higher than the stat's. The offset has to change if
    // enumerators are added before this range in only one of the enums.
    if (key >= damage_per_second && key <= attack_random_increase_attack) return StatType(int(key) - 4);
    // The remaining keys follow no common offset and are matched by name.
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
        // A key without a stat is logged and gives None instead of stopping the battle, so callers
        // must be able to handle None.
        default: Log::Info("[Gameplay] Not implement: {}", NameOf(key)); return StatType::None;
    }
}

bool GamePlayUtility::IsDefinePercent(StatType statType) {
    // Decided by this list and not by the stat's name: ArmorPenetrationPercent, for example, gives
    // false. A new stat counts as flat until it is added here.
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

float GamePlayUtility::GetDamageIgnoreArmor(float damage, float armor, float ignorePercent) {
    // Fits a rule in which armor scales damage by 100 / (100 + armor). With damage 100, armor 100
    // and ignorePercent 0.5, the result is 100 * 200 / 150 = 133.3; the full armor halves that to
    // 66.7, just what 100 damage does against armor 50. ignorePercent is a fraction, and 0 leaves
    // the damage unchanged. The absolute value keeps the divisor positive for negative armor, as
    // long as the fraction does not exceed 1. Damage of 0 or less is returned as it is.
    return damage <= 0 ? damage : damage * (100 + std::abs(armor)) / (100 + std::abs(armor) * (1 - ignorePercent));
}

// ---- effects and bullets

IEffect& GamePlayUtility::SpawnEffect(const IEffect& from, EffectData data) {
    // A negative duration stands for "not given" and is replaced by the template's; 0 is kept.
    // `data` is a copy, so the caller's struct does not change.
    if (data.duration < 0) data.duration = from.effectDuration;
    IEffect& effect = EffectPool::Instance()->Spawn(from);
    // The data has to be set before Init, so that Init finds the victim and the duration of this
    // use and not what a pooled object held before.
    effect.SetData(data);
    effect.Init();
    return effect;
}
IEffect* GamePlayUtility::GetAndInitEffect(const std::string& path, const EffectData& data) {
    const auto* effect = Templates::Load<IEffect>(path);
    if (!effect) Log::Error("There is no effect \"{}\"", path);
    // Goes on through the header's overload for template objects, so effects loaded by path get
    // the same defaults and the same order of calls. Callers must be ready for null.
    return effect ? &GetAndInitEffect(*effect, data) : nullptr;
}

IBullet& GamePlayUtility::SpawnBullet(const IBullet& from, BulletData data) {
    // The attacker may be absent, so each default below that is taken from it needs this test.
    const DynamicUnit* attacker = data.attacker.Get();
    if (!data.startPosition && attacker) data.startPosition = attacker->BulletPosition();
    // Without an attacker the team is set to All even if the caller gave another one. With an
    // attacker, a given team is kept, and a missing one becomes the opposite side: Ally for an
    // Enemy attacker, Enemy for one of the Ally team.
    if (!attacker) data.teamType = TeamType::All;
    else if (!data.teamType) data.teamType = IsReverse(attacker->teamType);
    IBullet& bullet = BulletPool::Instance()->Spawn(from);
    // As with effects, the completed data goes in before Init runs.
    bullet.SetData(data);
    bullet.Init();
    return bullet;
}

// ---- all units of the battle

void GamePlayUtility::SetHoldOffHero() {
    // Outside a battle there may be no manager, and then there is nobody to free.
    if (auto manager = UnitManager::Instance())
        for (DynamicUnit& unit : manager->GetHeros()) unit.SetIsHolding(false);
}
void GamePlayUtility::StopAndDesiableAllEnemy() {
    // The queue and the manager are tested separately, so the absence of one does not keep the
    // other from being handled. The queue is emptied first, before the enemies are disabled.
    if (auto queue = EnemyTimeDelayUtillity::Instance()) queue->CleanData();
    if (auto manager = UnitManager::Instance()) manager->DisableAllEnemy();
}
