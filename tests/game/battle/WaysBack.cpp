/*
 * Enters a battle in each game mode, ends or pauses it, clicks a button and checks where the game
 * goes. A table lists the ways for each mode, and those that several modes share are added in the
 * loop. Each way gets a battle of its own, loaded through PanelLoading from the mode in
 * BattleStartData.
 */
#include <doctest/doctest.h>

#include "engine/ui/Button.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/GameData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "tests/support/SeasonGame.hpp"

TEST_CASE("Each way out of a battle leads where its button says") {
    using enum BattleResultType;
    struct Way {
        std::optional<BattleResultType> end;  // none: the player leaves a paused battle
        std::string button, place;
    };
    const Way paused[] = {{{}, "buttonMainMenu", "MenuScene"}, {{}, "buttonReplay", "BattleScene"}};
    const Way lost[] = {{Lose, "buttonLeave", "MenuScene"}, {Lose, "buttonRetry", "BattleScene"}};
    const std::pair<GameMode, std::vector<Way>> modes[] = {
        {GameMode::Campaign,
         {{Lose, "buttonHeroes", "PanelHero"},
          {Lose, "buttonGear", "PanelGear"},
          {Lose, "buttonGacha", "PanelGacha"},
          {Lose, "buttonShop", "PanelShop"},
          {Win, "buttonMainMenu", "MenuScene"},
          {Win, "buttonAdventure", "PanelCampaign"},
          {Win, "buttonRetry", "BattleScene"},
          {Win, "buttonNext", "PanelStage"}}},
        {GameMode::Tower,
         {{Win, "buttonMainMenu", "MenuScene"}, {Win, "buttonMode", "PanelTower"}, {Win, "buttonNext", "BattleScene"}}},
        {GameMode::DailyDungeon,
         {{Win, "buttonMainMenu", "MenuScene"}, {Win, "buttonMode", "PanelDailyDungeon"}, {Win, "buttonRetry", "BattleScene"}}},
        {GameMode::Survival,
         {{Lose, "buttonMainMenu", "MenuScene"},
          {Lose, "buttonSurvival", "PanelSurvival"},
          {Lose, "buttonRetry", "BattleScene"}}},
        {GameMode::Arena,
         {{Lose, "buttonMainMenu", "MenuScene"},
          {Win, "buttonArena", "PanelArena"},
          {Win, "buttonRetry", "PopupArenaOptionSelect"}}},
        {GameMode::TryHero, {{Win, "", "MenuScene"}}},
        {GameMode::EquipmentTrial,
         {{Win, "buttonMainMenu", "MenuScene"}, {Win, "buttonBack", "PanelDailyLogin"}, {Win, "buttonRetry", "BattleScene"}}}};

    SeasonGame game;
    // What the two trial modes play with. It is set before the loop, as their battles need it when
    // they load.
    GameData::Instance().unitTryHero = UnitType::Leonard;
    GameData::Instance().setIdEquipmentTrial = 1;
    GameData::Instance().weaponEquipmentTrial = WeaponType::GreatSword;
    // Takes a copy of each entry, so that the shared ways can be added although the table is
    // const.
    for (auto [mode, ways] : modes) {
        if (mode != GameMode::Arena) ways.insert(ways.end(), std::begin(paused), std::end(paused));
        // Survival has its own ways out of a defeat, so it gets just the paused ones: 3 + 2 = 5
        // ways. Arena keeps its 3.
        if (mode != GameMode::Arena && mode != GameMode::Survival) ways.insert(ways.end(), std::begin(lost), std::end(lost));
        for (const Way& way : ways) {
            CAPTURE(NameOf(mode));
            CAPTURE(way.button);
            // Filled up for each way, so that the battles before it cannot leave too little to
            // enter or repeat one.
            SeasonGame::Records().survivalUserData.stamina = PlayerSave().CurrencyRoammingData().towerKey = 5;
            PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(DailyDungeonType::Gold).numberKey = 5;
            BattleStartData::Instance().gameMode = mode;
            PanelLoading::Instance()->LoadScene("BattleScene");
            game.AwaitFight();
            Ref<BattleManager> battle = BattleManager::Instance();
            if (way.end) battle->CompleteEnd(*way.end);
            else DataUtility::ShowPopupPause(true);
            game.play.Run(0.2);
            // Without a button, the game has to find its way back by itself after the end.
            if (!way.button.empty()) game->GetPanelTop()->Object().Find(way.button)->Get<Button>()->Click();
            // The place alone would not do: after a replay it is BattleScene as before. The Ref
            // turns false when the old battle is gone, so both together show that a new one was
            // loaded.
            CHECK(game.play.RunUntil([&] { return !battle && Menu::Place() == way.place; }, 8));
        }
    }
}
