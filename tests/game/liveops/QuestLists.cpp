/*
 * Checks the way of a quest from trigger to reward: a trigger reaches the lists through
 * BaseQuestManager or goes straight to one list, its quests count it, and a claim moves a finished
 * level on and pays. The lists are shared instances that work on the current player's data, so the
 * tests create a Player before they use them. Other tests cover what resets, sorts or reloads the
 * lists, and the last one checks the local server's schedule of events.
 */
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/ExpType.hpp"
#include "game/items/GradeType.hpp"
#include "game/items/ItemType.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/ArenaAchievementManager.hpp"
#include "game/liveops/quests/ArenaQuestManager.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/NewComerDailyQuest.hpp"
#include "game/liveops/quests/SurvivalAchievementManager.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/saving/AutoSaveData.hpp"
#include "game/server/local/EventSchedule.hpp"
#include "tests/support/Player.hpp"
#include "tests/support/Quests.hpp"

namespace {
using Target = QuestTagetType;

// Names of the lists in which a quest with this target has counted.
std::string ListsThatCounted(Target target) {
    std::string names;
    // Names are joined in the order of AllQuestLists, and the expected strings must follow it: BPD
    // stands before D, and W comes last.
    for (auto& [name, list] : AllQuestLists())
        if (std::ranges::any_of(list->Quests(),
                                [&](const auto& quest) { return quest->Taget() == target && quest->Count() > 0; }))
            names += (names.empty() ? "" : " ") + name;
    return names;
}
}  // namespace

// An empty string means that the router gives the target to no list. Quests for it can still
// exist: other tests trigger DefeatMonster and PlayCampaign directly on their lists.
TEST_CASE("The router hands each target to its lists, and drops the others") {
    const std::pair<Target, std::string> cases[] = {
        {Target::CheckInClaimReward, "BPD BPW D N W"},
        {Target::OpenNormalTicketGacha, "D N"},
        {Target::OpenPremiumTicketGacha, "N W"},
        {Target::PlayArena, "BPW N"},
        {Target::EnhanceEquipment, "D N W"},
        {Target::PlaySurvival, "N"},
        {Target::PlayDailyDungeon, "D N W"},
        {Target::PlayTower, "BPD BPW D N W"},
        {Target::EnhanceEquipmentToLevel, "N"},
        {Target::TowerClearWave, "N"},
        {Target::WinDailyDungeon, "N"},
        {Target::CheckInNewComer, "N"},
        {Target::SurvivalClearWave, "N S"},
        {Target::DefeatMonster, ""},
        {Target::PlayCampaign, ""},
    };
    Player player;
    // Counts add up over the cases, as all share one player. That does no harm, because each check
    // looks only at quests with the case's own target.
    for (const auto& [target, lists] : cases) {
        CAPTURE(NameOf(target));
        BaseQuestManager::TriggerQuest(target, 1, true);
        CHECK(ListsThatCounted(target) == lists);
    }
}

TEST_CASE("A single-level quest stops counting when it is complete; one with levels counts on, and is claimed level by level") {
    Player player;
    IQuest& battles = QuestOn(DailyQuestManger::Instance(), Target::PlayCampaign);
    // A negative amount is ignored and must not lower the count.
    CHECK(battles.TriggerQuest(Target::PlayCampaign, -1) == IQuest::Progress::Ignored);
    CHECK_FALSE(battles.Claim(true));
    CHECK(battles.TriggerQuest(Target::PlayCampaign, 7) == IQuest::Progress::Completed);
    CHECK(battles.TriggerQuest(Target::PlayCampaign, 1) == IQuest::Progress::Ignored);
    // The full 7 is kept, and the later trigger is not added, or this would be 8.
    CHECK(battles.Count() == 7);

    AchievementManager& achievements = AchievementManager::Instance();
    IQuest& hunter = QuestOn(achievements, Target::DefeatMonster);
    // Reaches the first two levels at once. ClaimAll then takes only the first, and with false it
    // returns the reward without adding it, so the gems stay as they were. The Claim after it pays
    // the second level, and the third has not been reached.
    achievements.TriggerQuest(Target::DefeatMonster, hunter.localData->levels[1].count, false);
    int gems = AmountOwned(ItemType::Gem);
    CHECK(achievements.ClaimAll(0, false).size() == 1);
    CHECK(AmountOwned(ItemType::Gem) == gems);
    CHECK(hunter.Claim(true));
    CHECK(AmountOwned(ItemType::Gem) == gems + hunter.localData->levels[1].itemRewards[0]->quantity);
    CHECK_FALSE(hunter.CanReceive());

    // The sum of 3,000,000,000 is beyond the signed 32-bit maximum of 2,147,483,647. A count that
    // wrapped round would be negative and fail the check.
    for (int i = 0; i < 3; i++) achievements.TriggerQuest(Target::ObtainGold, 1'000'000'000, false);
    CHECK(QuestOn(achievements, Target::ObtainGold).Count() > 2'000'000'000);
}

TEST_CASE("A saved level beyond the table is clamped in every list") {
    Player player;
    for (auto& [name, list] : AllQuestLists()) {
        CAPTURE(name);
        // The quest is held across Reload, so the check shows that the very same object was
        // corrected: level 99 becomes the last one in its table.
        std::shared_ptr<IQuest> quest = list->Quests().front();
        quest->userData->indexLevel = 99;
        list->Reload();
        CHECK(quest->MaxCount() == quest->localData->levels.back().count);
    }
}

TEST_CASE("Lists sort claimable quests first and received ones last, mode achievements only the received") {
    Player player;
    auto order = [](BaseQuest& list) {
        // A copy, so that indexes 0 and 2 keep meaning the same quests whatever sorting does to
        // the list. Quest 0 ends up received and quest 2 claimable.
        IQuests table = list.Quests();
        table[0]->SetCount(99999);
        table[0]->Claim(false);
        table[2]->SetCount(99999);
        std::string places;
        for (const auto& quest : list.SortedQuests()) places += std::to_string(quest->userData->id);
        return places;
    };
    // The claimable quest 2 moves to the front and the received quest 0 to the end. In the
    // achievements below, quest 2 stays in its place and only quest 0 moves.
    CHECK(order(ArenaQuestManager::Instance()) == "2130");
    CHECK(order(ArenaAchievementManager::Instance()) == "1234560");
}

TEST_CASE("Days, weeks and seasons reset their quests a second after their end, and rows keep valid quests") {
    Player player;
    IQuest& daily = QuestOn(DailyQuestManger::Instance(), Target::PlayTower);
    IQuest& weekly = QuestOn(WeeklyQuestManger::Instance(), Target::PlayTower);
    IQuest& passDaily = QuestOn(BaseQuestManager::QuestBattlePassDaily(), Target::PlayTower);
    IQuest& passWeekly = QuestOn(BaseQuestManager::QuestBattlePassWeekly(), Target::PlayTower);
    // Takes a point in time, not a duration, so calls must go forward in time. The digits stand
    // for the daily, pass daily, weekly and pass weekly count, in this order.
    auto countsAt = [&](int64_t time) {
        player.Pass(time - GameSetup::Time().NowInSeconds());
        player->RefreshData();
        return fmt::format("{}{}{}{}", daily.Count(), passDaily.Count(), weekly.Count(), passWeekly.Count());
    };
    // Both ends are read before any time passes, since they would move on with the clock.
    int64_t endOfDay = GameSetup::Time().EndTimeOfDaySeconds(), endOfWeek = GameSetup::Time().GetEndTimeOfWeekSeconds();
    BaseQuestManager::TriggerQuest(Target::PlayTower, 1, true);
    // The two ends differ by a second: at endOfDay the old day still counts and the reset comes
    // one second later, whereas at endOfWeek the new week has already begun.
    CHECK(countsAt(endOfDay) == "1111");
    CHECK(countsAt(endOfDay + 1) == "0011");
    // The refresh on the new day checks the player in. The daily list was reset and shows 1, while
    // the weekly one adds it to the first day's and shows 2.
    CHECK(QuestOn(DailyQuestManger::Instance(), Target::CheckIn).Count() == 1);
    CHECK(QuestOn(WeeklyQuestManger::Instance(), Target::CheckIn).Count() == 2);
    CHECK(countsAt(endOfWeek - 1) == "0011");
    CHECK(countsAt(endOfWeek) == "0000");  // the new week has begun, which resets the weekly lists, too

    BaseQuestManager::TriggerQuest(Target::PlayTower, 1, true);
    QuestPass::Progress().AddPoint(2500, true);
    // A new season in the middle of a day and week clears only the two lists of the pass and its
    // 2500 points, so the digits become 1010.
    BaseEventOnlineUserData season;
    season.eventType = EventOnlineType::QuestBattlePass;
    season.seasonId = 2;
    player->EventOnlineRoamingData().eventQuestBattlePass.SetData(season);
    CHECK(countsAt(endOfWeek + 2) == "1010");
    CHECK(QuestPass::Level() == 0);
}

TEST_CASE("Claimed quests open chests; claim-all leaves those that only its own claims reach") {
    Player player;
    DailyQuestManger& daily = DailyQuestManger::Instance();
    daily.TriggerQuest(Target::PlayCampaign, 8, true);  // completes two quests; today's check-in is the third
    CHECK(QuestOn(daily, Target::CompleteAllDailyQuests).Count() == 3);
    CHECK(QuestOn(BaseQuestManager::QuestBattlePassDaily(), Target::CompleteDailyQuest).Count() == 3);
    // Completing quests is not enough for a chest: the points come from claiming them, and nothing
    // has been claimed yet.
    CHECK_FALSE(daily.OpenChest(0));
    CHECK(daily.CollectAll());
    CHECK(daily.GetPoint() == 30);
    // The claims just made have completed a further quest. CollectAll leaves it for the next call,
    // which is why the second one succeeds and the third finds nothing.
    CHECK(daily.CanClaimQuests());
    CHECK_FALSE(daily.OpenChest(1));
    CHECK(daily.CollectAll());
    CHECK_FALSE(daily.OpenChest(0));
    CHECK_FALSE(daily.CollectAll());
}

TEST_CASE("A claim pays once, whenever the game is killed") {
    // The game is killed at each of the first ticks after the claim, when saving may be only
    // partly done, and once long after it.
    for (int ticks : {0, 1, 2, 3, 4, 5, 60}) {
        CAPTURE(ticks);
        Player player;
        AchievementManager::Instance().TriggerQuest(Target::DefeatMonster, 50, true);
        // Gives the completed quest time to be saved before the claim. Otherwise a kill right
        // after the claim could leave nothing to claim again.
        World::Run(2);
        int gems = AmountOwned(ItemType::Gem);
        // Read before the claim, which moves the quest on to its next level and so to another
        // reward.
        int reward = QuestOn(AchievementManager::Instance(), Target::DefeatMonster).ItemRewards()[0]->quantity;
        QuestOn(AchievementManager::Instance(), Target::DefeatMonster).Claim(true);
        for (int tick = 0; tick < ticks; tick++) World::Tick();
        // Drops what is still waiting to be saved, as a kill would, so that the load brings back
        // only what was written.
        AutoSaveData::Instance()->ClearStack();
        BaseRoamingData::LoadAndSetData();
        // If claim and reward were both saved, this pays nothing; if neither was, it pays now.
        // Either way the total is one reward. Had only one of them been saved, the player would
        // end with none or two.
        QuestOn(AchievementManager::Instance(), Target::DefeatMonster).Claim(true);
        CHECK(AmountOwned(ItemType::Gem) == gems + reward);
    }
}

TEST_CASE("The arena's ranking feeds the achievement of its score and place") {
    // A score below 3600 counts as Other whatever the place. From 3600 on, place 0 is Master, 1 to
    // 10 GrandMaster, and 11 or -1 Champion.
    const std::tuple<int, int, Target> cases[] = {
        {3599, 0, Target::ArenaFirstRankOther},       {3600, 0, Target::ArenaFirstRankMaster},
        {3600, 1, Target::ArenaFirstRankGrandMaster}, {3600, 10, Target::ArenaFirstRankGrandMaster},
        {3600, 11, Target::ArenaFirstRankChampion},   {3600, -1, Target::ArenaFirstRankChampion},
    };
    for (auto [elo, rank, target] : cases) {
        Player player;
        ArenaAchievementManager::Instance().TriggerQuest(elo, rank);
        for (const auto& quest : ArenaAchievementManager::Instance().Quests())
            CHECK(quest->Count() == (quest->Taget() == target ? elo : 0));
    }
}

TEST_CASE("Survival's complete-all quest counts claimed levels, and stands apart") {
    Player player;
    SurvivalQuestManager& quests = SurvivalQuestManager::Instance();
    quests.ChestCompleteQuest();
    CHECK(quests.QuestAll()->Count() == 0);
    // The second round adds five levels and the complete-all quest's own: 5 + 5 + 1 = 11.
    for (int claimed : {5, 11}) {  // each round claims a level of all five quests, the second also the complete-all quest
        quests.ClaimAll(true);
        CHECK(quests.QuestAll()->Count() == claimed);
    }
    CHECK(std::ranges::count(quests.QuestIgnorAll(), quests.QuestAll()) == 0);
}

TEST_CASE("Heroes and equipment feed their achievements, the highest first") {
    Player player;
    AchievementManager& achievements = AchievementManager::Instance();
    player->UnitRoamingData().UnlockUnit(UnitType::Davadezu);
    player->UnitRoamingData().GetUnit(UnitType::Zedivi)->level = 9;
    player->UnitRoamingData().GetUnit(UnitType::Davadezu)->level = 30;
    achievements.CheckUpdateCharacterLevel();
    // Levels are stored from zero, so level 30 counts as 31 and level 9 as 10. The second
    // achievement takes the second-highest hero, and the third stays at 0 because only two heroes
    // are owned.
    CHECK(QuestOn(achievements, Target::Has1CharacterLevel).GetCount() == 31);
    CHECK(QuestOn(achievements, Target::Has2CharacterLevel).GetCount() == 10);
    CHECK(QuestOn(achievements, Target::Has3CharacterLevel).Count() == 0);
    DataUtility::AddData({int(ExpType::ExpUnit), 1'000'000'000, ItemType::Exp}, "test", false);
    // The experience takes even the second hero to 100, and AddData updates the achievement
    // without another call to CheckUpdateCharacterLevel.
    CHECK(QuestOn(achievements, Target::Has2CharacterLevel).GetCount() == 100);
    // Both pieces count for the general achievement, even the one without a grade, but only the
    // first counts for Epic.
    achievements.CheckUpdateEquipment(GradeType::Epic);
    achievements.CheckUpdateEquipment(GradeType::None);
    CHECK(QuestOn(achievements, Target::ObtainRankGear).Count() == 2);
    CHECK(QuestOn(achievements, Target::ObtainRankEpicGear).Count() == 1);
    CHECK(QuestOn(achievements, Target::ObtainRankUniqueGear).Count() == 0);
}

TEST_CASE("Whenever a player starts, the local server's schedule brings him every event within three weeks") {
    Scene scene;
    constexpr int64_t day = 86400;
    // Tries 17 starts over twelve weeks. Steps of five days fall on a different weekday each time,
    // so all seven are covered.
    for (int64_t first = Player::noon; first < Player::noon + 84 * day; first += 5 * day) {
        std::set<EventOnlineType> running;
        bool hasPreOrders = false;
        for (int64_t now = first; now < first + 21 * day; now += day)
            for (const BaseEventOnlineUserData& event : EventSchedule::At(now)) {
                // A type counts only if a daily sample falls inside its run, not merely because
                // the schedule lists it. The hero event must also be listed ahead of its start, or
                // it could never be pre-ordered.
                if (event.startTime < now && now < event.endTime) running.insert(event.eventType);
                hasPreOrders |= event.eventType == EventOnlineType::PreorderHero4 && now < event.startTime;
            }
        CHECK(running.size() == 6);
        CHECK(hasPreOrders);
    }
}
