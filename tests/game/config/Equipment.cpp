// Equipment, its costs, drops and draws.
#include "game/config/BaseData.hpp"
#include "game/config/ListItemRewardRate.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/equipment/EnhanceTable.hpp"
#include "game/config/equipment/EquipmentDropData.hpp"
#include "game/config/equipment/RandomEquipmentTypeTable.hpp"
#include "game/config/equipment/ReforgeTable.hpp"
#include "game/config/equipment/RuneTable.hpp"
#include "game/config/shop/GachaTable.hpp"
#include "tests/support/Player.hpp"

// Checks lookups of equipment and the sums around it: set tiers, experience, weighted drops and
// gacha draws. Some tests ask the shared tables of BaseData::Instance(), others parse a few inline
// CSV rows into a local table so that the expected numbers can be worked out by hand. Random draws
// are compared with a total within a tolerance, or with a bound that must hold after each draw. An
// expected log message needs its ExpectedLog created before the call that logs.
TEST_CASE("Equipment is found by id, grade, slot and set") {
    const AccessoryTable& table = BaseData::Instance().AccessoryData();
    auto piece = table.GetEquipment(15401);
    REQUIRE(piece);
    CHECK(piece->Name() == "Dragonslayer");
    CHECK(piece->type == ItemType::Equipment);
    CHECK(piece->EquipmentType() == EquipmentType::Weapon);
    CHECK(piece->weaponType == WeaponType::GreatSword);
    CHECK(piece->gradeType == GradeType::Ultimate);
    CHECK(piece->promotes.size() == 5);
    CHECK(piece->IsNormalSet());
    CHECK(table.GetEquipment(15510)->IsProSet());
    CHECK(table.GetEquipment(15560)->set == 0);  // capes belong to no set
    // The id stands in both halves of this 64-bit key, so a lookup that cut the key to 32 bits
    // would wrongly find 15401.
    CHECK(table.GetEquipment(int64_t(15401) << 32 | 15401) == nullptr);
    CHECK(table.GetSetEquipments(piece->set).size() == 9);
    CHECK(table.GetSetEquipments(piece->set, EquipmentType::Helm).size() == 1);
    CHECK(table.GetEquipmentSetData(1).weapons.size() == 4);
    CHECK(table.GetSetEquipments(99).empty());
    // The tens digit of the id tells the slot: an id that ends in 30 to 39 gives 3 here.
    for (auto& boots : table.GetEquipmentGrade(GradeType::Epic, EquipmentType::Boots)) CHECK(boots->id / 10 % 10 == 3);
    CHECK(table.GetRuneData(BaseItem(4, 1, ItemType::Rune, 0, int(RuneType::Burn)))->stat.key == CustomStatKeyType::burning);
}

TEST_CASE("Lists of equipment follow their table") {
    AccessoryTable table;
    // Both rounds use the same table. The second parse follows queries of the first round, so
    // lists kept from those queries would no longer equal table.equipments.
    for (const char* rows : {"1,Epic,Helm,7", "2,Epic,Helm,7\n3,Epic,Helm,7"}) {
        table.ParseData(CSVReader::Read(std::string("id,rarity,type,set\n") + rows));
        CHECK(table.GetEquipmentGrade(GradeType::Epic, EquipmentType::Helm) == table.equipments);
        CHECK(table.GetEquipmentSetData(7).equipments == table.equipments);
    }
}

TEST_CASE("The first tier without a stat brings a set's power") {
    // The tiers are 2, 4 and 6 pieces, and the answer is the first one without a row. Each case
    // parses set 1 into the same table, so old tiers must go: the second case fills tier 6, the
    // third expects it free.
    struct {
        const char* rows;
        int pieces;
    } cases[] = {
        {"1,4,armor,5\n1,6,armor,5", 2},
        {"1,2,armor,5\n1,6,armor,5", 4},
        {"1,2,armor,5\n1,4,armor,5\n1,3,health,7\n1,4,damage,9", 6},
    };
    AccessoryTable table;
    for (const auto& each : cases) {
        table.ParseSetData(CSVReader::Read(std::string("id_set,number_equipment,key,value\n") + each.rows));
        CHECK(table.GetSet(1)->GetNumberActiveSkill() == each.pieces);
    }
    // Indexes 0 to 2 stand for 2, 4 and 6 pieces. Tier 4 has two rows in the last case, and the
    // later one, damage 9, counts.
    CHECK(table.GetSet(1)->GetStat(1).value == 9);
    CHECK(!table.GetSet(1)->ShowStat(2));
    ExpectedLog log;
    CHECK(&table.GetSet(1)->GetStat(3) == &table.GetSet(1)->stat2);
    CHECK(log.Has("[AccessorySetData] id 1 not found index 3"));
}

TEST_CASE("Materials raise the level as far as they go") {
    ExpNeedEnhanceData need;
    for (int level = 0; level < 20; level++) need.expNeeds.push_back(10 * (level + 1));
    // The step up from level n costs 10 * (n + 1). From level 0, 35 pays 10 + 20 and leaves 5.
    // From 17, the steps cost 180 + 190 = 370; level 19 is the top, and whatever is left there is
    // handed back, not lost.
    struct {
        int level, exp, reached, left;
    } cases[] = {{0, 35, 2, 5}, {0, 29, 1, 19}, {18, 190, 19, 0}, {19, 500, 19, 500}, {17, 1000000, 19, 1000000 - 370}};
    for (const auto& each : cases) {
        auto [level, exp] = need.CalculatorLevel(each.level, each.exp);
        CHECK(level == each.reached);
        CHECK(exp == each.left);
    }
    CHECK(need.GetExpSpentItem(3, 0) == 60);
    CHECK(need.GetExpSpentItem(3, 3) == 0);
    CHECK(BaseData::Instance().ReforgeData().GetItemSpent(GradeType::Rare, 4).empty());
}

TEST_CASE("Drops follow their weights") {
    Scene scene;
    RuneTable runes;
    runes.ParseDataSocket(CSVReader::Read("rarity,soket_1,soket_2\nCommon,0,0\nRare,50,50"));
    // A grade whose weights are all zero must give 0 sockets instead of failing, and its columns
    // must not raise the maximum.
    CHECK(runes.GetRandomSocket(GradeType::Common) == 0);
    CHECK(runes.GetMaxSocket(GradeType::Common) == 0);
    CHECK(runes.GetMaxSocket(GradeType::Rare) == 2);
    CHECK_THROWS(runes.ParseDataSocket(CSVReader::Read("rarity\nRare")));

    ListItemRewardRate rewards;
    for (const CSVRow& row : CSVReader::Read("reward_rate,reward_rate_quantity,reward_rate_type\n50,0,Gem\n50,10,Gem\n0,7,Coin"))
        rewards.ParseData(row);
    EquipmentDropData drop;
    drop.ParseData(CSVReader::Read("EquipmentRare,EquipmentEpic,EquipmentQuantity2\n3,1,5")[0], 3);
    CHECK(drop.HasGradeType(GradeType::Epic));
    CHECK(!drop.HasGradeType(GradeType::Legendary));
    int gems = 0, epics = 0;
    for (int i = 0; i < 1000; i++) {
        if (auto reward = rewards.GetReward()) gems += reward->quantity;
        BaseEquipments pieces = drop.GetRandomEquipment();
        REQUIRE(pieces.size() == 3);
        for (const auto& piece : pieces) epics += piece->gradeType == GradeType::Epic;
    }
    // Half of the 1000 draws bring 10 Gem, about 5000 in all. Epic has weight 1 of 3 + 1, which
    // makes 750 of 3000 pieces.
    CHECK(gems == doctest::Approx(5000).epsilon(.1));
    CHECK(epics == doctest::Approx(750).epsilon(.1));
    for (int i = 0; i < 20; i++)
        CHECK(BaseData::Instance().RandomEquipmentTypeData().GetRandom(GradeType::Epic, EquipmentType::Boots)->branchType ==
              int(EquipmentType::Boots));
}

TEST_CASE("Milestones are paid once for each time that they are passed") {
    GachaTable table;
    table.ParsePitySystemData(
        CSVReader::Read("ticket_type,gacha_type,quantity,reward_quantity\nNormal,All,10,1\nNormal,All,50,5\nNormal,All,100,9"));
    // The start is excluded and the end included, so 10 to 50 pays 5 but not 1 again. The
    // milestones repeat after the highest: 0 to 250 pays at 10, 50, 100, 110, 150, 200, 210 and
    // 250.
    struct {
        int from, to;
        const char* rewards;
    } cases[] = {{95, 105, "9"}, {95, 110, "91"}, {0, 250, "15915915"}, {10, 10, ""}, {10, 50, "5"}, {0, -200, ""}};
    for (const auto& each : cases) {
        std::string rewards;
        for (auto& item : table.GetNormalItemReward(TicketType::Normal, GachaType::All, each.from, each.to))
            rewards += std::to_string(item->quantity);
        CHECK(rewards == each.rewards);
    }
    CHECK(table.GetNormalItemReward(TicketType::Rune, GachaType::All, 0, 100).empty());
    CHECK(&table.GetGachaTicket(TicketType::Normal, EventGachaType::Devazave) ==
          &table.GetGachaTicket(TicketType::Normal, EventGachaType::Darirav));
    ExpectedLog log;
    CHECK(table.GetPrice(TicketType::None) == 0);
    CHECK(log.Has("[GachaTable] GetPrice not found None"));
}

TEST_CASE("Draws keep to their pool, and skulls end bad luck") {
    Player player;
    GachaTable& table = BaseData::Instance().GachaData();
    int sinceUnique = 0, sinceLegendary = 0;
    for (int i = 0; i < 2000; i++) {
        auto piece = table.GetRandomItem(TicketType::Skull, EventGachaType::Vuzozudi, GachaType::Weapon);
        REQUIRE(piece);
        CHECK(piece->EquipmentType() == EquipmentType::Weapon);
        if (piece->gradeType == GradeType::Ultimate) CHECK(piece->set == 2);
        sinceUnique = piece->gradeType >= GradeType::Unique ? 0 : sinceUnique + 1;
        sinceLegendary = piece->gradeType >= GradeType::Legendary ? 0 : sinceLegendary + 1;
        // At most nine weapon draws in a row may stay below Unique. The other draws of this loop
        // are not counted here, so they must not use up a guarantee that the weapon draws are due.
        CHECK(sinceUnique < 10);
        CHECK(sinceLegendary < 100);
        CHECK(table.GetRandomItem(TicketType::Skull, EventGachaType::Vuzozudi, GachaType::NotWeapon)->EquipmentType() !=
              EquipmentType::Weapon);
        CHECK(table.GetRandomItem(TicketType::Premium, EventGachaType::Devazave, GachaType::All));
    }
}

TEST_CASE("Only the whole pool lists items that cannot be drawn") {
    GachaGradeData grade;
    grade.gachaItems = {{1, EquipmentType::Weapon, 0}, {2, EquipmentType::Weapon, 100}};
    CHECK(grade.GetGachaItem(GachaType::All).size() == 2);
    CHECK(grade.GetGachaItem(GachaType::Weapon).size() == 1);
}
