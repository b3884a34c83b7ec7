/*
 * Checks the gacha at two levels. The first two cases draw from GachaBanner directly and compare
 * random results and milestone payments with the configured data. The others build a GachaMenu,
 * act on it through taps, key presses and simulated time, and then compare the player's save with
 * the scene objects that are active. Tickets are set before a summon, and the time passed to Run
 * decides which stage of the chest and card animation the next input meets. Save data and
 * interface are both read back, because a draw grants its items before the cards show them.
 */
#include "engine/ui/Focus.hpp"
#include "engine/ui/TextField.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/GachaTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/gacha/ChanceInfoItemData.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "game/shop/gacha/UIGachaItem.hpp"
#include "tests/support/Finger.hpp"
#include "tests/support/Menu.hpp"
#include "tests/support/Player.hpp"

namespace {
int TicketsOf(TicketType ticket) {
    return PlayerSave().CurrencyRoammingData().GetQuantityCurrency(ItemType::Ticket, int(ticket));
}

// Reaches the wanted count by adding the difference, since AddData changes an amount instead of
// setting it. With 8 tickets owned, a count of 9 adds 1 and a count of 0 adds -8.
void SetTickets(TicketType ticket, int count) {
    DataUtility::AddData(BaseItem(int(ticket), count - TicketsOf(ticket), ItemType::Ticket), "test", false);
}

// The menu of an advanced player, with the given list of events.
class GachaMenu {
public:
    // The event list sits inside a quoted string of the configuration text, so callers must pass
    // its inner quotes already escaped, as in \"03\". The default leaves the list empty.
    explicit GachaMenu(const std::string& events = "")
        : files({{"Data/RemoteConfiguration.txt", "{event_data=\"[" + events + "]\"}"}}) {
        menu.play.Run(4);
        menu.MakeVeteran();
        // Popups can open one after another at the start, so closing is repeated until the main
        // menu shows. The limit of 12 passes keeps a menu that stays covered from hanging the run.
        for (int pass = 0; pass < 12 && !menu->IsShowingMainMenu(); pass++) menu->CloseAllMenu();
    }
    // Looks below the gacha panel even when another panel lies on top of it. The path may name a
    // nested object, as "Card0/fxCommon" does.
    bool Shows(const std::string& path) { return menu->GetPanel(PanelType::PanelGacha)->Object().Find(path)->IsActive(); }

    // Opens the normal banner, with the focus on a button.
    Button& FocusOn(const char* button, int tickets) {
        // The panel is opened and the tab chosen before the focus is set, so that the focus is the
        // last thing to change before the caller's first key. The returned reference lets a caller
        // ask later whether the focus came back to this same button.
        SceneObject& screen = menu.Open(PanelType::PanelGacha)->Object();
        SetTickets(TicketType::Normal, tickets);
        menu.Tap("tabNormal");
        Button& found = *screen.Find(button)->Get<Button>();
        Focus::Set(found);
        return found;
    }

    // Must stay declared before the menu: members are constructed in this order, and the menu
    // needs the configuration file to exist when it starts. Destruction runs the other way, so the
    // files also outlast the menu.
    TestFiles files;
    Menu menu;
};
}  // namespace

TEST_CASE("100,000 draws from each banner match the rates that its popup lists") {
    Player player;
    constexpr int draws = 100000;
    // Skull tickets appear twice because the weapon and the non-weapon banner share a ticket type
    // but are drawn and listed separately.
    const GachaBanner banners[] = {{TicketType::Normal},
                                   {TicketType::Premium},
                                   {TicketType::Rune},
                                   {TicketType::Skull, GachaType::Weapon},
                                   {TicketType::Skull, GachaType::NotWeapon, EventGachaType::Devazave}};
    for (const GachaBanner& banner : banners) {
        CAPTURE(NameOf(banner.ticketType));
        bool isRune = banner.ticketType == TicketType::Rune;
        // Counts draws by grade and id together, as the popup groups its items under grades. Runes
        // are counted by branchType, because that is the number their popup rows carry as id.
        std::map<std::pair<GradeType, int>, int> drawn;
        for (int i = 0; i < draws; i++) {
            banner.UserData().gachaInsurances = {};  // guarantees would change the listed rates
            std::shared_ptr<BaseItem> item = banner.GetRandomItem();
            drawn[{item->GetGradeType(), isRune ? item->branchType : item->id}]++;
        }
        int listed = 0;
        for (const auto& row : isRune ? ChanceInfoItemData::InitDataRune() : ChanceInfoItemData::InitDataEquipment(banner))
            for (const GachaItemData& item : row.items) {
                CAPTURE(item.id);
                // The share of an item is its row's rate times its own point, over 100. A rate of
                // 0.1 and a point of 5 give 100000 * 0.1 * 5 / 100 = 500 expected draws.
                double expected = draws * double(row.rate) * double(item.point) / 100;
                int count = drawn[{row.gradeType, item.id}];
                // The spread of such a count is about the square root of its expectation, so 4.5
                // times that rarely fails by chance even over many items. For 500 expected draws
                // the limit is about 102. The added 1 lets an item with a rate of zero pass with
                // no draws, while a single draw of it fails.
                CHECK(std::abs(count - expected) < 4.5 * std::sqrt(expected) + 1);
                listed += count;
            }
        // Catches what the loop above cannot see: an item that was drawn but is not listed would
        // leave the sum below the number of draws, and a pair listed twice could push it above.
        CHECK(listed == draws);
    }
}

TEST_CASE("Pity pays each milestone once across a cycle, and waits for a missing choice") {
    Player player;
    GachaBanner skulls{TicketType::Skull, GachaType::Weapon};
    GachaUserData& counter = skulls.UserData();
    // Both counters start at the same value, so the 20 tickets added next are the only progress
    // that is still to be paid.
    counter.usedTicket = counter.usedTicketOld = 95;
    counter.AddTicket(20);  // passes the last milestone, at 100, and the first one again, at 10
    // One of the rewards depends on a weapon the player has yet to choose. The payment is refused
    // and the counter stays at 115, so no progress is lost while the choice is missing.
    CHECK_FALSE(skulls.PayMilestones());
    CHECK(counter.usedTicket == 115);

    BaseItem weapon(15501, 1, ItemType::Equipment);
    // Stores the choice under the key that the banner's own source builds, which is where the
    // payment looks for it.
    player->EquipmentSelectRoamingData().SetItem(DataUtility::GetKeyItemSelect(skulls.ChoiceSource(), 0, 0), weapon);
    CHECK(skulls.PayMilestones());
    CHECK_FALSE(skulls.PayMilestones());
    // Paying the last milestone takes a full cycle of 100 off the counter, 115 - 100 = 15, so the
    // tickets beyond it count towards the next cycle. The repeated call above must not pay the
    // milestone at 10 a second time.
    CHECK(counter.usedTicket == 15);
    CHECK(player->AccessoryRoamingData().GetEquipments(weapon).size() == 1);
    CHECK(player->CurrencyRoammingData().GetQuantityCurrency(ItemType::EnhancementStones, 3) == 5);
}

TEST_CASE("Ten tickets draw eleven cards, granted before they show; the milestone pays after OK") {
    GachaMenu gacha;
    Menu& menu = gacha.menu;
    PlayerSave().CurrencyRoammingData().gem = 375;
    SetTickets(TicketType::Premium, 8);
    menu.Open(PanelType::PanelGacha);
    menu.Tap("tabPremium");
    menu.play.SavePictures("gacha");
    menu.Tap("buttonInfo");
    menu.play.SavePictures("gacha_rates");
    menu->CloseTopPanel(true);

    menu.Tap("buttonX10");
    TextField& quantity = *menu->GetPanel(PanelType::PopupBuyGachaTicket)->Object().GetInChildren<TextField>();
    CHECK(quantity.value == "1");
    SetTickets(TicketType::Premium, 9);
    // With 375 gems and a price of 150, two tickets are the most that can be paid, so 7 becomes 2.
    // Zero and empty text become 1, a full-width digit is read as a digit, and a number too large
    // for 64 bits is capped too. The empty text comes last on purpose: it leaves 1, the quantity
    // bought below.
    for (auto [typed, shown] :
         {std::pair("7", "2"), {"0", "1"}, {"２", "2"}, {"99999999999999999999", "2"}, {"x", "2"}, {"", "1"}}) {
        quantity.SetValue(typed);
        CHECK(quantity.value == shown);
    }
    menu.play.SavePictures("gacha_tickets");
    menu.Tap("buttonBuy");
    menu->HidePanel(PanelType::PopupGetReward, true);
    // One ticket was bought, 375 - 150 = 225, which raises 9 tickets to the 10 that the large
    // summon costs.
    CHECK(PlayerSave().CurrencyRoammingData().gem == 225);
    CHECK(menu->GetPanel(PanelType::PanelGacha)->Object().Find("buttonX10")->Get<Button>()->IsMain());

    size_t pieces = PlayerSave().AccessoryRoamingData().GetEquipments().size();
    menu.Tap("buttonX10");
    CHECK(TicketsOf(TicketType::Premium) == 0);
    // Checked right after the tap, before any time is run, so the eleven pieces must be in the
    // save before the first card appears.
    CHECK(PlayerSave().AccessoryRoamingData().GetEquipments().size() == pieces + 11);
    CHECK_FALSE(gacha.Shows("itemsX10"));
    menu.play.Run(1.75);
    menu.play.SavePictures("gacha_chest");
    menu.play.Run(0.4);
    menu.play.SavePictures("gacha_flight");
    menu.play.Run(0.7);
    // The first tap turns this card over and the second, below, opens its details. "OK" stays
    // hidden in between because the other cards still lie face down.
    menu.Tap("Card3");
    CHECK_FALSE(gacha.Shows("buttonOK"));
    menu.Tap("Card3");
    CHECK(menu->IsShowing(PanelType::PopupItemDetails));
    menu->HidePanel(PanelType::PopupItemDetails, true);
    menu.Tap("buttonOpenAll");
    menu.play.SavePictures("gacha_cards");
    menu.play.Run(1);
    CHECK_FALSE(menu->IsShowing(PanelType::PopupGetReward));
    menu.Tap("buttonOK");
    CHECK(menu->IsShowing(PanelType::PopupGetReward));
    // A newly built banner reads the same counter, since its user data belongs to the save and not
    // to the banner object.
    CHECK(GachaBanner{TicketType::Premium}.UserData().usedTicketOld == 10);
    menu->HidePanel(PanelType::PopupGetReward, true);

    SetTickets(TicketType::Rune, 1);
    menu.Tap("tabRune");
    menu.Tap("buttonX1");
    menu.play.Run(0.6);
    menu.Tap("itemX1");
    menu.play.SavePictures("gacha_one");
    CHECK(gacha.Shows("buttonX1"));
    CHECK_FALSE(gacha.Shows("buttonX10"));
    CHECK(PlayerSave().ShopRoamingData().runeBundle.CanShowBundles());
}

TEST_CASE("A draw can be played with keys alone, and the best grades turn with their own light") {
    GachaMenu gacha;
    Menu& menu = gacha.menu;
    SetTickets(TicketType::Normal, 10);
    SceneObject& screen = menu.Open(PanelType::PanelGacha)->Object();
    for (Key key : {Key::Right, Key::Right, Key::Confirm}) menu.play.Press(key);  // the first one shows the focus
    menu.play.Run(3);
    REQUIRE(gacha.Shows("itemsX10"));

    const std::pair<int, std::string> lights[] = {{14001, "fxLegendary"}, {15501, "fxUltimate"}, {13301, "fxCommon"}};
    for (int i = 0; i < 3; i++) {
        UIGachaItem& card = *screen.Find(fmt::format("Card{}", i))->Get<UIGachaItem>();
        // Replaces the random prizes with items of known grades while the cards are still face
        // down, so that the light of each one can be predicted when Confirm turns them.
        card.SetData(std::make_shared<BaseItem>(lights[i].first, 1, ItemType::Equipment), TicketType::Normal);
    }
    menu.play.Press(Key::Confirm);
    menu.play.Run(0.5);
    menu.play.SavePictures("gacha_lights");
    for (int i = 0; i < 3; i++) CHECK(gacha.Shows(fmt::format("Card{}/{}", i, lights[i].second)));
}

TEST_CASE("Who goes back while the chest opens sees his prizes first, and then the banner") {
    GachaMenu gacha;
    Menu& menu = gacha.menu;
    menu.Open(PanelType::PanelGacha);
    // The first entry is spelled out as a tuple because the element type of the list is deduced
    // from it; the braces after it are then converted to that type.
    for (auto [draw, tickets, cards] : {std::tuple("buttonX1", 1, "itemX1"), {"buttonX10", 10, "itemsX10"}}) {
        CAPTURE(draw);
        SetTickets(TicketType::Normal, tickets);
        menu.Tap("tabNormal");
        menu.Tap(draw);
        // Neither press may leave the panel: together they have to skip the chest and turn the
        // cards over, which the checks below confirm for one card and for the full set.
        for (int press = 0; press < 2; press++) {
            menu.play.Press(Key::Back);
            menu.play.Run(0.2);
        }
        menu.play.Run(1);
        CHECK(menu.Place() == "PanelGacha");
        for (const UIGachaItem& card : menu->GetPanelTop()->Object().Find(cards)->GetAllInChildren<UIGachaItem>())
            CHECK(card.IsTurned());
        menu.play.Run(3);  // waits, in case the chest's animation is still running
        menu.play.Press(Key::Back);
        menu.play.Run(0.6);
        CHECK_FALSE(menu->IsShowingMainMenu());
        CHECK_FALSE(gacha.Shows(cards));
    }
    menu->HidePanel(PanelType::PopupGetReward, true);  // closes the reward for the milestone of ten draws
    menu.play.Press(Key::Back);
    menu.play.Run(0.6);
    CHECK(menu->IsShowingMainMenu());
}

TEST_CASE("Whoever presses on after a summon pays for no further one, and an arrow key leads back to the same summon") {
    // Thirty tickets leave enough for another summon after either cost, so a press that paid again
    // would show up in the count.
    for (auto [button, cost, other] :
         {std::tuple("buttonX1", 1, Key::Left), {"buttonX10", 10, Key::Left}, {"buttonX1", 1, Key::Back}}) {
        CAPTURE(button);
        GachaMenu gacha;
        Button& paid = gacha.FocusOn(button, 30);
        gacha.menu.play.Press(Key::Confirm);
        gacha.menu.play.Run(0.3);
        gacha.menu.play.Press(other);  // while the chest opens, it frees nothing
        for (int press = 0; press < 20; press++, gacha.menu.play.Run(1)) gacha.menu.play.Press(Key::Confirm);
        CHECK(TicketsOf(TicketType::Normal) == 30 - cost);
        gacha.menu.play.Press(Key::Down);
        CHECK(Focus::IsOn(paid));
    }
}

TEST_CASE("Whoever summons again beside the cards goes on with keys, to the new cards and \"OK\"") {
    for (auto [button, cost] : {std::pair("buttonX1", 1), {"buttonX10", 10}}) {
        CAPTURE(button);
        GachaMenu gacha;
        // Makes room in the inventory for two large summons of eleven pieces each; a full
        // inventory would stop the second one.
        PlayerSave().GearRoamingData().limitItemGear = 100;
        Button& paid = gacha.FocusOn(button, 30);
        auto press = [&] {
            gacha.menu.play.Press(Key::Confirm);
            gacha.menu.play.Run(4);
        };
        for (int i = 0; i < 5 && !gacha.Shows("buttonOK"); i++) press();
        Focus::Set(paid);
        // The first press pays for the second summon, and the rest turn its cards and put them
        // away. The count must stop at 28 or 10 tickets, though another summon could still be
        // paid.
        for (int i = 0; i < 10; i++) press();
        CHECK(TicketsOf(TicketType::Normal) == 30 - 2 * cost);
        CHECK_FALSE(gacha.Shows("buttonOK"));
    }
}

TEST_CASE("After a single summon by mouse, one key turns the card, and the next one means OK") {
    GachaMenu gacha;
    gacha.FocusOn("buttonX1", 1);
    gacha.menu.Tap("buttonX1");
    gacha.menu.play.Run(2);
    for (bool isTurned : {true, false}) {
        gacha.menu.play.Press(Key::Confirm);
        gacha.menu.play.Run(2);
        CHECK(gacha.Shows("buttonOK") == isTurned);
    }
}

TEST_CASE("Presses that hurry the cards do not put them away") {
    GachaMenu gacha;
    gacha.FocusOn("buttonX10", 20);
    gacha.menu.play.Press(Key::Confirm);
    gacha.menu.play.Run(1);
    for (int i = 0; i < 40; i++) gacha.menu.play.Press(Key::Confirm);  // also in the very tick after the last card has turned
    CHECK(gacha.Shows("buttonOK"));
    CHECK(gacha.Shows("itemsX10"));
}

TEST_CASE("Who presses on where the cards were revealed neither opens one nor pays for the next ones") {
    for (auto [byKey, presses] : {std::pair(false, 12), {true, 4}}) {
        CAPTURE(byKey);
        GachaMenu gacha;
        gacha.FocusOn("buttonX10", 20);
        gacha.menu.play.Press(Key::Confirm);
        gacha.menu.play.Run(4);
        Button& reveal = *gacha.menu->GetPanelTop()->Object().Find("buttonOpenAll")->Get<Button>();
        // The position is remembered before the first press, because the button may be gone
        // afterwards while the pointer stays where it was. Dragging from this place to itself is a
        // click without movement.
        Vector2 place = Finger::PlaceOf(reveal);
        for (int press = 0; press < presses; press++) {
            if (byKey) gacha.menu.play.Press(Key::Confirm, 0.05);
            else gacha.menu.play.Drag(place, place, 0.05);
            gacha.menu.play.Run(0.7);
            CHECK(gacha.menu.Place() == "PanelGacha");  // a further summon would ask for room in the inventory
        }
        CHECK(gacha.Shows("buttonOK"));
    }
}

TEST_CASE("After tickets were bought, an arrow key goes on where the purchase was opened") {
    GachaMenu gacha;
    Menu& menu = gacha.menu;
    Button& more = *menu.Open(PanelType::PanelGacha)->Object().Find("tickets/buttonItemShop")->Get<Button>();
    PlayerSave().CurrencyRoammingData().gem = 10000;
    Focus::Set(more);
    menu.play.Press(Key::Confirm);
    menu.play.Run(1);
    REQUIRE(menu.Place() == "PopupBuyGachaTicket");
    Focus::Set(*menu->GetPanelTop()->Object().Find("buttonBuy")->Get<Button>());
    for (int press = 0; press < 2; press++) {  // pays, and presses "OK"
        menu.play.Press(Key::Confirm);
        menu.play.Run(2);
    }
    CHECK(menu.Place() == "PanelGacha");
    // Establishes that the focus is elsewhere first, so that the arrow key below is what brings it
    // back.
    CHECK_FALSE(Focus::IsOn(more));
    menu.play.Press(Key::Left);
    CHECK(Focus::IsOn(more));
}

TEST_CASE("Cards that lie face down wait for a player who visits the shop, and through midnight") {
    GachaMenu gacha(R"({\"00\": -1, \"02\": true, \"03\": \"RateUp\"})");
    Menu& menu = gacha.menu;
    SceneObject& screen = menu.Open(PanelType::PanelGacha)->Object();
    auto visitShop = [&] {
        menu.Open(PanelType::PanelShop);
        menu.play.Press(Key::Back);
        menu.play.Run(0.6);
        REQUIRE(menu.Place() == "PanelGacha");
    };
    for (auto [draw, tickets, cards] : {std::tuple("buttonX1", 1, "itemX1"), {"buttonX10", 10, "itemsX10"}}) {
        CAPTURE(draw);
        SetTickets(TicketType::Premium, tickets);
        menu.Tap("tabPremium");
        menu.Tap(draw);
        visitShop();
        menu->NewDay();
        menu.play.Run(1);
        // Takes just the active cards and keeps them, so that the same cards are examined again
        // after the second visit to the shop. The count is required to be above zero, since the
        // loops would otherwise pass without checking anything.
        Refs<UIGachaItem> lying = screen.Find(cards)->GetAllInChildren<UIGachaItem>(SceneObject::ActiveOnly);
        REQUIRE(lying.Count() > 0);
        for (const UIGachaItem& card : lying) CHECK_FALSE(card.IsTurned());
        menu.play.Press(Key::Back);
        visitShop();  // leaves while the cards are turning over
        menu.play.Run(1);
        for (const UIGachaItem& card : lying) CHECK(card.IsSeen());
        menu.Tap("buttonOK");
        menu->HidePanel(PanelType::PopupGetReward, true);
        visitShop();
        CHECK(screen.Find("tabPremium")->Get<Button>()->IsChosen());
    }
}

TEST_CASE("After a press that hurries the chest, the next one means OK and does not leave the gacha") {
    GachaMenu gacha;
    Menu& menu = gacha.menu;
    SetTickets(TicketType::Normal, 10);
    menu.Open(PanelType::PanelGacha);
    for (int press = 0; press < 2; press++) menu.play.Press(Key::Right);
    // The first press summons and, one second later, the chest is still opening. The second press
    // hurries it, and three seconds are enough for "OK" to appear.
    for (float wait : {1, 3}) {
        menu.play.Press(Key::Confirm);
        menu.play.Run(wait);
    }
    REQUIRE(gacha.Shows("buttonOK"));
    menu.play.Press(Key::Confirm);
    menu.play.Run(1);
    CHECK_FALSE(menu->IsShowingMainMenu());
    CHECK_FALSE(gacha.Shows("itemsX10"));
}

TEST_CASE("After a summon by mouse, a key shows where it leads before it does anything") {
    GachaMenu gacha;
    Menu& menu = gacha.menu;
    SetTickets(TicketType::Normal, 30);
    menu.Open(PanelType::PanelGacha);
    auto tickets = [] {
        return PlayerSave().CurrencyRoammingData().GetQuantityCurrency(ItemType::Ticket, int(TicketType::Normal));
    };
    auto press = [&] {
        menu.play.Run(2);
        menu.play.Press(Key::Confirm);
        menu.play.Run(1);
    };
    menu.Tap("tabNormal");
    // The last input was a tap, so this Confirm may show the focus but must not spend tickets. The
    // same holds after the cards are revealed by mouse: one press leaves "OK" in place and the
    // next one uses it.
    press();
    CHECK(tickets() == 30);
    menu.Tap("buttonX10");
    menu.play.Run(4);
    menu.Tap("buttonOpenAll");
    menu.play.Run(3);
    press();
    CHECK(gacha.Shows("buttonOK"));
    press();
    CHECK_FALSE(gacha.Shows("buttonOK"));
    CHECK(tickets() == 20);
}

TEST_CASE("The gacha opens on the last running event, whose offers give a free ticket and sell out") {
    // Two events run at once, and the panel has to open on the one listed last.
    GachaMenu gacha(R"({\"00\": -1, \"02\": true, \"03\": \"RateUp\"}, {\"00\": -1, \"02\": true, \"03\": \"GachaVuzozudi\"})");
    Menu& menu = gacha.menu;
    SetTickets(TicketType::Skull, 0);
    menu.Open(PanelType::PanelGacha);
    menu.Tap("Vuzozudi/Event");
    CHECK_FALSE(gacha.Shows("Devazave/Event"));
    menu.play.SavePictures("gacha_event");

    menu.Tap("buttonEvent");
    for (const char* button : {"Offer0/buttonFree", "Offer1/buttonIAP"}) {
        menu.Tap(button);
        menu->HidePanel(PanelType::PopupGetReward, true);
    }
    menu.play.SavePictures("gacha_offers");
    SceneObject& offers = menu->GetPanelTop()->Object();
    CHECK(offers.Find("Offer0/buttonAds")->IsActive());
    CHECK(offers.Find("Offer1/buttonBlack")->IsActive());
    // The count was set to zero before the panel opened, so both tickets come from the two offers.
    // One of them pays for the single draw at the end.
    CHECK(TicketsOf(TicketType::Skull) == 2);
    menu->CloseTopPanel(true);

    menu.Tap("tabPremium");
    // A new day refreshes the panel while another tab is chosen; it must keep that tab and not
    // jump back to the event.
    menu->NewDay();
    menu.play.Run(1);
    CHECK(menu->GetPanelTop()->Object().Find("tabPremium")->Get<Button>()->IsChosen());
    menu.Tap("Vuzozudi/Event");

    menu.Tap("Vuzozudi/Equipment");
    menu.Tap("buttonX1");
    CHECK(GachaBanner{TicketType::Skull, GachaType::NotWeapon, EventGachaType::Vuzozudi}.UserData().usedTicket == 1);
}
