/*
 * Drives the campaign map through the menu: buttons are pressed by name, game time is run on, and
 * the outcome is read back from the shared BattleStartData and PlayerSave. Progress is mostly
 * written straight into the save, so stages and stars count without a fight. Chapters and stages
 * count from zero, while battle scenes are named from one. The last case enters real boss battles,
 * with BossFighter leading there from the menu or the map.
 */
#include "engine/ui/Button.hpp"
#include "engine/ui/Focus.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/UIDialog.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/modes/campaign/UIStageScenery.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/MapUserData.hpp"
#include "tests/support/Menu.hpp"

TEST_CASE("A chapter opens stage by stage, and its chests star by star") {
    Menu menu;
    Harness& play = menu.play;
    CampaignModeUserData& user = BattleStartData::Instance().GetCurrentCampaignModeUserData();
    auto isShown = [&](PanelType type) { return menu->IsShowing(type); };
    auto press = [&](const char* name) {
        CHECK(play.Press(name));
        play.Run(0.5);
    };

    press("buttonCampaign");
    press("Stage1");
    CHECK_FALSE(isShown(PanelType::PanelStage));
    // Stage1 is the second stage, so it stays shut until stage 0 is complete. The chapter is
    // entered again through the chapter list before the second try.
    user.GetStage(0).isComplete = true;
    press("buttonChapter");
    play.SavePictures("chapters");
    press("Chapter0");
    press("Stage1");
    CHECK(isShown(PanelType::PanelStage));
    CHECK(BattleStartData::Instance().StageID() == 1);
    press("PanelStage/Frame/buttonClose");

    for (int stage = 0; stage < 10; stage++) user.GetStage(stage).star = 3;  // enough for two of the three chests
    // One press pays both rewards that the 30 stars reach, 0 and 1, and leaves 2. The second press
    // finds nothing left to pay, so no popup opens.
    press("Chest2");
    CHECK(isShown(PanelType::PopupGetReward));
    CHECK((user.GetReward(0) && user.GetReward(1) && !user.GetReward(2)));
    press("buttonOk");
    press("Chest2");
    CHECK_FALSE(isShown(PanelType::PopupGetReward));

    press("buttonMode");
    play.SavePictures("campaignModes");
    press("Hard");  // Hard is still locked, so the list of modes stays open
    CHECK(BattleStartData::Instance().ChapterMode() == ChapterMode::Normal);
    auto finish = [](int chapter) {
        MapUserData& map = PlayerSave().CampaignRoamingData().GetOrCreateMap(chapter);
        for (int stage = 0; stage < 15; stage++)
            map.GetOrCreateChapterMode(ChapterMode::Normal).GetStage(stage).isComplete = true;
    };
    finish(0);
    press("Hard");
    CHECK(BattleStartData::Instance().ChapterMode() == ChapterMode::Normal);  // Hard requires that the last chapter is won
    for (int chapter : {1, 2, 3}) finish(chapter);
    // Set by hand, so that a change of mode that jumped to another chapter would show in the check
    // of MapID.
    BattleStartData::Instance().SetMapID(3);
    press("Hard");
    CHECK(BattleStartData::Instance().MapID() == 3);  // only the player turns to another chapter
    CHECK(BattleStartData::Instance().ChapterMode() == ChapterMode::Hard);
    CHECK(PlayerSave().CampaignRoamingData().chapterModeCurrent == ChapterMode::Hard);
    CHECK_FALSE(menu->GetPanelTop()->Object().Find("buttonModes")->IsActive());
}

TEST_CASE("Confirm leads over the chapters that are won to the next stage") {
    Menu menu;
    menu.MakeVeteran();
    menu.Open(PanelType::PanelCampaign);
    for (int press = 0; press < 4; press++) {
        menu.play.Press(Key::Confirm, 0.05);
        menu.play.Run(0.6);
    }
    CHECK(Menu::Place() == "PanelStage");
    CHECK(BattleStartData::Instance().MapID() == 3);
}

TEST_CASE("Confirm also pages through the chapters that are still locked") {
    Menu menu;
    menu.Open(PanelType::PanelCampaign);
    // The focus is set once and has to stay on buttonNext while the pages turn. Counted from
    // chapter 0, three presses reach chapter 3 only if each of them turns a page.
    Focus::Set(*menu->GetPanelTop()->Object().Find("buttonNext")->Get<Button>());
    for (int press = 0; press < 3; press++) {
        menu.play.Press(Key::Confirm, 0.05);
        menu.play.Run(0.6);
    }
    CHECK(BattleStartData::Instance().MapID() == 3);
}

TEST_CASE("What is seen behind a stage comes once, and stays") {
    Menu menu;
    Harness& play = menu.play;
    menu->ShowPanel(PanelType::PanelStage);
    UIStageScenery& scenery = *SceneObject::Root().GetInChildren<UIStageScenery>();
    float seen = 0;
    for (int tick = 0; tick < 60; tick++) {
        play.Tick();
        float now = scenery.place->IsActive() ? scenery.Get<Widget>()->opacity : 0;
        // std::exchange stores the new value and returns that of the tick before, so the opacity
        // may hold or rise but not fall: 0, 0.4, 0.3 fails at the third tick. Scenery that is
        // switched off again counts as 0 and fails, too.
        CHECK(now >= std::exchange(seen, now));
    }
    CHECK(seen == 1);
}

namespace {
// Fights the last boss of each chapter. Chapters 0 to 3 are those of Normal, 4 to 7 those of Hard, and so on.
struct BossFighter : Menu {
    static constexpr int chapters = 4, lastStage = 14;

    // Splits the running number into map and mode: 6 gives map 6 % 4 = 2 and mode 6 / 4 = 1, which
    // is Hard. Asking is enough to create the record.
    static CampaignModeUserData& Chapter(int number) {
        return PlayerSave()
            .CampaignRoamingData()
            .GetOrCreateMap(number % chapters)
            .GetOrCreateChapterMode(ChapterMode(number / chapters));
    }
    // Closes panels until the place named by below is reached and no news is pending. While news
    // is pending but below is already on top, it just waits, since closing would take away the
    // wanted panel. After 40 rounds, 24 seconds of game time, it returns without a failure of its
    // own.
    void CloseNews(std::string_view below) {
        const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
        for (int i = 0; i < 40 && (campaign.HasNews() || Place() != below); i++) {
            if ((*this)->GetPanelTop() && Place() != below) (*this)->CloseTopPanel(true);
            play.Run(0.6);
        }
    }
    // Starts the fight from the map.
    void Fight(int number) {
        const BattleStartData& start = BattleStartData::Instance();
        Tap("Stage14");
        Tap("buttonBattleStamina");
        REQUIRE(play.RunUntil([] { return BattleManager::Instance() && BattleManager::Instance()->isPlaying; }, 10));
        // The scene's name counts from one: number 6 has to load GD_Map_3_Stage_15.
        CHECK(SceneObject::Root().Find(fmt::format("GD_Map_{}_Stage_15", number % chapters + 1)));
        CHECK(start.ChapterMode() == ChapterMode(number / chapters));
    }
    void FightFromMenu(int number) {
        PanelLoading::Instance()->LoadScene("MenuScene");
        play.Run(2);
        CloseNews("MenuScene");
        const BattleStartData& start = BattleStartData::Instance();
        Tap("buttonCampaign");
        if (ChapterMode mode = ChapterMode(number / chapters); start.ChapterMode() != mode) {
            Tap("buttonMode");
            Tap(NameOf(mode));
        }
        // MapID is read afresh after each tap, as start is a reference. The limit of four taps
        // ends the loop even if a button does not turn the page; the scene check in Fight then
        // reports the wrong chapter.
        for (int i = 0; i < chapters && start.MapID() != number % chapters; i++)
            Tap(start.MapID() < number % chapters ? "buttonNext" : "buttonPre");
        Fight(number);
    }
};
}  // namespace

// Each round wins one more chapter, fights its boss again from the map, and then revisits all
// bosses won so far from the menu. That last pass runs twice: before and after the next chapter is
// begun.
TEST_CASE("The boss of every won chapter can be fought again, from the map and from the menu") {
    BossFighter player;
    for (int won = 0; won < 3 * BossFighter::chapters; won++) {
        CAPTURE(won);
        // The last round alone starts 26 fights, each through the stamina button.
        PlayerSave().CurrencyRoammingData().stamina = 1000;
        // Stage 14 is left out, because the battle's own result has to record that win.
        for (int stage = 0; stage < BossFighter::lastStage; stage++) BossFighter::Chapter(won).GetStage(stage).isComplete = true;
        player.FightFromMenu(won);
        BattleManager::Instance()->OnComplete(BattleResultType::Win, true);
        REQUIRE(player.play.RunUntil(
            [&] {
                UIDialog::Instance()->Hide();  // the result waits until a dialogue is over
                return player->IsShowing(PanelType::PanelVictory);
            },
            20));
        player.CloseNews("PanelVictory");
        player.play.Run(3);  // the victory is celebrated before its buttons appear
        player.Tap("buttonAdventure");
        REQUIRE(player.play.RunUntil([] { return Menu::Place() == "PanelCampaign"; }, 10));
        player.play.Run(1);
        player.Fight(won);
        for (bool isNextBegun : {false, true}) {
            CAPTURE(isNextBegun);
            if (isNextBegun) BossFighter::Chapter(won + 1).GetStage(0).isComplete = true;
            for (int boss = 0; boss <= won; boss++) {
                CAPTURE(boss);
                player.FightFromMenu(boss);
            }
        }
    }
}
