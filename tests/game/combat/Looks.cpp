/*
 * Checks how a unit's picture answers to what happens in battle: blows, braking, dashes, death,
 * equipment and drawing order. Most tests trigger one event, read the state of the animator or of
 * a spawned object, run the world for a set time and read it again. The times are chosen to fall
 * on either side of a change, so a changed duration or event time can break a check. Some tests
 * also write to shared battle or game data before they spawn a unit.
 */
#include "engine/drawing/FrameAnimation.hpp"
#include "engine/skeleton/SkeletonGhost.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/animation/ShadowUnit.hpp"
#include "game/combat/death/DieAnimation.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/GameData.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Battlefield.hpp"

namespace {
struct Stage : Battlefield {
    Stage()
        : Battlefield(
              {{"Test/Dasher.skeleton",
                "{bones=[{name=root} {name=Die_Position_Top parent=0 position=[0 1]}] skins=[{name=default}] "
                "animations=[{name=idle duration=1} {name=move duration=1}\n"
                "{name=dash duration=1 events=[{time=0.1 name=ghost_on} {time=0.6 name=ghost_off}]}\n"
                "{name=die_flying_upper duration=1} {name=die_landing_upper duration=1}]}"},
               {"Enemy/1000_Goblin.txt", "1000_Goblin + DynamicUnit\n  Model + SkeletonAnimation skeleton=Test/Dasher"}}) {}
    // The base class is constructed before this member, so the texts are in place when the unit
    // spawns.
    DynamicUnit& unit = Spawn(UnitType::Goblin, TeamType::Enemy, {0, 0});
};
}  // namespace

TEST_CASE("a blow flashes, and jolts the picture but not the unit") {
    Stage stage;
    DynamicUnit& attacker = stage.Spawn(UnitType::Goblin, TeamType::Ally, {3, 0});
    const SkeletonAnimation& figure = *stage.unit.unitAnimation->animator;
    World::Run(0.5);
    CHECK(figure.white == 0);
    Transform bone = figure.PlaceOf(0);
    stage.unit.TakeDamage({10, DamageType::Physic, AttackType::Melee, &attacker});
    CHECK(figure.white > 0.5f);
    CHECK(figure.lean < -0.05f);  // leans away from the attacker
    CHECK(figure.squash < 1);
    // The jolt belongs to the drawing alone: right after the blow, the root bone is exactly where
    // it was.
    CHECK(figure.PlaceOf(0) == bone);
    World::Run(0.2);
    // Exact comparisons: the effects have to end at their rest values within 0.2 s, not merely
    // come close.
    CHECK(figure.white == 0);
    CHECK(figure.lean == 0);
    CHECK(figure.squash == 1);
}

TEST_CASE("who ends a run brakes; a walk ends as it is") {
    Stage stage;
    const SkeletonAnimation& figure = *stage.unit.unitAnimation->animator;
    // Speed 2 counts as a walk and 5 as a run. Comparing with isRun tests both ways, so a walk
    // that brakes fails too.
    for (bool isRun : {false, true}) {
        stage.unit.SetMoveSpeed(isRun ? 5 : 2);
        stage.unit.SetAnimation({AnimationType::move, true});
        World::Run(0.5);
        stage.unit.SetAnimation({AnimationType::idle, true});
        World::Run(0.08);
        CHECK((figure.squash < 0.9f) == isRun);
        CHECK((figure.lean < 0) == isRun);  // a unit that stops running to the right leans to the left
        World::Run(0.2);
        CHECK(figure.squash == 1);
        CHECK(figure.lean == 0);
    }
}

TEST_CASE("a dash leaves images until its end, or until something else begins") {
    Stage stage;
    SkeletonGhost& ghost = *stage.unit.Object().GetInChildren<SkeletonGhost>();
    // The events switch the images on at 0.1 s and off at 0.6 s. The full pass looks at 0.3 and
    // 0.7 s. The other one changes to idle at 0.3 s, before ghost_off is reached, so the change
    // itself must switch them off, without waiting for a tick.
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
    // Static, so that the callback can count without a capture.
    static int landings;
    landings = 0;
    Ref<DieAnimation> half = DieAnimation::Throw(stage.unit, true, 2, [] { landings++; });
    World::Run(0.1);
    CHECK(half->Position().y > 0.3f);
    World::Run(1.5);
    CHECK(landings > 0);
    CHECK(half->Position().x < -0.5f);
    CHECK(half->Position().y < 0.1f);
    stage.unit.SetActive(false);  // the thrown upper half stays when the rest of the body disappears
    World::Run(0.6);
    CHECK(World::Find<FrameAnimation>()->Position().y - half->Position().y ==
          doctest::Approx(1));  // the splash is 1 m above `half`
    // The time since the throw is 2.2 s here, then 3.8 s with the half still present and 4.2 s
    // with it gone, so its end lies around 4 s. The reference turns false once the half is gone.
    World::Run(1.6);
    CHECK(half);
    World::Run(0.4);
    CHECK(!half);
}

TEST_CASE("a hero holds the weapon of the trial set in the equipment trial only") {
    Battlefield field({{"Hero/0000_Zedivi.txt", "0000_Zedivi + DynamicUnit\n  Model + SkeletonAnimation skeleton=Units/Zedivi"}});
    // Stays at 2 for both modes, so only the mode can explain the different weapons. A new hero is
    // spawned after each change of mode.
    GameData::Instance().setIdEquipmentTrial = 2;
    for (auto [mode, weapon] :
         {std::pair(GameMode::EquipmentTrial, "weapon_set/weapon_set_2"), {GameMode::Campaign, "weapon_costume/weapon_0"}}) {
        BattleStartData::Instance().gameMode = mode;
        CHECK(field.Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0}).unitAnimation->animator->skins[0] == weapon);
    }
}

TEST_CASE("a rival wields his own weapon, whatever the player wears") {
    Battlefield field;
    auto record = std::make_shared<UnitUserData>(UnitType::Davadezu, 0);
    AccessoryItems gear{std::make_shared<AccessoryItem>(BaseItem(15602, 1, ItemType::Equipment))};
    // The gear travels inside these numbers to the spawn, and both the weapon skin and the bullet
    // must follow from it.
    auto numbers = std::make_shared<CalculateUnitData>(field.NumbersOf(UnitType::Davadezu), record, gear);
    DynamicUnit& rival = *UnitManager::Instance()->SpawnUnit(TeamType::Enemy, numbers, {0, 0});
    CHECK(rival.unitAnimation->animator->skins[0] == "weapon_set/weapon_set_2");
    CHECK(rival.bullet->Name() == "DavadezuShot_2");
}

TEST_CASE("the player's hero is drawn above his enemies, and the fallen below everyone") {
    Battle battle({.stage = 1});
    BaseHero& hero = *battle->player.As<BaseHero>();
    auto spawn = [&] { return UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Goblin, hero.Position()); };
    // All stand on the hero's position, where the drawing order decides who covers whom.
    DynamicUnit &living = *spawn(), &fallen = *spawn();
    auto order = [](const DynamicUnit& unit) { return unit.unitAnimation->animator->order; };
    hero.SetOrderLayer(0, 0.2f);  // a boss that holds the hero changes the hero's drawing order for a moment
    // Outlasts the 0.2 s of the borrowed order, so the check sees whether the hero's own order
    // came back.
    World::Run(0.3);
    CHECK(order(hero) > order(living));
    fallen.DoDead({.victim = fallen});
    CHECK(order(fallen) < order(living));

    hero.DoDead({.victim = hero});
    // Gives the shadow time to fade. The revival has to undo both the low order and the fading,
    // back to an alpha of exactly 1.
    World::Run(1);
    CHECK(order(hero) < order(living));
    CHECK(hero.shadow->sprite->color.a < 0.9f);
    hero.DoRevive();
    World::Run(1);
    CHECK(order(hero) > order(living));
    CHECK(hero.shadow->sprite->color.a == 1);
}
