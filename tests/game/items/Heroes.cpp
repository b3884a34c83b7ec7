// The player's heroes: levels, skills chosen for battle, and looks.
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/units/UnitData.hpp"
#include "game/core/constants/StatType.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/records/items/SkinRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "tests/support/Player.hpp"

using Slots = std::vector<int>;

TEST_CASE("Experience raises a hero level by level, up to the last") {
    Player player;
    UnitUserData& hero = *player->UnitRoamingData().GetUnit(UnitType::Zedivi);
    const UnitData& data = *hero.GetLocalData();
    auto need = [&](int level) { return int(data.GetStat(StatType::Exp, level).Value()); };
    // This pays for levels 0 and 1 in full and half of level 2, so a hero who starts at level 0
    // stops at 2 with a half-filled bar. The casts to int and the halving drop fractions, hence
    // the tolerance below.
    hero.AddExp(need(0) + need(1) + need(2) / 2);
    CHECK(hero.level == 2);
    CHECK(hero.NextLevelPercen() == doctest::Approx(.5).epsilon(.02));
    // One call must carry the hero through all the levels that remain. The amount still fits a
    // 32-bit int, whose limit is 2,147,483,647.
    hero.AddExp(2'000'000'000);
    CHECK(hero.level == data.GetMaxLevel());
    // What is left over at the last level is not compared with a fixed number. The rule is only
    // that further experience no longer changes it.
    float left = hero.exp;
    hero.AddExp(100);
    CHECK(hero.exp == left);
    hero.SetLevel(data.GetMaxLevel() + 1);
    CHECK(hero.level == data.GetMaxLevel());
}

TEST_CASE("Slots fill with what a hero learns, until the player chooses") {
    Player player;
    UnitUserData& hero = *player->UnitRoamingData().GetUnit(UnitType::Leonard);
    // SkillSelects() is more than a getter: it fills the slots with learnt skills and raises
    // activeNewSkill as it does so. The flag must therefore be read before the first call.
    CHECK(!hero.activeNewSkill);
    CHECK(hero.SkillSelects() == Slots{0, -1, -1, -1});
    CHECK(hero.activeNewSkill);
    hero.SetLevel(99);
    CHECK(hero.SkillSelects() == Slots{0, 3, 4, 6});
    // Skill 4 already sits in slot 2, so the two slots swap and skill 0 moves there. A skill never
    // ends up in two slots this way.
    hero.SetSkillSlot(0, 4);
    CHECK(hero.SkillSelects() == Slots{4, 3, 0, 6});
    // Skill 7 is in no slot yet, so it simply replaces skill 6 and the other slots keep theirs.
    hero.SetSkillSlot(3, 7);
    CHECK(hero.SkillSelects() == Slots{4, 3, 0, 7});

    // A new skill takes only its usual slot, and a slot that the player has left empty stays empty.
    hero.SetLevel(4);
    hero.skillSelects = {-1, 0, 3, -1};
    // The flag is still up from the first filling. Without this reset, the check at level 8 would
    // say nothing about that level.
    hero.activeNewSkill = false;
    hero.SetLevel(8);
    CHECK(!hero.activeNewSkill);
    hero.SetLevel(9);
    // Level 9 brings a new skill and level 8 does not. The empty slots 0 and 3 are not filled, and
    // the skills moved to slots 1 and 2 are not pushed out.
    CHECK(hero.SkillSelects() == Slots{-1, 0, 3, -1});
    CHECK(hero.activeNewSkill);

    // A red dot tells of a new skill, also if the player has left no slot for it.
    hero.level = 8;
    hero.skillSelects = {0, 1, 2, 3};
    // The flag is read right after SetLevel, with no SkillSelects() in between, so SetLevel itself
    // has to raise it. Setting level 8 on a hero of level 8 teaches nothing and must leave it
    // down.
    for (int level : {8, 9}) {
        hero.activeNewSkill = false;
        hero.SetLevel(level);
        CHECK(hero.activeNewSkill == (level == 9));
    }
}

TEST_CASE("Passives 0 to 3 raise one stat each, from their unlock level on") {
    using enum StatType;
    // The position in each array is the id of the passive skill, so the order matters: Zedivi's
    // passive 1 raises Armor, while Leonard's raises Health.
    const std::map<UnitType, std::array<StatType, 4>> raised = {
        {UnitType::Zedivi, {Damage, Armor, CritDamagePercent, Health}},
        {UnitType::Davadezu, {Damage, Resistance, Health, CritDamagePercent}},
        {UnitType::Leonard, {Damage, Health, Armor, Resistance}},
        {UnitType::Zizovu, {Damage, Health, Armor, Resistance}},
        {UnitType::Aasmund, {Damage, Health, Armor, Resistance}},
    };
    const std::map<StatType, CustomStatKeyType> keys = {{Damage, CustomStatKeyType::damage},
                                                        {Health, CustomStatKeyType::health},
                                                        {Armor, CustomStatKeyType::armor},
                                                        {Resistance, CustomStatKeyType::resistance},
                                                        {CritDamagePercent, CustomStatKeyType::crit_damage_percent}};
    Player player;
    for (const auto& [type, stats] : raised)
        for (int id = 0; id < 4; id++) {
            INFO(NameOf(type) << " passive " << id);
            UnitData& table = *player->UnitRoamingData().GetUnit(type)->GetLocalData();
            const SkillItemData& row = table.passiveSkillsData.GetSkillData(id);
            StatType stat = stats[size_t(id)];
            // Gives the share of a stat that comes from the passive alone. InitBaseStats holds the
            // stats of the level without passives, so subtracting it leaves the bonus. The skill
            // level has to be set before GetStat is asked.
            auto bonus = [&](int heroLevel, int skillLevel) {
                CalculateUnitData numbers(table, heroLevel);
                numbers.GetPassiveSkill(id).level = skillLevel;
                return numbers.GetStat(stat) - numbers.InitBaseStats(heroLevel)[size_t(stat)];
            };
            // A passive that is open from level 0 has no level below its unlock, and asking for
            // level -1 would make no sense.
            if (row.levelUnlock > 0) CHECK(bonus(row.levelUnlock - 1, 0) == 0);
            CHECK(bonus(row.levelUnlock, 0) > 0);
            // Level 0 checks the starting value and level 5 the growth. The expected number comes
            // from the table row itself, so a change of balance does not break the test. The
            // tolerance covers the digits lost when two floats are subtracted.
            for (int level : {0, 5})
                CHECK(bonus(row.levelUnlock, level) == doctest::Approx(row.GetValue(keys.at(stat), level)).epsilon(0.001));
        }
}

TEST_CASE("Heroes join") {
    Player player;
    // Looks the record up on each use, so that no reference taken before player.Restart() is used
    // after it.
    auto heroes = [&]() -> UnitRoamingData& { return player->UnitRoamingData(); };
    CHECK(heroes().GetUnitUnlock() == std::vector{UnitType::Zedivi});
    CHECK(player->CampaignRoamingData().secondaryHero == UnitType::None);

    // With the stage not yet complete this call must do nothing, so it can be made at any time.
    heroes().CheckAndUnlockDavadezu();
    CHECK(!heroes().IsUnlockHero(UnitType::Davadezu));
    // Chapter, mode and stage are read from the feature table, so the test keeps working when the
    // table moves her to another stage.
    const UnlockFeatureData& opens = BaseData::Instance().FeatureData().GetOrCreateUnlockFeatureData(UnlockFeatureType::Davadezu);
    player->CampaignRoamingData()
        .GetOrCreateMap(opens.ChapterId)
        .GetOrCreateChapterMode(opens.chapterMode)
        .GetStage(opens.StageId)
        .isComplete = true;
    heroes().CheckAndUnlockDavadezu();
    // She does not start at level 0 like Zedivi but at level 2, and takes the free place of
    // secondary hero at once.
    CHECK(heroes().GetUnit(UnitType::Davadezu)->level == 2);
    CHECK(player->CampaignRoamingData().secondaryHero == UnitType::Davadezu);

    heroes().GetUnit(UnitType::Davadezu)->SetLevel(30);  // unlocking her again must not reset her level
    heroes().UnlockUnit(UnitType::Davadezu);
    heroes().UnlockUnit(UnitType::Leonard);
    player.Restart();
    CHECK(heroes().GetUnit(UnitType::Davadezu)->level == 30);
    CHECK(heroes().GetUnitUnlock() == std::vector{UnitType::Zedivi, UnitType::Davadezu, UnitType::Leonard});
    // Leonard joined later, yet the place of secondary hero stays with her, also after the
    // restart.
    CHECK(player->CampaignRoamingData().secondaryHero == UnitType::Davadezu);
}

TEST_CASE("Damaged records of heroes are made fit") {
    Player player;
    player.Restart();
    // Hero 0 has a level below the range and hero 2 one above it, along with a list of chosen
    // skills that is too short. Entry 77 is null and belongs to no known hero. Loading pulls the
    // levels into range: -7 becomes 0 and 5000 becomes 99.
    PreferenceStore::Set("UnitRoamingData",
                         R"({"00": {"0": {"00": -7, "01": 3}, "2": {"00": 5000, "04": true, "05": [3]}, "77": null}})");
    BaseRoamingData::LoadAndSetData();
    UnitRoamingData& heroes = player->UnitRoamingData();
    CHECK(heroes.GetUnit(UnitType::Zedivi)->level == 0);
    CHECK(heroes.GetUnit(UnitType::Zedivi)->unitType == UnitType::Zedivi);
    CHECK(heroes.GetUnit(UnitType::Leonard)->level == 99);
    // The stored list [3] is widened to four slots. The usual filling is 0, 3, 4, 6, but skill 3
    // already sits in slot 0, so slot 1 stays empty rather than hold it twice, while 4 and 6 take
    // slots 2 and 3.
    CHECK(heroes.GetUnit(UnitType::Leonard)->SkillSelects() == Slots{3, -1, 4, 6});
    // Six slots are more than a hero has. SetLevel goes through the slots and must cope with a
    // list of the wrong length.
    heroes.GetUnit(UnitType::Zedivi)->skillSelects.assign(6, -1);
    CHECK_NOTHROW(heroes.GetUnit(UnitType::Zedivi)->SetLevel(1));
    // GetUnit still returns a record for 77, and giving it experience must not fail although no
    // table describes this hero. The list of unlocked heroes below leaves it out.
    heroes.GetUnit(UnitType(77))->AddExp(100);  // the save has a hero whom this version does not know
    CHECK(heroes.GetUnitUnlock() == std::vector{UnitType::Zedivi, UnitType::Leonard});
}

TEST_CASE("Weapons look like their set or grade, unless a skin covers them") {
    Player player;
    UnitUserData& hero = *player->UnitRoamingData().GetUnit(UnitType::Zedivi);
    CHECK(hero.GetCostumeSkin() == "costume/skin_0");
    CHECK(UnitUserData::GetCostumeSkin(-5) == "costume/skin_0");
    CHECK(hero.GetWeaponSkin() == "weapon_costume/weapon_0");
    AccessoryItem great(BaseItem(15602, 1, ItemType::Equipment)), rare(BaseItem(11002, 1, ItemType::Equipment));
    // The expected path ends in the number of the set, so the next check only makes sense if this
    // piece belongs to set 2.
    REQUIRE(great.GetLocalData().set == 2);
    CHECK(hero.GetWeaponSkin(&great) == "weapon_set/weapon_set_2");
    CHECK(hero.GetWeaponSkin(&rare) == "weapon_costume/weapon_0");
    // A skin that is shown comes before the look of the set, even when a piece is passed in.
    hero.GetOrCreateSkin(SkinType::Weapon).idShowed = 21000;
    CHECK(hero.GetWeaponSkin(&great) == "weapon_costume/weapon_21000");

    auto worn = DataUtility::AddData({15602, 1, ItemType::Equipment}, "test", false);
    std::static_pointer_cast<AccessoryItem>(worn)->SetHeroEquipment(UnitType::Zedivi);
    // With 0 as the first argument the shown skin 21000 does not count. The second argument then
    // decides whether the piece the hero wears gives the look or the default weapon is used.
    CHECK(hero.GetWeaponSkin(0, true) == "weapon_set/weapon_set_2");
    CHECK(hero.GetWeaponSkin(0, false) == "weapon_costume/weapon_0");
    // RefreshEquipments gathers the pieces whose wearer is this hero, so the sword added above is
    // found without having been put in the list by hand.
    CHECK(hero.RefreshEquipments().equipments.size() == 1);
}

TEST_CASE("Skins are bought once, and wait to be seen") {
    Player player;
    CHECK(!player->SkinRoammingData().IsUnlockSkin(320000));
    DataUtility::AddData({320000, 1, ItemType::Skin}, "test", true);
    player.Restart();
    CHECK(player->SkinRoammingData().IsUnlockSkin(320000));
    CHECK(!player->SkinRoammingData().IsUnlockSkin(321000));
    // The mark is set on the hero whom the skin belongs to, and it survives the restart until the
    // player has looked.
    CHECK(player->UnitRoamingData().GetUnit(UnitType::Zizovu)->showNotiSkin);
    // The log has to be caught before the call. An unknown skin is reported as one error and
    // otherwise ignored.
    ExpectedLog log;
    player->SkinRoammingData().BuySkin(777);
    CHECK(log.Errors() == 1);
}

TEST_CASE("Numbers of units are worked out once, until something changes") {
    Player player;
    GameData& game = GameData::Instance();
    // These are pointers, so the check asks for the very same object and not just for equal
    // numbers. The level is part of what identifies an enemy, as the next check shows.
    CHECK(game.GetCalculateUnit(UnitType::Goblin, 12) == game.GetCalculateUnit(UnitType::Goblin, 12));
    CHECK(game.GetCalculateUnit(UnitType::Goblin, 12) != game.GetCalculateUnit(UnitType::Goblin, 13));
    ExpectedLog log;
    CHECK(!game.GetCalculateUnit(UnitType::All, 0));

    // For a hero of the player the level 7 is ignored. The record's level 0 counts, and the object
    // is the same one as without a level.
    auto unit = game.GetCalculateUnit(UnitType::Zedivi, 7);
    CHECK(unit->Level() == 0);
    CHECK(unit == game.GetCalculateUnit(UnitType::Zedivi));
    int power = game.GetPower();
    CHECK(power == unit->GetPower());
    CHECK(player->AccountRoamingData().lastPower == power);

    auto sword = std::static_pointer_cast<AccessoryItem>(DataUtility::AddData({15602, 1, ItemType::Equipment}, "test", false));
    // Must be read before the sword is put on, as it is the value to compare with afterwards.
    int barePower = game.GetCalculateUnitTutorial(UnitType::Zedivi, 5)->GetPower();
    sword->SetHeroEquipment(UnitType::Zedivi);
    int armed = game.GetPower();
    // Nothing here asks for a recalculation: putting on gear, a new level and a new hero must each
    // make the cached numbers out of date by themselves.
    CHECK(armed > power);
    CHECK(game.GetCalculateUnitTutorial(UnitType::Zedivi, 5)->GetPower() > barePower);
    player->UnitRoamingData().GetUnit(UnitType::Zedivi)->SetLevel(1);
    CHECK(game.GetPower() > armed);
    player->UnitRoamingData().UnlockUnit(UnitType::Davadezu);
    CHECK(game.GetPower() ==
          game.GetCalculateUnit(UnitType::Zedivi)->GetPower() + game.GetCalculateUnit(UnitType::Davadezu)->GetPower());

    BaseRoamingData::ClearData();  // a new save: the power must not come from the heroes cached for the old one
    CHECK(game.GetPower() == power);
}

TEST_CASE("The bond of those who go into battle counts for both, and follows the pair and its levels") {
    using enum UnitType;
    Player player;
    UnitRoamingData& heroes = player->UnitRoamingData();
    heroes.UnlockUnit(Davadezu);
    // Fetches the unit anew each time, since a change of level or pair makes the old numbers
    // stale. The base already includes the hero's passives, so the difference holds the bond
    // alone.
    auto bonus = [](UnitType hero, StatType stat) {
        auto unit = GameData::Instance().GetCalculateUnit(hero);
        return unit->GetStat(stat) - unit->GetBaseStat(stat);
    };
    // Zedivi gets the highest level needed from the start, so that in the loop only Davadezu's
    // level decides what the bond gives.
    heroes.GetUnit(Zedivi)->SetLevel(19);
    // Below level 9 the bond gives nothing, from 9 on a flat 15, and at 19 also 5% of the base. A
    // base of 40 would thus gain 15 + 2 = 17 at level 19. Each of the two uses their own base.
    for (auto [level, flat, share] : {std::tuple(8, 0.f, 0.f), {9, 15.f, 0.f}, {19, 15.f, 0.05f}}) {
        heroes.GetUnit(Davadezu)->SetLevel(level);
        for (UnitType hero : {Zedivi, Davadezu}) {
            float base = GameData::Instance().GetCalculateUnit(hero)->GetBaseStat(StatType::Resistance);
            CHECK(bonus(hero, StatType::Resistance) == doctest::Approx(flat + share * base));
        }
    }
    heroes.GetUnit(Leonard)->SetLevel(9);
    // Changing the pair is enough to end the old bond, although Davadezu keeps level 19. The new
    // pair has a bond of its own, which raises another stat.
    player->CampaignRoamingData().secondaryHero = Leonard;
    CHECK(bonus(Zedivi, StatType::Resistance) == 0);
    CHECK(bonus(Zedivi, StatType::CritPercent) == doctest::Approx(0.02f));
    CHECK(bonus(Davadezu, StatType::Resistance) == 0);
}

TEST_CASE("A great set can be tried in full, and leaves no trace") {
    Player player;
    GameData& game = GameData::Instance();
    game.weaponEquipmentTrial = WeaponType::Sword;
    game.setIdEquipmentTrial = 2;
    // The two fields set above are the whole input: the weapon type picks the hero, here Leonard
    // for a sword, and the set id picks the six pieces.
    auto unit = game.GetCalculateUnitEquipmentTrial();
    CHECK(unit->unitType == UnitType::Leonard);
    CHECK(unit->Level() == 99);
    CHECK(unit->UserData().equipments.size() == 6);
    CHECK(unit->GetSkillLevel(0) == 99);
    // Skill 4 is among the slots 0, 3, 4, 6 that a Leonard of level 99 fills by himself, and skill
    // 1 is not.
    CHECK(unit->CanSkillActive(4));
    CHECK(!unit->CanSkillActive(1));
    CHECK(unit->GetPower() > 10 * game.GetCalculateUnit(UnitType::Leonard)->GetPower());
    // The trial hero has level 99, but the player's own Leonard must stay at 0, and refining must
    // not open because of the borrowed gear.
    CHECK(player->UnitRoamingData().GetUnit(UnitType::Leonard)->level == 0);
    CHECK(!player->GearRoamingData().isUnlockRefining);
}
