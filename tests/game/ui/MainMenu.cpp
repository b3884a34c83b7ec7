/*
 * Plays the main menu as a player would, and checks which screens open, by themselves or on
 * request, and what the player then owns or is told. A case builds a Menu, or a SeasonGame where
 * offers and events are needed, prepares saved data or moves the clock, and then taps buttons or
 * calls OnShowedPopup, which makes one pass over what the menu may open by itself. The result is
 * mostly read from the panel on top, so panels are closed between passes. Much of the state lies
 * in singletons and statics, which is why several cases clear it first or set it back at the end.
 */
#include "engine/services/Device.hpp"
#include "engine/ui/Interface.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/GameMode.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/liveops/QuestGoToType.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/items/TicketType.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/offers/UIButtonFlashSale.hpp"
#include "game/ui/inventory/UIInventory.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"
#include "game/ui/menu/UIMenuButton.hpp"
#include "game/ui/settings/UIButtonLanguage.hpp"
#include "game/ui/widgets/UIClaimRemain.hpp"
#include "game/ui/widgets/UIEffectButton.hpp"
#include "game/ui/widgets/UIEquipmentItemFull.hpp"
#include "tests/support/FixedDevice.hpp"
#include "tests/support/Menu.hpp"
#include "tests/support/Quests.hpp"
#include "tests/support/SeasonGame.hpp"

namespace {
// Stands in for the screen of an offer or event. Like the real screen, it counts how often it is shown.
struct COMPONENT(CountedPopup, IBasePanel) {
    // Filled from the template text, as in key=popuprating. It need not resemble the name of the
    // screen: PanelDailyLogin is counted as first_show_checkin.
    FIELD(std::string, key);

    void OnSetData(Hook) override {
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopup(key, false);
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopupNotSave(key);
    }
};
}  // namespace

TEST_CASE("A red dot follows its rules, once a tick") {
    Menu menu;
    UIBaseBadge& badge = Templates::Copy(*Templates::Load<UIBaseBadge>("UI/Common/Badge"));
    badge.SetData({BadgeType::MenuHero, BadgeType::DavadezuSkin});
    CHECK_FALSE(badge.IsShown());
    // Zedivi's skin belongs to neither rule of this badge, so the refresh must leave it hidden;
    // only Davadezu's skin may light it.
    PlayerSave().UnitRoamingData().GetUnit(UnitType::Zedivi)->showNotiSkin = true;
    PostEvent(nullptr, EventID::RefreshBadge);
    CHECK_FALSE(badge.IsShown());
    PlayerSave().UnitRoamingData().GetUnit(UnitType::Davadezu)->showNotiSkin = true;
    PostEvent(nullptr, EventID::RefreshBadge);
    // The event alone changes nothing on the screen. The object is switched on by the tick that
    // follows, so several events within one tick need only one update.
    CHECK_FALSE(badge.goBadge->IsActive());
    menu.play.Tick();
    CHECK(badge.goBadge->IsActive());
}

TEST_CASE("A late no from the server does not hide a red dot that another rule has shown") {
    Menu menu;
    // Static, so that the question can store its answer function without a capture. The case then
    // decides itself when the server's reply arrives.
    static Action<bool> pending;
    constexpr auto asksServer = BadgeType(9000);
    UIBaseBadge::AddQuestion(asksServer, [](Action<bool> answer) { pending = answer; });
    UIBaseBadge& badge = Templates::Copy(*Templates::Load<UIBaseBadge>("UI/Common/Badge"));
    badge.SetData({asksServer, BadgeType::MenuHero});
    CHECK_FALSE(badge.IsShown());
    pending(true);
    CHECK(badge.IsShown());
    badge.SetData({asksServer, BadgeType::Community});
    CHECK(badge.IsShown());
    // The static is emptied before the answer is given, so that no function which refers to this
    // badge is left over when the case ends.
    std::exchange(pending, {})(false);
    CHECK(badge.IsShown());
}

TEST_CASE("After a victory the menu opens one popup by itself, and goes on only after some") {
    // Each text puts CountedPopup beside the named screen, so that showing it raises the counters
    // under the given key.
    TestFiles files{{"UI/Screens/PopupRating.txt", "PopupRating + CountedPopup key=popuprating"},
                    {"UI/Screens/PopupCommunity.txt", "PopupCommunity + CountedPopup key=popupcommunity"},
                    {"UI/Screens/PanelDailyLogin.txt", "PanelDailyLogin + CountedPopup key=first_show_checkin"},
                    {"UI/Screens/PanelEventHero4.txt", "PanelEventHero4 + CountedPopup key=paneleventhero4"}};
    Menu menu;
    CHECK_FALSE(SceneObject::Root().Find("buttonCommunity")->IsActive());  // hidden, since there is no link yet
    // The link is set only after the button has been checked without it.
    menu.game.Setup().hasStorePage = true;
    menu.game.Setup().discordId = "duskroad";
    BattleStartData::Instance().SetStageID(0);  // the stage chosen next, which must not count as the one that was won
    // Plays one victory: sets the mark, makes one pass, checks that the pass used up the mark, and
    // returns the panel on top, or none if nothing opened. Everything is closed again, because an
    // open screen would keep the next pass from opening anything.
    auto afterVictory = [&] {
        MenuSceneManager::HasVictoryBattle = 14;
        MenuSceneManager::Instance()->OnShowedPopup();
        CHECK_FALSE(MenuSceneManager::HasVictoryBattle);
        PanelType opened = menu->GetPanelTop() ? menu->GetPanelTop()->panelType : PanelType::none;
        menu->CloseAllMenu();
        CHECK(menu->IsShowingMainMenu());
        return opened;
    };
    // Four victories in a row share the same records. What the earlier ones have shown stays
    // counted, so each popup has its turn once and the fourth victory brings none.
    for (PanelType expected : {PanelType::PopupRating, PanelType::PanelDailyLogin, PanelType::PopupCommunity, PanelType::none})
        CHECK(afterVictory() == expected);

    menu.Open(PanelType::PopupLinking);
    MenuSceneManager::HasVictoryBattle = 14;
    MenuSceneManager::Instance()->OnShowedPopup();
    // The exchange also clears the mark, so that it does not reach a later case.
    CHECK(std::exchange(MenuSceneManager::HasVictoryBattle, {}));  // still set: nothing opened, since a screen was already open
}

// Makes the offers of the shop active, whatever their usual conditions are. Flash sales and
// featured packs are started for the ids 0 and 1, which is why each of these popups is expected
// twice when the offers open one after another. Call it after the game has been built, since it
// needs the menu scene.
static void StartAllOffers() {
    ShopRoamingData& shop = PlayerSave().ShopRoamingData();
    for (int id : {0, 1}) {
        shop.GetNonpayUser(id).SetActiveFeatured();
        shop.GetFlashSale(id).SetActiveFeatured();
        shop.GetFeaturedPack(ShopTabType(id)).SetActiveFeatured();
    }
    shop.runeBundle.CheckAndSetActive();
    shop.runeBundle.SetActiveFeatured();
    shop.CheckAndActiveReforgeBundle();
    shop.GetBattlePass(BattlePassType::Account).GetCurrentLevel().point = 50;  // enough to claim a reward in the shop
    // The shop's badge gets this one rule in place of its usual ones, so that only the reward for
    // the points above can light it.
    MenuSceneManager::Instance()->buttonShop->GetInChildren<UIBaseBadge>()->SetData({BadgeType::ShopBattleAccount});
    // Sent last, so that the menu refreshes with all the offers already active.
    PostEvent(nullptr, EventID::RefreshPanelMenu);
}

TEST_CASE("Offers open by themselves after half a minute, each once a run") {
    using enum PanelType;
    // Declared before the game, so the event is there when the game starts and is destroyed only
    // after the game is gone.
    TestFiles event = ConfigureEvent(EventOnlineType::LeonardBundle);
    SeasonGame menu;
    StartAllOffers();
    // Makes 40 passes and returns the panels that opened, in their order. Each one stays for 0.3
    // seconds, is closed, and gets one more tick before the next pass. That adds only little time,
    // so the first batch ends long before the half minute is over.
    auto runPasses = [&] {
        std::vector<PanelType> opened;
        for (int pass = 0; pass < 40; pass++) {  // repeated, since chance decides whether a pass opens an offer
            MenuSceneManager::Instance()->OnShowedPopup();
            if (!menu->GetPanelTop()) continue;
            opened.push_back(menu->GetPanelTop()->panelType);
            menu.play.Run(0.3);
            menu->CloseTopPanel(true);
            menu.play.Tick();
        }
        return opened;
    };
    // Only the rune bundle comes before the half minute has passed. It has then had its turn and
    // is missing from the second batch.
    CHECK(runPasses() == std::vector{PopupRuneBundle});
    menu.play.Run(30);
    std::vector<PanelType> opened = runPasses();
    // Stops the case here if too few opened, since the next checks read the first two entries.
    REQUIRE(opened.size() >= 2);
    CHECK(opened[0] == PopupLeonardBundle);
    CHECK(opened[1] == PopupNonpayUser);
    // The first two places are fixed, but chance orders the rest. The comparison therefore ignores
    // order, yet still fails if an offer is missing or comes once too often.
    CHECK(std::ranges::is_permutation(opened,
                                      std::vector{PopupLeonardBundle, PopupNonpayUser, PopupFlashSale, PopupFlashSale,
                                                  PopupFeaturedPack, PopupFeaturedPack, PanelShop}));
}

TEST_CASE("An offer that follows on another takes no press that meant the menu") {
    using enum PanelType;
    TestFiles event = ConfigureEvent(EventOnlineType::LeonardBundle);
    SeasonGame menu;
    StartAllOffers();
    menu.play.Run(30);
    MenuSceneManager::Instance()->OnShowedPopup();
    menu.play.Run(1);
    REQUIRE(menu.IsOnTop(PopupLeonardBundle));
    for (bool hasSeen : {false, true}) {
        // The first press closes the Leonard bundle, and 0.2 seconds later the next offer is on
        // top. The second press comes right then, too early to be meant for that offer, so it must
        // have no effect: a full second later the same offer is still there.
        CHECK(menu.play.Press("buttonClose"));
        menu.play.Run(hasSeen ? 1 : 0.2);
        CHECK(menu.IsOnTop(PopupNonpayUser));
    }
}

TEST_CASE("The menu hands over the hero who was pre-ordered") {
    SeasonGame menu;
    EventHero4UserData& event = SeasonGame::Records().eventHero4UserData;
    // The event begins in 60 seconds, so the first pass comes too early and must give nothing. The
    // 61 seconds added at the end of the round put the second pass just after the beginning.
    event.startTime = GameSetup::Time().NowInSeconds() + 60;
    event.BuyPreOrder(0);
    for (bool hasBegun : {false, true}) {
        MenuSceneManager::Instance()->OnShowedPopup();
        menu.play.Run(0.3);
        CHECK(PlayerSave().UnitRoamingData().IsUnlockHero(UnitType::Zizovu) == hasBegun);
        CHECK(menu.IsOnTop(PanelType::PopupGetReward) == hasBegun);
        menu->CloseAllMenu();
        GameSetup::Time().AddTimeServer(61);
    }
}

TEST_CASE("The menu asks once for the choice that a pre-order lacks, and hands over when it is made") {
    SeasonGame menu;
    // A reference into the shared tables, not a copy. The selection added here would stay for
    // every later case, so it is taken out again at the end.
    BaseItems& rewards = BaseData::Instance().ShopData().preOrderHero4.at(0)->itemRewards;
    rewards.push_back(std::make_shared<BaseItem>(int(GradeType::Epic), 1, ItemType::WeaponSelection));
    EventHero4UserData& event = SeasonGame::Records().eventHero4UserData;
    // The event began a second ago, so the missing choice is the only thing that holds the reward
    // back.
    event.startTime = GameSetup::Time().NowInSeconds() - 1;
    event.BuyPreOrder(0);
    for (bool isChosen : {false, true}) {
        MenuSceneManager::Instance()->OnShowedPopup();
        menu.play.Run(0.6);
        REQUIRE(menu.IsOnTop(PanelType::PopupItemSelectType));
        // The first round closes the question unanswered. During the second that follows the menu
        // must stay free, without a reward and without asking again; only the next pass asks once
        // more, and OK then brings the reward.
        if (isChosen) menu.Tap("buttonOk");
        else menu->CloseAllMenu();
        menu.play.Run(1);
        CHECK(menu->IsShowingMainMenu() == !isChosen);
        CHECK(menu.IsOnTop(PanelType::PopupGetReward) == isChosen);
    }
    rewards.pop_back();
}

TEST_CASE("What two events owe is shown in turn, though the new day reloads the menu") {
    // Bases are built in the order in which they are listed, so the device is fixed before the
    // menu starts on it.
    struct : FixedDevice, Menu {
    } game;
    game.MakeVeteran();  // beginners get only few events
    GameRemoteConfig::Instance().ReloadDataAsync();
    game.play.Run(5);  // until the list of events has arrived
    EventOnlineRoamingData& events = PlayerSave().EventOnlineRoamingData();
    events.eventHero4UserData.BuyPreOrder(0);
    // Lets the pre-order fall due at the very moment the quest pass ends, so that the jump of the
    // clock below, to one second after it, makes both owe something at once.
    events.eventHero4UserData.GetPreOrder(0).timeStart = events.eventQuestBattlePass.endTime;
    QuestPass::Progress().AddPoint(1000, true);
    Clock::real += double(events.eventQuestBattlePass.TimeRemain()) + 1;
    std::set<std::string> reasons;
    // Takes the reward popups one after another. The loop ends when none has come for 10 seconds,
    // so it does not depend on how many there are.
    while (game.play.RunUntil([] { return Menu::Place() == "PopupGetReward"; }, 10)) {
        game.play.Run(1);
        SceneObject* description = game->GetPanelTop()->Object().Find("textDecription");
        // A hidden label may still hold some text, so it counts as no reason at all.
        reasons.insert(description->IsActive() ? description->Get<Label>()->text : "");
        game.Tap("buttonOk");
    }
    // One popup gives no reason and another names unclaimed rewards. A set is compared, so neither
    // their order nor a repeated reason matters.
    CHECK(reasons == std::set<std::string>{"", GameLocalize::GetText("event/unclaimed_rewards")});
    CHECK(PlayerSave().UnitRoamingData().IsUnlockHero(UnitType::Zizovu));
}

TEST_CASE("The premium reward, a free summon and the hero event each open once") {
    // Builds a new game for the expected panel, makes two passes, and requires the panel on top
    // after the first but not after the second.
    auto checkOpensOnce = [](PanelType expected) {
        SeasonGame menu;
        std::string id = Device::applicationId;
        // Only the reward needs an application id that ends in .premium. The id is a static that
        // outlives this game, so the original is put back at the end.
        if (expected == PanelType::PopupGetReward) Device::applicationId += ".premium";
        PlayerSave().AnalyticsRoamingData().numberShowPopup.clear();  // forgets that the hero event has been shown
        // The badge of the summon button gets this single rule, so that no other one can light it.
        MenuSceneManager::Instance()->buttonGacha->GetInChildren<UIBaseBadge>()->SetData({BadgeType::GachaFlashSale});
        menu.play.Run(30);
        for (bool isFirst : {true, false}) {
            MenuSceneManager::Instance()->OnShowedPopup();
            menu.play.Run(0.3);
            CHECK(menu.IsOnTop(expected) == isFirst);
            menu->CloseAllMenu();
        }
        Device::applicationId = id;
    };
    // The first entry spells out std::pair so that the type of the list can be deduced; the others
    // then need only braces.
    for (auto [type, expected] : {std::pair(EventOnlineType::Arena, PanelType::PopupGetReward),
                                  {EventOnlineType::GachaVuzozudi, PanelType::PanelGacha},
                                  {EventOnlineType::PreorderHero4, PanelType::PanelEventHero4}}) {
        CAPTURE(NameOf(expected));
        // The event must be in place before checkOpensOnce builds its game, and it stays until the
        // check is done.
        TestFiles event = ConfigureEvent(type);
        checkOpensOnce(expected);
    }
}

TEST_CASE("The map opens with the chapter that was seen last, also after a restart, and the menu names it") {
    Menu menu;
    menu.Open(PanelType::PanelCampaign);
    menu.Tap("buttonNext");
    menu->CloseAllMenu();
    menu.play.Run(0.5);
    // Looks the label up anew on each call, so that nothing from before the restart is used after
    // it.
    auto named = [] { return MenuSceneManager::Instance()->Object().Find("textStage")->Get<Label>()->text; };
    CHECK(named() == "Stage 2-1 (Normal)");
    menu.Restart();
    CHECK(named() == "Stage 2-1 (Normal)");
    menu.Open(PanelType::PanelCampaign);
    // Map ids count from 0, so the chapter that the menu names as 2 has the id 1.
    CHECK(BattleStartData::Instance().MapID() == 1);
}

TEST_CASE("Every button that a veteran sees opens its screen") {
    SeasonGame menu;
    StartAllOffers();
    menu.play.Run(0.5);
    menu.play.SavePictures("LateMenu");
    for (UIMenuButton& button : MenuSceneManager::Instance()->Object().GetAllInChildren<UIMenuButton>()) {
        if (!button.IsActive() || button.panelType == PanelType::PanelBossRaid) continue;
        CAPTURE(button.Object().name);
        menu.Tap(button.Object().name);
        CHECK(menu->IsShowing(button.panelType));
        // Closing may have to be repeated, since another screen can come up after the first is
        // gone. The limit of 8 keeps the case from hanging if one never goes away.
        for (int pass = 0; pass < 8 && !menu->IsShowingMainMenu(); pass++) menu->CloseAllMenu();
        menu.play.Run(0.1);
    }
}

TEST_CASE("Arena and survival entries are refilled from their counters for 100 gems") {
    SeasonGame menu;
    for (auto [hub, entries] :
         {std::pair(PanelType::PanelArena, ItemType::ArenaStamina), {PanelType::PanelSurvival, ItemType::SurvivalStamina}}) {
        CAPTURE(NameOf(hub));
        menu.OpenHub(hub);
        // Both amounts are read before the purchase. Afterwards the gems must have fallen by
        // exactly 100, while the entries need only have grown.
        int before = menu.Owned(entries), gems = menu.Owned(ItemType::Gem);
        menu.Tap("Entries/buttonItemShop");
        REQUIRE(menu.IsOnTop(PanelType::PopupAdsOrGem));
        menu.Tap("buttonGem");
        CHECK(menu.Owned(entries) > before);
        CHECK(menu.Owned(ItemType::Gem) == gems - 100);
        // The hub was opened before the purchase, so this shows that its counter follows the new
        // amount without being opened again.
        CHECK(menu->GetPanel(hub)->Object().Find("Entries")->Find("textQuantity")->Get<Label>()->text ==
              std::to_string(menu.Owned(entries)));
    }
}

TEST_CASE("A piece of a great set moves with the skeleton of its set, and others stand still") {
    Menu menu;
    Ref<IBasePanel> below = menu.Open(PanelType::PopupPatchNote);
    auto& view = Templates::Copy(*Templates::Load<UIEquipmentItemFull>("UI/Common/EquipmentItemFull"), below->Object());
    const BaseEquipments& kinds = BaseData::Instance().AccessoryData().equipments;
    // Sets 1 to 3 are expected to move. The 0 is no set of its own: it makes the search below take
    // a piece from a set above 3, which must stand still.
    for (int set : {1, 2, 3, 0}) {
        CAPTURE(set);
        auto piece = std::ranges::find_if(kinds, [&](const auto& kind) { return set ? kind->set == set : kind->set > 3; });
        REQUIRE(piece != kinds.end());
        view.SetData(**piece);
        menu.play.Run(0.3);
        // The place is read 0.3 seconds after the piece was set and compared 0.7 seconds later, so
        // any difference comes from movement and not from setting up the view.
        Vector2 place = view.icon->Position();
        menu.play.Run(0.7);
        CHECK((view.icon->Position() != place) == (set > 0));
        menu.play.SavePictures(fmt::format("EquipmentSet{}", set));
    }
}

TEST_CASE("Every button of the full menu can be reached") {
    Menu menu;
    menu.MakeVeteran();
    Refs<UIMenuButton> buttons = MenuSceneManager::Instance()->Object().GetAllInChildren<UIMenuButton>();
    // An exact number, so that a button which is added or lost is noticed here and the loops below
    // cannot pass over an empty list.
    CHECK(buttons.Count() == 30);
    // Shows even the buttons that are hidden at the moment, which makes the layout as crowded as
    // it can get.
    for (UIMenuButton& button : buttons) button.SetActive(true);
    for (UIButtonFlashSale& offer : MenuSceneManager::Instance()->Object().GetAllInChildren<UIButtonFlashSale>())
        offer.SetData("starter_pack", 1400, 83649);
    menu.play.Run(0.1);
    menu.play.SavePictures("FullMenu");
    for (UIMenuButton& button : buttons) {
        CAPTURE(button.Object().name);
        button.Get<Widget>()->Area();  // calculates the layout
        // Asks what a press at the button's position would hit. If something else lay on top, that
        // would be found instead.
        CHECK(Interface::Find(button.Object().Position()) == button.Get<Button>());
    }
}

TEST_CASE("The arena needs a season, and a ticket its price") {
    Menu menu;
    menu.MakeVeteran();
    menu->GoToPanel(QuestGoToType::ArenaOptionSelect);
    menu.play.Run(2);
    CHECK(menu.Place() == "PopupArenaOptionSelect");

    menu->CloseAllMenu();
    // Moves the time to ten seconds after the end of the season, so the same request must now lead
    // to a notice and not to the arena.
    GameSetup::Time().AddTimeServer(PlayerSave().EventOnlineRoamingData().arenaUserData.TimeRemain() + 10);
    menu->GoToPanel(QuestGoToType::ArenaOptionSelect);
    menu.play.Run(2);
    CHECK(menu->IsShowing(PanelType::PopupForceUpdateGame));
    menu.Tap("buttonYes");
    CHECK_FALSE(menu->IsShowing(PanelType::PopupForceUpdateGame));

    // Without gems the purchase cannot be offered, so a message is expected in its place.
    PlayerSave().CurrencyRoammingData().gem = 0;
    menu->ShowPopupBuyGachaTicket(TicketType(0));
    CHECK(menu->GetPanelTop()->panelType == PanelType::PopupMessage);
}

TEST_CASE("A claim that is given a later time does not open at the earlier one") {
    Menu menu;
    UIClaimRemain& claim = Templates::Copy(*Templates::Load<UIClaimRemain>("UI/Common/ClaimRemain"));
    claim.SetData(2);
    // The second time must replace the first. If the countdown of 2 seconds were still running, it
    // would open the button within the 3 seconds below.
    claim.SetData(86400);
    menu.play.Run(3);
    CHECK_FALSE(claim.Get<Button>()->interactable);
}

TEST_CASE("A new feature is announced for two seconds at least, and a sale waits for a yes") {
    Menu menu;
    menu.MakeVeteran();
    for (UnlockFeatureType feature : {UnlockFeatureType::Tower_Mode, UnlockFeatureType::Gacha}) {
        Ref<IBasePanel> popup = menu->ShowPanel(PanelType::PopupUnlockFeatureNew, feature);
        menu.play.Run(1.8);
        // At 1.8 seconds the popup must ignore the click. After one more second, at about 2.8, the
        // same button closes it.
        popup->Object().Find("buttonClose")->Get<Button>()->Click();
        CHECK(menu->IsShowing(PanelType::PopupUnlockFeatureNew));
        menu.play.Run(1);
        menu.play.SavePictures("UnlockFeatureNew");
        menu.Tap("buttonClose");
        CHECK(menu->IsShowingMainMenu());
    }

    static int sold;
    sold = 0;
    // The answer no comes first. The count of 1 at the end means that just one of the two answers
    // sold the item.
    for (const char* answer : {"buttonNo", "buttonYes"}) {
        menu->ShowPopupSell(UIInventory::GetData(InventoryType::AllEquipment).front(), [] { sold++; });
        menu.play.Run(0.5);
        menu.play.SavePictures("SellItem");
        menu.Tap(answer);
    }
    CHECK(sold == 1);
}

TEST_CASE("A button shrinks under the finger, unless it is switched off") {
    Menu menu;
    menu.play.Run(1);  // until the menu has slid in
    SceneObject& hero = *MenuSceneManager::Instance()->Object().Find("buttonHero");
    UIEffectButton& effect = *hero.Get<UIEffectButton>();
    static std::string sizes;
    sizes.clear();
    // Notes the size at the moment the finger is lifted, when the button is still as small as the
    // press has made it.
    effect.actonPointerUp +=
        {effect, [](UIEffectButton& self) { sizes += fmt::format("{:.1f} ", self.goEffectFollows->LocalScale().x); }};
    menu.play.Press("buttonHero", 0.3);
    menu->CloseAllMenu();
    menu.play.Run(0.3);
    CHECK(effect.goEffectFollows->LocalScale().x == 1);
    // Even switched off the button reports the lifted finger, so a second size is noted: 1.0,
    // where the first press gave 0.9. It neither shrinks nor opens its screen.
    effect.SetActiveButton(false);
    menu.play.Press("buttonHero", 0.3);
    CHECK(sizes == "0.9 1.0 ");
    CHECK(menu->IsShowingMainMenu());
}

TEST_CASE("A button for one language asks first, and refuses an unknown one") {
    Menu menu;
    static int answers;
    answers = 0;
    Button& made = Templates::Copy(*Templates::Load<Button>("UI/Menu/LanguageRow"), MenuSceneManager::Instance()->Object());
    UIButtonLanguage& button = made.Object().Add<UIButtonLanguage>();
    // The first round changes the language, but only after the yes. The second asks in the same
    // way, then logs one error and leaves Japanese in place.
    for (const char* language : {"Japanese", "Elvish"}) {
        ExpectedLog log;
        button.SetData(language, [] { answers++; });
        button.Refresh();
        made.Click();
        CHECK(Localization::Language() != language);
        menu.play.Run(0.3);
        menu.Tap("buttonYes");
        CHECK(Localization::Language() == "Japanese");
        // Converting to std::string compares the texts and not the two pointers. The result counts
        // as 1 for the unknown language and as 0 for the other.
        CHECK(log.Errors() == (language == std::string("Elvish")));
    }
    // The callback ran both times, so it reports that the question was answered, not that the
    // language has changed.
    CHECK(answers == 2);
    // Japanese is now the language in use, so its own button has nothing to offer and cannot be
    // pressed.
    button.SetData("Japanese", {});
    button.Refresh();
    CHECK_FALSE(made.interactable);
}

TEST_CASE("Opening the settings changes none of them") {
    Menu menu;
    PlayerSave().SettingRoammingData().graphicQuantity = GraphicsLevel::HIGH;
    // Forgets what was reported before, including the change just made, so that only reports from
    // the opening popup can be found.
    menu.game.analytics.told.clear();
    menu.Open(PanelType::PopupSetting);
    CHECK(menu.game.analytics.Take().find("graphic") == std::string::npos);
}

TEST_CASE("Another language reloads the game once, when the settings close") {
    Menu menu;
    // Closes the settings and tells whether the scene was loaded anew. The reference becomes empty
    // when its object is destroyed, which happens here only if the scene goes. The object is
    // required first, as an empty reference from the start would look like a reload.
    auto reloads = [&] {
        Ref<SceneObject> scene = SceneObject::Root().Find("buttonPopupSetting");
        REQUIRE(scene);
        menu->CloseTopPanel();
        menu.play.Run(3);
        return !scene;
    };
    menu.Open(PanelType::PopupSetting);
    // A plain reference into the present menu, which the reload destroys, so it must not be read
    // after the first call of reloads. The text is copied for the comparison.
    const Label& next = *MenuSceneManager::Instance()->Object().Find("textStage")->Get<Label>();
    std::string stage = next.text;
    for (const char* button : {"buttonLanguage", "Japanese", "buttonOk"}) menu.Tap(button);
    CHECK_MESSAGE(next.text != stage, "the menu behind follows at once");
    CHECK(reloads());
    menu.Open(PanelType::PopupSetting);
    // Nothing was changed this time, so closing the settings must leave the scene as it is.
    CHECK(!reloads());
}
