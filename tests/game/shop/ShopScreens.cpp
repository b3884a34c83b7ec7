/*
 * Plays the shop, its offers and its video rewards in a running menu, and checks both what is
 * shown and what lands in the player's save. Typically a case opens a panel, taps buttons by their
 * path in the scene, closes the reward popup and compares the wallet or an offer's sold state with
 * what it read before. Offers are started by writing into the save through ShopState(), or by
 * playing victories. Days pass by shifting the server's time or, in the long schedule case, the
 * device clock, and the menu reacts only once it is run again.
 */
#include <fmt/ranges.h>

#include <set>

#include "engine/core/Templates.hpp"
#include "engine/services/Device.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/Interface.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/results/CampaignVictory.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/records/shop/BattlePassUserData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "game/shop/gacha/UIItemGacha.hpp"
#include "game/shop/passes/UILevelPackItem.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "tests/support/FixedDevice.hpp"
#include "tests/support/Menu.hpp"

namespace {
// The menu of an advanced player, with a synced clock.
class ShopMenu : public Menu {
public:
    // CloseAll comes last, after the waiting, because anything that opened during the two runs
    // would otherwise cover the main menu when a case begins.
    ShopMenu() {
        play.Run(4);
        MakeVeteran();
        play.Run(8);  // until the banners of the player's achievements have disappeared
        CloseAll();
    }

    // Repeats until the main menu reports itself, since one CloseAllMenu may not be enough. The
    // limit of twelve passes keeps a panel that refuses to close from hanging the test.
    void CloseAll() {
        for (int pass = 0; pass < 12 && !(*this)->IsShowingMainMenu(); pass++) (*this)->CloseAllMenu();
    }
    // The check makes every call an assertion that something was paid, so it is left out after
    // taps that must give nothing. A failed CHECK does not stop the case, and the popup is hidden
    // either way.
    void CloseReward() {
        CHECK((*this)->IsShowing(PanelType::PopupGetReward));
        (*this)->HidePanel(PanelType::PopupGetReward, true);
    }
    // Searches the top panel, so a popup that lies over the shop hides the shop's objects from it.
    // A path that is not found gives false, just like an inactive object.
    bool Shows(std::string_view path) const {
        SceneObject* found = (*this)->GetPanelTop()->Object().Find(path);
        return found && found->IsActive();
    }
    // Sends the event directly instead of tapping a tab, then gives the page time to change before
    // the next tap.
    void Select(ShopTabType tab) {
        PostEvent(nullptr, EventID::ShopSelectGroup, tab);
        play.Run(0.6);
    }
};

// Both return references into the save and fetch them anew at each call, so an assignment through
// them changes the player's data itself.
ShopRoamingData& ShopState() { return PlayerSave().ShopRoamingData(); }
CurrencyRoammingData& ShopWallet() { return PlayerSave().CurrencyRoammingData(); }
}  // namespace

TEST_CASE("The shop opens on the featured packs, and falls back to the monthly cards when the last one is bought") {
    ShopMenu menu;
    // Both packs are started by hand so that there is something featured to open on. Two are
    // needed: the first purchase must leave the other on offer, and only the second may bring the
    // fallback.
    for (ShopTabType pack : {ShopTabType::Featured_Starter_Pack, ShopTabType::Featured_Expert_Pack})
        ShopState().GetFeaturedPack(pack).SetActiveFeatured();
    menu.Open(PanelType::PopupFeaturedPack, ShopTabType::Featured_Starter_Pack);
    menu.play.SavePictures("shop_featured_popup");
    menu.CloseAll();

    menu.Open(PanelType::PanelShop);
    menu.play.SavePictures("shop_featured");
    menu.play.Run(0.6);  // SavePictures resizes the screen, after which the pages slide back to their place
    menu.Tap("Featured_Expert_Pack/buttonClick");
    menu.CloseReward();
    menu.play.Run(0.6);
    CHECK_FALSE(menu.Shows("Featured_Expert_Pack"));
    menu.Tap("Featured_Starter_Pack/buttonClick");
    menu.CloseReward();
    // No tab is selected here. The second purchase itself has to move the shop to the monthly
    // cards and take away the featured page together with its entry on the left.
    CHECK(menu.Shows("UIMonthlyPack"));
    CHECK_FALSE(menu.Shows("featureds"));
    CHECK_FALSE(menu.Shows("lefts/Featured"));
}

TEST_CASE("Currency packs cost gems after a question, or a video up to the day's limit") {
    ShopMenu menu;
    menu.Open(PanelType::PanelShop, ShopTabType::Currency_Gem);
    menu.play.SavePictures("shop_gems");
    menu.Tap("GoldTab");
    // Packs count from 0, so after the change from gems to gold there must be no seventh pack on
    // the page.
    CHECK_FALSE(menu.Shows("UIShopCurrency/Pack6"));
    // Read before the first purchase and kept for the whole case, so later checks add up
    // everything that was paid since.
    int gems = ShopWallet().gem, gold = ShopWallet().gold;
    menu.Tap("UIShopCurrency/Pack1/buttonClick");
    menu.Tap("buttonYes");
    menu.CloseReward();
    CHECK(ShopWallet().gem == gems - 50);
    CHECK(ShopWallet().gold == gold + 20000);

    PlayerSave().AdsRoamingData().SetRemoveAds();  // rewards come without a video, but the limit still applies
    // Five views are tried, but only views 0, 1 and 2 open a reward. Views 3 and 4 must add
    // nothing, which leaves 20000 from the gem purchase plus 3 * 2000 from videos.
    for (int view = 0; view < 5; view++) {
        menu.Tap("UIShopCurrency/Pack0/buttonAds");
        if (view < 3) menu.CloseReward();
    }
    CHECK(ShopWallet().gold == gold + 20000 + 3 * 2000);
    CHECK(menu.Shows("UIShopCurrency/Pack0/blackButtonAds"));
    menu.play.SavePictures("shop_gold");
}

TEST_CASE("Whoever presses on at a price buys nothing, and at \"Yes\" only once") {
    ShopMenu menu;
    SceneObject& shop = menu.Open(PanelType::PanelShop, ShopTabType::Currency_Coin)->Object();
    // The focus is put on the price by hand, so that the first Confirm already acts on it.
    Focus::Set(*shop.Find("UIShopCurrency/Pack1/buttonClick")->Get<Button>());
    int gems = ShopWallet().gem;
    // The second that runs after each press keeps the presses apart, so each one meets the screen
    // that the previous one left behind.
    auto pressOn = [&](int presses) {
        for (int press = 0; press < presses; press++, menu.play.Run(1)) menu.play.Press(Key::Confirm);
    };
    // On the price, presses take turns at opening the question and answering "No": press 1 opens
    // it, press 2 closes it, and so press 21 leaves it open. Right then moves to "Yes", and the
    // twenty presses that follow may buy once only. The gems are down by 50 after the first round
    // and by 100 after the second.
    for (int bought : {1, 2}) {
        pressOn(21);  // the question begins at "No"
        menu.play.Press(Key::Right);
        pressOn(20);
        CHECK(ShopWallet().gem == gems - 50 * bought);
        menu.play.Press(Key::Down);
    }
}

TEST_CASE("Bundles sell out until the next day, and a monthly card pays once a day") {
    ShopMenu menu;
    menu.Open(PanelType::PanelShop, ShopTabType::DailyBundle);
    int gems = ShopWallet().gem;
    menu.Tap("Bundle0/buttonInfo");
    menu.play.SavePictures("shop_bundle_popup");
    menu.Tap("PopupDailyBundle/buttonAds");
    // The video has to run to its end before the reward popup can be expected.
    menu.play.Run(2.5);
    menu.CloseReward();
    CHECK(ShopWallet().gem == gems + 10);
    CHECK(menu.Shows("Bundle0/buttonFree/blackButtonAds"));
    menu.Tap("Bundle4/buttonClick");
    menu.CloseReward();
    CHECK(menu.Shows("Bundle4/goClaimed"));
    menu.play.Press("Bundle4/buttonClick");
    menu.play.Run(0.6);
    // Two bundles were taken and the sold one was pressed again, yet only one product id may be on
    // record.
    CHECK(ShopState().productIdsPurchase.size() == 1);
    menu.play.SavePictures("shop_bundles");

    menu.Select(ShopTabType::MonthlyPack);
    menu.Tap("normal/buttonIAP");
    menu.CloseReward();
    // Read again after the card is bought, so that whatever the purchase itself paid does not
    // count as a daily claim.
    gems = ShopWallet().gem;
    menu.Tap("normal/buttonClaim");
    menu.CloseReward();
    // No reward is closed after this tap, because the day's claim is used up. The gems must show
    // one payment of 50, not two.
    menu.Tap("normal/buttonClaim");
    CHECK(ShopWallet().gem == gems + 50);
    menu.play.SavePictures("shop_monthly");

    // One day in seconds. The claim made after it brings the total to 100 gems over the same
    // starting value, 50 for each of the two days.
    GameSetup::Time().AddTimeServer(86400);
    menu.play.Run(1);
    CHECK(menu.Shows("normal/buttonClaim"));  // the new day leaves the same tab open
    menu.Select(ShopTabType::DailyBundle);
    CHECK_FALSE(menu.Shows("Bundle4/goClaimed"));
    menu.Select(ShopTabType::MonthlyPack);
    menu.Tap("normal/buttonClaim");
    CHECK(ShopWallet().gem == gems + 100);
    // Takes the day back, so that the shift does not carry over into other cases.
    GameSetup::Time().AddTimeServer(-86400);
}

TEST_CASE("A pass pays reached steps once, and its paid track only when bought") {
    ShopMenu menu;
    PlayerSave().AccountRoamingData().level = 5;  // reaches two steps of the pass
    menu.Open(PanelType::PanelShop, ShopTabType::Campaign2HardBattlePass);
    menu.Select(ShopTabType::AccountBattlePass);  // must not show the level of the previous tab's pass
    int gems = ShopWallet().gem, gold = ShopWallet().gold;
    // The paid track has not been bought yet, so a tap on its first reward must leave the gems
    // alone.
    menu.Tap("PassStep/paids/Reward0");
    CHECK(ShopWallet().gem == gems);
    menu.Tap("PassStep/frees/Reward0");
    menu.CloseReward();
    CHECK(ShopWallet().gold > gold);
    menu.play.SavePictures("shop_account_pass");
    // The first free step was already claimed by its own button, so this collects what is left of
    // the two reached steps. The second tap finds nothing, and therefore no reward is closed after
    // it.
    menu.Tap("buttonClaimAllFree");
    menu.CloseReward();
    menu.Tap("buttonClaimAllFree");
    menu.Tap("UIBattlePass/Paid/buttonIAP");
    menu.CloseReward();
    menu.Tap("buttonClaimAllPaid");
    // These are the totals of the whole case, 3000 gold and 395 gems. A step paid both by its own
    // button and by a claim-all button would make them too high.
    CHECK(ShopWallet().gold == gold + 1000 + 2000);
    CHECK(ShopWallet().gem == gems + 300 + 45 + 50);

    menu.CloseAll();
    menu.Open(PanelType::PanelShop, ShopTabType::Campaign2HardBattlePass);
    menu.play.SavePictures("shop_campaign_pass");
}

TEST_CASE("A pass shows a step that can be claimed, also beyond the first ones and after each claim") {
    ShopMenu menu;
    // A reference into the save, so the last check sees the claims that the taps below have made.
    BattlePassLevelUserData& pass = ShopState().GetBattlePass(BattlePassType::Account).GetLevel(0);
    PlayerSave().AccountRoamingData().level = 59;  // reaches all steps
    // Marks steps 0 to 16 as claimed, which makes 17 the first one open. This has to happen before
    // the panel opens, since the list is expected to start at a step that can be claimed.
    pass.isClaimedFree.assign(17, true);
    menu.Open(PanelType::PanelShop, ShopTabType::AccountBattlePass);
    RecyclingList& steps = *menu->GetPanelTop()->Object().Find("UIBattlePass")->GetInChildren<RecyclingList>();
    for (int step = 17; step < 20; step++) {
        // A row that is scrolled away may have no cell. REQUIRE ends the case in that event, as
        // the next line dereferences the result.
        REQUIRE(steps.CellAt(step));
        Button& reward = *steps.CellAt(step)->Object().Find("frees")->GetInChildren<Button>();
        // A cell alone is not enough: the player must be able to get at the button. After each
        // claim the list therefore has to bring the next step, 18 and then 19, into reach.
        CHECK(Interface::CanReach(reward));
        reward.Click();
        menu.CloseReward();
    }
    CHECK_FALSE(pass.CanClaimAllFree());
}

TEST_CASE("The flash sale popup pages round the running sales, and buys the one that it shows") {
    ShopMenu menu;
    for (int sale : {0, 3, 7}) ShopState().GetFlashSale(sale).SetActiveFeatured();
    // Opened on sale 3, left leads to 0, left again goes round to 7, and right comes back round to
    // 0. The purchase must then fall on sale 0, not on the sale that the popup was opened with.
    menu.Open(PanelType::PopupFlashSale, 3);
    menu.Tap("buttonLeft");
    CHECK(menu.Shows("Node0/Current"));
    menu.play.SavePictures("offer_flash_sale");
    menu.Tap("buttonLeft");
    CHECK(menu.Shows("Node7/Current"));
    // Sale 2 was not started, so it gets no node between those of the running sales.
    CHECK_FALSE(menu.Shows("Node2"));
    menu.Tap("buttonRight");
    menu.Tap("PopupFlashSale/buttonIAP");
    CHECK(ShopState().GetFlashSale(0).isBuy);
    CHECK_FALSE(menu->IsShowing(PanelType::PopupFlashSale));

    // Sale 0 was bought above and sale 3 is marked as sold here, which leaves 7 as the only one
    // running.
    ShopState().GetFlashSale(3).isBuy = true;
    menu.Open(PanelType::PopupFlashSale, 7);
    menu.play.SavePictures("offer_flash_sale_last");
    CHECK_FALSE(menu.Shows("PopupFlashSale/buttonLeft"));  // there is no other sale to turn to
}

TEST_CASE("A one-time offer is bought with the reward chosen in its cell, and only once") {
    ShopMenu menu;
    Ref<IBasePanel> popup = menu.Open(PanelType::PopupLeonardBundle);
    // Nothing has been chosen in the cell yet, so this tap must not buy. The empty list of product
    // ids proves it.
    menu.Tap("flashSale2/buttonClick");
    CHECK(ShopState().productIdsPurchase.empty());
    menu.Tap("flashSale2/itemRewads/Reward0/item");
    menu.play.SavePictures("offer_choice");
    menu.Tap("PopupItemSelectType/ItemSelect");
    menu.Tap("PopupItemSelectType/buttonOk");
    // Reads the choice back from the cell, so the checks below count the very weapon that was
    // picked, whichever one the selection popup offered first.
    std::shared_ptr<BaseItem> weapon =
        popup->Object().Find("flashSale2/itemRewads/Reward0/item")->Get<UIBaseItem>()->DataSelect();
    REQUIRE(weapon);
    // Counted before the purchase, because the player may own such a weapon already. Two taps on
    // the price must add exactly one.
    size_t owned = PlayerSave().AccessoryRoamingData().GetEquipments(*weapon).size();
    menu.Tap("flashSale2/buttonClick");
    menu.CloseReward();
    menu.Tap("flashSale2/buttonClick");
    CHECK(PlayerSave().AccessoryRoamingData().GetEquipments(*weapon).size() == owned + 1);
    CHECK(menu.Shows("flashSale2/goLockButton"));
    menu.play.SavePictures("offer_leonard");
    menu.CloseAll();

    ShopState().runeBundle.SetActiveFeatured();
    menu.Open(PanelType::PopupRuneBundle);
    menu.Tap("PopupRuneBundle/flashSale1/buttonClick");
    menu.CloseReward();
    CHECK(menu.Shows("flashSale1/goLockButton"));
    // Selling one rune offer must not lock its neighbour.
    CHECK_FALSE(menu.Shows("flashSale2/goLockButton"));
    menu.play.SavePictures("offer_runes");
    menu.CloseAll();

    ShopState().CheckAndActiveReforgeBundle();
    menu.Open(PanelType::PopupReforgeBundle);
    menu.play.SavePictures("offer_reforge");
    menu.Tap("PopupReforgeBundle/flashSale2/buttonClick");
    // The scene counts these offers from 1 and the save from 0, so flashSale2 is bundle 1.
    CHECK(ShopState().GetReforgeBundle(1).isBuy);
}

TEST_CASE("An offer that is paid for over midnight is shown as sold") {
    ShopMenu menu;
    Services::UseLocal(true);  // this store asks for confirmation
    ShopState().CheckAndActiveReforgeBundle();
    menu.Open(PanelType::PopupReforgeBundle);
    menu.Tap("PopupReforgeBundle/flashSale2/buttonClick");
    // The day changes while the store still waits for its answer, and the popup gets time to
    // notice before the payment goes through. The purchase must still be credited to the offer
    // that was tapped.
    GameSetup::Time().AddTimeServer(86400);
    menu.play.Run(0.6);
    menu.Tap("buttonAccept");
    menu.CloseReward();
    CHECK(menu.Shows("flashSale2/goLockButton"));
}

TEST_CASE("The popup of a timed offer closes when its time is over") {
    ShopMenu menu;
    ShopState().runeBundle.SetActiveFeatured();
    // The element type is written out so that both addresses are taken as FlashSaleUserData
    // pointers and can share one loop.
    for (FlashSaleUserData* offer : std::initializer_list<FlashSaleUserData*>{
             &ShopState().GetReforgeBundle(0), &ShopState().GetFeaturedPack(ShopTabType::Featured_Starter_Pack)})
        offer->SetActiveFeatured();
    for (PanelType type : {PanelType::PopupRuneBundle, PanelType::PopupReforgeBundle, PanelType::PopupFeaturedPack}) {
        CAPTURE(NameOf(type));
        bool isPack = type == PanelType::PopupFeaturedPack;
        // The featured popup has to be told which pack to show, while the other two are opened
        // with an empty value.
        menu.Open(type, isPack ? std::any(ShopTabType::Featured_Starter_Pack) : std::any());
        menu.play.Run(2);
        CHECK(menu->IsShowing(type));
        // All offers were started before the loop, so the thirty days are added and taken back
        // within each round. Otherwise the second popup would find its offer already over.
        GameSetup::Time().AddTimeServer(30 * 86400);
        menu.play.Run(2);
        CHECK_FALSE(menu->IsShowing(type));
        GameSetup::Time().AddTimeServer(-30 * 86400);
        menu.CloseAll();
    }
}

TEST_CASE("The video ladder pays its rows in order, and then has no button") {
    ShopMenu menu;
    menu.Open(PanelType::PopupRewardVideo);
    int gems = ShopWallet().gem;
    // Each row pays after its own video and then swaps its button for the claimed mark. The three
    // rows together give 30 gems.
    for (std::string row : {"Row0", "Row1", "Row2"}) {
        if (row == "Row1") menu.play.SavePictures("videos");
        menu.Tap("PopupRewardVideo/" + row + "/buttonClaim");
        menu.play.Run(2.5);
        menu.CloseReward();
        CHECK(menu.Shows(row + "/goClaimed"));
        CHECK_FALSE(menu.Shows(row + "/buttonClaim"));
    }
    CHECK(ShopWallet().gem == gems + 30);
}

TEST_CASE("Only the link to the community's server pays, once; the rating popup counts when it asks") {
    ShopMenu menu;
    // Static, so that the opener below can write to it without capturing anything. The comma
    // expression stores the address and then reports success.
    static std::string opened;
    Device::linkOpener = [](const std::string& address) { return opened = address, true; };
    // Stands for leaving the game for the opened page and coming back. The payment is looked for
    // only after the return.
    auto leaveAndReturn = [&] {
        World::Pause(true);
        World::Pause(false);
        menu.play.Run(0.6);
    };
    int gems = ShopWallet().gem;
    menu.game.Setup().twitterId = menu.game.Setup().discordId = "duskroad";
    menu.Open(PanelType::PopupCommunity);
    menu.play.SavePictures("community");
    menu.Tap("buttonTwitter");
    leaveAndReturn();
    CHECK(ShopWallet().gem == gems);
    menu.Tap("buttonDiscrod");
    leaveAndReturn();
    int paid = ShopWallet().gem;
    CHECK(paid > gems);
    // A second return without a new tap on the link must not pay again.
    leaveAndReturn();
    CHECK(ShopWallet().gem == paid);
    menu.CloseAll();

    menu.Open(PanelType::PopupRating, true);
    // The close button is missing at first and must have appeared two seconds later.
    CHECK_FALSE(menu.Shows("buttonClose"));
    menu.play.Run(2);
    CHECK(menu.Shows("buttonClose"));
    menu.play.SavePictures("rating");
    menu.Tap("buttonOK");
    CHECK(opened == menu.game.Setup().StoreLink());
    CHECK(PlayerSave().AnalyticsRoamingData().GetNumberShowPopup("popuprating") == 1);
    // The hook is global, so it is cleared to keep it from catching links that other cases open.
    Device::linkOpener = nullptr;
}

TEST_CASE("Playing starts every timed offer, and the menu has a button for it") {
    // A plain Menu instead of a ShopMenu, because the case starts from a player who has no offer
    // running.
    Menu menu;
    menu.play.Run(4);
    // Asks the menu to refresh before looking, so the answer reflects the present state of the
    // offers rather than that of an earlier refresh.
    auto hasButton = [&](const char* name) {
        PostEvent(nullptr, EventID::RefreshPanelMenu);
        menu.play.Run(0.1);
        SceneObject* button = SceneObject::Root().Find(name);
        return button && button->IsActiveSelf();
    };
    const char* buttons[] = {"buttonStarterPack", "buttonExpertPack", "buttonFlashSale", "buttonReforgeBundle",
                             "buttonRuneBundle"};
    for (const char* button : buttons) CHECK_MESSAGE(!hasButton(button), std::string(button));

    BattleStartData& start = BattleStartData::Instance();
    start.gameMode = GameMode::Campaign;
    start.campaignType = CampaignType::Normal;
    start.SetChapterMode(ChapterMode::Normal);
    // Wins four chapters of fifteen stages each: number 37, for example, is map 2, stage 7.
    for (int stage = 0; stage < 60; stage++) {
        start.SetMapID(stage / 15);
        start.SetStageID(stage % 15);
        CampaignVictory::Settle();
    }
    GachaBanner{TicketType::Rune}.Draw(1);
    for (int sale = 0; sale < 11; sale++) CHECK_MESSAGE(ShopState().GetFlashSale(sale).CanShow(), sale);
    for (const char* button : buttons) CHECK_MESSAGE(hasButton(button), std::string(button));
    CHECK_FALSE(hasButton("buttonNonpayUser"));

    // Moves each start back until a single second of the sale is left. The button must still be
    // there right after this and be gone three seconds later.
    for (const auto& sale : ShopState().flashSales) sale->timeStart -= sale->GetTimeColdown() - 1;
    CHECK(hasButton("buttonFlashSale"));
    menu.play.Run(3);
    // Looks the button up directly instead of calling hasButton, whose refresh would hide whether
    // the button goes away by itself.
    CHECK_FALSE(SceneObject::Root().Find("buttonFlashSale")->IsActiveSelf());  // hidden at the end of the sale

    GameSetup::Time().AddTimeServer(4 * 86400);  // until the featured packs have run out
    GameData::Instance().Trigger();
    CHECK(hasButton("buttonNonpayUser"));
    CHECK_FALSE(hasButton("buttonFlashSale"));
    GameSetup::Time().AddTimeServer(-4 * 86400);
}

TEST_CASE("With the local server's schedule the menu never has two offers at once to open by itself") {
    // Declared before the menu, so it is in place when the menu is built and is destroyed after
    // it.
    FixedDevice device;
    Menu menu;
    BattleStartData& start = BattleStartData::Instance();
    start.gameMode = GameMode::Campaign;
    start.campaignType = CampaignType::Normal;
    start.SetChapterMode(ChapterMode::Normal);
    EventOnlineRoamingData& events = PlayerSave().EventOnlineRoamingData();
    std::set<std::string> met;
    int latest = 0;
    for (int step = 0; step < 400; step++) {  // ten victories a day: the campaign takes six days, the whole test forty
        // From step 59 on, the last stage is won again and again, so that time goes on after the
        // campaign is complete.
        int stage = std::min(step, 59);
        start.SetMapID(stage / 15);
        start.SetStageID(stage % 15);
        CampaignVictory::Settle();
        std::vector<std::string> running;
        for (const auto& pack : ShopState().featuredPacks)
            if (pack->CanShow()) running.push_back(LowerNameOf(pack->GroupType()));
        for (const auto& sale : ShopState().flashSales)
            if (sale->CanShow()) {
                running.push_back(fmt::format("flash sale {}", sale->id));
                CHECK(sale->id >= latest);  // an offer does not return once a later one has started
                latest = sale->id;
            }
        if (ShopState().GetNonpayUser(0).CanShow()) running.push_back("first offers");
        if (events.leonardBundleUserData.CanShowLeonardBundle()) running.push_back("Leonard's pack");
        CAPTURE(step);
        CHECK_MESSAGE(running.size() <= 1, fmt::format("{}", fmt::join(running, ", ")));
        // No offer may run during the first fifteen stages, the first chapter.
        if (stage < 15) CHECK(running.empty());
        met.insert(running.begin(), running.end());
        // Nine steps of 300 seconds and a tenth of 83700 make exactly one day.
        Clock::real += step % 10 == 9 ? 86400 - 9 * 300 : 300;
        // Data and menu are refreshed at steps 4, 9, 14 and so on only. The offers are checked at
        // every step, so also between two refreshes.
        if (step % 5 != 4) continue;
        GameData::Instance().Trigger();
        GameRemoteConfig::Instance().ReloadDataAsync();
        menu.play.Run(0.1);
    }
    // Without this, the check for at most one offer would also pass if hardly any had ever
    // started.
    CHECK(met.size() >= 5);
}

TEST_CASE("A covered item opens with a tap, and a plain pass row shows its step") {
    ShopMenu menu;
    // The popup serves merely as a parent on screen for the two widgets that are spawned below.
    SceneObject& screen = menu.Open(PanelType::PopupCommunity)->Object();
    const BattlePassItemData& step =
        *BaseData::Instance().ShopData().GetBattlePassData(BattlePassType::Account).levels[0]->items[1];
    UILevelPackItem& row = Templates::Spawn(*Templates::Load<UILevelPackItem>("UI/Shop/LevelPackItem"), screen);
    row.SetData(step);
    row.SetActive(true);
    // The row must make one item for each paid reward of the step.
    CHECK(row.itemPaids->items.Count() == step.ItemRewardPaids.size());

    static int opened;
    opened = 0;
    UIItemGacha& card = Templates::Spawn(*Templates::Load<UIItemGacha>("UI/Gacha/CoveredItem"), screen);
    card.SetData(std::make_shared<BaseItem>(5, ItemType::Gem), [] { opened++; });
    card.SetActive(true);
    menu.play.Run(0.1);
    menu.play.SavePictures("shop_plain_widgets");
    // Filling and showing the card must not open it. That is left to the tap, which also has to
    // run the callback exactly once.
    CHECK_FALSE(card.IsOpen());
    menu.Tap("CoveredItem/buttonBack");
    CHECK(card.IsOpen());
    CHECK(opened == 1);
}
