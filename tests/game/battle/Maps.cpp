// Rules that all maps must keep.
#include "engine/core/Templates.hpp"
#include "engine/sound/Mixer.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/map/ListSpawnEnemyBoss.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/battle/triggers/FlagMap.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/PathConstants.hpp"
#include "game/core/sound/GameSound.hpp"
#include "tests/support/Battle.hpp"

// How near a hero who runs straight on to the end of the fight comes to a point at the time when somebody may appear there.
static float Nearest(const SpawnEnemyPoint& point, float begin, float end) {
    constexpr float speed = 5, halfWidth = 0.4f;
    auto runner = [&](float time) { return std::min(end - halfWidth - 0.3f, begin - halfWidth - 0.5f + speed * time); };
    float place = point.Position().x, latest = point.delayTime + 1;  // the queue is looked at once a second
    return std::abs(place - Clamp(place, runner(point.delayTime), runner(latest)));
}

// How far to the right somebody who appears there sees, as he walks to and fro.
static float Sight(const SpawnEnemyPoint& point) {
    const UnitData& unit = BaseData::Instance().UnitData(point.enemyType)->unitData;
    float patrol = unit.GetStat(StatType::PatrolRange, 0).Value() - 0.5f;
    return point.Position().x + (patrol > 0 ? patrol : 10) + unit.GetStat(StatType::DetectRange, 0).Value();
}

TEST_CASE("Nobody of the campaign appears beside a hero who runs straight on, or too far away to come to him") {
    for (int chapter = 0; chapter < 4; chapter++)
        for (int stage = 0; stage <= Battle::stagesOfChapter; stage++) {
            CampaignType type = stage < Battle::stagesOfChapter ? CampaignType::Normal : CampaignType::Farm;
            const SceneObject* map = Templates::Load(PathConstants::CampaignGD(chapter, stage, ChapterMode::Normal, type));
            REQUIRE(map);
            for (BaseListSpawn& list : map->GetAllInChildren<BaseListSpawn>()) {
                if (dynamic_cast<ListSpawnEnemyBoss*>(&list)) continue;
                float begin = 0, end = map->Find("WallRight")->Position().x;
                for (MapBound& wall : list.Object().GetAllInChildren<MapBound>()) {
                    if (wall.boundType == MapBoundType::TriggerCollider) begin = wall.Position().x;
                    if (wall.boundType == MapBoundType::HideWhenClear) end = wall.Position().x;
                }
                for (SpawnEnemyPoint& point : list.Object().GetAllInChildren<SpawnEnemyPoint>()) {
                    bool isAbove = point.Position().y > 1 || point.enemyType == UnitType::Spider;
                    if (isAbove || point.IsStandby() || point.appearType == AppearType::Type_4) continue;
                    CAPTURE(map->name);
                    CAPTURE(list.Object().name);
                    CAPTURE(point.Object().name);
                    CHECK(Nearest(point, begin, end) > 1.9f);
                    CHECK((point.isNeutral || Sight(point) > end - 2.2f));
                }
            }
        }
}

TEST_CASE("Each chapter hides the four chests that its card counts") {
    for (int chapter = 0; chapter < 4; chapter++) {
        int chests = 0;
        for (int stage = 0; stage < Battle::stagesOfChapter; stage++) {
            std::string path = PathConstants::CampaignGD(chapter, stage, ChapterMode::Normal, CampaignType::Normal);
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
        Mixer::Render(heard[0], 4410);
        return std::any_of(heard[0], heard[0] + 8820, [](float each) { return std::abs(each) > 0.001f; });
    };
    BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
    battle.SetEnabled(false);
    for (auto [isIn, sound] : {std::pair(true, SoundType::HUDIn), {false, SoundType::HUDOut}}) {
        CHECK_FALSE(isHeard());
        battle.isComplete = false;
        battle.SetActiveInputController(isIn, battle);
        CHECK(isHeard());
        GameSound::StopAllSound(sound);
        isHeard();  // it fades
    }
    CHECK_FALSE(isHeard());
    Sound::Close();
}
