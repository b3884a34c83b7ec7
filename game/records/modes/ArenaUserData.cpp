/*
 * Keeps the player's counters for an arena season and restarts them at two rhythms. RefreshData
 * handles the day, with separate times for the shop's first offer and for the quests, while
 * ResetData starts a whole season. The counters only record use; the limits come from the
 * configuration whenever a Can or Remain method is asked.
 */
#include "game/records/modes/ArenaUserData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/ArenaAchievementManager.hpp"
#include "game/liveops/quests/ArenaQuestManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/server/services/ArenaService.hpp"

SeasonUserData::Parts ArenaUserData::GetParts() {
    // Parts holds references, so what SeasonUserData changes through it lands in this object's own
    // fields.
    return {limitItemShops, BaseData::Instance().ArenalData().shopItems, quests, achievements};
}

int ArenaUserData::GetNumberRemainShowAdsStamina() const {
    return ConfigConstants::Instance().LimitAdsArenaStamina - numberShowAdsStamina;
}
void ArenaUserData::ShowAdsStamina() {
    DataUtility::AddData(BaseItem(1, ItemType::ArenaStamina), "arena_ads_stamina", true, true);
    // Counted before SaveData, so that the save includes it.
    numberShowAdsStamina++;
    SaveData(false);
}

bool ArenaUserData::CanRefreshOptonFree() const {
    return refreshOptionFree < ConfigConstants::Instance().LimitRefreshFreeOptionSelectArena;
}
void ArenaUserData::UseRefreshOptionFree() {
    refreshOptionFree++;
    SaveData(false);
}
void ArenaUserData::UseRefreshOptionGem() {
    refreshOptionGem++;
    SaveData(false);
}

ArenaRankType ArenaUserData::GetLastRank() const {
    return BaseData::Instance().ArenalData().GetArenaRank(int(scoreLast), 10).rankType;
}

void ArenaUserData::RefreshData() {
    Log::Info("[Event] Refresh event data: {}", NameOf(eventType));
    // LimitItemShops lengthens the list to the number of offers, so place 0 exists even after
    // ResetData has emptied it. numberShowAdsStamina stays, since it counts for the whole season.
    if (ResetTime::BeginDay(timeAdsStamina)) LimitItemShops()[0] = 0;
    if (ResetTime::BeginDay(timeDailyQuest)) {
        refreshOptionFree = refreshOptionGem = 0;
        ArenaQuestManager::Instance().BeginAnew();
        ArenaAchievementManager::Instance().Reload();
    }
}

void ArenaUserData::ResetData(const SurvivalConfigData*) {
    limitItemShops.clear();
    timeAdsStamina = 0;
    numberShowAdsStamina = refreshOptionFree = refreshOptionGem = 0;
    // Must be read before scoreLast becomes 0. A score of 0 leaves the flag as it was, so a reward
    // still open from an earlier season is not forgotten.
    if (scoreLast >= 1) CanCheckClaim = true;
    scoreLast = 0;
    timeRefreshOption = GameSetup::Time().EndTimeOfDaySeconds();
    PlayerSave().CurrencyRoammingData().ResetArena();
    ArenaService::Instance().CleanCache();
    ArenaQuestManager::Instance().BeginAnew();
}

void ArenaUserData::CheatNextDay() {
    // The quests' time moves back by a day first, so that RefreshData then finds it due.
    timeDailyQuest -= GameSetup::Instance()->timeSecondsInDay;
    RefreshData();
    SaveData(false);
}
