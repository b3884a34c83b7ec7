// An advanced player with two heroes in the main menu, who plays the arena and survival through their screens.
#pragma once
#include "game/battle/BattleManager.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/server/GameClient.hpp"
#include "tests/support/Menu.hpp"

// Methods come in pairs that follow the game: BeginArena and EndArena, BeginSurvival and
// SurviveUntil or FallInSurvival. Each waits with a time limit for the state that the next one
// needs, then runs a little longer so that animations can finish. A limit that passes fails the
// test at that step instead of later.
class SeasonGame : public Menu {
public:
    SeasonGame() {
        MakeVeteran();
        PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Davadezu);
        PlayerSave().CampaignRoamingData().secondaryHero = UnitType::Davadezu;
    }
    // The flag sits in a singleton that outlives this object, so a test that took the server down
    // must not leave it so for the next.
    ~SeasonGame() { SetServerUp(true); }

    static EventOnlineRoamingData& Records() { return PlayerSave().EventOnlineRoamingData(); }
    static int Owned(ItemType type) { return PlayerSave().CurrencyRoammingData().GetQuantityCurrency(type); }
    static void SetServerUp(bool isUp) { GameClient::Instance().SetCanRequest(isUp); }
    static void Kill(DynamicUnit& unit) {
        // Immortality is lifted first, since it could otherwise keep the unit alive.
        unit.SetIsImmortal(false, 0);
        unit.TakeDamage({1e9f, DamageType::Pure, AttackType::ComboNormal, &unit, false});
    }

    bool IsOnTop(PanelType type) const {
        // Gives false while there is no menu manager or no open panel, so it can be polled during
        // a change of scene.
        Ref<MenuManager> menu = MenuManager::Instance();
        return menu && menu->GetPanelTop() && menu->GetPanelTop()->panelType == type;
    }
    void Await(PanelType type) {
        REQUIRE_MESSAGE(play.RunUntil([&] { return IsOnTop(type); }, 15), NameOf(type));
        play.Run(1.5);
    }
    // Reads from the panel on top, so that panel must be open and contain the label.
    std::string Text(const char* label) const { return (*this)->GetPanelTop()->Object().Find(label)->Get<Label>()->text; }

    void ClickAnyway(const char* button) {  // also clicks an inactive button, which must do nothing
        (*this)->GetPanelTop()->Object().Find(button)->Get<Button>()->Click();
        play.Run(0.6);
    }

    void OpenHub(PanelType hub) {
        (*this)->CloseAllMenu();
        Open(PanelType::PanelPvP);
        // Any hub other than PanelArena leads to survival.
        Tap(hub == PanelType::PanelArena ? "pvp" : "uiSurvival");
        Await(hub);
    }
    void AwaitFight() {
        // The manager exists before the fight can be played, so this also waits for the HUD.
        REQUIRE(play.RunUntil([] { return BattleManager::Instance() && BattleManager::Instance()->isShowHUD; }, 15));
        play.Run(1.2);
    }
    void AwaitMenu() {
        REQUIRE(play.RunUntil([] { return !BattleManager::Instance(); }, 10));
        play.Run(2);
    }
    // The ten extra seconds land clearly after the reset, not on its very moment.
    static void PassSeason(const SeasonUserData& record) { GameSetup::Time().AddTimeServer(record.TimeResetSeason() + 10); }

    void BeginArena() {
        OpenHub(PanelType::PanelArena);
        Tap("buttonStart");
        Tap("buttonFight");
        AwaitFight();
    }
    // Kills the heroes of `loser` as they appear, until the result is shown.
    void EndArena(TeamType loser) {
        // The side is fetched anew on every tick, because a fallen hero may be followed by
        // another. One hero falls every 30 ticks at most, which leaves the game time to react in
        // between.
        auto strike = [&] {
            Refs<DynamicUnit> side =
                loser == TeamType::Ally ? UnitManager::Instance()->GetHeros() : UnitManager::Instance()->GetHeroAI();
            if (!side.IsEmpty() && Clock::tick % 30 == 0) Kill(side[0]);
            return BattleManager::Instance()->isComplete;
        };
        REQUIRE(play.RunUntil(strike, 20));
        Await(PanelType::PanelVictoryArena);
    }

    void BeginSurvival() {
        OpenHub(PanelType::PanelSurvival);
        Tap("buttonStart");
        AwaitFight();
    }
    // Kills every enemy as it appears, and takes the first soul stone of each offer.
    template <class F> void SurviveUntil(F isReached, double seconds) {
        // Runs once per tick. The player's immortality is renewed each time with a short 0.1, so
        // that it does not last long after this method returns. While soul stones are offered, the
        // choice is made instead of fighting.
        auto fight = [&] {
            BattleManager::Instance()->player->SetIsImmortal(true, 0.1f);
            if (IsOnTop(PanelType::PanelSelectSoulStone))
                (*this)->GetPanelTop()->Object().Find("Stone0")->GetInChildren<Button>()->Click();
            else
                for (DynamicUnit& enemy : UnitManager::Instance()->GetEnemies()) Kill(enemy);
            return isReached();
        };
        REQUIRE(play.RunUntil(fight, seconds));
    }
    void FallInSurvival() {
        auto fall = [&] {
            Ref<DynamicUnit> hero = BattleManager::Instance()->player;
            // Strikes only a living hero, and again if he comes back to life, until the offer to
            // revive is on top.
            if (!hero->isDead && Clock::tick % 30 == 0) Kill(*hero);
            return IsOnTop(PanelType::PopupRevive);
        };
        REQUIRE(play.RunUntil(fall, 20));
        Await(PanelType::PanelVictorySurvival);  // appears when the offer to revive has timed out
        play.Run(1);
    }
};
