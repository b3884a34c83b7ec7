// The red dots of the quest lists.
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/ArenaAchievementManager.hpp"
#include "game/liveops/quests/ArenaQuestManager.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/NewComerDailyQuest.hpp"
#include "game/liveops/quests/SurvivalAchievementManager.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"

// The menu entry sums up three lists, and the search ends at the first with something to claim.
static bool HasQuestReward() {
    return DailyQuestManger::Instance().CanClaimQuests() || WeeklyQuestManger::Instance().CanClaimQuests() ||
        AchievementManager::Instance().CanClaimQuests();
}
// Later days make progress too, so the day is checked before the quests. With GetIndexDay() at 2,
// days 0, 1 and 2 can show a dot, while days 3 to 6 stay dark even if a quest there is complete.
static bool HasNewComerQuest(int day) {
    return day <= PlayerSave().NewComerRoamingData().GetIndexDay() && BaseQuestManager::NewComerDailyQuest().CanShowNoti(day);
}

BADGE_RULE(MenuQuest, HasQuestReward());
BADGE_RULE(DailyQuest, DailyQuestManger::Instance().CanClaimQuests());
BADGE_RULE(WeeklyQuest, WeeklyQuestManger::Instance().CanClaimQuests());
// One rule serves a range of badges. `index` goes to CanClaim as the achievement group, the same
// kind of number that the tabs of the achievement page pass.
BADGE_RULES(AchivementBattle, AchivementResource, AchievementManager::Instance().CanClaim(index));
BADGE_RULE(BattlePassDailyQuest, BaseQuestManager::QuestBattlePassDaily().CanClaimQuests());
BADGE_RULE(BattlePassWeeklyQuest, BaseQuestManager::QuestBattlePassWeekly().CanClaimQuests());
BADGE_RULE(SurvivalSeasonalQuest, SurvivalQuestManager::Instance().CanClaimQuests());
BADGE_RULE(SurvivalSeasonalAchievement, SurvivalAchievementManager::Instance().CanClaimQuests());
BADGE_RULE(ArenaSeasonalQuest, ArenaQuestManager::Instance().CanClaimQuests());
BADGE_RULE(ArenaSeasonalAchievement, ArenaAchievementManager::Instance().CanClaimQuests());
// The bonus quest is asked of the save record, not of the quest list, so it needs its own
// condition.
BADGE_RULE(EventNewComerQuest,
           BaseQuestManager::NewComerDailyQuest().CanShowNoti() || PlayerSave().NewComerRoamingData().CanClaimBonusQuest());
// Here `index` is passed as the day, compared with the quests' group.
BADGE_RULES(EventNewComerQuestDay0, EventNewComerQuestDay6, HasNewComerQuest(index));
