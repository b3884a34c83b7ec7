// Import of design sheets into tables.
#include <stdexcept>

#include "game/config/import/Sheets.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/equipment/ReforgeTable.hpp"
#include "game/config/equipment/SellItemTable.hpp"
#include "game/config/import/CSVHelper.hpp"
#include "game/config/import/SheetRows.hpp"
#include "game/config/liveops/QuestBattlePassTable.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/config/units/AttackTable.hpp"
#include "game/items/GradeType.hpp"
#include "tests/support/Support.hpp"

// Lets all tests read the tables from the design sheets, not from the files that the last build made of them.
static const auto packagedTables = std::exchange(BaseData::readTable, Sheets::ReadTable);

// Cells come out in the order of their column names, not of the sheet: n,k is shown as k, then n.
// Each row ends with a slash, so an empty text means no rows.
static std::string Show(const CSVRows& rows) {
    std::string text;
    for (const CSVRow& row : rows) {
        for (const auto& [column, cell] : row) text += column + "=" + cell + " ";
        text += "/ ";
    }
    return text;
}

TEST_CASE("A sheet is read as it is written") {
    // A bar inside a cell is read as a comma, quotes are dropped, and cells beyond the header are
    // ignored. Blank lines and lines of bare commas give no row, and \r, \n and \r\n each end a
    // line.
    struct {
        const char *text, *rows;
    } cases[] = {
        {"a,b,c\n1,\"x|y\",\n", "a=1 b=x,y c= / "},
        {"a,b,c\n7,8", "a=7 b=8 / "},  // a column without a value is left out
        {"a,b\n1,2,3\n\n,,,\n", "a=1 b=2 / "},
        {"a\n\r1\r2\r\n3", "a=1 / a=2 / a=3 / "},
        {"a,b\n\"1,2\"", "a=1 b=2 / "},  // quotes do not protect a comma
        {"a,b", ""},
        {"", ""},
    };
    for (const auto& sheet : cases) CHECK(Show(CSVReader::Read(sheet.text)) == sheet.rows);
}

TEST_CASE("Curves are written once") {
    // Ranges make one row for each value, the first column changing slowest. Grade names count by
    // position, so Rare gives 1 * 10 + s. pick counts from 0 and stops at the last value: 6 + 7 =
    // 13. nice(1234567) is 1230000, and subtracting -3 % 2 = -1 adds 1. A lone = repeats the
    // formula above, and column is the number in the header. Function arguments are split by bars,
    // because a comma would end the cell.
    struct {
        const char *text, *rows;
    } cases[] = {
        {"n,x\n[0..2],=10 + n ^ 2 * 2", "n=0 x=10 / n=1 x=12 / n=2 x=18 / "},
        {"g,s,x\n[Common Rare],[1 2],=g * 10 + s", "g=Common s=1 x=1 / g=Common s=2 x=2 / g=Rare s=1 x=11 / g=Rare s=2 x=12 / "},
        {"n,k\n[7],boss_{n}_{n + 1}", "k=boss_7_8 n=7 / "},
        {"x\n=pick(1|5|6|7) + pick(9|5|6|7)", "x=13 / "},
        {"x\n=nice(1234567) - -(2 - 1) * 3 % 2", "x=1230001 / "},
        {"n,x\n1,=n * 2\n5,=", "n=1 x=2 / n=5 x=10 / "},
        {"n,[0..2]\n5,=n + column", "0=5 1=6 2=7 n=5 / "},
        {"x\n=round(1.26|0.1) + (2 > 1) + max(1|2)", "x=4.3 / "},
    };
    for (const auto& sheet : cases) CHECK(Show(ReadSheet(sheet.text)) == sheet.rows);
    for (const char* wrong : {"x\n=1 +", "x\n=y", "x\n=round(1", "x\n=1 2"})
        CHECK_THROWS_WITH_AS(ReadSheet(wrong), doctest::Contains("line 2: "), std::invalid_argument);
}

TEST_CASE("Rows group where their tag changes") {
    auto sizes = [](const char* text) {
        std::vector<size_t> sizes;
        for (const CSVRows& group : CSVHelper::GetListGroupCSV(CSVReader::Read(text), "tag")) sizes.push_back(group.size());
        return sizes;
    };
    // A row without a tag belongs to the group above, and the space before 2 starts no group of
    // its own.
    CHECK(sizes("tag,x\n1,a\n,b\n 2,c\n2,d\n3,e") == std::vector<size_t>{2, 2, 1});
    ExpectedLog log;
    CHECK(sizes("tag,x\n,a\n,b") == std::vector<size_t>{2});
    CHECK(log.Has("Load Group csv count = 0"));

    // This variant compares tags as numbers, so 01 continues group 1. It throws if the first row
    // has no tag, where the other one logs and returns a single group.
    CHECK(CSVHelper::getListGroupCSV(CSVReader::Read("tag,x\n1,a\n,b\n01,c\n2,d"), "tag").at(0).size() == 3);
    CHECK_THROWS_WITH(CSVHelper::getListGroupCSV(CSVReader::Read("tag,x\n,a"), "tag"), "result must not null");
    CHECK(CSVHelper::GetIdFromFileName("Unit_12_Stats") == 12);
    CHECK_THROWS(CSVHelper::GetIdFromFileName("Unit_12x_Stats"));
}

TEST_CASE("A slip in a sheet is told with its place") {
    CSVRow row = CSVReader::Read("count,grade\n\n12x,Comon")[0];
    CHECK_THROWS_WITH(ParseDataToInt(row, "count"), "line 3: count: \"12x\" is not a whole number");
    ExpectedLog log;
    CHECK(ParseData<GradeType>(row, "grade") == GradeType::Common);
    CHECK(log.Has("[Data] Parse key not found: Comon (line 3: grade: no GradeType)"));
}

TEST_CASE("A value that its table has no place for is told with file, line and column") {
    TestFiles files({{"Sheets/Trial/Fields.csv", "field\n4\n5"}});
    auto fill = [](std::vector<int>& fields, const CSVRows& rows) {
        // at() is what makes the bad value an error: 4 is the last valid index of five fields, and
        // 5 throws. With [] it would write past the end and there would be nothing to report.
        for (const CSVRow& row : rows) fields.at(size_t(ParseDataToInt(row, "field"))) = 1;
    };
    Sheets::Add<std::vector<int>>(fill, "Fields");
    std::vector<int> fields(5);
    CHECK_THROWS_WITH(Sheets::ReadTable("Data/Trial", TypeOf<std::vector<int>>(), &fields),
                      doctest::Contains("Sheets/Trial/Fields.csv: line 3: field: "));
}

TEST_CASE("A sheet can be read column by column") {
    using Columns = std::vector<std::map<std::string, std::string>>;
    // Each column after the first becomes a map from the row's key to its cell. Rows without a
    // cell there are left out, and the bar stays as written, unlike in Read.
    CHECK(CSVReader::ReadColumn("key,a,b\nx,1,2|3\nshort\ny,4\n") == Columns{{{"x", "1"}, {"y", "4"}}, {{"x", "2|3"}}});
}

TEST_CASE("A key that a sheet repeats replaces its row, adds to it or is refused, as its table says") {
    ReforgeTable reforge;
    reforge.ParseData(CSVReader::Read("grade_type,sub_stat_lock,gold\nRare,1,10\nRare,1,20"));
    CHECK(reforge.GetItemSpent(GradeType::Rare, 1).at(1)->quantity == 20);

    SellItemTable sell;
    sell.ParseData(CSVReader::Read("rarity,quantity_gold\nRare,10\nRare,20"));
    // Here, as with the features below, the first row stays and the repeated one has no effect.
    CHECK(sell.GetQuantityGold(GradeType::Rare) == 10);

    FeatureTable features;
    features.ParseDataUnlockFeature(CSVReader::Read("unlock_feature_type,stage_id\nRune,3\nRune,5"));
    CHECK(features.GetOrCreateUnlockFeatureData(UnlockFeatureType::Rune).StageId == 3);

    DailyDungeonTable dungeons;
    dungeons.ParseData(CSVReader::Read("mode,level,time_limitation\nGold,Easy,10\nExpHero,Easy,20\nGold,Easy,30"));
    CHECK(dungeons.GetDungeonData(DailyDungeonType::Gold, DailyDungeonLevel::Easy).timeLimitation == 30);
    // Asking for a level without a row creates an entry for it, and later calls must return that
    // same object.
    DailyDungeonData& missing = dungeons.GetDungeonData(DailyDungeonType::Gold, DailyDungeonLevel::Hell);
    CHECK(missing.level == DailyDungeonLevel::Hell);
    CHECK(&missing == &dungeons.GetDungeonData(DailyDungeonType::Gold, DailyDungeonLevel::Hell));

    QuestBattlePassTable pass;
    pass.ParseData(CSVReader::Read("id,reward_quantity\n1,5\n1,6\n2,7"));
    REQUIRE(pass.flashSale.size() == 2);
    // Rows with the same id add their rewards to one entry.
    CHECK(pass.flashSale[0]->itemRewards.size() == 2);

    IShop pack;  // reads the row twice: the second time must replace the values, not add to them
    for (int i = 0; i < 2; i++)
        pack.ParseData(CSVReader::Read("spent,reward,first_extra,after_extra\n-50,0,5,")[0], ItemType::Coin, ItemType::Gem);
    REQUIRE(pack.itemSpents.size() == 1);
    CHECK(pack.itemSpents[0]->quantity == -50);
    CHECK(pack.itemRewards.empty());
    CHECK(pack.itemRewardFirstExtras.at(0)->type == ItemType::Coin);
    CHECK(pack.itemRewardAfterExtras.empty());

    AttackTable attack;
    attack.FillData(CSVReader::Read("properties,value\n1,5\n3,2.5"));
    CHECK(attack.properties.GetValueProperties(PropertiesType::Duration) == 2.5f);
    CHECK(attack.properties.GetValueProperties(PropertiesType::Chance) == 0);
    // A fresh table is used so that the refusal comes from the key repeated within this sheet, not
    // from the rows filled in above.
    CHECK_THROWS(AttackTable().FillData(CSVReader::Read("properties,value\n1,5\n1,6")));
}
