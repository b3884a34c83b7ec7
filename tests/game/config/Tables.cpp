// Queries to the tables of units, skills and stats.
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/AccountTable.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/LanguageTable.hpp"
#include "game/config/LinkingTable.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/config/units/ListCustomStatData.hpp"
#include "game/config/units/StatTable.hpp"
#include "game/config/units/UnitTable.hpp"
#include "tests/support/Support.hpp"

// Checks the arithmetic and the lookups behind stats, skills, units, sub-stats and shop offers,
// and the cache through which BaseData hands out its tables. Row builds a loose stat row for tests
// that need no sheet. Lookups that miss differ in their answer: some return null, some a fallback
// or the last row, some create an entry, and some also log. Checks that compare addresses are
// there to show that the same object is returned, not an equal copy.
static CustomStatItemData Row(CustomStatKeyType key, float value, bool isPercent) { return {1, key, value, isPercent}; }

TEST_CASE("A stat row adds its amount, a share of the base, or points of a rate") {
    using enum CustomStatKeyType;
    // With is100, damage_percent takes a share of the base, 200 * 10 / 100 = 20, while
    // crit_percent ignores the base and gives .1. Without it the division by 100 is left out: 2000
    // and 12.5. damage_reduce_percent keeps its 7 even with is100. The percent sign in the text
    // follows isPercent alone.
    struct {
        CustomStatItemData row;
        bool is100;
        float amount;
        const char* text;
    } cases[] = {
        {Row(damage_percent, 10, true), true, 20, "10%"},
        {Row(crit_percent, 10, true), true, .1f, "10%"},
        {Row(damage_percent, 10, true), false, 2000, "10%"},
        {Row(crit_percent, 12.5f, true), false, 12.5f, "12.5%"},
        {Row(armor, 15, false), true, 15, "15"},
        {Row(damage_reduce_percent, 7, true), true, 7, "7%"},
    };
    for (const auto& each : cases) {
        CAPTURE(NameOf(each.row.key));
        CHECK(each.row.GetCalculatorValue(200, each.is100) == doctest::Approx(each.amount));
        CHECK(each.row.GetValue() == each.text);
    }
}

TEST_CASE("Each stat has its column in the sheets, and most keys lead back to it") {
    std::vector<StatType> without;
    for (StatType stat : ValuesOf<StatType>()) {
        if (stat == StatType::None || stat == StatType::Last || stat == StatType::CooldownMaxStack) continue;
        CustomStatKeyType key = GamePlayUtility::GetCustomStatKeyType(stat);
        // A stat lands in the list if it has no key, or if its key leads back to another stat. A
        // new StatType without a mapping would show up here and fail the test.
        if (key == CustomStatKeyType::none || GamePlayUtility::GetStatType(key) != stat) without.push_back(stat);
    }
    CHECK(without == std::vector{StatType::OriginalMoveSpeed, StatType::CooldownReduction, StatType::DamageReducePercent});
}

TEST_CASE("A skill's values follow its level") {
    using enum CustomStatKeyType;
    SkillItemData skill;
    auto add = [&](CustomStatKeyType key, float value, bool isPercent, float upgrade) {
        CustomStatSkillItemData& row = skill.stats.emplace_back();
        row.key = key;
        row.value = value;
        row.isPercent = isPercent;
        row.upgrade = upgrade;
    };
    {
        ExpectedLog log;
        CHECK(skill.GetValue(cooldown, 0) == 0);
        CHECK(log.Has("[Skill] Get stats fail: cooldown id: 0"));
    }
    add(cooldown, 8, false, -.5f);
    // Several rows with one key are the values of successive levels, picked by index: level 1
    // gives 12%. A single row grows by its upgrade instead, as the cooldown does: 8 - 4 * .5 = 6.
    for (float value : {10.f, 12.f, 15.f}) add(damage_percent, value, true, 0);
    CHECK(skill.GetValue(cooldown, 4) == 6);
    CHECK(skill.GetValue(damage_percent, 1) == doctest::Approx(.12));
    CHECK(skill.GetValue(damage_percent, 7) == doctest::Approx(.15));  // the last row also counts for higher levels
    CHECK(skill.GetValue(damage_percent, -1) == doctest::Approx(.15));
    CHECK(skill.GetValue(range, 1) == 0);
    add(rate, 10, true, .02f);
    // The value is in percent but the upgrade is a fraction, so level 3 shows 10 + 3 * .02 * 100 =
    // 16.
    CHECK(skill.stats.back().GetValue(3) == "16");
    CHECK(skill.GetKeys() == std::vector{cooldown, damage_percent, rate});
    // Index 2 is the damage row for level 1, after the cooldown and the first damage row. The
    // description gets its plain 12, not .12.
    skill.stats[2].isParamsLocalize = true;
    CHECK(skill.GetDescriptionParams(1) == std::vector{12.f});
}

TEST_CASE("Heroes have a row for each level, others grow from one") {
    UnitData unit;
    unit.levelStats.resize(2);
    // Each stat is 100 in the first row and 200 in the second, so a result tells which row it came
    // from. Rates are divided by 100.
    for (size_t level : {0, 1}) unit.levelStats[level].stats.assign(size_t(StatType::Last), float(100 * (level + 1)));
    unit.unitType = UnitType::Zedivi;
    CHECK(unit.GetStat(StatType::Damage, 1).Value() == 200);
    CHECK(unit.GetStat(StatType::CritPercent, 1).Value() == 2);
    CHECK(unit.GetStat(StatType::Damage, 7).Value() == 200);  // a damaged save may ask for a level that does not exist
    unit.unitType = UnitType::Goblin;
    // Other units start from the first row: at level 10 their damage has doubled, while
    // CritPercent stays at 1.
    CHECK(unit.GetStat(StatType::Damage, 10).Value() == doctest::Approx(200));
    CHECK(unit.GetStat(StatType::CritPercent, 10).Value() == 1);
    CHECK(unit.GetStat(StatType::EnduranceCooldown, 10).Value() == unit.GetStat(StatType::Endurance, 10).Value());
    unit.offsetUpgradeDamagePerLevel = .05f;
    CHECK(unit.GetStat(StatType::Damage, 10).Value() == doctest::Approx(250));
    // The offset adds .05 for each level, 50 of the 250 above. Below level 0 it is the sole part
    // that counts: 100 * (1 - 2 * .05) = 90.
    CHECK(unit.GetStat(StatType::Damage, -2).Value() == doctest::Approx(90));
}

TEST_CASE("Sub-stats are drawn by grade and weight, and found by their id") {
    Scene scene;
    StatTable& table = BaseData::Instance().StatData();
    struct {
        GradeType grade;
        size_t least, most;
    } cases[] = {{GradeType::Common, 0, 1}, {GradeType::Epic, 1, 3}, {GradeType::Ultimate, 4, 4}};
    for (const auto& each : cases) {
        std::set<size_t> counts;
        for (int i = 0; i < 100; i++) {
            std::vector<int> ids = table.GetListIdStat(each.grade, EquipmentType::Helm);
            counts.insert(ids.size());
            // A set drops duplicates, so equal sizes mean that no sub-stat was drawn twice for one
            // piece.
            CHECK(std::set<int>(ids.begin(), ids.end()).size() == ids.size());
            for (int id : ids) CHECK(table.GetSubStat(id));
        }
        CHECK(*counts.begin() == each.least);
        CHECK(*counts.rbegin() == each.most);
    }
    SubStatItemData pool{GradeType::Rare, EquipmentType::Helm};
    for (CustomStatKeyType key : {CustomStatKeyType::health, CustomStatKeyType::armor}) pool.stats.push_back(Row(key, 1, false));
    int armor = 0;
    // The weight of damage must not count, because the pool has no such row. That leaves armor 3
    // of 4, about 3000 of 4000 draws.
    std::vector<SubStatRate> rates = {
        {CustomStatKeyType::damage, 50}, {CustomStatKeyType::health, 1}, {CustomStatKeyType::armor, 3}};
    for (int i = 0; i < 4000; i++) armor += pool.GetRandomNew(rates)->key == CustomStatKeyType::armor;
    CHECK(armor > 2850);
    CHECK(armor < 3150);
}

TEST_CASE("Ids of earlier versions lead to today's sub-stats") {
    StatTable table;
    table.ParseDataOld(CSVReader::Read("rarity,id,key\n0,1600001,armor\n1,1610001,damage"));
    table.ParseData(CSVReader::Read("rarity,type,id,key\n1,1,111001,health\n1,1,111002,damage"));
    CHECK(table.GetSubStat(1610001)->key == CustomStatKeyType::damage);
    // The old id is translated by its rarity and key: damage of rarity 1 leads to 111002, past the
    // health row.
    CHECK(table.GetIdNewStat(1610001, EquipmentType::Helm) == 111002);
    CHECK(table.GetSubStat(1650001) == nullptr);
}

TEST_CASE("What two heroes give each other reads as it counts") {
    LinkingStateData share{1, 9, 10, StatType::Damage, true}, flat{2, 9, 15, StatType::Damage, false};
    CHECK(share.GetString("ffffff", "00ff00").find("<color=#00ff00>+10%</color>") != std::string::npos);
    CHECK(flat.GetString("ffffff", "00ff00").find("<color=#00ff00>+15</color>") != std::string::npos);
    const LinkingData* pair = BaseData::Instance().LinkingData().GetLinkingData(UnitType::Zedivi, UnitType::Davadezu);
    REQUIRE(pair);
    CHECK(pair->stats.size() == 5);
    // The order of the two heroes matters; each direction has its own entry.
    CHECK(pair != BaseData::Instance().LinkingData().GetLinkingData(UnitType::Davadezu, UnitType::Zedivi));
}

TEST_CASE("Tables are read once and stay") {
    BaseData& data = BaseData::Instance();
    CHECK(&data.AccountData() == &data.AccountData());
    CHECK(data.UnitData(UnitType::All) == nullptr);
    CHECK(data.UnitData(UnitType::GoblinKing)->unitData.passiveSkillsData.GetSkillData(2).GetValue(CustomStatKeyType::time, 0) ==
          3);
    SkillData& skills = data.UnitData(UnitType::Goblin)->unitData.skillsData;
    // An id without a skill still yields an object, and it must be the same one on each call.
    CHECK(&skills.GetSkillData(99) == &skills.GetSkillData(99));
    ExpectedLog log;
    CHECK(data.AccountData().GetLevel(1000) == nullptr);
    CHECK(log.Has("[AccountData] AccountLevelData() not found level: 1000"));
}

TEST_CASE("Offers are found by their place and by their store product") {
    const ShopTable& shop = BaseData::Instance().ShopData();
    auto bundle = shop.GetLeonardBundleData(1);
    REQUIRE(bundle);
    CHECK(shop.GetLeonardBundleData(bundle->ProductID()) == bundle);
    CHECK(!shop.GetLeonardBundleData(99));
    auto pack = shop.GetGem(1);
    REQUIRE(pack->GetProduct());
    CHECK(shop.GetGem(*pack->GetProduct()) == pack);
}

TEST_CASE("Languages are found by their codes in any case, and English stands in") {
    LanguageTable table;
    // The entry holds name, language code and country code. No English row is listed, so the
    // answers us and en are built in rather than read from the list.
    table.list = {{"Deutsch", "de", "at"}};
    CHECK(table.GetCountryCode("DE") == "at");
    CHECK(table.GetCountryCode("") == "us");
    CHECK(table.GetDisplayName("AT") == "Deutsch");
    CHECK(table.GetLanguageCode("deutsch") == "en");  // names are case-sensitive
}

TEST_CASE("Stats add up in their slots") {
    CHECK(StatsData().AddStat(StatType::CritPercent, .1f, .5f).Value() == doctest::Approx(.15));
    ListCustomStatData rows;
    rows.stats = {Row(CustomStatKeyType::armor, 10, false), Row(CustomStatKeyType::armor, 99, false)};
    // Each of the two rows adds the first row's 10, and 2 levels of 1.5 each.
    CHECK(rows.GetStats(2, 1.5f).GetStat(StatType::Armor).Value() == 26);
}

TEST_CASE("The table cache keeps one object of one class for each path") {
    // A cache of its own keeps the replacements below away from the shared instance that other
    // tests read.
    BaseData data;
    const std::string path = "Data/StatData";
    CHECK(!data.GetDataFromResources<AccountTable>(path, true));
    // With false the table is loaded but not stored, so the next line finds nothing in the cache.
    // StatData() then loads it and keeps it.
    CHECK(data.GetDataFromResources<StatTable>(path, false));
    CHECK(!data.GetData<StatTable>(path));
    StatTable* loaded = &data.StatData();
    CHECK(!data.GetData<AccountTable>(path));
    CHECK(data.GetData<StatTable>(path).get() == loaded);

    auto replacement = std::make_shared<StatTable>();
    data.SetData(path, replacement);
    CHECK(&data.StatData() == replacement.get());
    // An object of the wrong class under the path must make StatData() throw, not be used as a
    // StatTable.
    data.SetData(path, std::make_shared<AccountTable>());
    CHECK_THROWS(data.StatData());
    data.ClearCache();
    CHECK(!data.GetData<AccountTable>(path));

    auto heroes = data.GetAllDataFromResources<UnitTable>("UnitData/Hero", true);
    REQUIRE(heroes.size() == 7);
    // The folder load stores what it reads, so UnitData returns the same object instead of reading
    // the hero again.
    CHECK(heroes[0].get() == data.UnitData(UnitType::Zedivi));
    ExpectedLog log;
    CHECK(!data.GetData<StatTable>(""));
    CHECK(log.Has("[Data] Get data from resources path null"));
}

TEST_CASE("The passive skills shown in battle are listed once, in the order of their ids") {
    UnitData unit;
    SkillItemData* known = &unit.passiveSkillsData.GetSkillData(1);
    unit.passiveShowInGame = {9, 1};
    // This first call builds the list, so it must come before the clear. The later calls still
    // return both skills, which shows that the list is kept. Skill 9 was not there before and is
    // added on demand, yet the pointer to skill 1 must stay valid.
    REQUIRE(unit.PassiveSkillShowInGame().size() == 2);
    unit.passiveShowInGame.clear();
    CHECK(unit.PassiveSkillShowInGame().at(0)->id == 9);
    CHECK(unit.PassiveSkillShowInGame().at(1) == known);
}
