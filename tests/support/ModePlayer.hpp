// An advanced player who enters the battles of a mode from the menu and returns, using the game's own buttons.
#pragma once
#include <doctest/doctest.h>

#include "engine/core/Scenes.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Menu.hpp"

class ModePlayer : public Menu {
public:
    ModePlayer() { MakeVeteran(); }

    std::string Text(std::string_view path) { return (*this)->GetPanelTop()->Object().Find(path)->Get<Label>()->text; }
    bool Sees(std::string_view path) { return (*this)->GetPanelTop()->Object().Find(path)->IsActive(); }

    // Waits until a new battle has begun, and makes its hero invincible.
    void AwaitBattle() {
        auto hasBegun = [&] { return BattleManager::Instance() && BattleManager::Instance() != battle; };
        REQUIRE(play.RunUntil(hasBegun, 10));
        battle = BattleManager::Instance();
        for (int i = 0; i < 12; i++) {  // repeated, since the hero is set up again after the fade from black
            play.Run(0.25);
            battle->player->SetIsImmortal(true, 1000);
        }
        battle->player->SetDamage(1e6f);
    }
    template <class F> bool FightUntil(F isReached, double seconds = 130) {
        for (double end = Clock::now + seconds; !isReached() && Clock::now < end;) Battle::Step();
        for (Key key : {Key::Left, Key::Right, Key::Attack, Key::Confirm}) Battle::Hold(key, false);
        return isReached();
    }
    // Fights until the result is shown.
    void Win(PanelType result) {
        REQUIRE(FightUntil([&] { return battle->isComplete; }));
        Await(result);
    }
    void Await(PanelType result) {
        REQUIRE(play.RunUntil([&] { return (*this)->IsShowing(result); }, 20));
        play.Run(2.5);
    }
    void AwaitMenu() {
        REQUIRE(play.RunUntil([] { return Scenes::Active() == "MenuScene"; }, 10));
        play.Run(2);
    }
    void LeaveBattle() {
        Tap("pause");
        Tap("buttonMainMenu");
        AwaitMenu();
    }

    Ref<BattleManager> battle;
};
