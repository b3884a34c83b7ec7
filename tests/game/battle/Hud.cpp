// What the player sees of his fight, and the buttons that he has moved.
#include "engine/app/Harness.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleSceneManager.hpp"
#include "game/battle/UIInputController.hpp"
#include "game/heroes/BaseHero.hpp"
#include "game/records/EditControllerPrefsData.hpp"
#include "game/records/PrefsRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "tests/game/battle/Battle.hpp"

TEST_CASE("Wounds and combos count for the stars of a stage") {
    Harness play;
    Battle battle({.stage = 1});
    using enum StageRequimentType;
    std::vector<StageRequiment>& stars = BattleStartData::Instance().stageRequipments;
    stars = {{HPNeverLower, 50}, {NotReceiveMoreThanHit, 2}, {AchieveCombo, 10}};
    for (StageRequiment& star : stars) star.Clean();

    BaseHero& hero = *battle->player->Get<BaseHero>();
    hero.SetImmortal(true);
    for (float health : {0.8f, 0.6f, 1.f, 0.7f}) {  // the last wound does not take him lower than he was
        hero.SetHealth(hero.MaxHealth() * health);
        play.Tick();
    }
    CHECK(stars[0].IsComplete());
    CHECK(stars[1].quantity == 2);
    hero.SetHealth(hero.MaxHealth() * 0.4f);
    play.Tick();
    CHECK_FALSE(stars[0].IsComplete());
    CHECK_FALSE(stars[1].IsComplete());

    SceneObject& combo = *SceneObject::Root().Find("Combo/AllObject");
    hero.OnChangeComboNumber(12, hero, nullptr);
    CHECK(stars[2].IsComplete());
    CHECK(combo.Find("numberHit")->Get<Label>()->text == "12");
    CHECK(combo.Find("Rank0")->Get<Image>()->sprite == SpriteRef::Find("Interface/Kit/RatingC"));
    CHECK_FALSE(combo.Find("Rank1")->IsActive());
    hero.OnChangeComboNumber(0, hero, nullptr);
    play.Run(3.1);
    CHECK_FALSE(combo.IsActive());
}

TEST_CASE("Buttons of battles stand where the player has put them") {
    Harness play;
    Battle battle({.stage = 1});
    auto jump = [](const char* root) {
        SceneObject* button = SceneObject::Root().Find(root)->Find("jumpButton");
        button->Get<Widget>()->Area();  // laid out, as when it is seen
        return button;
    };
    Vector2 home = jump("HUD")->Position();
    auto open = [&] {
        MenuManager::Instance()->ShowPanel(PanelType::PopupPause);
        play.Run(0.5);
        CHECK(play.Press("buttonEditController"));
        play.Run(0.5);
        CHECK(Clock::scale == 0);
    };
    auto drag = [&](Vector2 way) {
        Vector2 from = jump("PanelEditButtonController")->Position();
        play.Drag(from, from + way);
    };

    open();
    drag({-50, 100});
    CHECK(play.Press("PanelEditButtonController/Frame/buttonClose"));
    play.Run(0.5);
    CHECK(Clock::scale == 0);  // the pause popup is there again
    CHECK(jump("HUD")->Position().y == home.y);

    open();
    drag({0, 2000});  // no farther than the screen goes
    CHECK(play.Press("buttonSave"));
    play.Run(0.5);
    Vector2 moved = jump("HUD")->Position();
    CHECK(moved.x == doctest::Approx(home.x));
    CHECK(moved.y > home.y + 200);
    CHECK(moved.y < 720);

    open();
    CHECK(jump("PanelEditButtonController")->Position() == moved);
    CHECK(play.Press("buttonReset"));
    play.Run(0.5);
    CHECK(play.Press("buttonYes"));
    play.Run(0.5);
    CHECK(jump("HUD")->Position().y == doctest::Approx(home.y));
}
