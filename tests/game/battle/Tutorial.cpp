// A new player starts in the tutorial battle, without seeing a menu first.
#include "engine/app/Harness.hpp"
#include "engine/app/WindowInput.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Widget.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/movement/UnitWalls.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/Battle.hpp"

TEST_CASE("A new player begins with the tutorial, and goes from it to the first stage") {
    Harness play;
    StartedGame game;
    play.Run(2);
    SettingRoammingData& settings = PlayerSave().SettingRoammingData();
    // The save is changed before LoadScene, which is what sends the player to the tutorial instead
    // of the menu.
    settings.completeTutorial = false;
    game.Setup().LoadScene(true);
    // Asks for the battle anew on each call, since the tutorial's is replaced by that of the first
    // stage. Between the two there may be none, which counts as not fighting.
    auto fights = [](bool isTutorial) {
        Ref<BattleManager> battle = BattleManager::Instance();
        return battle && battle->isPlaying && battle->isPlayingTutorial == isTutorial;
    };
    // The loading screen waits for a key here, so Confirm is pressed only after its text has
    // appeared.
    REQUIRE(play.RunUntil([&] { return fights(true) && PanelLoading::Instance()->textTabToPlay->IsActive(); }, 10));
    play.Run(0.5);
    play.Press(Key::Confirm);
    play.Run(3);
    CHECK(game.analytics.Count("tutorial_step step=0") == 1);

    // With keys, a hint names them. To a player who has last used the mouse, it says that a click works, too.
    const Label& words = *SceneObject::Root().Find("HintRun")->Find("hint")->Get<Label>();
    // Runs a moment so that the hint can take up the device and the mouse, and returns a copy of
    // the text, so that earlier answers can be compared with later ones.
    auto wordsFor = [&](InputDevice device, std::optional<Vector2> mouse) {
        WindowInput::device = device;
        Input::mouse = mouse;
        play.Run(0.1);
        return words.text;
    };
    std::string plain = GameLocalize::GetText("tutorial/run"), keys = wordsFor(InputDevice::Keyboard, {});
    CHECK(keys.starts_with(plain + "  "));
    CHECK(wordsFor(InputDevice::Keyboard, Vector2(640, 300)).size() > keys.size());
    CHECK(wordsFor(InputDevice::Touch, {}) == plain);

    // A hint disappears once the player has followed it.
    const Widget& advice = *SceneObject::Root().Find("HintRun")->Find("band")->Get<Widget>();
    CHECK(advice.opacity == 1);
    play.SavePictures("Advice");
    play.Press(Key::Right, 0.1);
    play.Run(2);
    CHECK(advice.opacity == 0);

    DynamicUnit& hero = *BattleManager::Instance()->player;
    // A blow of a hundred times his health surely fells him. Losing the tutorial leads on to the
    // first stage as well.
    hero.TakeDamage({hero.MaxHealth() * 100, DamageType::Physic, AttackType::ComboNormal, hero});
    REQUIRE(play.RunUntil([&] { return fights(false); }, 20));
    play.Run(3);
    CHECK(settings.completeTutorial);
    CHECK(game.analytics.Count("tutorial_step step=0") == 1);  // hints in a stage do not count as steps of the tutorial
}

TEST_CASE("Nobody who plays alone is advised to switch heroes") {
    Battle battle({.stage = 4});
    battle->player->Get<UnitWalls>()->PlaceAt({24.7f, 0});
    const Widget& advice = *SceneObject::Root().Find("HintChange")->Find("band")->Get<Widget>();
    // As long as the second check, which shows that 1.5 seconds are enough for the advice to
    // appear. Otherwise the 0 could just mean that it was too early.
    World::Run(1.5);
    CHECK(advice.opacity == 0);
    battle->subUnitData = {UnitType::Davadezu, 1};
    World::Run(1.5);
    CHECK(advice.opacity == 1);
}

TEST_CASE("Nobody who has switched heroes before is advised to") {
    Battle battle({.stage = 4});
    battle->subUnitData = {UnitType::Davadezu, 1};
    World::Run(6);  // until the other hero can come in
    for (bool isDown : {true, false}) Input::Push(Key::Switch, isDown);
    Input::Dispatch();
    World::Run(3);
    // Required, because without the switch the missing advice would prove nothing. The player is
    // now another unit, so it is asked for again below.
    REQUIRE(battle->player->unitType == UnitType::Davadezu);
    battle->player->Get<UnitWalls>()->PlaceAt({24.7f, 0});
    World::Run(1.5);
    CHECK(SceneObject::Root().Find("HintChange")->Find("band")->Get<Widget>()->opacity == 0);
}
