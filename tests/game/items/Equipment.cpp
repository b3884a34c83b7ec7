// Owned equipment: random stats, upgrades, and who wears it.
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/equipment/BlacksmithTable.hpp"
#include "game/config/units/StatTable.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/SortType.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/ui/notifications/NotiChangeStatData.hpp"
#include "tests/support/Player.hpp"

// The cast yields null if the grant fails or gives another kind of item. The tests use the result
// unchecked, so the id must exist in the accessory table.
static std::shared_ptr<AccessoryItem> Add(int id) {
    return std::dynamic_pointer_cast<AccessoryItem>(DataUtility::AddData({id, 1, ItemType::Equipment}, "test", false));
}
static bool IsAmong(float value, float least, float most) { return value >= least && value <= most; }

TEST_CASE("New pieces roll within their tables") {
    Player player;
    for (const auto& kind : BaseData::Instance().AccessoryData().equipments) {
        AccessoryItem piece(*kind);
        CAPTURE(kind->id);
        // The margin of .005 at both ends is as much as rounding to two decimals can move a value.
        CHECK(IsAmong(piece.mainStats.Value(), kind->mainStat.Value() - .005f, kind->mainStat.MaxValue() + .005f));
        std::set<int> ids;
        for (const SubStatUserData& stat : piece.subStats) {
            // insert reports false for an id already in the set, so a piece may not carry the same
            // sub stat twice.
            CHECK(ids.insert(stat.id).second);
            CHECK(IsAmong(stat.Value(), stat.LocalValue(), stat.MaxValue()));
        }
        if (kind->gradeType == GradeType::Ultimate) CHECK(piece.subStats.size() == 4);
    }
}

TEST_CASE("Experience raises a piece level by level, up to the last") {
    Player player;
    auto piece = Add(15401);
    int need = piece->GetExpNeedNextLevel();
    // Tests the border from both sides: one point short raises nothing, and the last point raises
    // the level and leaves no experience over.
    CHECK(!piece->AddExp(need - 1));
    CHECK(piece->AddExp(1));
    CHECK(piece->level == 1);
    CHECK(piece->exp == 0);
    float first = piece->mainStats.Value();
    piece->SetLevel(4);
    // The first value was read at level 1, so level 4 is three upgrades further.
    CHECK(piece->mainStats.Value() - first == doctest::Approx(3 * piece->GetLocalData().upgrade));
    CHECK(piece->IsActiveSubStat(0));
    CHECK(!player->GearRoamingData().isUnlockRefining);  // SetLevel is for trial battles, and unlocks nothing
    // Adds nothing, but goes through the path that looks at the level reached, 4 by now, and so
    // unlocks refining.
    piece->AddExp(0);
    CHECK(player->GearRoamingData().isUnlockRefining);

    piece->SetLevel(18);
    CHECK(!piece->IsActiveSubStat(3));
    // Far more than the last step needs: the level stops at 19 and the surplus stays in exp.
    // ExpPercent still answers 1 at most, and further experience reports no new level.
    piece->AddExp(10'000'000);
    CHECK(piece->level == 19);
    CHECK(piece->IsActiveSubStat(3));
    CHECK(piece->exp > 0);
    CHECK(piece->ExpPercent() == 1);
    CHECK(!piece->AddExp(100));
}

TEST_CASE("Failures make the next star likelier") {
    Player player;
    auto piece = Add(15401);
    const PromoteSuccessRateData* row = BaseData::Instance().BlacksmithData().GetPromote(0, 0);
    float before = piece->mainStats.GetTotalSuccessRate(0);
    CHECK(before == row->SuccessPercent);
    piece->Promote(false);
    // A failure adds SuccessPercentIncrease to the chance, which is cut off at 100. The hundred
    // failures below must reach that ceiling and not pass it.
    CHECK(piece->mainStats.GetTotalSuccessRate(0) == std::min(before + row->SuccessPercentIncrease, 100.f));
    for (int i = 0; i < 100; i++) piece->Promote(false);
    CHECK(piece->mainStats.GetTotalSuccessRate(0) == 100);
    float worth = piece->mainStats.ValuePromote();
    piece->Promote(true);
    // A success clears the count of failures, so the chance for the next star starts again without
    // their help.
    CHECK(piece->mainStats.numberPromote == 0);
    CHECK(piece->mainStats.ValuePromote() == worth + piece->GetLocalData().promotes[0]);
    // With the success above this makes five stars, after which promoting ends.
    for (int i = 0; i < 4; i++) piece->Promote(true);
    CHECK(!piece->CanPromote());
}

TEST_CASE("Ten steps of refining lead to the best roll") {
    Player player;
    for (const CustomStatItemData& row :
         BaseData::Instance().StatData().GetInitSubStatType(GradeType::Rare, EquipmentType::Rings).stats) {
        SubStatUserData stat(row.id);
        CAPTURE(stat.GetDecription());
        // Starts from the lowest roll so that refining has the whole range to cross. For a row
        // from 4 to 8, five of the ten steps give 6 and ten give 8.
        stat.value = stat.LocalValue();
        REQUIRE(stat.CanRefing());
        stat.Refining(5);
        CHECK(stat.TotalValue() == doctest::Approx((row.Value() + row.MaxValue()) / 2).epsilon(.001));
        // 5 + 8 would be 13 steps; the count stops at 10 and the value at the row's maximum.
        stat.Refining(8);
        CHECK(stat.NumberRefining() == 10);
        CHECK(!stat.CanRefing());
        CHECK(stat.TotalValue() == doctest::Approx(row.MaxValue()));

        SubStatUserData best(row.id);
        // Rolls again until the best value comes up, at most 200 times. Such a stat counts as
        // fully refined without a single step.
        for (int i = 0; i < 200 && best.Value() < best.MaxValue(); i++) best.Init(row.id);
        CHECK(best.GetRefiningPercent() == 1);
    }
}

TEST_CASE("A piece is found by its slot, its hero and its number") {
    Player player;
    AccessoryRoamingData& owned = player->AccessoryRoamingData();
    auto sword = Add(15401), helm = Add(15410), boots = Add(15430), other = Add(15501);
    // Numbers run per slot, not per kind or over the whole inventory: the helm starts at 1 again,
    // while the second sword gets 2 although its kind is new.
    CHECK(sword->itemId == 1);
    CHECK(helm->itemId == 1);
    CHECK(other->itemId == 2);
    CHECK(owned.GetEquipment(BaseItem(helm->id, 1, ItemType::Equipment, 1)) == helm);
    CHECK(!owned.GetEquipment(BaseItem(sword->id, 1, ItemType::Equipment, 2)));  // number 2 belongs to a sword of another kind

    boots->SetHeroEquipment(UnitType::Leonard);
    sword->SetHeroEquipment(UnitType::Leonard);
    // The boots were put on first, yet the sword comes first: the order is that of the slots. The
    // same holds below for unworn pieces, where the other sword precedes the older helm.
    CHECK(owned.GetEquipmentEquiped(UnitType::Leonard) == AccessoryItems{sword, boots});
    CHECK(owned.GetEquipmentEquiped(EquipmentType::Helm, UnitType::Leonard) == nullptr);
    CHECK(owned.GetEquipments(UnitType::None) == AccessoryItems{other, helm});
    CHECK(owned.GetNumberEquipedSet(UnitType::Leonard, sword->GetLocalData().set) == 2);
    // Two pieces are worn, so the set works if its table asks for two or fewer. The expected
    // answer is taken from the table and follows a change there.
    CHECK(DataUtility::IsUnitEquipedActiveSet(UnitType::Leonard, sword->GetLocalData().set) ==
          (BaseData::Instance().AccessoryData().GetSet(sword->GetLocalData().set)->GetNumberActiveSkill() <= 2));
    CHECK(owned.GetGradeCache(GradeType::Ultimate) == 4);

    CHECK(owned.RemoveAccessory(*sword) == sword);
    // The first removal hands back the piece itself; the second finds nothing and gives null.
    CHECK(!owned.RemoveAccessory(*sword));
    CHECK(owned.GetEquipments().size() == 3);
}

TEST_CASE("Saved equipment comes back as it was, as far as our tables know it") {
    Player player;
    auto sword = Add(15401);
    sword->SetLevel(7);
    auto rune = DataUtility::AddData({2, 1, ItemType::Rune, 0, 8}, "test", true);
    sword->numberMaxRuneSoket = 1;
    CHECK(sword->AddRune(*rune));
    float worth = sword->mainStats.ValuePromote();
    Add(15410);
    player.Restart();
    AccessoryItems all = player->AccessoryRoamingData().GetEquipments();
    REQUIRE(all.size() == 2);
    CHECK(all[0]->mainStats.ValuePromote() == worth);
    CHECK(all[0]->runes.at(0)->IsSame(*rune));
    // The link is kept on both sides: the piece lists its rune, and the rune's own record says
    // that it is worn.
    CHECK(player->RuneRoamingData().runes.at(0)->IsEquiped());

    // A damaged save: an unknown kind 77, gaps, a level of 500 and a sub stat 999 that has no row.
    // One piece survives, with its level cut to 19 and two sub stats that the table knows.
    PreferenceStore::Set("AccessoryRoamingData", R"({"00": {
        "70000": {"00": [{"00": 77, "03": 5}, null, {"00": 15401, "03": 12, "11": 500, "14": [{"01": 999}, null]}], "01": 9},
        "70001": null}})");
    player.Restart();
    all = player->AccessoryRoamingData().GetEquipments();
    REQUIRE(all.size() == 1);
    CHECK(all[0]->level == 19);
    CHECK(all[0]->subStats.size() == 2);
    for (const SubStatUserData& stat : all[0]->subStats) CHECK(stat.Localdata());
    // The new number follows 12, the highest in the list, and not the 9 stored beside it, so two
    // pieces cannot share a number.
    CHECK(Add(15401)->itemId == 13);
    player.Restart();
    CHECK(PreferenceStore::Get("AccessoryRoamingData").find("77") != std::string::npos);  // unknown items stay in the save
}

TEST_CASE("Stored sockets and refining steps are brought into range, also after the migration") {
    Player player;
    auto sword = Add(15401);
    // Writes straight into the fields and saves them as they are, so the correction has to happen
    // while loading.
    sword->numberMaxRuneSoket = -1;
    sword->subStats.at(0).numberRefining = 1'000'000;
    player->AccessoryRoamingData().SaveData(false, false);
    player.Restart();
    // Fetched again after the restart, since the old pointer would still show the values set by
    // hand.
    sword = player->AccessoryRoamingData().GetEquipments().at(0);
    CHECK(sword->GetNumberRuneLimit() >= 0);
    CHECK(sword->subStats[0].numberRefining == 10);
}

TEST_CASE("A rune sits in one piece, and is lost with it") {
    Player player;
    RuneRoamingData& runes = player->RuneRoamingData();
    auto sword = Add(15401);
    sword->numberMaxRuneSoket = 2;
    BaseItem kind(2, 1, ItemType::Rune, 0, 8);
    std::vector<std::shared_ptr<BaseItem>> two{DataUtility::AddData(kind, "test", false),
                                               DataUtility::AddData(kind, "test", false),
                                               DataUtility::AddData(kind, "test", false)};
    CHECK(runes.GetQuantityRune(2, 8) == 3);
    // The third rune finds no free socket and is refused. The comparison is between pointers, as
    // all three are equal in content.
    for (const auto& rune : two) CHECK(sword->AddRune(*rune) == (rune != two[2]));
    CHECK(runes.GetRune(*two[0])->IsEquiped());
    CHECK(!runes.GetRune(*two[2])->IsEquiped());
    CHECK(sword->GetStatChangeData().size() == 3);

    CHECK(sword->RemoveRune(*sword->runes[0]));  // removes this rune itself, not an equal one
    CHECK(!sword->RemoveRune(*two[0]));
    CHECK(!runes.GetRune(*two[0])->IsEquiped());
    DataUtility::AddSpentData(*sword, "sell", false);
    CHECK(!runes.GetRune(*two[1]));
    // The sold sword takes along the rune still in it. The one removed before and the one that
    // never fitted remain.
    CHECK(runes.runes.size() == 2);
}

TEST_CASE("The inventory shows what is worn, then grade by grade") {
    Player player;
    auto ultimate = Add(15401), worn = Add(15410), common = Add(10010), starred = Add(10010), boots = Add(10030),
         level = Add(10010);
    worn->SetHeroEquipment(UnitType::Zedivi);
    starred->mainStats.promote = 1;
    level->level = 3;
    AccessoryItems all{ultimate, common, starred, boots, level, worn};
    // What is worn leads in both directions. Inside a grade the order does not turn with the
    // direction: stars first, then level, then the plain piece, then the boots.
    CHECK(DataUtility::SortEquipment(all, SortType::RarityUp) == AccessoryItems{worn, starred, level, common, boots, ultimate});
    CHECK(DataUtility::SortEquipment(all, SortType::RarityDown) == AccessoryItems{worn, ultimate, starred, level, common, boots});
    // Here Up puts the highest level first, while RarityUp begins with the lowest grade. The worn
    // piece does not lead in this order.
    CHECK(DataUtility::SortEquipment(all, SortType::EnhanceLeveUp)[0] == level);
    CHECK(DataUtility::SortEquipment(all, SortType::EnhanceLeveDown).back() == level);

    CHECK(DataUtility::CanShowUpStrength(common.get(), ultimate.get()));
    CHECK(!DataUtility::CanShowUpStrength(ultimate.get(), common.get()));
    // The first argument is what is worn and the second the candidate. An empty slot makes any
    // candidate here an improvement, and a missing candidate is none.
    CHECK(DataUtility::CanShowUpStrength(nullptr, common.get()));
    CHECK(!DataUtility::CanShowUpStrength(common.get(), nullptr));
}
