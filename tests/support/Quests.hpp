// Helpers for tests of quests and events.
#pragma once
#include <set>

#include "engine/services/WallClock.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/items/ItemType.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/ArenaAchievementManager.hpp"
#include "game/liveops/quests/ArenaQuestManager.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/SurvivalAchievementManager.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/ui/PanelType.hpp"

#include "tests/support/Menu.hpp"

inline std::map<std::string, BaseQuest*> AllQuestLists() {
    return {{"A", &AchievementManager::Instance()},
            {"AA", &ArenaAchievementManager::Instance()},
            {"AQ", &ArenaQuestManager::Instance()},
            {"BPD", &BaseQuestManager::QuestBattlePassDaily()},
            {"BPW", &BaseQuestManager::QuestBattlePassWeekly()},
            {"D", &DailyQuestManger::Instance()},
            {"N", &BaseQuestManager::NewComerDailyQuest()},
            {"S", &SurvivalQuestManager::Instance()},
            {"SA", &SurvivalAchievementManager::Instance()},
            {"W", &WeeklyQuestManger::Instance()}};
}

// Whether a list begins anew each day, week or season, so that what was not claimed in time is lost.
inline bool BeginsAnew(const std::string& list) {
    return std::set<std::string>{"AQ", "BPD", "BPW", "D", "S", "W"}.contains(list);
}

// The list's quest with this target. If there are several, the one that needs the lowest count.
inline IQuest& QuestOn(BaseQuest& list, QuestTagetType target) {
    IQuest* found = nullptr;
    for (const auto& quest : list.Quests())
        if (quest->Taget() == target && (!found || quest->MaxCount() < found->MaxCount())) found = quest.get();
    REQUIRE_MESSAGE(found, NameOf(target));
    return *found;
}

inline int AmountOwned(ItemType type, int id = 0) { return PlayerSave().CurrencyRoammingData().GetQuantityCurrency(type, id); }

// A remote configuration with one event, which starts in startsIn seconds and lasts two weeks.
inline TestFiles ConfigureEvent(EventOnlineType type, int64_t startsIn = -100) {
    int64_t start = WallClock::Seconds() + startsIn;
    std::string event =
        fmt::format(R"(\"00\": {}, \"01\": {}, \"02\": true, \"03\": {}, \"04\": 1)", start, start + 14 * 86400, int(type));
    return TestFiles({{"Data/RemoteConfiguration.txt", "{event_data=\"[{" + event + "}]\"}"}});
}

// Closes the reward popup; false when none is open.
inline bool CloseRewardPopup(Menu& menu) {
    if (!menu->IsShowing(PanelType::PopupGetReward)) return false;
    menu->HidePanel(PanelType::PopupGetReward, true);
    menu.play.Run(0.1);
    return true;
}
