// Results of battles: their screens, payments and rewards, and where the buttons lead.
#include "engine/app/Harness.hpp"
#include "engine/app/WindowInput.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/MapUserData.hpp"
#include "game/records/saving/AutoSaveData.hpp"
#include "game/server/services/EventService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/FixedDevice.hpp"
#include "tests/support/Outfitter.hpp"
#include "tests/support/StartedGame.hpp"

namespace {
// The first stage, with the battle just begun.
class Stage {
public:
    // Brings the game to a running battle. The mode and stage are set before StartBattle and
    // before the scene loads, and the last wait gives the battle time to get under way.
    Stage() {
        play.Run(2);
        BattleStartData::Instance().gameMode = GameMode::Campaign;
        BattleStartData::Instance().SetStageID(0);
        BattleStartData::Instance().StartBattle();
        PanelLoading::Instance()->LoadScene("BattleScene");
        // Instance is tested first because there may be no battle until the scene has loaded. The
        // wait gives up after 10 without a failure of its own.
        play.RunUntil([] { return BattleManager::Instance() && BattleManager::Instance()->isPlaying; }, 10);
        play.Run(3);
    }
    bool Shows(PanelType type) { return MenuManager::Instance()->IsShowing(type); }
    // Returns when something covers the battle's main screen, or after 20 at the latest. It checks
    // nothing itself, so the caller has to check which panel came.
    void End(BattleResultType type) {
        BattleManager::Instance()->OnComplete(type, false);
        play.RunUntil([] { return !MenuManager::Instance()->IsShowingMainMenu(); }, 20);
        play.Run(3);
    }
    // Closes the popups after a victory until this one is open.
    void WaitFor(PanelType type) {
        // Gives up after twenty rounds without failing. Tests therefore check Shows afterwards,
        // and one uses the full wait to prove that a popup never comes.
        for (int i = 0; i < 20 && !Shows(type); i++) {
            // The result itself is spared, since the popups open over it and its buttons are still
            // needed.
            if (MenuManager::Instance()->GetPanelTop()->Name() != "PanelVictory") MenuManager::Instance()->CloseTopPanel();
            play.Run(1);
        }
    }
    int Stamina() { return PlayerSave().CurrencyRoammingData().stamina; }

    // Members are built in this order, so play exists before the game starts and is destroyed
    // after it. Both are ready when the constructor's body runs.
    Harness play;
    StartedGame game;
};

// An empty panel that the revive test puts into its own PanelShop.txt, so that the shop can be
// opened and closed there without its real contents.
struct COMPONENT(TestShop, IBasePanel) {};
}  // namespace

TEST_CASE("A won stage is settled once: paid, rewarded, and the next one is open") {
    Stage stage;
    // Taken before the end of the battle, because the checks below compare against what the player
    // had until then.
    int stamina = stage.Stamina(), gold = PlayerSave().CurrencyRoammingData().gold;
    const StageData& data = BattleStartData::Instance().GetCurrentStageData();
    GameData::Instance().hideCheat = std::make_shared<BaseItem>(20, ItemType::Gem);
    stage.play.SavePictures("Hud");
    stage.End(BattleResultType::Win);
    // The stamina is paid when the stage is won. The test of a fallen hero relies on the other
    // side of this: a retry after a defeat costs nothing.
    CHECK(stage.Stamina() == stamina - data.stamina);
    CHECK(PlayerSave().CurrencyRoammingData().gold == gold + data.itemFirstReward[0]->quantity);
    CHECK(BattleStartData::Instance().GetCurrentStageUserData().star >= 1);

    stage.play.Run(2);
    CHECK(stage.Shows(PanelType::PanelLevelUp));
    stage.play.SavePictures("LevelUp");
    // The panels lie over one another, and the level-up has to go before the buttons below it can
    // be pressed.
    CHECK(stage.play.Press("PanelLevelUp/content/buttonClose"));
    stage.play.Run(1);
    CHECK(stage.Shows(PanelType::PanelVictory));

    // The player has won a piece of equipment, and can put it on at once.
    CHECK(stage.Shows(PanelType::PopupAutoEquip));
    CHECK(PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(UnitType::Zedivi).empty());
    stage.play.SavePictures("AutoEquip");
    CHECK(stage.play.Press("buttonClick"));
    stage.play.Run(1);
    CHECK(PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(UnitType::Zedivi).size() == 1);
    // The result screen shows the hero with his new weapon at once, without being opened again.
    CHECK(SceneObject::Root().Find("PanelVictory")->GetInChildren<SkeletonAnimation>()->skins[0] == "weapon_costume/weapon_0");

    CHECK(stage.Shows(PanelType::PopupUnlockFeatureNew));  // the news comes after the offer to equip
    stage.play.Run(2);
    CHECK(stage.play.Press("PopupUnlockFeatureNew/content/Buttons/buttonClose"));
    stage.play.Run(0.5);
    stage.play.SavePictures("Victory");

    // The test case runs again from its first line for each subcase, so each one starts from its
    // own first victory with the news already closed.
    SUBCASE("again, for less, and 5 % more with pieces that belong together") {
        for (int id : {13310, 13330}) {
            auto piece = DataUtility::AddData({id, 1, ItemType::Equipment}, "test", false);
            std::static_pointer_cast<AccessoryItem>(piece)->SetHeroEquipment(UnitType::Zedivi);
        }
        CHECK(stage.play.Press("buttonRetry"));
        stage.play.Run(6);
        // Read again, since the first victory has already raised it.
        gold = PlayerSave().CurrencyRoammingData().gold;
        stage.End(BattleResultType::Win);
        // A repeated victory pays itemRewards instead of itemFirstReward. The bonus is cut to a
        // whole number: 110 gold becomes 115.5 and pays 115.
        CHECK(PlayerSave().CurrencyRoammingData().gold == gold + int(1.05f * float(data.itemRewards[0]->quantity)));
    }
    SUBCASE("with as much gold again for a video") {
        gold = PlayerSave().CurrencyRoammingData().gold;
        CHECK(stage.play.Press("buttonAds"));
        stage.play.Run(6);
        // The video repeats the first reward in full, so the same entry is added once more to the
        // gold read just before.
        CHECK(PlayerSave().CurrencyRoammingData().gold == gold + data.itemFirstReward[0]->quantity);
        CHECK(stage.Shows(PanelType::PopupGetReward));
    }
    SUBCASE("on to the next") {
        CHECK(stage.play.Press("buttonNext"));
        stage.play.Run(3);
        CHECK(Scenes::Active() == "MenuScene");
        CHECK(stage.Shows(PanelType::PanelStage));
        // Stage numbers start at 0, so the battle that was won was 0 and the button has chosen 1.
        CHECK(BattleStartData::Instance().StageID() == 1);
        CHECK(stage.play.Press("buttonBattleStamina"));
        stage.play.Run(3);
        CHECK(Scenes::Active() == "BattleScene");
    }
}

TEST_CASE("Events that begin with a won stage have begun when the player comes home, whichever way he takes") {
    for (const char* way : {"buttonMainMenu", "buttonAdventure", "buttonNext"}) {
        CAPTURE(std::string(way));
        // Declared before the stage, so it is in place when the game starts and stays until the
        // game is gone.
        FixedDevice device;
        Stage stage;
        auto hasBegun = [] { return EventService::Instance().CheckOpenEvent(EventOnlineType::QuestBattlePass, false); };
        // Marks stages 0 to 6 as complete without playing them, so that the one real victory, at
        // number 7, is the one that opens the event.
        for (int won = 0; won < 7; won++) {
            BattleStartData::Instance().SetStageID(won);
            BattleStartData::Instance().GetCurrentStageUserData().isComplete = true;
        }
        BattleStartData::Instance().SetStageID(7);
        stage.End(BattleResultType::Win);
        // The event must not begin while the result is still open; it is coming home that starts
        // it.
        CHECK_FALSE(hasBegun());
        SceneObject::Root().Find("PanelVictory")->Find(way)->Get<Button>()->Click();  // news may cover it
        stage.play.Run(5);
        CHECK(Scenes::Active() == "MenuScene");
        CHECK(hasBegun());
    }
}

TEST_CASE("A victory is celebrated before keys lead on") {
    Stage stage;
    BattleManager::Instance()->CompleteEnd(BattleResultType::Win);
    REQUIRE(stage.play.RunUntil([&] { return stage.Shows(PanelType::PanelVictory); }, 20));
    for (int press = 0; press < 4; press++) {  // presses meant for the fight, which must not close the result
        stage.play.Press(Key::Confirm);
        stage.play.Run(0.4);
    }
    // Asks for the top panel because Shows is also true for a panel that lies under another, as
    // the result does under the offer to equip.
    CHECK(MenuManager::Instance()->GetPanelTop()->panelType == PanelType::PanelVictory);
}

TEST_CASE("Keys lead on from a victory after which no stage follows") {
    for (CampaignType type : {CampaignType::Normal, CampaignType::Farm}) {
        CAPTURE(NameOf(type));
        Stage stage;
        // Maps and stages count from 0, so this is the fifteenth stage of the fourth map, after
        // which the normal campaign has none.
        BattleStartData::Instance().SetMapID(3);
        BattleStartData::Instance().SetStageID(14);
        BattleStartData::Instance().campaignType = type;
        // Holds on to this battle in particular. Instance would find the new battle that the farm
        // starts, and could not tell that the old one has gone.
        Ref<BattleManager> won = BattleManager::Instance();
        won->OnComplete(BattleResultType::Win, false);
        auto leadsOn = [&] { return type == CampaignType::Farm ? !won : stage.Shows(PanelType::PanelCampaign); };
        // The number of popups differs, so the key is pressed until the goal is reached. Forty
        // presses are the limit, and the check after the loop fails if they were not enough.
        for (int press = 0; press < 40 && !leadsOn(); press++) {
            stage.play.Press(Key::Confirm);
            stage.play.Run(0.6);
        }
        CHECK(leadsOn());
        CHECK((Scenes::Active() == "MenuScene") == (type == CampaignType::Normal));  // from the farm, they lead to the farm again
        // Stage sets the mode and the stage but not this type, so a value left at Farm would carry
        // over into later battles.
        BattleStartData::Instance().campaignType = CampaignType::Normal;
    }
}

TEST_CASE("A victory's news wait until the player is back, and until he has seen them") {
    Stage stage;
    Ref<MenuManager> screens = MenuManager::Instance();
    BattleManager::Instance()->OnComplete(BattleResultType::Win, false);
    REQUIRE(stage.play.RunUntil([&] { return stage.Shows(PanelType::PanelVictory); }, 20));
    stage.play.Run(0.5);
    // The shop opens over the result before the news has come. For the next 6 nothing may push
    // itself on top of it.
    screens->ShowPanel(PanelType::PanelShop);
    stage.play.Run(6);
    CHECK(screens->GetPanelTop()->panelType == PanelType::PanelShop);

    screens->HidePanel(PanelType::PanelShop, true);
    REQUIRE(stage.play.RunUntil([&] { return stage.Shows(PanelType::PanelLevelUp); }, 3));
    stage.play.Run(0.3);
    // The key comes just after the level-up has appeared, too soon for the player to have read it,
    // and must not close it.
    stage.play.Press(Key::Back);
    stage.play.Run(0.3);
    CHECK(stage.Shows(PanelType::PanelLevelUp));
    stage.WaitFor(PanelType::PopupAutoEquip);
    CHECK(stage.Shows(PanelType::PopupAutoEquip));
}

TEST_CASE("What the store delivers during a fight does not cover it") {
    Stage stage;
    int gems = PlayerSave().CurrencyRoammingData().gem;
    // The product is looked up by name to get the id that the store expects. The delivery comes
    // while the battle is running.
    Services::store->Purchase(BaseData::Instance().ShopData().productCatalogue.FindByName("shop_gem_pack_1")->id, "Gems");
    stage.play.Run(1);
    CHECK(PlayerSave().CurrencyRoammingData().gem > gems);
    // End waits for the opposite of this: it is true as long as no panel covers the fight.
    CHECK(MenuManager::Instance()->IsShowingMainMenu());
}

TEST_CASE("At every tick around a victory the store holds all of it or none") {
    Stage stage;
    // Reads the records from the store into a new save, so the result tells what a restart would
    // find and not what the running game has in memory.
    auto stored = [] {
        auto save = std::make_shared<BaseRoamingData>();
        CampaignRoamingData& campaign = save->CampaignRoamingData();
        for (ISaveRoamingData* record :
             std::initializer_list<ISaveRoamingData*>{&campaign, &save->CurrencyRoammingData(), &save->AccessoryRoamingData(),
                                                      &save->AccountRoamingData(), &save->UnitRoamingData()})
            record->LoadData();
        // One point for each record that shows the victory: star, gold, equipment, account and
        // hero. It relies on a new game having none of them, so 0 means nothing is stored and 5
        // means all of it.
        return int(campaign.GetOrCreateMap(0).GetOrCreateChapterMode(ChapterMode::Normal).GetStage(0).star > 0) +
            int(save->CurrencyRoammingData().gold > 0) + int(!save->AccessoryRoamingData().GetEquipments().empty()) +
            int(save->AccountRoamingData().level + save->AccountRoamingData().exp > 0) +
            int(save->UnitRoamingData().GetUnit(UnitType::Zedivi)->level > 0);
    };
    BattleManager::Instance()->OnComplete(BattleResultType::Win, false);
    // Looks after every single tick and stops at the first trace. If the records were stored in
    // different ticks, the count would be between 1 and 4 here; if nothing were stored at all, it
    // would still be 0.
    for (int tick = 0; tick < 1200 && stored() == 0; tick++) World::Tick();
    CHECK(stored() == 5);
}

TEST_CASE("Who closes the game over a victory is told later what it has opened") {
    Stage stage;
    BattleManager::Instance()->OnComplete(BattleResultType::Win, false);
    REQUIRE(stage.play.RunUntil([&] { return stage.Shows(PanelType::PanelVictory); }, 20));
    stage.play.Run(0.2);
    BaseRoamingData::LoadAndSetData();  // loads the save, as the next start of the game does
    PanelLoading::Instance()->LoadScene("MenuScene");
    for (PanelType news : {PanelType::PanelLevelUp, PanelType::PopupAutoEquip, PanelType::PopupUnlockFeatureNew}) {
        // In the first round the save is loaded again while the news is open, as if the game had
        // been closed over it, so the same news must come back. In the second it is closed
        // normally, and the next kind has to follow.
        for (bool isClosedOverIt : {true, false}) {
            CAPTURE(isClosedOverIt);
            REQUIRE(stage.play.RunUntil([&] { return stage.Shows(news); }, 10));
            stage.play.Run(3);
            if (isClosedOverIt) BaseRoamingData::LoadAndSetData();
            MenuManager::Instance()->CloseTopPanel(true);
        }
    }
    CHECK_FALSE(PlayerSave().CampaignRoamingData().HasNews());
}

TEST_CASE("A hero who fights alone is not offered a piece that is worse than his") {
    Stage stage;
    PlayerSave().CampaignRoamingData().secondaryHero = UnitType::None;
    // Given before the victory, since the won piece is compared with what the hero wears by then.
    Outfitter::Owned().Equip(*Outfitter::GivePiece(GradeType::Legendary, EquipmentType::Weapon), UnitType::Zedivi);
    stage.End(BattleResultType::Win);
    // Here the popup is not expected, so this runs through all its rounds and closes whatever else
    // opens on the way.
    stage.WaitFor(PanelType::PopupAutoEquip);
    CHECK_FALSE(stage.Shows(PanelType::PopupAutoEquip));
}

TEST_CASE("A won bow is offered to the archer who dealt more than the first hero") {
    Stage stage;
    BattleStartData::Instance().SetStageID(3);  // Davadezu joins after this victory
    // Far more than the first hero can have dealt in this short battle. It has to be set before
    // the end, when the offer is made.
    BattleManager::Instance()->totalDamageSub = 1000000;
    stage.End(BattleResultType::Win);
    stage.WaitFor(PanelType::PopupAutoEquip);
    CHECK(stage.play.Press("buttonClick"));
    CHECK(PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(UnitType::Davadezu).size() == 1);
    // The new hero is announced only after the offer to equip, so the two have to be awaited in
    // this order.
    stage.WaitFor(PanelType::PopupUnlockNewHero);
    CHECK(stage.Shows(PanelType::PopupUnlockNewHero));
}

TEST_CASE("The last victory announces the harder mode") {
    Stage stage;
    BattleStartData::Instance().SetMapID(3);
    BattleStartData::Instance().SetStageID(14);
    stage.End(BattleResultType::Win);
    stage.WaitFor(PanelType::PopupMessage);
    CHECK(stage.Shows(PanelType::PopupMessage));
    // Closes the message. The same key is then pressed again with only the result left.
    stage.play.Press(Key::Back);
    stage.play.Run(1);
    stage.play.Press(Key::Back);  // the Back key does not close a result, only its buttons do
    stage.play.Run(1);
    CHECK(MenuManager::Instance()->GetPanelTop()->panelType == PanelType::PanelVictory);
}

TEST_CASE("A fallen hero may rise once, while the battle waits") {
    // Created before the stage, so that the game finds this shop from the start.
    TestFiles files{{"UI/Screens/PanelShop.txt", "PanelShop use=UI/Common/Screen + TestShop"}};
    Stage stage;
    stage.End(BattleResultType::Lose);
    CHECK(stage.Shows(PanelType::PopupRevive));
    // The battle stands still while the question is open, and the checks after the answers expect
    // 1 again.
    CHECK(Clock::scale == 0);
    SUBCASE("for gems") {
        PlayerSave().CurrencyRoammingData().gem = 1000;
        CHECK(stage.play.Press("buttonRevive"));
        stage.play.Run(0.25);
        stage.play.SavePictures("Revive");
        stage.play.Run(0.75);
        CHECK(PlayerSave().CurrencyRoammingData().gem < 1000);
        CHECK_FALSE(BattleManager::Instance()->isComplete);
        CHECK(Clock::scale == 1);
        World::Pause(true);
        World::Pause(false);
        stage.play.Run(1);
        CHECK(stage.play.Press("buttonResume"));  // leaving the window has paused the battle
        // The hero falls a second time. The part shared by all subcases then expects the defeat at
        // once, not another question.
        stage.End(BattleResultType::Lose);
    }
    SUBCASE("for gems that he has yet to buy") {
        CHECK(stage.play.Press("buttonRevive"));
        stage.play.Run(11);  // longer than the countdown, which waits for the answer
        CHECK(stage.play.Press("buttonYes"));
        stage.play.Run(11);  // the countdown also waits while the shop is open
        // Stands for the purchase. The check below finds 0 left, so this is exactly the price of
        // one revive.
        PlayerSave().CurrencyRoammingData().gem = 30;
        CHECK(stage.play.Press("PanelShop/Frame/buttonClose"));
        stage.play.Run(1);
        // Closing the shop neither revives the hero nor lets time run; he has to press the button
        // again.
        CHECK(Clock::scale == 0);
        CHECK(stage.play.Press("buttonRevive"));
        stage.play.Run(1);
        CHECK(PlayerSave().CurrencyRoammingData().gem == 0);
        CHECK_FALSE(BattleManager::Instance()->isComplete);
        stage.End(BattleResultType::Lose);
    }
    SUBCASE("for a video") {
        CHECK(stage.play.Press("buttonWatchAds"));
        {
            // The inner block keeps the expected message to this one press, which fails on
            // purpose.
            ExpectedLog log;
            CHECK_FALSE(stage.play.Press("buttonClose"));  // the video covers the button
        }
        stage.play.Run(4);
        CHECK_FALSE(BattleManager::Instance()->isComplete);
        stage.End(BattleResultType::Lose);
    }
    SUBCASE("but not for ever") {
        WindowInput::hasPlayer = false;  // the player has switched to another window
        // Longer than the countdown, which must not run while nobody is at the window. The same
        // wait after the player's return is enough to end it.
        stage.play.Run(11);
        CHECK(stage.Shows(PanelType::PopupRevive));
        // Set back for the countdown, and also because the flag is shared with the tests that
        // follow.
        WindowInput::hasPlayer = true;
        stage.play.Run(11);
    }
    SUBCASE("but not for ever when he leaves the question about gems with the back key") {
        CHECK(stage.play.Press("buttonRevive"));
        stage.play.Run(11);
        stage.play.Press(Key::Back);
        // The question is still open after 9 and gone after 11, so the countdown goes on once the
        // player is back from the gems, and has not used up the time he spent there.
        stage.play.Run(9);
        CHECK(stage.Shows(PanelType::PopupRevive));
        stage.play.Run(2);
    }
    // Every subcase arrives here with the battle lost, whether by a second fall or by the end of
    // the countdown.
    int stamina = stage.Stamina();
    CHECK(stage.Shows(PanelType::PanelDefeat));
    stage.play.SavePictures("Defeat");
    CHECK(Clock::scale == 1);
    stage.play.Run(1);
    CHECK(stage.play.Press("buttonRetry"));
    stage.play.Run(3);
    CHECK(BattleManager::Instance()->isPlaying);
    // Trying again is free, since only a victory takes stamina.
    CHECK(stage.Stamina() == stamina);
}

TEST_CASE("A defeat sends only heroes who can still grow back to earlier stages") {
    Stage stage;
    auto isSentBack = [&](int level) {
        PlayerSave().UnitRoamingData().GetUnit(UnitType::Zedivi)->SetLevel(level);
        std::set<std::string> tips;
        // The tip changes from one showing to the next, so the panel is shown fifty times and the
        // different texts are collected. One showing could not prove that a tip is never given.
        for (int i = 0; i < 50; i++) {
            MenuManager::Instance()->ShowPanel(PanelType::PanelDefeat, true);
            tips.insert(SceneObject::Root().Find("PanelDefeat/textTip")->Get<Label>()->text);
        }
        // Makes sure that the tips do vary; with a single text, the missing one would prove
        // nothing.
        CHECK(tips.size() >= 3);
        return tips.contains(GameLocalize::GetText("campaign/defeat_tip_growth"));
    };
    CHECK(isSentBack(0));
    // A level so high that nothing is left to gain, so the advice to grow must be missing from all
    // fifty.
    CHECK(!isSentBack(999));
}

TEST_CASE("Who still runs and jumps as his hero falls buys no revive") {
    // One player hammers the keys and the other presses them calmly; the question has to withstand
    // both.
    for (double rhythm : {0.15, 0.6}) {
        CAPTURE(rhythm);
        Stage stage;
        // Enough to pay for a revive, so that a key press that reached the button would show in
        // the gems.
        PlayerSave().CurrencyRoammingData().gem = 1000;
        BattleManager::Instance()->OnComplete(BattleResultType::Lose, false);
        double shown = 0;
        // Ends when the question has been open for about 4, or after 15 in all.
        for (double time = 0; time < 15 && shown < 4; time += rhythm) {
            stage.play.Press(Key::Right, 0.05);
            stage.play.Press(Key::Confirm, 0.05);
            // The two presses take 0.05 each, so the rest makes one round last as long as the
            // rhythm, which must be more than 0.1.
            stage.play.Run(rhythm - 0.1);
            if (stage.Shows(PanelType::PopupRevive)) shown += rhythm;
        }
        // Without this the test would also pass if the question had never appeared.
        CHECK(shown > 0);
        CHECK(PlayerSave().CurrencyRoammingData().gem == 1000);
    }
}

TEST_CASE("A hero whose last enemy fell after him wins by reviving") {
    Stage stage;
    // Set by hand, as if the last enemy were already down when the hero falls.
    BattleManager::Instance()->showLastEnemy = true;
    stage.End(BattleResultType::Lose);
    REQUIRE(stage.Shows(PanelType::PopupRevive));
    PlayerSave().CurrencyRoammingData().gem = 1000;
    CHECK(stage.play.Press("buttonRevive"));
    stage.play.Run(8);
    // The battle ended as a defeat, yet after the revive nobody is left to fight and the stage
    // must count as won.
    CHECK(BattleStartData::Instance().GetCurrentStageUserData().isComplete);
}

TEST_CASE("A paused battle stands still until the player goes on, or leaves") {
    Stage stage;
    MenuManager::Instance()->ShowPanel(PanelType::PopupPause);
    stage.play.Run(1);
    // Read only after the pause has settled. The time must then be exactly the same later, not
    // just close to it.
    float time = BattleManager::Instance()->timePlaying;
    stage.play.Run(1);
    CHECK(BattleManager::Instance()->timePlaying == time);
    CHECK(stage.play.Press("buttonResume"));
    stage.play.Run(1);
    CHECK(BattleManager::Instance()->timePlaying > time);

    // Changed in memory only, so it can reach the store just by the saving that comes with leaving
    // the battle.
    PlayerSave().EventOnlineRoamingData().survivalUserData.HighWaves = 7;
    MenuManager::Instance()->ShowPanel(PanelType::PopupPause);
    stage.play.Run(1);
    CHECK(stage.play.Press("buttonMainMenu"));
    stage.play.Run(1);
    CHECK(Scenes::Active() == "MenuScene");
    // The pause must not go along into the menu, where everything would stand still.
    CHECK(Clock::scale == 1);
    // Lets any saving under way come to its end before the store is read below.
    AutoSaveData::Finish();
    EventOnlineRoamingData stored;
    stored.LoadData();
    CHECK_MESSAGE(stored.survivalUserData.HighWaves == 7, "what a battle has changed is saved when the player leaves it, too");
}

TEST_CASE("Who closes the window during a battle keeps the progress of his quests") {
    Stage stage;
    SurvivalQuestManager::Instance().TriggerQuest(QuestTagetType::SurvivalDefeatMonster, 3, false);
    // The order of a closing window: first the game is paused, then its world is torn down. The
    // quests must be stored by the end of it.
    World::Pause(true);
    World::Clear();
    EventOnlineRoamingData stored;
    stored.LoadData();
    // Read into a new record, so a count of 3 can only come from the store.
    CHECK(std::ranges::any_of(stored.survivalUserData.quests, [](const auto& quest) { return quest->count == 3; }));
}
