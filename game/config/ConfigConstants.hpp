// Numbers and lists that many parts of the game share: ConfigConstants::Instance().LimitPromote. content/Data/Constants.txt sets
// and explains those that designers may change, under the same names.
#pragma once
#include "engine/core/Type.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/shop/EventGachaType.hpp"
#include "game/core/constants/UnitType.hpp"

// Declared with its underlying type, so that ColorOf can take a grade without this header
// including the enum's definition; that definition must keep int as well.
enum class GradeType : int;

// The static constexpr members are compiled in, so the text file cannot change them. The FIELD
// members get their values from that file when Instance() reads it. Their names are the link
// between the two: a rename here needs the same rename in the file, and in FixedInterface if the
// name is listed there.
class ConfigConstants {
public:
    // The object is a local static of this function, so C++ builds it exactly once even if several
    // threads make the first call together. It is const, so a value cannot be adjusted through it
    // while the game runs.
    static const ConfigConstants& Instance();  // read on first use
    // Returns a reference to one of the Color fields below, without a copy. A grade that has no
    // case of its own gets ColorCommon, so the result is always one of these fields.
    const std::string& ColorOf(GradeType grade) const;

    static constexpr float DefaultTimeScale = 1;
    // A week is 7 * 86400 = 604800 seconds. The 64-bit type keeps products with a number of days
    // in range: 24856 days in seconds already exceed a 32-bit int.
    static constexpr int64_t TimeOfDaySeconds = 86400, TimeOfWeekSeconds = 604800;
    // Such effects do have a limit in numbers: 9999 seconds are 2 hours, 46 minutes and 39
    // seconds.
    static constexpr float MaxTimeDuration = 9999;  // seconds; the duration of effects without an end
    // One billion is represented exactly by a float and still fits into a 32-bit int, so
    // converting it to int does not overflow.
    static constexpr float DamageKill = 1000000000;
    static constexpr int DamageBlock = 0;
    static constexpr float OffsetCompareDistance = 0.1f;
    static constexpr UnitType FirstHero = UnitType::Zedivi;         // the hero with whom every player begins
    // Ordinary stages count from 0, so negative ids cannot collide with one of them.
    static constexpr int StageTutorialId = -1, StageFarmId = -2;    // stages outside the numbering of their chapter
    static constexpr int LimitNumberSetPro = 100;                   // equipment sets with lower ids come only from events
    static constexpr const char* Ambience = "Ambience_background";  // sound sources with this in their name are quieter
    static constexpr const char* ExpHeroSelectItemDailyBundle = "exp_hero_select_item_daily_bundle";
    static constexpr const char* EventHero4Path = "event_hero_4_path";
    static constexpr const char* EventHero4Bundle = "event_hero_4_bundle";

    // Combat
    FIELD(float, DefaultAnimationTimeOut);
    FIELD(float, DefaultAnimationToIdleTimeOut);
    FIELD(float, TimeTriggerDefault);
    FIELD(float, DefaultDistanceUnit);
    FIELD(float, LookStoppingAngle);
    FIELD(float, ScreenRangeBullet);
    FIELD(float, TimeDelaySkillExpire);
    // Spelling and capitals are part of the name shared with the text file, here and in the fields
    // below; correcting them on one side only breaks the match.
    FIELD(float, timeDefaultDashColdown);
    FIELD(float, TimeHeroImmortalAfterDie);
    FIELD(int, MaxSkillActive);
    FIELD(int, MaxSkillPassive);
    FIELD(int, MaxSkillActiveSelected);
    FIELD(int, LimitSoundPlayingNumber);
    FIELD(int, MaxBloodGround);
    FIELD(int, MaxPlayerBlood);
    FIELD(int, MaxBloodExplode);
    FIELD(float, PercentBloodGround);

    // Status effects
    FIELD(float, DefaultEffectDuration);
    FIELD(float, TimeHealingDefault);
    FIELD(float, TimeBurnDefault);
    FIELD(float, TimeBurnEffectDefault);
    FIELD(float, DamagePercectBurnEffectDefault);
    FIELD(float, TimeBlindEffectDefault);
    FIELD(float, TimeWoundedEffectDefault);
    FIELD(float, RateWoundedEffectReduceHealth);
    FIELD(float, TimePoisonEffectDefault);
    FIELD(float, DamagePercectPoisonEffectDefault);

    // Units
    FIELD(std::vector<UnitType>, BossTypes);
    FIELD(std::vector<UnitType>, enemyFace1);
    FIELD(std::vector<UnitType>, enemyFace2);

    // Campaign
    FIELD(int, LimitStageStar);
    FIELD(int, MaxStageInMode);
    FIELD(int, StageBossMultiplier);
    FIELD(int, LimitUnlockChapter);
    FIELD(int, StageUnlockDavadezu);
    FIELD(int, RequireMapBackup);
    FIELD(int, RequireMapShowRating);
    FIELD(int, RequireMapShowCommunity);
    FIELD(int64_t, TimeCooldowStamina);
    FIELD(float, timeCountDowChangeHeroCampaign);
    FIELD(float, TimeDelayShowButtonPanelVictory);

    // Arena
    FIELD(int, ArenaStanimaGetPerDay);
    FIELD(int, LimitAdsArenaStamina);
    FIELD(int, LimitRefreshFreeOptionSelectArena);
    FIELD(float, KArena);
    FIELD(int, timeBattleArena);
    FIELD(int, TimeBattleArenaFake);
    FIELD(float, timeCountDowChangeHeroArena);

    // Survival
    FIELD(int, LimitStaminaSurvival);
    FIELD(int, LimitAdsStaminaSurvival);
    FIELD(int, SurvivalWaveLoop);
    FIELD(int, SurvivalWaveSkipOffset);
    FIELD(int, MaxWaveSurvival);
    FIELD(int, SurvivalEnemySpawmNormal);
    FIELD(int, SurvivalEnemySpawmBoss);

    // Other modes
    FIELD(int, TowerKeyGetPerDay);
    FIELD(int, DailyDungeonTicketGetPerDay);
    FIELD(int, DailyDungeonTicketPaidGetPerDay);
    FIELD(bool, DailyDungeonUnlockNightmare);
    FIELD(bool, DailyDungeonUnlockHell);
    FIELD(int, LevelUnitInModeTryHero);
    FIELD(int, LevelUnitInModeEquipmentTrial);
    FIELD(bool, IsOpenBossRaid);
    FIELD(int64_t, TimeEndBossRaid);

    // Equipment
    FIELD(int, StartNumberSlotItemGear);
    FIELD(int, MaxLevelEquipment);
    FIELD(int, RefiningMaxStat);
    FIELD(int, LimitPromote);
    FIELD(int, MaxNumberEquipSet);
    FIELD(int, NunberOpenEquipmentPiece);
    FIELD(int, GemExtractRune);
    FIELD(std::vector<int>, ListSetChangeSkin);
    FIELD(std::vector<int>, ListSetEquipmentBorder);
    FIELD(std::vector<int>, ListSetEquipment2Passive);
    // ColorOf chooses among this field and the next five by grade. A new grade needs a field here
    // and a case there, or it is shown in the common colour.
    FIELD(std::string, ColorCommon);
    FIELD(std::string, ColorRare);
    FIELD(std::string, ColorEpic);
    FIELD(std::string, ColorUnique);
    FIELD(std::string, ColorLegendary);
    FIELD(std::string, ColorUltimate);
    // No grade leads to this colour or to ColorHigher: ColorOf returns neither.
    FIELD(std::string, ColorLower);
    FIELD(std::string, ColorHigher);

    // Gacha, shop and events
    FIELD(int, TicketOpen10);
    FIELD(int, LimitGachaInsuranceUnique);
    FIELD(int, LimitGachaInsuranceLegendary);
    FIELD(std::vector<EventOnlineType>, EventOnlineTypes);
    FIELD(std::vector<EventGachaType>, EventGachaTypes);
    FIELD(int, MaxLimitAds);
    FIELD(int, NumberShowAds);
    FIELD(int, NumberDayRemoveAds);
    FIELD(int, LimitDayMonthlyPack);
    FIELD(int, LimitDayDailyLogin);
    FIELD(int, LimitRewardDailyLogin);
    FIELD(int, QuestBattlePassExpPerLevel);
    FIELD(int, NewComerLevelUp);
    FIELD(UnitType, EventHero4);
    FIELD(int, EventHero4Costume);
    FIELD(int, EventHero4Weapon);
    FIELD(UnitType, BundleHero);
    FIELD(int64_t, TimeConfigAddSyncTime);

    FIELD(std::vector<std::string>, FixedInterface);  // names of the constants above that no code reads
};
