// The stages of the campaign: conditions, rewards and the player's progress.
#include "game/config/BaseData.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/records/modes/MapUserData.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("What earns a star is counted each in its way") {
    using enum StageRequimentType;
    // The told values show how each type counts. Time has to stay within 120, so 121 fails. Health
    // may touch 50 but not 49. A combo needs a single value of 10, so 5 and 5 are not enough.
    // Skills, hero changes and hits are added up: three hits are allowed, the fourth is too many.
    // Winning needs no report.
    struct {
        StageRequimentType type;
        int count;
        std::vector<int> told;
        bool isComplete;
    } cases[] = {
        {WinStage, 0, {}, true},
        {ClearStageLimitTime, 120, {30, 120, 90}, true},
        {ClearStageLimitTime, 120, {30, 121}, false},
        {HPNeverLower, 50, {}, true},
        {HPNeverLower, 50, {70, 50, 100}, true},
        {HPNeverLower, 50, {70, 49, 100}, false},
        {AchieveCombo, 10, {3, 10, 1}, true},
        {AchieveCombo, 10, {5, 5}, false},
        {DefeatMonsterSkill, 3, {1, 1, 1}, true},
        {NotReceiveMoreThanHit, 3, {1, 1, 1}, true},
        {NotReceiveMoreThanHit, 3, {1, 1, 1, 1}, false},
        {UsingSkill, 2, {1}, false},
        {ChangeHero, 2, {1, 1}, true},
    };
    for (const auto& each : cases) {
        CAPTURE(NameOf(each.type));
        StageRequiment requiment{each.type, each.count};
        // If Clean left this in place, the types that add up would start from 77 instead of 0.
        requiment.quantity = 77;  // as if left over from an earlier battle
        requiment.Clean();
        for (int value : each.told) {
            requiment.Trigger(each.type, value);
            // Reports something of another type with a huge value, which must change nothing.
            // UsingSkill needs a different partner here, or it would be fulfilled by its own
            // report.
            requiment.Trigger(each.type == UsingSkill ? ChangeHero : UsingSkill, 1000);
        }
        CHECK(requiment.IsComplete() == each.isComplete);
    }
    CHECK(StageRequiment{AchieveCombo, 10}.Title() == "Reach a 10-hit combo");
}

TEST_CASE("The rewards of a stage stand in its row") {
    StageData stage;
    stage.ParseDataReward(
        CSVReader::Read("First Clear Gold,First Clear Gem,First Clear Hero Exp,First Clear Equipment,first_reward_type,"
                        "first_reward_quantity,Replay Gold,Replay Hero Exp,Replay Account\n"
                        "300,0,60,11010,Ticket,2,150,30,20")[0]);
    // Joins the list into one text, which checks amounts, kinds and order together. The 0 gems of
    // the row must not appear as an item.
    std::string first;
    for (const auto& item : stage.itemFirstReward)
        first += fmt::format("{} {} {}, ", item->quantity, NameOf(item->type), item->id);
    CHECK(first == "300 Coin 0, 60 Exp 1, 1 Equipment 11010, 2 Ticket 0, ");
    CHECK(stage.itemFirstReward[2]->branchType == 1);
    // These come from the Replay columns, not from the first clear: 150 gold and not 300, for
    // example.
    CHECK(stage.GetGold() == 150);
    CHECK(stage.GetExpUnit() == 30);
    CHECK(stage.GetExpAccount() == 20);
    // An unknown equipment is logged and left out. The list ends up empty, so parsing again
    // replaces the earlier rewards instead of adding to them.
    ExpectedLog log;
    stage.ParseDataReward(CSVReader::Read("First Clear Equipment\n999")[0]);
    CHECK(log.Has("there is no equipment 999"));
    CHECK(stage.itemFirstReward.empty());
}

TEST_CASE("A farm stage pays what is certain, and draws the rest") {
    struct {
        const char* row;
        // The columns explain the pieces: a 1 under EquipmentRare gives one, and a 1 under
        // EquipmentQuantity2 adds two, so the last row pays 3. Gems depend on the rate: 5 at rate
        // 0 give none, 5 at rate 100 are certain, and 0 gems stay 0 at any rate.
        int gems, pieces;  // expected amounts; -1: random
    } cases[] = {{"100,0,0,5,0", 0, 0}, {"100,1,0,5,100", 5, 1}, {"100,0,0,0,100", 0, 0}, {"100,1,1,5,50", -1, 3}};
    for (const auto& each : cases) {
        CAPTURE(each.row);
        StageData farm;
        farm.ParseDataStageFarm(
            CSVReader::Read(std::string("Gold,EquipmentRare,EquipmentQuantity2,Gem,Rate Drop Gem\n") + each.row)[0]);
        // Adds a fixed reward beside the gold from the table. Each draw then pays 100 + 20 = 120
        // coins, while GetGold still tells 100.
        farm.itemRewards.push_back(std::make_shared<BaseItem>(20, ItemType::Coin));
        std::set<int> gems;
        for (int i = 0; i < 50; i++) {
            std::map<ItemType, int> won;
            // Sums up by type, since one draw may hold several items of a kind. Types that were
            // not won read as 0.
            for (const auto& item : farm.GetRandomReward()) won[item->type] += item->quantity;
            CHECK(won[ItemType::Coin] == 120);
            CHECK(won[ItemType::Equipment] == each.pieces);
            gems.insert(won[ItemType::Gem]);
        }
        // At rate 50 both results, 0 and 5, have to turn up within the 50 draws, and no other
        // amount.
        CHECK(gems == (each.gems < 0 ? std::set{0, 5} : std::set{each.gems}));
        CHECK(farm.GetGold() == 100);
    }
}

TEST_CASE("Chapters and stages are made when they are first asked for") {
    CampaignTable table;
    ChapterModeData& mode = table.GetOrCreateChapter(7).GetOrCreateMode(ChapterMode::Hard);
    CHECK(&table.GetOrCreateChapter(7).GetOrCreateMode(ChapterMode::Hard) == &mode);
    // Asking for index 5 in an empty chapter adds one stage, not six, so index 0 finds the same
    // one. Index 1 then lies past the end and adds the second, which makes the size 2.
    StageData& first = mode.GetStageOrCreate(5, CampaignType::Normal);
    CHECK(&mode.GetStageOrCreate(0, CampaignType::Normal) == &first);
    CHECK(&mode.GetStageOrCreate(-1, CampaignType::Normal) == &first);
    CHECK(&mode.GetStageOrCreate(1, CampaignType::Normal) != &first);
    CHECK(mode.stages.size() == 2);
    // The farm is a single stage of its own: both -2 and 0 lead to it when the type is Farm.
    StageData& farm = mode.GetStageOrCreate(-2, CampaignType::Farm);
    CHECK(&farm == &mode.GetStageOrCreate(0, CampaignType::Farm));
}

TEST_CASE("The rank of a combo follows its hits") {
    CampaignTable table;
    table.hitTextCombo = {{TextComboType::c, 0, 9}, {TextComboType::b, 10, 30}, {TextComboType::a, 31, 60}};
    // The fill tells how far the hits have come within their rank: 20 hits in 10 to 30 give 10 /
    // 20 = 0.5. Beyond the last range the top rank remains and the fill goes past 1: 89 hits give
    // (89 - 31) / (60 - 31) = 2.
    struct {
        int hits;
        TextComboType rank;
        float fill;
    } cases[] = {{0, TextComboType::c, 0}, {10, TextComboType::b, 0}, {20, TextComboType::b, .5f}, {89, TextComboType::a, 2}};
    for (const auto& each : cases) {
        CHECK(table.GetHitTextCombo(each.hits).comboType == each.rank);
        CHECK(table.GetHitTextCombo(each.hits).GetFillAmount(each.hits) == each.fill);
    }
}

TEST_CASE("The stars of a chapter open its chests, all that were reached at once") {
    // The sum decides, not how it is spread: 14 stars open no chest, 30 open two whether they come
    // from 10 or 15 stages, and 45 open all three.
    struct {
        std::vector<int> stars;  // stars of each stage
        size_t chests;
    } cases[] = {{{}, 0}, {{3, 3, 3, 3, 2}, 0}, {std::vector(10, 3), 2}, {std::vector(15, 2), 2}, {std::vector(15, 3), 3}};
    for (const auto& each : cases) {
        CampaignModeUserData mode;
        mode.GetStage(-2).star = 3;  // the farm stage does not count
        // The farm stage already takes one place in the list, so size - 1 is the number of the
        // next stage: 0 at first, then 1, and so on.
        for (int star : each.stars) mode.GetStage(int(mode.stages.size()) - 1).AddStar(star);
        CHECK(mode.CanReward() == (each.chests > 0));
        CHECK(mode.GetItemReward(0).size() == each.chests);
        // Without an argument, this collects each chest that has been reached and leaves the
        // others closed.
        mode.SetReward();
        CHECK(!mode.CanReward());
        for (int chest = 0; chest < 3; chest++) CHECK(mode.GetReward(chest) == (size_t(chest) < each.chests));
    }
    CampaignModeUserData mode;
    // Numbers outside 0 to 2 must be ignored, so chest 1 alone is marked.
    for (int chest : {-1, 1, 3}) mode.SetReward(chest);
    for (int chest = 0; chest < 3; chest++) CHECK(mode.GetReward(chest) == (chest == 1));
}

TEST_CASE("A stage keeps its best victory") {
    StageUserData stage;
    stage.AddStar(2);
    CHECK(std::vector<bool>(stage.IsCompleteQuests().begin(), stage.IsCompleteQuests().end()) == std::vector{true, false});
    // Plays another victory and returns the state of the two extra quests after it.
    auto quests = [&](bool quest2, bool quest3, int star) {
        stage.AddStar(star);
        stage.CompleteQuests(quest2, quest3);
        return std::vector<bool>(stage.IsCompleteQuests().begin(), stage.IsCompleteQuests().end());
    };
    // An equally good victory replaces the pair, a poorer one does not: after false and true, a
    // victory without either quest changes nothing. Once both are fulfilled, a later victory with
    // one of them takes nothing away.
    CHECK(quests(false, true, 2) == std::vector{false, true});
    CHECK(quests(false, false, 1) == std::vector{false, true});
    CHECK(quests(true, true, 5) == std::vector{true, true});
    CHECK(quests(true, false, 2) == std::vector{true, true});
    // The 5 stars given above are cut to 3, and the later 2 do not lower them.
    CHECK(stage.star == 3);
}

TEST_CASE("The last stage won is one of the chapter, not its farm") {
    CampaignModeUserData mode;
    for (int stage : {3, 1, 2}) mode.GetStage(stage).isComplete = true;
    // Stages 1 to 3 do not count while stage 0 is open. As soon as it is won, the result jumps to
    // 3.
    CHECK(mode.GetMaxStageComplete() == -1);
    mode.GetStage(0).isComplete = true;
    CHECK(mode.GetMaxStageComplete() == 3);
    // The farm is completed last and must still not be taken for the last stage of the chapter.
    mode.GetStage(-2).isComplete = true;
    CHECK(mode.GetStageLastComplete().id == 3);
}
