/*
 * Manages a survival season: its entries, the checkpoints reached on each map, the places in the
 * ranking and the resets. Checkpoints share one sorted map, whose key combines map and wave, so
 * those of one map lie next to each other. RefreshData only renews the shop's first offer each
 * day, while ResetData begins a season. HighWaves is worked out anew from the checkpoints at that
 * point.
 */
#include "game/records/modes/SurvivalUserData.hpp"

#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/SurvivalTable.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/server/services/SurvivalConfigData.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/MenuManager.hpp"

COUNTS_ITEMS(SurvivalStamina, [](int, int) { return int(PlayerSave().EventOnlineRoamingData().survivalUserData.stamina); });

SeasonUserData::Parts SurvivalUserData::GetParts() {
    return {limitItemShops, BaseData::Instance().SurvivalData().shopItems, quests, achievements};
}

// ---- entries

void SurvivalUserData::AddStamina(int number) {
    stamina += number;
    // Saves the whole record, including changes that a caller made just before.
    SaveData(false);
}
int SurvivalUserData::GetNumberRemainShowAdsStamina() const {
    return ConfigConstants::Instance().LimitAdsStaminaSurvival - numberShowAds;
}
void SurvivalUserData::ShowAdsStamina(Action<> onEnter) {
    // onEnter is handed to the popup, so without a menu it is dropped; the entry is granted in
    // either case.
    if (auto menu = MenuManager::Instance())
        menu->ShowPopupGetReward({std::make_shared<BaseItem>(1, ItemType::SurvivalStamina)}, std::move(onEnter));
    // Raised before AddStamina, whose save then covers both numbers.
    numberShowAds++;
    AddStamina(1);
}

// ---- checkpoints

int SurvivalUserData::GetMapKey(int map, int wave) { return wave + map * ConfigConstants::Instance().MaxWaveSurvival; }

// Returns null if nothing was stored for this wave. The pointer leads into mapScore, so it ends
// with the entry, for example when ResetData clears the map.
const SurvivalScoreSave* SurvivalUserData::GetScore(int map, int wave) const {
    auto score = mapScore.find(GetMapKey(map, wave));
    return score == mapScore.end() ? nullptr : &score->second;
}
int SurvivalUserData::FindHighWave(int map) const {
    int highest = 0;
    // If a map had 100 waves, map 2 would cover the keys 200 to 300. upper_bound includes 300,
    // which is wave 100 of map 2 and also wave 0 of map 3.
    auto end = mapScore.upper_bound(GetMapKey(map + 1, 0));
    for (auto score = mapScore.lower_bound(GetMapKey(map, 0)); score != end; ++score)
        highest = std::max(highest, score->second.Wave);
    return highest;
}
bool SurvivalUserData::CanSkipSurvival() const {
    const ConfigConstants& constants = ConfigConstants::Instance();
    // Skipping needs a checkpoint with a score at this exact wave of the chosen map; a higher wave
    // alone is not enough. The null test must stay in front of the score.
    const SurvivalScoreSave* score =
        GetScore(BattleStartData::Instance().survivalStageId, constants.SurvivalWaveLoop + constants.SurvivalWaveSkipOffset);
    return score && score->Score >= 1 &&
        PlayerSave().AdsRoamingData().GetOrCreateAdsType(TriggerAdsType::SurvivalSkip).CanShowAds();
}

// ---- ranking

void SurvivalUserData::SetIndexFake(int season, int index) {
    mapFakeScore[season] = index;
    // An eleventh season pushes out the first entry in the map's order.
    if (mapFakeScore.size() > 10) mapFakeScore.erase(mapFakeScore.begin());
}
// Returns -1 if no place is stored for the season.
int SurvivalUserData::GetIndexFake(int season) const {
    auto place = mapFakeScore.find(season);
    return place == mapFakeScore.end() ? -1 : place->second;
}

// ---- days and seasons

void SurvivalUserData::SetDataServer(const SurvivalConfigData& config) {
    // The base class runs first and so still finds the previous season in SeasonCache.
    SeasonUserData::SetDataServer(config);
    SeasonCache = config.SeasonCurrent;
}

void SurvivalUserData::RefreshData() {
    Log::Info("[Event] Refresh event data: {}", NameOf(eventType));
    if (!ResetTime::BeginDay(timeAds)) return;
    // The call also restores the list's length after ResetData has emptied it.
    LimitItemShops()[0] = 0;
}

void SurvivalUserData::ResetData(const SurvivalConfigData* config) {
    // Set, not added: entries left over from the last season do not carry over.
    stamina = ConfigConstants::Instance().LimitStaminaSurvival;
    limitItemShops.clear();
    timeAds = 0;
    numberShowAds = 0;
    // Must be read before the points are cleared. Without points the flag keeps its value, so an
    // older claim stays open.
    if (HighPoints > 0) CanCheckClaim = true;
    HighPoints = HighKilleds = 0;
    if (GameRemoteConfig::Instance().GetValue("survival_season_reset_wave", false)) mapScore.clear();
    // Has to follow the possible clearing of mapScore, or it would report a wave whose checkpoint
    // is gone. Without a config the current map is unknown, so it starts at 0.
    HighWaves = config ? FindHighWave(config->MapCurrent()) : 0;
    SurvivalService::Instance().CleanCache();
    SurvivalQuestManager::Instance().BeginAnew();
}
