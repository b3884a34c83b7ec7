#include "game/battle/BattleStartData.hpp"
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
    user.GetStage(0).isComplete = true;
    press("buttonChapter");
    play.SavePictures("chapters");
    press("Chapter0");
    press("Stage1");
    CHECK(isShown(PanelType::PanelStage));
    CHECK(BattleStartData::Instance().StageID() == 1);
    press("PanelStage/Frame/buttonClose");

    for (int stage = 0; stage < 10; stage++) user.GetStage(stage).star = 3;  // enough for two of the three chests
    press("Chest2");
    CHECK(isShown(PanelType::PopupGetReward));
    CHECK((user.GetReward(0) && user.GetReward(1) && !user.GetReward(2)));
    press("buttonOk");
    press("Chest2");
    CHECK_FALSE(isShown(PanelType::PopupGetReward));

    press("buttonMode");
    play.SavePictures("campaignModes");
    press("Hard");  // choosing a locked mode leaves the list open
    CHECK(BattleStartData::Instance().ChapterMode() == ChapterMode::Normal);
    auto finish = [](int chapter) {
        MapUserData& map = PlayerSave().CampaignRoamingData().GetOrCreateMap(chapter);
        for (int stage = 0; stage < 15; stage++)
            map.GetOrCreateChapterMode(ChapterMode::Normal).GetStage(stage).isComplete = true;
    };
    finish(0);
    press("Hard");
    CHECK(BattleStartData::Instance().ChapterMode() == ChapterMode::Normal);  // Hard requires the last chapter
    for (int chapter : {1, 2, 3}) finish(chapter);
    press("Hard");
    CHECK(BattleStartData::Instance().ChapterMode() == ChapterMode::Hard);
    CHECK(PlayerSave().CampaignRoamingData().chapterModeCurrent == ChapterMode::Hard);
    CHECK_FALSE(menu->GetPanelTop()->Object().Find("buttonModes")->IsActive());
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
        CHECK(now >= std::exchange(seen, now));
    }
    CHECK(seen == 1);
}
