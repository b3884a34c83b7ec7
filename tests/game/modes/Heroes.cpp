/*
 * Checks the popup that picks the two heroes of a team, and the level-up panel with the skill
 * popup that follows it. Panels are opened directly with their arguments, cards are reached
 * through the RecyclingList by index, and the choice is read from the campaign record in the save.
 * Much depends on time: the runs between the steps let panels open, follow one another or accept
 * input, so their lengths are part of what is tested.
 */
#include "engine/ui/Focus.hpp"
#include "engine/ui/FocusTargets.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/popups/PopupLevelUpData.hpp"
#include "tests/support/Menu.hpp"

TEST_CASE("Two who are chosen change places, and the first place is never empty") {
    using enum UnitType;
    struct {
        UnitType first, second;  // the team before the choice
        bool isPrimary;          // whether the first place is being filled
        int card;                // the hero to choose: Zedivi, Davadezu or Leonard; -1: keeps the marked one
        UnitType thenFirst, thenSecond;
    } cases[] = {
        {Zedivi, Davadezu, true, 1, Davadezu, Zedivi},   {Zedivi, Davadezu, false, 0, Davadezu, Zedivi},
        {Zedivi, None, false, 0, Zedivi, None},          {Zedivi, None, false, 1, Zedivi, Davadezu},
        {Zedivi, Davadezu, true, 2, Zedivi, Davadezu},  // the chosen hero is locked, so nothing changes
        {Zedivi, Davadezu, false, -1, Zedivi, Davadezu}, {Zedivi, None, false, -1, Zedivi, None},  // the player picks nobody
    };
    Menu menu;
    Harness& play = menu.play;
    // Unlocks card 1 beside the hero of card 0, while card 2 stays locked for the case that needs
    // it.
    PlayerSave().UnitRoamingData().UnlockUnit(Davadezu);
    CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    for (const auto& each : cases) {
        // The index of the case, which works because each is a reference into the array and not a
        // copy.
        CAPTURE(&each - cases);
        campaign.primaryHero = each.first;
        campaign.secondaryHero = each.second;
        menu->ShowPanel(PanelType::PopupSwitchHero, each.isPrimary);
        play.Run(0.5);
        // With -1 no card is clicked, so Confirm has to keep the hero who is marked on opening, or
        // nobody if the slot is empty.
        if (each.card >= 0)
            menu->GetPanelTop()->Object().GetInChildren<RecyclingList>()->CellAt(each.card)->Get<Button>()->Click();
        CHECK(play.Press("buttonConfirm"));
        play.Run(0.3);
        CHECK(campaign.primaryHero == each.thenFirst);
        CHECK(campaign.secondaryHero == each.thenSecond);
    }

    campaign.primaryHero = Zedivi;
    campaign.secondaryHero = None;
    // The same popup opened from the tower's panel: after Confirm, the panel underneath must show
    // the new second hero without being reopened.
    menu.Open(PanelType::PanelFloorTower, 0);
    menu.Tap("buttonNone");
    play.SavePictures("picker");
    menu->GetPanelTop()->Object().GetInChildren<RecyclingList>()->CellAt(1)->Get<Button>()->Click();
    menu.Tap("buttonConfirm");
    CHECK(menu->GetPanelTop()->Object().Find("secondHero/goHero/textName")->Get<Label>()->text == "Davadezu");
}

TEST_CASE("The choice of a hero begins at the one who is in the slot, also when it opens for the other slot") {
    Menu menu;
    PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Davadezu);
    PlayerSave().CampaignRoamingData().secondaryHero = UnitType::Davadezu;
    // The slot number is also the card expected to have the focus, since the heroes of slots 0 and
    // 1 are on cards 0 and 1. Slot 0 comes twice, to show that nothing is left over from the
    // opening for slot 1.
    for (int slot : {0, 1, 0}) {
        CAPTURE(slot);
        menu->ShowPanel(PanelType::PopupSwitchHero, slot == 0);
        menu.play.Run(1);
        SceneObject& popup = menu->GetPanelTop()->Object();
        CHECK(FocusTargets::FirstOn(*popup.Get<Canvas>()) == popup.GetInChildren<RecyclingList>()->CellAt(slot)->Get<Button>());
        menu->CloseTopPanel(true);
        menu.play.Run(0.5);
    }
}

TEST_CASE("With keys, the hero with the focus is taken, without a press on him") {
    Menu menu;
    PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Davadezu);
    menu->ShowPanel(PanelType::PopupSwitchHero, true);
    menu.play.Run(1);
    SceneObject& popup = menu->GetPanelTop()->Object();
    Focus::Set(*popup.GetInChildren<RecyclingList>()->CellAt(1)->Get<Button>());
    // The popup needs a moment to notice the focus on the card before it moves on to
    // buttonConfirm.
    menu.play.Run(0.2);
    Focus::Set(*popup.Find("buttonConfirm")->Get<Button>());
    menu.play.Press(Key::Confirm);
    menu.play.Run(0.3);
    CHECK(PlayerSave().CampaignRoamingData().primaryHero == UnitType::Davadezu);
}

TEST_CASE("Who chooses the only hero for the second place is told when another one joins") {
    Menu menu;
    menu->ShowPanel(PanelType::PopupSwitchHero, false);
    menu.play.Run(0.5);
    menu->GetPanelTop()->Object().GetInChildren<RecyclingList>()->CellAt(0)->Get<Button>()->Click();
    menu.Tap("buttonConfirm");
    Label* notice = NotificationManager::Instance()->texts->GetInChildren<Label>();
    // The notice is a null pointer when no text is showing, so the case has to stop before reading
    // it.
    REQUIRE(notice);
    CHECK(notice->text == NotificationManager::GetNotiHeroLock(UnitType::Davadezu));
}

TEST_CASE("A hero who rises tells of the new skill that lies on its button") {
    struct {
        int before, after;
        std::string skill;
    } cases[] = {{2, 3, ""}, {3, 4, "hero/Zedivi_skill_3"}, {8, 9, "hero/Zedivi_skill_5"}};
    Menu menu;
    Harness& play = menu.play;
    for (const auto& each : cases) {
        CAPTURE(each.after);
        menu->ShowPanel(PanelType::PanelLevelUp, PopupLevelUpData{UnitType::Zedivi, each.before, each.after});
        play.Run(3);
        bool hasLearnt = menu->IsShowing(PanelType::PopupUnlockSkill);
        std::string expected = each.skill.empty() ? "" : GameLocalize::GetText(each.skill);
        // Without a popup the left side is empty, which equals the expectation for a level that
        // brings no skill. One comparison thus covers a missing popup, an unwanted one and a wrong
        // name.
        CHECK((hasLearnt ? menu->GetPanelTop()->Object().Find("textName")->Get<Label>()->text : "") == expected);
        // Otherwise the skill popup of this case could still be showing when the next one looks
        // for it.
        menu->CloseAllMenu();
        play.Run(1);
    }
}

TEST_CASE("A press that was meant for the level-up does not close the new skill unseen") {
    Menu menu;
    menu->ShowPanel(PanelType::PanelLevelUp, PopupLevelUpData{UnitType::Zedivi, 3, 4});
    REQUIRE(menu.play.RunUntil([&] { return menu->IsShowing(PanelType::PopupUnlockSkill); }, 3));
    // A press 0.6 seconds after the popup appears is still taken as meant for the level-up and
    // ignored. The one a second later has to close it.
    menu.play.Run(0.6);
    menu.play.Press(Key::Confirm);
    menu.play.Run(1);
    CHECK(menu->IsShowing(PanelType::PopupUnlockSkill));
    menu.play.Press(Key::Confirm);
    menu.play.Run(1);
    CHECK_FALSE(menu->IsShowing(PanelType::PopupUnlockSkill));
}

TEST_CASE("A level-up that another screen covers halfway can be closed afterwards") {
    Menu menu;
    menu->ShowPanel(PanelType::PanelLevelUp, PopupLevelUpData{UnitType::Zedivi, 2, 3});
    menu.play.Run(0.3);
    // Covers the level-up 0.3 seconds after it was opened and uncovers it at once. Its opening
    // must still finish, or buttonClose could not be pressed below.
    menu->ShowPanel(PanelType::PanelSkin, {}, {}, {}, true);
    menu->HidePanel(PanelType::PanelSkin, true);
    menu.play.Run(2);
    CHECK(menu.play.Press("PanelLevelUp/content/buttonClose"));
}
