// A unit's battle stats, computed from its level, skills and equipment.
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/modes/SurvivalTable.hpp"
#include "game/config/units/SkinTable.hpp"
#include "game/config/units/StatTable.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/UnitUserData.hpp"
#include "tests/support/Player.hpp"

// A hero with round stats. They double at the second level.
struct Someone {
    // Declared first, because members are built in this order: the player exists before the record
    // and the gear, and outlives them.
    Player player;
    UnitData data;
    // Shared with the units from Calculate(), so a unit sees later changes to the record once it
    // refreshes its stats.
    std::shared_ptr<UnitUserData> record;
    AccessoryItems worn;

    explicit Someone(UnitType type = UnitType::Zedivi) : record(std::make_shared<UnitUserData>(type)) {
        data.unitType = type;
        for (float factor : {1.f, 2.f}) {
            std::vector<float>& stats = data.levelStats.emplace_back().stats;
            // All other stats stay at 0, so that a test sees only what it adds itself.
            stats.assign(size_t(StatType::Last), 0);
            stats[size_t(StatType::Health)] = 1000 * factor;
            stats[size_t(StatType::Damage)] = 100 * factor;
            stats[size_t(StatType::Armor)] = 20 * factor;
            stats[size_t(StatType::LifeStealPercent)] = 10 * factor;  // in percent
        }
    }
    // Builds a new unit each time, so gear and skins added since the last call are counted.
    CalculateUnitData Calculate() { return {data, record, worn}; }
    float Stat(StatType type) { return Calculate().GetStat(type); }
    // Puts on a piece that does not add any stats yet.
    AccessoryItem& Wear(int id) {
        // The returned reference stays valid when more pieces are put on: the list may move its
        // pointers, but not the pieces they point to.
        AccessoryItem& piece = *worn.emplace_back(std::make_shared<AccessoryItem>(BaseItem(id, 1, ItemType::Equipment)));
        piece.mainStats.value = 0;
        piece.subStats.clear();
        return piece;
    }
    void AddPassive(int id, const char* key, float value, int levelUnlock = 0) {
        SkillItemData& skill = data.passiveSkillsData.GetSkillData(id);
        skill.levelUnlock = levelUnlock;
        skill.levelMax = 10;
        CustomStatSkillItemData& row = skill.stats.emplace_back();
        row.key = *Parse<CustomStatKeyType>(key);
        row.value = value;
        // A passive gives its value plus 1 for each skill level, up to levelMax. A value of 10 at
        // skill level 2 is therefore 12.
        row.upgrade = 1;
    }
};

static CustomStatItemData Row(const char* key, float value, bool isPercent) {
    CustomStatItemData row;
    row.key = *Parse<CustomStatKeyType>(key);
    row.value = value;
    row.isPercent = isPercent;
    return row;
}

TEST_CASE("Percentages count from the base, those of rates as they are") {
    Someone hero;
    CalculateUnitData unit = hero.Calculate();
    struct {
        std::vector<CustomStatItemData> rows;
        StatType stat;
        float worth;
    } cases[] = {
        {{Row("health", 50, false), Row("health_percent", 10, true), Row("health", 10, true)}, StatType::Health, 1250},
        {{Row("damage", 7, false)}, StatType::Damage, 107},
        {{Row("life_steal_percent", 5, true)}, StatType::LifeStealPercent, .1f + .05f},
        {{Row("cooldown_reduction", 12, true)}, StatType::CooldownReduction, .12f},
        {{Row("damage_percent3", 12, true)}, StatType::Damage, 100},  // a stat that does not exist
        {{}, StatType::Damage, 100},
    };
    for (const auto& test : cases) {
        // Replaces the rows of the case before. The last case, with no rows, must therefore be
        // back at the base.
        unit.SetSoulStones(test.rows);
        CAPTURE(NameOf(test.stat));
        CHECK(unit.GetStat(test.stat) == test.worth);
        CHECK(unit.GetBaseStat(test.stat) == hero.data.GetStat(test.stat, 0).Value());
    }
}

TEST_CASE("Whatever gear, runes, sets, skins and soul stones promise changes a hero's stats") {
    Player player;
    BaseData& data = BaseData::Instance();
    std::vector<CustomStatItemData> rows;
    // Collects the rows from the real tables, so a new entry with a key that no stat uses makes
    // this test fail.
    for (const SubStatItemData& pool : data.StatData().subStats) rows.insert(rows.end(), pool.stats.begin(), pool.stats.end());
    for (const auto& rune : data.AccessoryData().runes) rows.push_back(rune->stat);
    for (const AccessorySetData& set : data.AccessoryData().sets)
        for (int tier : {0, 1, 2})
            if (set.ShowStat(tier)) rows.push_back(set.GetStat(tier));
    for (const SkinData& skin : data.SkinData().skins) rows.insert(rows.end(), skin.stat.begin(), skin.stat.end());
    // The converted row gets the first value of the stone's list, so that it has an amount to
    // apply.
    for (const SoulStoneStatData& stone : data.SurvivalData().soulStoneStatDatas)
        rows.emplace_back(stone.Convert()).value = stone.value.at(0);

    CalculateUnitData hero(data.UnitData(UnitType::Zedivi)->unitData, 0);
    // A copy, since the stats of the same unit change in the loop.
    const CalculateUnitData::Values without = hero.Stats();
    for (const CustomStatItemData& row : rows) {
        hero.SetSoulStones({row});
        CAPTURE(NameOf(row.key));
        CHECK_FALSE(hero.Stats() == without);
    }
}

TEST_CASE("Passives raise the base from the level on at which they are learnt") {
    Someone hero;
    hero.AddPassive(3, "damage", 10);
    hero.AddPassive(5, "damage", 1000, 1);
    hero.AddPassive(6, "stack", 1000);
    hero.AddPassive(7, "armor", 5);
    hero.AddPassive(8, "damage", 1000);  // has no effect here, since the fifth passive skill in the list only acts in battle
    // Raises the first passive from 10 to 12, so the base damage becomes 100 + 12 = 112. The soul
    // stone's 50 percent counts from that base, which gives 168 and not 162.
    hero.record->GetPassiveSkill(3).level = 2;
    CalculateUnitData unit = hero.Calculate();
    unit.SetSoulStones({Row("damage_percent", 50, true)});
    CHECK(unit.BaseStats()[size_t(StatType::Damage)] == 112);
    CHECK(unit.Damage() == 168);
    CHECK(unit.Armor() == 25);
    // InitBaseStats gives the plain stats of the level, without passives.
    CHECK(unit.InitBaseStats(1)[size_t(StatType::Damage)] == 200);

    hero.record->level = 1;
    // The record was changed directly, so the unit has to be told to work out its stats again. At
    // level 1 the second passive joins in: 200 + 12 + 1000 = 1212.
    unit.RefreshStats();
    CHECK(unit.GetBaseStat(StatType::Damage) == 1212);
    hero.record->level = 5000;  // a level from a damaged save, or from a player with other tables
    hero.record->GetPassiveSkill(3).level = 1'000'000;
    unit.RefreshStats();
    // The level is cut to the last row of the table, and the skill level to levelMax 10. The first
    // passive then gives 20, so the damage is 200 + 20 + 1000 = 1220.
    CHECK(unit.Level() == 1);
    CHECK(unit.GetBaseStat(StatType::Damage) == 1220);
}

TEST_CASE("Each of Zizovu's and Aasmund's passives raises only the stat of its position") {
    for (UnitType type : {UnitType::Zizovu, UnitType::Aasmund}) {
        Someone hero(type);
        hero.AddPassive(0, "damage", 10);
        hero.AddPassive(1, "armor", 1000);  // has no effect, since the second passive skill can only raise health
        hero.AddPassive(2, "armor", 5);
        CHECK(hero.Stat(StatType::Damage) == 110);
        CHECK(hero.Stat(StatType::Armor) == 25);
        // 50 percent is taken from the base that includes the passive: half of 110 is 55.
        CHECK(hero.Calculate().GetCalculatorValue(CustomStatKeyType::damage_percent, 50, true, true) == 55);
    }
}

TEST_CASE("A piece gives its main stat, the further stats that are awake, and its runes") {
    Someone hero;
    AccessoryItem& ring = hero.Wear(15450);
    ring.mainStats.value = .05f;
    CHECK(hero.Stat(StatType::CritPercent) == .05f);
    // Main stats in percent are a share of the base value.
    CustomStatItemData& row = BaseData::Instance().AccessoryData().GetEquipment(15450)->mainStat;
    // This changes the table that is shared by the whole program, so the old key must be put back
    // below. A REQUIRE in between would leave the test early and skip that.
    CustomStatKeyType before = std::exchange(row.key, CustomStatKeyType::life_steal_percent);
    // Unlike a soul stone, which adds its rate directly, the main stat adds 5 percent of the base
    // .1, so .005.
    CHECK(hero.Stat(StatType::LifeStealPercent) == .1f + .1f * .05f);
    row.key = before;

    SubStatUserData& stat = ring.subStats.emplace_back(150005);  // 150005: the sub-stat damage_percent
    stat.value = stat.MaxValue();
    // At level 0 the piece's first sub-stat is still asleep and adds nothing. It wakes at level 4.
    CHECK(hero.Stat(StatType::Damage) == 100);
    ring.level = 4;
    CHECK(hero.Stat(StatType::Damage) == 100 + 100 * stat.MaxValue());
    ring.subStats.clear();

    BaseItem rune(int(GradeType::Common), 1, ItemType::Rune, 1, int(RuneType::Heath));
    ring.runes = {std::make_shared<BaseItem>(rune), std::make_shared<BaseItem>(rune)};
    // Two equal runes both count, with 10 health each.
    CHECK(hero.Stat(StatType::Health) == 1020);
    hero.Wear(15550).mainStats.value = .5f;  // a second ring has no effect
    CHECK(hero.Stat(StatType::CritPercent) == .05f);
}

TEST_CASE("Two, four and six pieces of a set") {
    Someone hero;
    // Health, armor and damage after each piece. Two pieces add 10 percent armor (20 to 22), four
    // add 8 percent health (1000 to 1080) and six add 6 percent damage (100 to 106). The last id
    // is a repeat and changes nothing.
    const char* worth[] = {"1000 20 100", "1000 22 100", "1000 22 100", "1080 22 100",
                           "1080 22 100", "1080 22 106", "1080 22 106"};
    int ids[] = {11002, 11010, 11020, 11030, 11040, 11050, 11050};
    for (int i = 0; i < 7; i++) {
        hero.Wear(ids[i]);
        CalculateUnitData unit = hero.Calculate();
        CHECK(fmt::format("{} {} {}", unit.Health(), unit.Armor(), unit.Damage()) == worth[i]);
    }
}

TEST_CASE("The skin that is worn counts, not the one that is shown") {
    Someone hero;
    hero.record->GetOrCreateSkin(SkinType::Costume).idShowed = 320000;
    // A worn skin that is not in the tables must be passed over without harm to the other stats.
    hero.record->GetOrCreateSkin(SkinType::Weapon).idEquiped = 777;  // a skin from another version
    CHECK(hero.Stat(StatType::Health) == 1000);
    hero.record->GetOrCreateSkin(SkinType::Costume).idEquiped = 320000;
    CHECK(hero.Stat(StatType::Health) == 1100);
}

TEST_CASE("Enemies grow with their level, whatever they are given") {
    Someone enemy(UnitType::Goblin);
    enemy.AddPassive(0, "damage", 10);
    enemy.Wear(15450).mainStats.value = 1;
    enemy.record->level = 14;
    CalculateUnitData unit = enemy.Calculate();
    // An enemy's level is not cut to the rows of its table as a hero's is: level 14 gives more
    // than the 2000 of the last row.
    CHECK(unit.Health() == 2400);
    CHECK(unit.GetStat(StatType::LifeStealPercent) == .1f);
    // The ring with its crit value of 1 is ignored, so the final stats equal the base.
    CHECK(unit.CritRate() == 0);
    CHECK(unit.Stats() == unit.BaseStats());
    // An enemy may use a skill whatever its id, without slots or levels being asked.
    CHECK(unit.CanSkillActive(77));
}

TEST_CASE("Power is the worth of an average second, of toughness and speed") {
    Someone hero;
    CalculateUnitData unit = hero.Calculate();
    auto power = [&](std::initializer_list<std::pair<StatType, float>> stats) {
        // Undoes what the call before has added. Otherwise its attack speed of 1 would remain and
        // the last case would have 3 instead of 2, since only health, damage and armor are cleared
        // below.
        unit.RefreshStats();
        for (StatType type : {StatType::Health, StatType::Damage, StatType::Armor}) unit.AddStat(type, -unit.GetStat(type));
        for (auto [type, value] : stats) unit.AddStat(type, value);
        return unit.GetPower();
    };
    CHECK(power({}) == 0);
    // 100 damage once a second is worth 300, three times the damage per second.
    CHECK(power({{StatType::Damage, 100}, {StatType::AttackSpeed, 1}}) == 300);
    CHECK(power({{StatType::Damage, 100},
                 {StatType::AttackSpeed, 2},
                 {StatType::CritPercent, .5f},
                 {StatType::CritDamagePercent, 1.5f},
                 {StatType::Armor, 10},
                 {StatType::Health, 1001},
                 {StatType::MoveSpeed, 5}}) == 1480);
}
