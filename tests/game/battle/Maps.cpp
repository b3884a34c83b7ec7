// Rules that all maps must keep.
#include <map>
#include <set>

#include "engine/core/Content.hpp"
#include "engine/core/Templates.hpp"
#include "engine/sound/Mixer.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/map/ListSpawnEnemyBoss.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/battle/survival/ListSpawnEnemySurvival.hpp"
#include "game/battle/triggers/FlagMap.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Battlefield.hpp"

// The position of a hero who has run against the gate or the last wall.
static float FarEnd(float end) { return end - 0.7f; }

// Minimum distance between a spawn point and a hero who runs straight on, during the time in which the unit may appear.
static float Nearest(const SpawnEnemyPoint& point, float begin, float end) {
    // World units per second and half the width of the hero. Nearest uses them to model a hero who
    // never stops, so a faster hero would need a new speed here before the distances mean
    // anything.
    constexpr float speed = 5, halfWidth = 0.4f;
    // The hero starts 0.9 left of begin and stops at FarEnd. With begin 10 and end 30 he is at 9.1
    // when the time is 0, at 19.1 after 2, and stands at 29.3 from about 4 on.
    auto runner = [&](float time) { return std::min(FarEnd(end), begin - halfWidth - 0.5f + speed * time); };
    float place = point.Position().x, latest = point.delayTime + 1;  // waiting enemies are checked once a second
    // Clamp finds the spot on the stretch run between the two times that is closest to the point,
    // so the result is 0 if the hero passes it. With begin 10, end 30 and a point at 20, a delay
    // of 0 gives the stretch 9.1 to 14.1 and a distance of 5.9, while a delay of 2 gives 19.1 to
    // 24.1 and 0.
    return std::abs(place - Clamp(place, runner(point.delayTime), runner(latest)));
}

// Distance from which every unit of this type notices the hero: the least of twenty units, since each has a random range.
static float Reach(UnitType type) {
    // Kept between calls, so the twenty units of a type are spawned just once, however many points
    // on however many maps use it.
    static std::map<UnitType, float> known;
    // The 1000 is only a start for the minimum. It stays for a type that cannot move, which then
    // passes the check of reach at any place on a map.
    auto [reach, isNew] = known.try_emplace(type, 1000.f);
    for (int i = 0; isNew && i < 20; i++) {
        const DynamicUnit& unit = *UnitManager::Instance()->SpawnUnit(TeamType::Enemy, type, {0, 0});
        if (unit.MoveSpeed() == 0) break;  // the unit is a tree, to which the hero has to go anyway
        // A range of 0.5 or less counts as 10 instead. PatrolRange 3 with DetectRange 4 gives 2.5
        // + 4 = 6.5, but PatrolRange 0 gives 10 + 4 = 14.
        float patrol = unit.GetStat(StatType::PatrolRange) - 0.5f;
        reach->second = std::min(reach->second, (patrol > 0 ? patrol : 10) + unit.DetectRange());
    }
    return reach->second;
}

TEST_CASE("Nobody appears beside a hero who runs straight on, or so far behind him that he would have to come back") {
    Battlefield field;
    for (const std::string& path : Content::List("MapGD", ".txt")) {
        const SceneObject* map = Templates::Load(path);
        REQUIRE(map);
        bool isOnRoad = path.starts_with("MapGD/CampaignGD");  // trials are fought in a small yard
        for (BaseListSpawn& list : map->GetAllInChildren<BaseListSpawn>()) {
            if (dynamic_cast<ListSpawnEnemyBoss*>(&list) || dynamic_cast<ListSpawnEnemySurvival*>(&list)) continue;
            // These limits hold for a list without walls of its own. The loop below replaces them
            // with the bounds found under the list, and if several have the same type, the last
            // one counts.
            float begin = 0, end = map->Find("WallRight")->Position().x;
            for (MapBound& wall : list.Object().GetAllInChildren<MapBound>()) {
                if (wall.boundType == MapBoundType::TriggerCollider) begin = wall.Position().x;
                if (wall.boundType == MapBoundType::HideWhenClear) end = wall.Position().x;
            }
            for (SpawnEnemyPoint& point : list.Object().GetAllInChildren<SpawnEnemyPoint>()) {
                bool isAbove = point.Position().y > 1 || point.enemyType == UnitType::Spider;
                // These points are left out of both checks below, so a new kind of appearance is
                // held to the rules unless it is named here.
                if (isAbove || point.IsStandby() || point.appearType == AppearType::Type_4) continue;
                CAPTURE(path);
                CAPTURE(list.Object().name);
                CAPTURE(point.Object().name);
                if (isOnRoad) CHECK(Nearest(point, begin, end) > 1.9f);
                // The hero waits at FarEnd and the enemy must notice him there. With end 30 and a
                // reach of 6.5, the point has to lie beyond 29.3 - 6.5 = 22.8. Neutral units are
                // exempt, since nobody has to come back for them.
                if (!point.isNeutral) CHECK(point.Position().x + Reach(point.enemyType) > FarEnd(end));
            }
        }
    }
}

TEST_CASE("Enemies who sleep until their fight are not brought to a hero who waits") {
    // Counts through the first two chapters in one go; the division gives the chapter and the
    // remainder the stage within it.
    for (int stage = 0; stage < 2 * Battle::stagesOfChapter; stage++) {
        CAPTURE(stage);
        Battle battle({.chapter = stage / Battle::stagesOfChapter, .stage = stage % Battle::stagesOfChapter});
        for (int tick = 0; tick < 150; tick++) World::Tick();
        // No key is pressed during the ticks, so the hero has not gone to meet anyone. An enemy
        // who has left standby by now is not checked.
        for (DynamicUnit& enemy : UnitManager::Instance()->GetEnemies())
            if (enemy.IsInStandby()) CHECK(std::abs(enemy.Position().x - battle->player->Position().x) > 4);
    }
}

TEST_CASE("No shot from afar wakes an enemy before its fight") {
    Battlefield field;
    std::set<std::pair<UnitType, AppearType>> seen;
    for (const std::string& path : Content::List("MapGD", ".txt"))
        for (SpawnEnemyPoint& point : Templates::Load(path)->GetAllInChildren<SpawnEnemyPoint>()) {
            // The order matters: a point that is not on standby is never inserted, so seen holds
            // sleeping kinds only, and the count at the end relies on that. The second half skips
            // a pair that an earlier point has already tested.
            if (!point.IsStandby() || !seen.insert({point.enemyType, point.appearType}).second) continue;
            Ref<DynamicUnit> enemy =
                UnitManager::Instance()->SpawnUnit(TeamType::Enemy, point.enemyType, {0, 0.1f}, {.spawnPoint = &point});
            for (int tick = 0; tick < 60; tick++) World::Tick();
            CAPTURE(path);
            CAPTURE(NameOf(point.enemyType));
            CHECK_FALSE(enemy->canTakeDamage);
            // Takes the enemy out of play before the next kind is spawned at the same place.
            enemy->SetActive(false);
        }
    // Without this the test would also pass if no map had a sleeping enemy, or if the files were
    // not found.
    CHECK(seen.size() > 10);
}

// Enemies' armor and health both grow with the level, so what is even on Normal can be far from it in a harder mode.
TEST_CASE("In the harder modes no ordinary enemy kills at one blow, or outlasts the others by far") {
    constexpr float longest = 7;  // times the blows that the weakest enemy of the stage takes
    // Starts after the stages of the first mode and goes through the next two, one chapter at a
    // time. For example, stagesOfMode + stagesOfChapter gives chapter 1 of mode 1, and the number
    // itself is the count of stages that come before it.
    for (int number = Battle::stagesOfMode; number < 3 * Battle::stagesOfMode; number += Battle::stagesOfChapter) {
        int chapter = number % Battle::stagesOfMode / Battle::stagesOfChapter;
        ChapterMode mode = ChapterMode(number / Battle::stagesOfMode);
        Battle battle({.chapter = chapter, .mode = mode, .won = number});
        CalculateUnitData& hero = *GameData::Instance().GetCalculateUnit(PlayerSave().CampaignRoamingData().secondaryHero);
        for (int stage = 0; stage < Battle::stagesOfChapter; stage++) {
            BattleStartData::Instance().SetStageID(stage);
            const SceneObject& map = *Templates::Load(PathConstants::CampaignGD(chapter, stage, mode, CampaignType::Normal));
            const MapController& controller = *map.Get<MapController>();
            int level = BattleStartData::Instance().GetCurrentStageData().enemyLevel;
            // The start values let the first ordinary enemy set both. A stage without one passes,
            // since 0 is less than 7 times 1e9.
            float weakest = 1e9f, toughest = 0;
            for (SpawnEnemyPoint& point : map.GetAllInChildren<SpawnEnemyPoint>()) {
                CalculateUnitData& enemy = *GameData::Instance().GetCalculateUnit(point.enemyType, level);
                if (enemy.DangerousType() == DangerousType::VeryHigh || point.enemyType == UnitType::Evil_Eye) continue;
                // Starts at 1, the plain blow, so a skill counts only if it multiplies the damage
                // by more than that.
                float strongest = 1;
                for (const auto& skill : enemy.SkillsData().skills)
                    strongest = std::max(strongest, skill->GetValue(CustomStatKeyType::damage_percent, 0));
                float damage = strongest * enemy.Damage() * (1 + controller.upgradeDamageMultiplier);
                CAPTURE(map.name);
                CAPTURE(NameOf(mode));
                CAPTURE(NameOf(point.enemyType));
                // Armor divides damage by (100 + armor) / 100: a blow of 300 against armor 50
                // takes 200. From a hero with 300 health, that is too much in Hard, where the
                // limit is 195, but allowed in the other mode, where it is 240.
                CHECK(damage * 100 / (100 + hero.Armor()) < hero.Health() * (mode == ChapterMode::Hard ? 0.65f : 0.8f));
                if (enemy.DangerousType() == DangerousType::High) continue;  // a champion may take long
                // The same armor formula turned round, giving the raw damage needed to kill, times
                // 100. Health 200 with armor 50 gives 30000, and without armor 20000; the factor
                // 100 cancels out, as only the ratio of two enemies is compared.
                float health = enemy.Health() * (100 + enemy.Armor() * (1 + controller.upgradeArmorMultiplier));
                weakest = std::min(weakest, health);
                toughest = std::max(toughest, health);
            }
            CHECK(toughest < longest * weakest);
        }
    }
}

TEST_CASE("Each chapter hides the four chests that its card counts") {
    for (int chapter = 0; chapter < 4; chapter++) {
        int chests = 0;
        for (int stage = 0; stage < Battle::stagesOfChapter; stage++) {
            std::string path = PathConstants::CampaignGD(chapter, stage, ChapterMode::Normal, CampaignType::Normal);
            // The comparison adds 1 for a flag of this class and 0 for any other. Only the sum
            // over the chapter is checked, so a chest may move from one stage to another.
            for (FlagMap& flag : Templates::Load(path)->GetAllInChildren<FlagMap>()) chests += flag.Class().name == "HideChest";
        }
        CAPTURE(chapter);
        CHECK(chests == 4);
    }
}

TEST_CASE("The hero begins at the marker of his map, or at its origin") {
    for (auto [marker, x] : {std::pair("", 0.f), {"\n  Start position=[3 0] + HeroSpawnPosition", 3.f}}) {
        TestFiles files({{"Test/Map.txt", std::string("Map + MapController") + marker}});
        Scene scene;
        CHECK(Templates::Copy(*Templates::Load<MapController>("Test/Map")).HeroSpawnPosition() == Vector2(x, 0));
    }
}

TEST_CASE("The controls are heard as they come and go") {
    Scene scene;
    Mixer::isOn = true;
    auto isHeard = [] {
        float heard[4410][2];
        // Fills 4410 stereo frames, which are 8820 floats in a row. Rendering also moves the sound
        // on, so each call of isHeard hears the part after the last one.
        Mixer::Render(heard[0], 4410);
        return std::any_of(heard[0], heard[0] + 8820, [](float each) { return std::abs(each) > 0.001f; });
    };
    BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
    battle.SetEnabled(false);
    for (auto [isIn, sound] : {std::pair(true, SoundType::HUDIn), {false, SoundType::HUDOut}}) {
        // Silence first, so that what is heard below can only come from the call in this round.
        CHECK_FALSE(isHeard());
        battle.isComplete = false;
        battle.SetActiveInputController(isIn, battle);
        CHECK(isHeard());
        GameSound::StopAllSound(sound);
        isHeard();  // leaves the sound time to fade out
    }
    CHECK_FALSE(isHeard());
    Sound::Close();
}
