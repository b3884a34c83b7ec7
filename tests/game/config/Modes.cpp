// The tables of the game's modes.
#include "game/config/BaseData.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/config/modes/BossRaidTable.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/config/modes/SurvivalTable.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/server/services/SurvivalRewardClaim.hpp"
#include "tests/support/Player.hpp"

// Checks how the modes turn progress into ranks, rewards and open features, and that the rewards
// named in their tables can be granted. Most tests parse a few inline rows and run a list of
// cases; those that depend on progress create a Player and write straight into its records. List
// makes rewards comparable as text: it adds up quantities by type and sorts by type name, so
// neither the order of the items nor a split into several entries shows. Where merging itself
// matters, the test also has to check the size.
static std::string List(const BaseItems& items) {
    std::map<std::string, int> counts;
    for (const auto& item : items) counts[NameOf(item->type)] += item->quantity;
    std::string text;
    for (const auto& [name, count] : counts) text += fmt::format("{}{} {}", text.empty() ? "" : ", ", count, name);
    return text;
}

TEST_CASE("Points decide the rank in the arena, and among the best the place") {
    ArenaTable table;
    table.ParseDataSeasonalRewards(
        CSVReader::Read("rank_min,rank_max,arena_rank_type\n"
                        "3600,99999,Champion\n3600,99999,Grand_Master\n3600,99999,Master\n"
                        "2700,3599,Diamond_I\n2100,2699,Diamond_II\n1000,1999,Bronze_III"));
    // The lower bound is exclusive: 3600 is not above 3600 and falls to Diamond_I, and 2100 misses
    // Diamond_II. Points that no row covers end in the last row, as 0 does. Above 3600 the place
    // decides: 0 is Champion, up to 10 is Grand_Master, 11 is Master, and -1 counts as
    // Grand_Master.
    struct {
        int elo, place;
        ArenaRankType rank;
    } cases[] = {
        {3601, 0, ArenaRankType::Champion},    {3601, 7, ArenaRankType::Grand_Master},  {3601, 10, ArenaRankType::Grand_Master},
        {3601, 11, ArenaRankType::Master},     {3601, -1, ArenaRankType::Grand_Master}, {3600, 0, ArenaRankType::Diamond_I},
        {2101, 10, ArenaRankType::Diamond_II}, {2100, 10, ArenaRankType::Bronze_III},   {0, 10, ArenaRankType::Bronze_III},
    };
    for (const auto& each : cases) {
        CAPTURE(each.elo);
        CAPTURE(each.place);
        CHECK(table.GetArenaRank(each.elo, each.place).rankType == each.rank);
    }
    CHECK(table.seasonalRewards[1].GetRankName() == "Grand Master");
}

TEST_CASE("Seasons of survival are paid by place, all at once") {
    SurvivalTable table;
    table.ParseDataSeasonalRewards(
        CSVReader::Read("rank_min,rank_max,reward_0_type,reward_0_quantity,reward_1_type,reward_1_quantity\n"
                        "0,0,Gem,100,Coin,5\n1,9,Gem,50\n10,99,Gem,10"));
    CHECK(List(table.GetSeasonalReward(5)) == "50 Gem");
    // A place behind the last band, which ends at 99, still gets that band's reward.
    CHECK(List(table.GetSeasonalReward(150)) == "10 Gem");
    // The first number of each entry is the place. Two seasons at place 0 and one at 20 give 100 +
    // 100 + 10 Gem and 5 + 5 Coin.
    BaseItems both = table.GetReward({{0, 3, 900}, {0, 4, 800}, {20, 5, 1}});
    CHECK(List(both) == "10 Coin, 210 Gem");
    // List would hide duplicates, so the size shows that the seasons were merged into one item for
    // each type.
    CHECK(both.size() == 2);
}

TEST_CASE("Rows with the same target are the levels of one quest") {
    const char* rows =
        "quest_target_type,quest_type,count,reward_0_quantity,reward_2_quantity\n"
        "SurvivalClearWave,Max,10,5,1\nSurvivalClearWave,Max,20,5\nSurvivalClearWave,COUNT,3,5\nSurvivalTimeClear,Max,60";
    // A quest is one pair of target and type: the two Max rows of SurvivalClearWave become two
    // levels, while the COUNT row starts a quest of its own. With true, each row is a quest.
    QuestDatas quests = ParseDataQuest(CSVReader::Read(rows), false);
    REQUIRE(quests.size() == 3);
    CHECK(quests[0]->levels.size() == 2);
    // The sheet has reward_0 and reward_2 but no reward_1, so a gap in the numbering must not end
    // the search for rewards.
    CHECK(quests[0]->levels[0].itemRewards.size() == 2);
    CHECK(quests[2]->levels[0].itemRewards.empty());
    CHECK(ParseDataQuest(CSVReader::Read(rows), true).size() == 4);
    SurvivalTable survival;  // survival quests keep their first reward even without a quantity
    survival.ParseDataQuest(CSVReader::Read("count,reward_quantity,reward_1_quantity\n1,0,0"));
    CHECK(survival.quests.at(0)->levels[0].itemRewards.size() == 1);
    // An index outside the list is moved to the nearest end instead of failing.
    CHECK(QuestAt(quests, -3) == quests[0]);
    CHECK(QuestAt(quests, 7) == quests[2]);
}

TEST_CASE("A purified tower pays for all floors that were cleared, once for each key") {
    Player player;
    TowerTable& table = BaseData::Instance().TowerData();
    // With keys, the sum of the cleared floors is paid once for each key, so 3 keys pay three
    // times. A video pays it once, whatever the number of keys. Without floors or without keys the
    // two items are still there, with no gold in them.
    struct {
        int floors, keys;
        bool isVideo;
        int gold;  // expected gold, as a multiple of what purifying the first two floors pays
    } cases[] = {{0, 3, false, 0}, {2, 0, false, 0}, {2, 0, true, 1}, {2, 3, false, 3}, {2, 3, true, 1}};
    int both = table.floors[0].itemPurifys[0]->quantity + table.floors[1].itemPurifys[0]->quantity;
    for (const auto& each : cases) {
        player->TowerRoamingData().floorAvailable = each.floors;
        player->CurrencyRoammingData().towerKey = each.keys;
        BaseItems rewards = table.GetPurifyReward(each.isVideo);
        REQUIRE(rewards.size() == 2);
        int gold = 0;
        for (const auto& item : rewards) gold += item->type == ItemType::Coin ? item->quantity : 0;
        CHECK(gold == each.gold * both);
        // This asks for a key as well as a floor, so it is false with no keys although the video
        // would pay.
        CHECK(table.CanClaimPurifyReward() == (each.floors > 0 && each.keys > 0));
    }
    // A floor far beyond the table pays what the last floor pays.
    CHECK(List(table.GetPurifyReward(1000)) == List(table.GetPurifyReward(int(table.floors.size()) - 1)));
}

TEST_CASE("A daily dungeon pays for every step that was reached") {
    DailyDungeonData dungeon;
    dungeon.ParseData(
        CSVReader::Read("enemys_0,enemys_1,enemys_2,enemys_3,enemys_4,reward_0_type,reward_0_quantity,reward_1_type,"
                        "reward_1_quantity,reward_2_type,reward_2_quantity,reward_3_type,reward_3_quantity,reward_4_type,"
                        "reward_4_quantity\n10,20,30,40,50,Coin,1,Coin,2,Gem,3,Coin,4,Gem,5")[0]);
    // The limits are totals, not steps to be added up: 25 kills pass 10 and 20 and pay 1 + 2 Coin.
    // At 49 the first four are passed, which makes 1 + 2 + 4 Coin and 3 Gem.
    struct {
        int kills;
        const char* rewards;
    } cases[] = {{0, ""}, {9, ""}, {10, "1 Coin"}, {25, "3 Coin"}, {49, "7 Coin, 3 Gem"}, {500, "7 Coin, 8 Gem"}};
    for (const auto& each : cases) CHECK(List(dungeon.GetItemReward(each.kills)) == each.rewards);
}

TEST_CASE("Each kind of stage drops raid keys in its own way") {
    BossRaidTable table;
    table.ParseDataKey(
        CSVReader::Read("chapter_mode,normal_rate,normal_number,boss_rate,boss_number,farm_rate,farm_number\n"
                        "Hard,0,9,100,2,100,3"));
    BossRaidKeyData& keys = table.GetBossRaidKeyData(ChapterMode::Hard);
    // Rates of 0 and 100 take chance out of the test, and a normal drop would show as 9 keys.
    // Stage 7 counts as a boss stage in chapter 1 but not in chapter 0, where stage 9 does. The
    // Farm type uses the farm columns even on stage 14.
    struct {
        int chapter, stage;
        CampaignType type;
        int keys;
    } cases[] = {{0, 7, CampaignType::Normal, 0},
                 {0, 9, CampaignType::Normal, 2},
                 {1, 7, CampaignType::Normal, 2},
                 {3, 14, CampaignType::Normal, 2},
                 {1, 14, CampaignType::Farm, 3}};
    for (const auto& each : cases) CHECK(keys.GetBossRaidKey(each.chapter, each.stage, each.type) == each.keys);
    CHECK(table.GetBossRaidKeyData(ChapterMode::Normal).GetBossRaidKey(0, 14, CampaignType::Normal) == 0);

    table.ParseDataReward(
        CSVReader::Read("chapter_mode,clear_type,type,quantity,reward_rate,reward_rate_type,reward_rate_quantity\n"
                        "Hard,First,Gem,10,1,Stamina,7\nHard,First,Coin,5"));
    // The first row brings two items, its own 10 Gem and the 7 Stamina of the reward_rate columns.
    // The second row adds to the same list.
    CHECK(List(table.GetReward(ChapterMode::Hard, ClearType::First)) == "5 Coin, 10 Gem, 7 Stamina");
    CHECK(table.GetReward(ChapterMode::Hard, ClearType::Repeat).empty());
}

TEST_CASE("A feature opens with its own stage, the tower with any harder victory too") {
    Player player;
    UnlockFeatureData feature;
    feature.ChapterId = 1;
    feature.StageId = 4;
    FeatureRequireItem tower{GameMode::Campaign, ChapterMode::Normal, 1, 4}, other{GameMode::Tower, ChapterMode::Normal, 1, 4};
    // Victories stay in the player's record, so each check below sees all the wins before it and
    // the order of the calls matters.
    auto win = [&](ChapterMode mode, int stage) {
        player->CampaignRoamingData().GetOrCreateMap(1).GetOrCreateChapterMode(mode).GetStage(stage).isComplete = true;
    };
    CHECK(!tower.CheckPassCondition(false));
    win(ChapterMode::Normal, 0);
    CHECK(!tower.CheckPassCondition(false));
    win(ChapterMode::Hard, 4);
    CHECK(!feature.CheckPassCondition(false));
    CHECK(!tower.CheckPassCondition(false));  // a victory on Hard counts only if Hard's first stage is won, too
    win(ChapterMode::Hard, 0);
    CHECK(!feature.CheckPassCondition(false));
    CHECK(tower.CheckPassCondition(false));
    win(ChapterMode::Normal, 4);
    CHECK(feature.CheckPassCondition(false));
    // This requirement names the Tower mode, so it stays closed although the same stage has been
    // won in the campaign.
    CHECK(!other.CheckPassCondition(false));
    CHECK(other.GetText() == GameLocalize::CommingSoon());
}

TEST_CASE("A harder mode lies beyond all chapters of an easier one") {
    MapUnlockRequirement needed{3, ChapterMode::Normal, 2};
    // The mode is compared first, then the chapter, then the stage, and reaching the needed stage
    // is enough. Chapter 0 on Hard therefore passes a need for chapter 3 on Normal, while stage 14
    // of chapter 2 does not.
    struct {
        int chapter;
        ChapterMode mode;
        int stage;
        bool isOpen;
    } cases[] = {{0, ChapterMode::Hard, 0, true},
                 {4, ChapterMode::Normal, 0, true},
                 {3, ChapterMode::Normal, 1, false},
                 {3, ChapterMode::Normal, 2, true},
                 {2, ChapterMode::Normal, 14, false}};
    for (const auto& each : cases) CHECK(needed.CanActiveRequirment(each.chapter, each.mode, each.stage) == each.isOpen);
    needed.unlockMapType = ChapterMode::Hard;
    CHECK(!needed.CanActiveRequirment(9, ChapterMode::Normal, 14));
}

TEST_CASE("Whatever the modes promise can be granted") {
    Player player;
    BaseData& data = BaseData::Instance();
    // One item is kept for each type, id and branch, the first one found, so a reward that many
    // stages share is granted once.
    std::map<std::tuple<ItemType, int, int>, std::shared_ptr<BaseItem>> kinds;
    auto add = [&](const std::shared_ptr<BaseItem>& item) { kinds.try_emplace({item->type, item->id, item->branchType}, item); };
    auto addAll = [&](const BaseItems& items) { std::ranges::for_each(items, add); };
    auto addShop = [&](const ShopTowerItems& items) {
        for (const ShopTowerItemData& item : items) add(item.itemReward);
    };
    auto addQuests = [&](const QuestDatas& quests) {
        for (const auto& quest : quests)
            for (const QuestLevelData& level : quest->levels) addAll(level.itemRewards);
    };
    for (const auto& chapter : data.CampaignData().chapters)
        for (const auto& mode : chapter->modes) {
            for (const auto& stage : mode->stages) {
                addAll(stage->itemFirstReward);
                addAll(stage->itemRewards);
                for (const ItemRewardRate& drop : stage->hideCheat.itemDrops) add(drop.reward);
            }
            for (const FirstClearRewardData& chest : mode->firstClearRewards) add(chest.itemReward);
        }
    for (const FloorTowerData& floor : data.TowerData().floors) {
        addAll(floor.itemRewards);
        addAll(floor.itemPurifys);
    }
    for (const auto& dungeon : data.DailyDungeonData().dailyDungeons)
        for (const auto& level : dungeon->levels) addAll(level->itemRewards);
    for (const auto& raid : data.BossRaidData().rewardDatas) addAll(raid->itemRewards);
    for (const auto& band : data.SurvivalData().seasonalRewards) addAll(band.rewards);
    for (const auto& rank : data.ArenalData().seasonalRewards) addAll(rank.rewards);
    for (const ShopTowerItems* shop : {&data.TowerData().shopItems, &data.TowerData().shopItemLocks,
                                       &data.SurvivalData().shopItems, &data.ArenalData().shopItems})
        addShop(*shop);
    for (const QuestDatas* quests : {&data.SurvivalData().quests, &data.SurvivalData().achievements, &data.ArenalData().quests,
                                     &data.ArenalData().achievements})
        addQuests(*quests);
    // Without this, tables that came back empty would let the loop below pass with nothing to
    // check.
    CHECK(kinds.size() > 50);
    for (const auto& [kind, item] : kinds) {
        CAPTURE(item->GetLog());
        CHECK(!item->Name().empty());
        DataUtility::AddData(*item, "test", false);  // logs an error, which fails the test, if the reward is unknown
    }
}
