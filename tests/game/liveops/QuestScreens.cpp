/*
 * Plays the menu's quest, pass, check-in, event, mail and profile screens the way a player does. A
 * test puts progress, currency or time into the save and the quest managers, opens a panel, taps
 * widgets by their object names, and then compares the save, the labels and the active objects
 * with what it expects. CloseRewardPopup is both a step and a check: its result tells whether a
 * claim has paid with a popup, and it clears the screen for the next tap. Where a test needs a
 * configured event, it sets that up before it builds the Menu, and time moves on through play.Run
 * or the server clock.
 */
#include "engine/drawing/Screen.hpp"
#include "engine/services/RemoteConfiguration.hpp"
#include "engine/ui/Interface.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "engine/ui/Tabs.hpp"
#include "engine/ui/TextField.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/liveops/EmailType.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/shop/BattlePassType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/liveops/rows/UIBaseQuestItem.hpp"
#include "game/modes/tower/TowerRules.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EmailRoamingData.hpp"
#include "game/records/liveops/EventHero4UserData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/records/shop/BattlePassUserData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/local/EventSchedule.hpp"
#include "game/server/services/EventService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "tests/support/Finger.hpp"
#include "tests/support/Quests.hpp"
#include "tests/support/SeasonGame.hpp"

namespace {
// Reads a label from the subtree of the object at `path`, so the path may name a container such as
// "flashSale1/textTitle". The path must exist, because the result of Find is dereferenced at once.
std::string TextOfLabel(IBasePanel& panel, std::string_view path) {
    return panel.Object().Find(path)->GetInChildren<Label>()->text;
}
// A false result means that the object exists but is inactive; as in TextOfLabel, a path that
// leads nowhere is not a valid argument.
bool IsSeen(IBasePanel& panel, std::string_view path) { return panel.Object().Find(path)->IsActive(); }
}  // namespace

TEST_CASE("A daily quest is claimed once from its row, which stays in place until the page is shown again") {
    Menu menu;
    // The progress is given before the panel opens, so that the first row can already be claimed
    // when the page is built.
    DailyQuestManger::Instance().TriggerQuest(QuestTagetType::PlayCampaign, 3, true);
    Ref<IBasePanel> panel = menu.Open(PanelType::PanelQuest);
    RecyclingList& list = *panel->Object().Find("DailyPage")->GetInChildren<RecyclingList>();
    // Asks the list for cell 0 at each call and keeps no label, because a recycling list can show
    // another quest in the same widgets after it scrolls or refreshes.
    auto firstQuest = [&] { return list.CellAt(0)->Object().Find("textDecription")->Get<Label>()->text; };
    SceneObject& row = list.CellAt(0)->Object();
    std::string description = firstQuest();
    // Clicks the button object itself, so the second click arrives even though the first has
    // already changed the row. If it paid as well, the points below would exceed 10.
    for (int tap = 0; tap < 2; tap++) row.Find("buttonClaim")->Get<Button>()->Click();
    CHECK(DailyQuestManger::Instance().GetPoint() == 10);
    CHECK(row.Find("goClaimed")->IsActive());
    CHECK(firstQuest() == description);
    // A single daily claim adds its points straight to the manager, so there is no reward popup to
    // close.
    CHECK_FALSE(CloseRewardPopup(menu));
    // The info popup must leave out the owned amount for these three item types.
    for (ItemType type : {ItemType::QuestPoint, ItemType::RandomEquipment, ItemType::ExpHero})
        CHECK_FALSE(IsSeen(*menu->ShowInfoItem(std::make_shared<BaseItem>(1, type)), "textOwned"));
    menu->GetPanelTop()->Close();
    menu.play.Run(0.5);
    menu.play.SavePictures("quest-daily");
    // Going to cell 9 and back to cell 0 makes the list reuse its widgets, which is when a row
    // could be lost or shown twice.
    for (int shown : {9, 0}) {
        list.ShowCell(shown);
        menu.play.Run(0.1f);
    }
    CHECK(firstQuest() == description);  // scrolling must neither hide nor repeat a quest
    // Changing tabs shows the page anew, and this time the claimed quest gives up the first place.
    menu.Tap("Weekly");
    menu.Tap("Daily");
    CHECK(firstQuest() != description);

    // The order matters: claiming the remaining quests raises the points, and then the chest can
    // be opened. With both done, the claim-all button has nothing left to offer and disappears.
    menu.Tap("buttonClaimAll");
    CHECK(CloseRewardPopup(menu));
    menu.Tap("chest");
    CHECK(CloseRewardPopup(menu));
    CHECK_FALSE(IsSeen(*panel, "DailyPage/buttonClaimAll"));
}

TEST_CASE("The achievement page claims one group, and begins with the first whenever it is shown") {
    Menu menu;
    menu.MakeVeteran();
    AchievementManager& achievements = AchievementManager::Instance();
    achievements.TriggerQuest(QuestTagetType::DefeatMonster, 1500, true);  // completes three levels
    menu.play.Run(2.5);
    achievements.TriggerQuest(QuestTagetType::AchieveCombo, 20, true);
    // Successive achievements share this one banner object, so the checks below follow the same
    // object through both notices.
    SceneObject& banner = *NotificationManager::Instance()->achivementNoti;
    menu.play.Run(1);
    CHECK(banner.IsActive());  // the fade of the first banner must not hide the second one
    menu.play.SavePictures("quest-banner");
    // Counted from the second trigger, the banner is still up after 1 second and gone after 1 +
    // 2.2 = 3.2 seconds.
    menu.play.Run(2.2);
    CHECK_FALSE(banner.IsActive());

    menu.Open(PanelType::PanelQuest);
    menu.Tap("Achievements");
    menu.play.SavePictures("quest-achievements");
    RecyclingList& rows = *menu->GetPanelTop()->Object().Find("AchievementPage")->GetInChildren<RecyclingList>();
    // Scrolls away from the top first; otherwise the first cell would be 0 whether or not the tap
    // worked.
    rows.ShowCell(7);
    menu.Tap("Battle");  // a tap on the group that is already open scrolls back to its first row
    CHECK(rows.FirstCell() == 0);
    menu.Tap("Riches");
    // The day changes while "Riches" is open. The refresh must keep that group chosen: it has
    // index 3, counted from 0.
    menu->NewDay();
    menu.play.Run(0.5);
    CHECK(menu->GetPanelTop()->Object().Find("buttonGroups")->Get<Tabs>()->chosen == 3);
    // Leaving the page and coming back resets the choice to the first group, so the presses below
    // claim from group 0 and no longer from "Riches".
    for (const char* tab : {"Weekly", "Achievements"}) menu.Tap(tab);
    // `hasMore` is what CanClaim(0) should return after each press: with three levels complete,
    // two are left, then one, then none.
    for (bool hasMore : {true, true, false}) {  // each press claims one of the three levels
        menu.Tap("buttonClaimAll");
        CHECK(CloseRewardPopup(menu));
        CHECK(achievements.CanClaim(0) == hasMore);
    }
    // Group 3 can still be claimed, which proves that the three presses stayed within the open
    // group.
    CHECK(achievements.CanClaim(3));
}

TEST_CASE("Banners and lines of text that appear together cover neither each other nor the screen's edge") {
    Menu menu;
    menu.MakeVeteran();
    menu.Open(PanelType::PanelUpgradeSkill);
    NotificationManager& news = *NotificationManager::Instance();
    // The achievement banner and the line of text are raised in the same frame, so that they have
    // to share the screen.
    AchievementManager::Instance().TriggerQuest(QuestTagetType::DefeatMonster, 1500, true);
    news.ShowLock();
    menu.play.Run(0.6);
    menu.play.SavePictures("notices");
    // Returns the screen height of a horizontal line through the notice: share 0 is its top edge
    // and share 1 its bottom edge, as y grows downwards. An area with y = -20 and height 40 gives
    // -20 and 20 before the world transform, which adds the position and scale of the notice.
    auto edge = [](const SceneObject& notice, float share) {
        Rect area = notice.Get<Widget>()->Area();
        return (notice.World() * Vector2(area.x, area.y + share * area.height)).y;
    };
    // Without a visible banner the comparisons below would prove nothing, so the test stops here.
    REQUIRE(news.achivementNoti->IsActive());
    // The bottom of the first line of text may touch the top of the banner but not pass it; the
    // next check holds the banner's bottom inside the screen in the same way.
    CHECK(edge(*news.texts->Child(0), 1) <= edge(*news.achivementNoti, 0));
    CHECK(edge(*news.achivementNoti, 1) <= Screen::Size().y);
}

TEST_CASE("The press after the last claim does not lead away") {
    Menu menu;
    menu.MakeVeteran();
    menu.Open(PanelType::PanelQuest);
    for (const char* tab : {"Achievements", "Riches"}) menu.Tap(tab);
    // The place is measured once, while there is something to claim. Later presses go to the same
    // point whatever lies there by then, like a finger that keeps tapping.
    Vector2 claim = Finger::PlaceOf(*menu->GetPanelTop()->Object().Find("AchievementPage/buttonClaim")->Get<Button>());
    auto press = [&] {
        // A drag that starts and ends at the same point is a press through the real input path,
        // unlike Button::Click, so whatever is on top receives it.
        menu.play.Drag(claim, claim, 0);
        menu.play.Run(0.35);
        return Menu::Place();
    };
    // Eight presses are enough to take every claim in the group, as the next check confirms. They
    // come 0.35 seconds apart, and each must leave the player on the quest panel.
    for (int i = 0; i < 8; i++) CHECK(press() == "PanelQuest");
    CHECK_FALSE(AchievementManager::Instance().CanClaim(3));
    // Together with the wait inside `press`, this makes 0.45 seconds since the last press, and the
    // next one gets through to what now lies at that point.
    menu.play.Run(0.1);  // after a short pause, a press is no longer ignored
    CHECK(press() != "PanelQuest");
}

TEST_CASE("What can be claimed is in sight when a list is shown, and after each claim") {
    SeasonGame menu;
    // Each entry holds the list's key in AllQuestLists, the panel that shows it, and the tabs to
    // tap in order. The pass's quest panel needs no tap because it shows its list directly.
    const std::tuple<std::string, PanelType, std::vector<const char*>> ways[] = {
        {"D", PanelType::PanelQuest, {"Daily"}},
        {"W", PanelType::PanelQuest, {"Weekly"}},
        {"A", PanelType::PanelQuest, {"Achievements"}},
        {"N", PanelType::PanelNewComer, {"tabs/Quests"}},
        {"BPD", PanelType::PanelQuestBattlePassQuest, {}},
        {"S", PanelType::PanelSurvival, {"TabQuests"}},
        {"AA", PanelType::PanelArena, {"TabGoals", "TabAchievements"}},
    };
    for (const auto& [name, screen, tabs] : ways) {
        CAPTURE(name);
        BaseQuest& list = *AllQuestLists().at(name);
        bool hasGroups = name == "A" || name == "N";  // the first one is shown
        // For a list with groups only group 0 is completed, since the rows of the other groups are
        // not on display and could not be claimed by this test.
        IQuests shown = hasGroups ? list.QuestsOf(0) : list.Quests();
        // All quests are completed before the panel opens, so the list has to place the claimable
        // ones in sight by itself.
        for (const auto& quest : shown) quest->SetCount(quest->MaxCount());
        if (screen == PanelType::PanelSurvival || screen == PanelType::PanelArena) menu.OpenHub(screen);
        else menu.Open(screen);
        for (const char* tab : tabs) menu.Tap(tab);
        // Claims the first claim button that a player could reach now, and returns false when
        // there is none. It never scrolls, so the list itself must bring the next claimable row
        // into view.
        auto claimNext = [&] {
            for (Button& button : menu->GetPanelTop()->Object().GetAllInChildren<Button>(SceneObject::ActiveOnly)) {
                if (button.Object().name != "buttonClaim" || !Interface::CanReach(button)) continue;
                button.Click();
                // The result is ignored because some lists pay without a popup, as a daily row
                // does.
                CloseRewardPopup(menu);
                menu.play.Run(0.1);
                // Stops after one click: the claim can rearrange the rows, so the next call
                // collects the buttons again.
                return true;
            }
            return false;
        };
        while (claimNext()) {}
        // The loop ended because no claim button was in reach; a quest that can still be received
        // was therefore out of sight.
        CHECK(std::ranges::none_of(shown, &IQuest::CanReceive));
        menu->CloseAllMenu();
    }
}

TEST_CASE("The arena's quest page claims all with one popup") {
    SeasonGame menu;
    menu.OpenHub(PanelType::PanelArena);
    ArenaQuestManager::Instance().TriggerQuest(QuestTagetType::ArenaWin, 3, true);
    menu.Tap("TabGoals");
    menu.play.Run(3);
    NotificationManager::Instance()->ShowHideChest({50, ItemType::Gem});
    menu.play.SavePictures("quest-arena");
    menu.Tap("buttonClaimAll");
    // The first call closes the popup and the second must find no other, so the rewards of all the
    // claimed quests were shown together.
    CHECK(CloseRewardPopup(menu));
    CHECK_FALSE(CloseRewardPopup(menu));
    CHECK_FALSE(ArenaQuestManager::Instance().CanClaimQuests());
}

TEST_CASE("Claiming a survival quest moves the pinned row at once") {
    SeasonGame menu;
    menu.OpenHub(PanelType::PanelSurvival);
    SurvivalQuestManager& quests = SurvivalQuestManager::Instance();
    // Goes through the shared trigger of BaseQuestManager, not through the survival manager, and
    // must still reach the survival list.
    BaseQuestManager::TriggerQuest(QuestTagetType::SurvivalClearWave, 7, false);
    menu.Tap("TabQuests");
    SceneObject& page = menu->GetPanelTop()->Object();
    menu.play.Run(3.5);
    menu.play.SavePictures("quest-survival");
    menu.Tap("buttonClaim");
    // The pinned quest counts claimed quests, so one claim makes 1. The label must say the same
    // without the page being opened again.
    CHECK(quests.QuestAll()->Count() == 1);
    CHECK(page.Find("survivalAchivementItemAll")->Find("textProgressionRed")->Get<Label>()->text == "(1/5)");
}

TEST_CASE("Names have 4 to 18 characters; the first change is free, later ones cost 100 gems") {
    Menu menu;
    SettingRoammingData& settings = PlayerSave().SettingRoammingData();
    // Pays for exactly one change: 150 - 100 = 50, which is too little for the next.
    PlayerSave().CurrencyRoammingData().gem = 150;
    Ref<IBasePanel> profile = menu.Open(PanelType::PanelAccountInfo);
    // Types the name and presses the button that belongs to the price: free until a change has
    // been made, gems afterwards. The result tells whether the save now holds the name, so it is
    // also true for a name that was already set.
    auto rename = [&](const std::string& name) {
        menu.Tap("buttonChangeName");
        menu->GetPanelTop()->Object().GetInChildren<TextField>()->SetValue(name);
        if (name == "Anna") menu.play.SavePictures("profile-name");
        menu.Tap(settings.isEditedName ? "buttonGem" : "buttonFree");
        return settings.UserName() == name;
    };
    // These fail for different reasons: 3 characters; 3 characters that take 9 bytes in UTF-8, so
    // characters are counted and not bytes; 19 characters; and two names of allowed length that
    // are blank, with ordinary and with full-width spaces.
    for (const char* name : {"abc", "騎士団", "nineteen characters", "     ", "　　　　"}) CHECK_FALSE(rename(name));
    CHECK(rename("Anna"));
    // Confirming the name that is already set must cost nothing, so the gems are still 150 after
    // both calls.
    CHECK(rename("Anna"));
    CHECK(AmountOwned(ItemType::Gem) == 150);
    // Exactly 18 characters, tags included: 3 + 11 + 4. The label must hold them unchanged.
    CHECK(rename("<b>eighteen ch</b>"));
    CHECK(AmountOwned(ItemType::Gem) == 50);
    CHECK(TextOfLabel(*profile, "textPlayer") == "<b>eighteen ch</b>");
    CHECK_FALSE(rename("Too poor"));
    // A refused payment leaves the popup open.
    CHECK(menu->IsShowing(PanelType::PopupChangeName));
}

TEST_CASE("Enter confirms a typed name at once, but never spends gems") {
    Menu menu;
    SettingRoammingData& settings = PlayerSave().SettingRoammingData();
    // More than the price of 100, so the second name is not refused for lack of gems.
    PlayerSave().CurrencyRoammingData().gem = 1000;
    // Anna is the free first change and is taken. Berta would cost gems, so Enter must leave the
    // name as it was; hence both rounds expect "Anna".
    for (const char* name : {"Anna", "Berta"}) {
        TextField& field = *menu.Open(PanelType::PopupChangeName)->Object().GetInChildren<TextField>();
        field.Click();
        field.SetValue(name);
        menu.play.Press(Key::Confirm);
        menu.play.Run(0.6);
        CHECK(settings.UserName() == "Anna");
    }
}

TEST_CASE("The list of countries takes the keys from the name behind it as soon as it opens") {
    Menu menu;
    Ref<IBasePanel> popup = menu.Open(PanelType::PopupChangeName);
    WidgetPart& name = *popup->Object().GetInChildren<TextField>();
    CHECK(Interface::CanReach(name));
    // No frame runs between this click and the check, so the list must take the focus within the
    // click itself.
    popup->Object().Find("buttonCountry")->Get<Button>()->Click();
    CHECK_FALSE(Interface::CanReach(name));
}

TEST_CASE("The profile shows no credential, and offers only the avatars of owned heroes") {
    Menu menu;
    menu.MakeVeteran();
    // A recognisable word in the token lets the check below search the displayed id for it.
    PlayerSave().SettingRoammingData().authToken = "secret-token";
    PlayerSave().EventOnlineRoamingData().arenaUserData.scoreLast = 1650;
    PlayerSave().TowerRoamingData().floorAvailable = TowerRules::FloorCount();  // all floors are cleared
    Ref<IBasePanel> profile = menu.Open(PanelType::PanelAccountInfo);
    menu.play.SavePictures("profile");
    CHECK(TextOfLabel(*profile, "textId").find("secret") == std::string::npos);
    // No survival result has been put into this save, so the text must be a placeholder and not a
    // number.
    CHECK(TextOfLabel(*profile, "textSurvivalWave") == "N/A");
    CHECK(TextOfLabel(*profile, "textTower") == fmt::format("Floor {}", TowerRules::FloorCount()));
    menu.Tap("buttonChangeAvatar");
    menu.play.SavePictures("profile-avatar");
    SceneObject& avatars = *menu->GetPanelTop()->Object().Find("avatars");
    // Child 3 belongs to a hero the player does not own and is hidden. Child 5 can be chosen, and
    // its position among the children is the index that is saved.
    CHECK_FALSE(avatars.Child(3)->IsActive());
    avatars.Child(5)->Get<Button>()->Click();
    menu.Tap("buttonConfirm");
    CHECK(PlayerSave().SettingRoammingData().avatarIndex == 5);
}

TEST_CASE("Quest pass: quests and gems bring levels, and the plus offer ten more with the premium track") {
    // `season` stays in scope for the whole test, and it is created before the Menu so that the
    // event is already configured when the menu starts.
    TestFiles season = ConfigureEvent(EventOnlineType::QuestBattlePass);
    Menu menu;
    BattlePassLevelUserData& progress = QuestPass::Progress();
    progress.AddPoint(950, true);
    PlayerSave().CurrencyRoammingData().gem = 1200;
    BaseQuestManager::TriggerQuest(QuestTagetType::PlayTower, 1, true);
    Ref<IBasePanel> pass = menu.Open(PanelType::PanelQuestBattlePass);
    CHECK(TextOfLabel(*pass, "itemLast/textStep") == "LV.10");
    menu.Tap("Actions/buttonQuest");
    menu.play.SavePictures("pass-quests");
    menu.Tap("buttonClaim");
    menu.Tap("buttonClose");
    // A level takes 1000 points and the header shows the remainder: the 950 points and the claimed
    // quest have filled a level, with 50 left over.
    CHECK(TextOfLabel(*pass, "header/progression") == "50/1000");

    for (const char* button : {"buttonPurchaseLevel", "buttonPlus"}) menu.Tap(button);
    menu.play.SavePictures("pass-levels");
    menu.Tap("buttonIAP");
    // The purchase adds whole levels: the 50 points left over before it are still there in 3050,
    // while the gems fall from 1200 to 200.
    CHECK(progress.point == 3050);
    CHECK(AmountOwned(ItemType::Gem) == 200);
    menu.Tap("buttonClaim");
    CHECK(CloseRewardPopup(menu));
    CHECK_FALSE(progress.CanClaimAll());
    menu.play.SavePictures("pass");

    menu.Tap("buttonGetPremium");
    menu.play.SavePictures("pass-premium");
    menu.Tap("plus/buttonClick");
    CHECK_FALSE(menu->IsShowing(PanelType::PopupQuestBattlePassBundle));
    // Level 1 needs no points, so 3050 points mean level 4, and the plus offer adds ten. Rewards
    // are indexed from 0, so level 14 has index 13.
    CHECK(TextOfLabel(*pass, "header/Medal") == "14");
    CHECK(progress.CanClaimPaid(13));

    menu->CloseAllMenu();
    menu.Open(PanelType::PanelQuestBattlePass);
    RecyclingList& levels = *pass->Object().Find("scrollRect")->Get<RecyclingList>();
    // The cell must be one that the list currently shows. Index 14 is level 15, the one after the
    // level reached.
    CHECK_MESSAGE(levels.CellAt(14), "it opens at the next level");
    menu.Tap("buttonClaim");
    CHECK(CloseRewardPopup(menu));
    // Scrolls to the top and then earns a level while the quest panel covers the pass. Closing
    // that panel has to scroll the list again, now to level 15 at index 14.
    levels.ShowCell(0);
    menu.Tap("Actions/buttonQuest");
    progress.AddPoint(1000, true);
    menu.Tap("buttonClose");
    CHECK_MESSAGE(levels.CellAt(14), "it shows the level that was reached meanwhile");

    progress.point = 27400;
    CHECK(QuestPass::InitLevelPlus(0) == 1);
    CHECK(QuestPass::InitLevelPlus(3) == 2);
    CHECK_FALSE(menu.Open(PanelType::PopupQuestBattlePassBundle)->Object().Find("plus")->IsActive());  // under 10 levels left
    menu.play.SavePictures("pass-premium-late");
}

TEST_CASE("A pass asks for the choice of a choose-one reward before it marks anything claimed") {
    Menu menu;
    // A reference into the shared configuration, not a copy. The reward added here is taken out
    // again at the end of the test, or later tests would find it in the first row.
    BaseItems& rewards = QuestPass::AllRows()[0]->ItemRewardFrees;
    rewards.push_back(std::make_shared<BaseItem>(0, 500, ItemType::ExpHeroSelect));
    // ClaimAll has to stop before it pays anything: it returns false and opens the choice, and row
    // 0 stays claimable.
    CHECK_FALSE(QuestPass::ClaimAll());
    CHECK(menu->IsShowing(PanelType::PopupExpHeroSelect));
    CHECK(QuestPass::Progress().CanClaimFree(0));
    // Writes the choice into the save directly instead of picking it in the popup. The key must be
    // the one that the claim looks up for this row and reward.
    PlayerSave().EquipmentSelectRoamingData().SetItem(DataUtility::GetKeyItemSelect(QuestPass::ChoiceSource(0, false), 0, 1),
                                                      {int(UnitType::Zedivi), 500, ItemType::ExpHero});
    CHECK(QuestPass::ClaimAll());
    CHECK(PlayerSave().UnitRoamingData().GetUnit(UnitType::Zedivi)->level > 0);
    rewards.pop_back();
}

TEST_CASE("Check-in: missed days stay claimable, one by one or all at once") {
    Menu menu;
    // Five days later it is the sixth day: days 1 to 6 are due and day 7 is not.
    GameSetup::Time().AddTimeServer(5 * 86400);
    PlayerSave().RefreshData();
    Ref<IBasePanel> panel = menu.Open(PanelType::PanelDailyLogin);
    CHECK_FALSE(IsSeen(*panel, "Trial"));
    menu.Tap("Day7");
    CHECK_FALSE(CloseRewardPopup(menu));
    menu.Tap("Day2");
    CHECK(CloseRewardPopup(menu));
    menu.play.Run(2);
    menu.play.SavePictures("check-in");
    menu.Tap("Day2");
    CHECK_FALSE(CloseRewardPopup(menu));
    menu.Tap("buttonClaim");
    CHECK(CloseRewardPopup(menu));
    // Day 2 was claimed by itself and the button took the other five, so the weekly quest has
    // counted 1 + 5 = 6 gifts.
    CHECK(QuestOn(WeeklyQuestManger::Instance(), QuestTagetType::CheckInClaimReward).Count() == 6);
    CHECK_FALSE(IsSeen(*panel, "buttonClaim"));
}

TEST_CASE("Newcomer: each track pays once, and quests open with their day") {
    Menu menu;
    NewComerRoamingData& record = PlayerSave().NewComerRoamingData();
    GameSetup::Time().AddTimeServer(86400);
    // The record takes notice of the new server day here; the game is now on the newcomer's second
    // day.
    record.RefreshData();
    record.AddPointGacha(25);
    record.AddPointQuest(35);
    PlayerSave().AccountRoamingData().level = 15;
    PlayerSave().ShopRoamingData().productIdsPurchase.push_back(BaseData::Instance().ShopData().nonpayUser[0]->ProductID());
    Ref<IBasePanel> panel = menu.Open(PanelType::PanelNewComer);
    // Each entry names a tab, a button whose reward is due with the progress set above, and where
    // there is one, a button whose reward is not due yet.
    const std::tuple<std::string, const char*, const char*> tracks[] = {
        {"Login", "buttonClaim", nullptr},
        {"Levels", "Level2/buttonClick", "Level3/buttonClick"},
        {"Summons", "Milestone2/buttonClaim", nullptr},
        {"Purchases", "left/buttonIAP", "right/buttonIAP"},
        {"Quests", "Milestone1/buttonClaim", nullptr},
    };
    for (const auto& [tab, due, notDue] : tracks) {
        CAPTURE(tab);
        menu.Tap("tabs/" + tab);
        menu.play.SavePictures("newcomer-" + tab);
        // Pages and tabs are stored in the same order, so the index of the chosen tab also finds
        // its page.
        SceneObject& page = *panel->Object().Find("pages")->Child(panel->Object().Find("tabs")->Get<Tabs>()->chosen);
        // Clicks a button within the page and tells whether it paid. "Level2/buttonClick" is split
        // at the slash: first "Level2" is found anywhere in the page, then the button inside it,
        // because several rows have buttons of the same name.
        auto paysFor = [&](std::string name) {
            size_t slash = name.find('/');
            SceneObject* button =
                slash == name.npos ? page.Find(name) : page.Find(name.substr(0, slash))->Find(name.substr(slash + 1));
            button->Get<Button>()->Click();
            return CloseRewardPopup(menu);
        };
        CHECK(paysFor(due));
        // The same button a second time must pay nothing, even though it is clicked directly.
        CHECK_FALSE(paysFor(due));
        if (notDue) CHECK_FALSE(paysFor(notDue));
    }

    BaseQuestManager::TriggerQuest(QuestTagetType::CheckInClaimReward, 1, true);
    CHECK_FALSE(CloseRewardPopup(menu));  // completing a quest does not claim its reward
    menu.Tap("controls/buttonClaim");
    CHECK(CloseRewardPopup(menu));
    CHECK_FALSE(CloseRewardPopup(menu));
    // The claimed quest added its own 5 points to the 35 set at the start.
    CHECK(record.pointQuest == 40);
    // The last quest of the first day is completed directly in the list; showing the day again
    // must then bring its row to the claim button that is tapped.
    IQuest& last = *BaseQuestManager::NewComerDailyQuest().QuestsOf(0).back();
    last.SetCount(last.MaxCount());
    menu.Tap("QuestDay1");
    menu.Tap("controls/buttonClaim");  // the list has scrolled to it
    CHECK(last.Received());
    CHECK(CloseRewardPopup(menu));
    // The progress would be enough for day 3, but the game is on day 2, so no row may offer a
    // claim.
    BaseQuestManager::TriggerQuest(QuestTagetType::PlayTower, 3, true);
    menu.Tap("QuestDay3");
    for (UIBaseQuestItem& row : panel->Object().GetAllInChildren<UIBaseQuestItem>(SceneObject::ActiveOnly))
        CHECK_FALSE(row.buttonClaim->IsActive());
}

TEST_CASE("Hero event: a pre-order pays when the event starts, and then daily quests fill its pass") {
    // The second argument puts the start of the event three days ahead, which leaves time to
    // pre-order.
    TestFiles event = ConfigureEvent(EventOnlineType::PreorderHero4, 3 * 86400);
    Menu menu;
    EventHero4UserData& record = PlayerSave().EventOnlineRoamingData().eventHero4UserData;
    menu.Tap("buttonEventHero4");
    Ref<IBasePanel> panel = menu->GetPanel(PanelType::PanelEventHero4);
    menu.play.SavePictures("hero-event");
    menu.Tap("tabs/Path");
    // Before the start, the tap on the path's tab leaves the hero page in place.
    CHECK(IsSeen(*panel, "HeroPage"));
    menu.Tap("PreOrder");
    menu.Tap("flashSale1/buttonClick");
    CHECK(CloseRewardPopup(menu));
    menu.play.Run(3);
    menu.play.SavePictures("hero-pre-order");
    // One pre-order has been bought already, so the second offer must not sell. The hero is not
    // handed over yet either.
    menu.Tap("flashSale2/buttonClick");
    CHECK_FALSE(record.GetPreOrder(1).isBuy);
    CHECK_FALSE(PlayerSave().UnitRoamingData().IsUnlockHero(UnitType::Zizovu));

    menu->CloseAllMenu();
    // One minute past the start that was configured above.
    GameSetup::Time().AddTimeServer(3 * 86400 + 60);
    PlayerSave().RefreshData();
    MenuSceneManager::Instance()->OnShowedPopup();
    CHECK_FALSE(PlayerSave().UnitRoamingData().IsUnlockHero(UnitType::Zizovu));  // while the event runs, its page pays
    menu.Open(PanelType::PanelEventHero4);
    menu.Tap("claimRemain");
    CHECK(CloseRewardPopup(menu));
    CHECK(PlayerSave().UnitRoamingData().IsUnlockHero(UnitType::Zizovu));
    CHECK_FALSE(IsSeen(*panel, "flashSale1/claimRemain"));

    // Ten calls, though only eight quests count for the day: the extra ones must add no points.
    for (int quest = 0; quest < 10; quest++) DailyQuestManger::Instance().ChestCompleteDailyQuest();
    menu.Tap("tabs/Path");
    CHECK(TextOfLabel(*panel, "PathPage/progression") == "210/2000");  // 20 for login, 8 * 20 for quests, 30 for all of them
    menu.play.SavePictures("hero-path");
    menu.Tap("PathPage/buttonClaim");
    CHECK(CloseRewardPopup(menu));
    menu.Tap("Bundles");
    menu.play.SavePictures("hero-bundles");
    CHECK(TextOfLabel(*panel, "BundlePage/Cards/flashSale1/textTitle") ==
          BaseData::Instance().ShopData().hero4Bunder[2]->Title());

    menu.Tap("tabs/Path");
    // One second past the end of the event; the open panel must then close by itself.
    GameSetup::Time().AddTimeServer(record.TimeRemain() + 1);
    menu.play.Run(3);
    CHECK_FALSE(menu->IsShowing(PanelType::PanelEventHero4));
}

TEST_CASE("Hero event: after its start, pre-orders are closed; owners of the hero do not see them") {
    TestFiles event = ConfigureEvent(EventOnlineType::PreorderHero4);
    Menu menu;
    Ref<IBasePanel> panel = menu.Open(PanelType::PanelEventHero4, 1);
    menu.play.SavePictures("hero-pre-order-closed");
    menu.Tap("flashSale1/buttonClick");
    CHECK_FALSE(PlayerSave().EventOnlineRoamingData().eventHero4UserData.GetPreOrderBougth());
    menu->CloseAllMenu();
    PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Zizovu);
    // The same argument as before now leads to the path page, because the pre-order tab is hidden
    // from owners of the hero.
    menu.Open(PanelType::PanelEventHero4, 1);
    CHECK_FALSE(IsSeen(*panel, "tabs/PreOrder"));
    CHECK(IsSeen(*panel, "PathPage"));
}

TEST_CASE("A non-payer offer is bought once") {
    Menu menu;
    // Both offers are made available, so that the lock on the second can be told apart from the
    // first, which stays on sale.
    for (int id : {0, 1}) PlayerSave().ShopRoamingData().GetNonpayUser(id).SetActiveFeatured();
    Ref<IBasePanel> popup = menu.Open(PanelType::PopupNonpayUser);
    menu.play.SavePictures("non-payer");
    menu.Tap("flashSale2/buttonClick");
    CHECK(IsSeen(*popup, "flashSale2/buttonClick/goLockButton"));
    CHECK_FALSE(IsSeen(*popup, "flashSale1/buttonClick/goLockButton"));
}

TEST_CASE("A mail is claimed once") {
    Menu menu;
    EmailRoamingData& box = PlayerSave().EmailRoamingData();
    Ref<IBasePanel> panel = menu.Open(PanelType::PanelEmail);
    CHECK_FALSE(IsSeen(*panel, "buttonClaim"));
    box.AddEmail(EmailType::SuperMonthlyDay, 1700000000);
    box.AddEmail(EmailType::MonthlyDay, 1700090000);
    menu.Open(PanelType::PanelEmail);
    menu.play.SavePictures("mail");
    int gems = AmountOwned(ItemType::Gem);
    // The second click must neither pay the same mail again nor go on to the other one: the gems
    // rise by 80 once and emails[1] stays unclaimed.
    for (int tap = 0; tap < 2; tap++) panel->Object().Find("buttonClaim")->Get<Button>()->Click();
    CHECK(AmountOwned(ItemType::Gem) == gems + 80);
    CHECK_FALSE(box.emails[1]->claimed);
}

TEST_CASE("With the local server's schedule the season pass is in the menu, and keys reach its buttons") {
    // The hook must be set before the Menu is built, so that the local configuration already
    // contains the schedule when it is first read.
    RemoteConfiguration::amendLocal = EventSchedule::AddTo;
    Menu menu;
    CHECK_FALSE(EventService::Instance().CheckOpenEvent(EventOnlineType::QuestBattlePass, false));  // not open for beginners
    menu.MakeVeteran();
    // The configuration is read again for the veteran, and the second that follows lets the
    // asynchronous load finish while the hook is still set.
    GameRemoteConfig::Instance().ReloadDataAsync();
    menu.play.Run(1);
    // The hook is static and outlives the test, so it is cleared to keep the schedule out of later
    // tests.
    RemoteConfiguration::amendLocal = nullptr;
    menu->CloseAllMenu();
    CHECK(EventService::Instance().IsOpenEventGacha());
    CHECK(EventService::Instance().CheckOpenEvent(EventOnlineType::Arena, false));  // the schedule has left the arena open
    menu.Tap("buttonQuestBattlePass");
    menu.play.Press(Key::Down);  // from the main button, where the focus starts, to the first reward
    menu.play.Press(Key::Confirm);
    CHECK(QuestPass::Progress().IsClaimedFree(0));
}
