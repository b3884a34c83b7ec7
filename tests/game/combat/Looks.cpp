#include "engine/skeleton/SkeletonGhost.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/animation/DieAnimation.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/items/GameData.hpp"
#include "tests/support/Battlefield.hpp"

namespace {
struct Stage : Battlefield {
    Stage()
        : Battlefield(
              {{"Test/Dasher.skeleton",
                "{bones=[{name=root}] skins=[{name=default}] animations=[{name=idle duration=1}\n"
                "{name=dash duration=1 events=[{time=0.1 name=ghost_on} {time=0.6 name=ghost_off}]}\n"
                "{name=die_flying_upper duration=1} {name=die_landing_upper duration=1}]}"},
               {"Enemy/1000_Goblin.txt", "1000_Goblin + DynamicUnit\n  Model + SkeletonAnimation skeleton=Test/Dasher"}}) {}
    DynamicUnit& unit = Spawn(UnitType::Goblin, TeamType::Enemy, {0, 0});
};
}  // namespace

TEST_CASE("a blow flashes") {
    Stage stage;
    const SkeletonAnimation& figure = *stage.unit.unitAnimation->animator;
    World::Run(0.5);
    CHECK(figure.white == 0);
    stage.unit.TakeDamage({10});
    CHECK(figure.white > 0.5f);
    World::Run(0.2);
    CHECK(figure.white == 0);
}

TEST_CASE("a dash leaves images until its end, or until something else begins") {
    Stage stage;
    SkeletonGhost& ghost = *stage.unit.Object().GetInChildren<SkeletonGhost>();
    for (bool isCutShort : {false, true}) {
        stage.unit.SetAnimation(AnimationType::dash);
        CHECK(!ghost.isOn);
        World::Run(0.3);
        CHECK(ghost.isOn);
        if (isCutShort) stage.unit.SetAnimation(AnimationType::idle);
        else World::Run(0.4);
        CHECK(!ghost.isOn);
    }
}

TEST_CASE("the upper half of a cut enemy flies, lands, and dissolves after a while") {
    Stage stage;
    static int landings;
    landings = 0;
    Ref<DieAnimation> half = DieAnimation::Throw(stage.unit, true, 2, [] { landings++; });
    World::Run(0.1);
    CHECK(half->Position().y > 0.3f);
    World::Run(1.5);
    CHECK(landings > 0);
    CHECK(half->Position().x < -0.5f);
    CHECK(half->Position().y < 0.1f);
    stage.unit.SetActive(false);  // it outlives the rest
    World::Run(2.2);
    CHECK(half);
    World::Run(0.4);
    CHECK(!half);
}

TEST_CASE("a hero holds the weapon of the trial set in the equipment trial only") {
    Battlefield field({{"Hero/0000_Zedivi.txt", "0000_Zedivi + DynamicUnit\n  Model + SkeletonAnimation skeleton=Units/Zedivi"}});
    GameData::Instance().setIdEquipmentTrial = 2;
    for (auto [mode, weapon] :
         {std::pair(GameMode::EquipmentTrial, "weapon_set/weapon_set_2"), {GameMode::Campaign, "weapon_costume/weapon_0"}}) {
        BattleStartData::Instance().gameMode = mode;
        CHECK(field.Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0}).unitAnimation->animator->skins[0] == weapon);
    }
}
