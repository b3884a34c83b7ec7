// Grants and payments of items.
#include "engine/ui/Label.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/equipment/GearTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/TicketType.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "tests/support/Menu.hpp"
#include "tests/support/Player.hpp"
#include "tests/support/StartedGame.hpp"

constexpr int sword = 15401, otherSword = 15501, helm = 15410;

TEST_CASE("Each kind of item does what it is for, and analytics learn of it") {
    Player player;
    ToldAnalytics analytics;
    // Services now refers to the local recorder, so it must be given back before the test ends.
    Services::analytics = analytics;
    GameAnalytics::Initialized = true;
    GameAnalytics::SetCanLogEvent(false);
    // The cases share one player and run in order, so amounts build on each other: 40 coins, then
    // 10 after spending 30. Adding INT_MAX to those 10 stops at INT_MAX and does not wrap around.
    // In the last column null means that the events are not checked, while an empty text demands
    // that there are none.
    struct {
        BaseItem reward;
        int held;  // the amount that the player owns afterwards
        const char* told;
    } cases[] = {
        {{40, ItemType::Coin}, 40, "earn_currency source=test virtual_currency_name=coin value=40, coin=40"},
        {{-30, ItemType::Coin}, 10, "spend_currency source=test virtual_currency_name=coin value=30, coin=10"},
        {{INT_MAX, ItemType::Coin}, INT_MAX, nullptr},
        {{2, 5, ItemType::EnhancementStones}, 5, "earn_currency source=test virtual_currency_name=enhance_stone_2 value=5"},
        {{int(TicketType::Rune), 3, ItemType::Ticket},
         3,
         "earn_currency source=test virtual_currency_name=rune_ticket value=3, rune_ticket=3"},
        {{0, ItemType::Gem}, 0, "gem=0"},
        {{int(GradeType::Epic), 7, ItemType::EquipmentPiece, 0, 3}, 7, ""},
        {{int(GradeType::Epic), 5, ItemType::Rune, 0, 8}, 1, ""},  // a grant adds only one rune, whatever the quantity
        {{int(UnitType::Leonard), 1, ItemType::Hero}, 1, nullptr},
        {{int(UnitType::Leonard), 1, ItemType::Hero}, 1, ""},  // the player already owns this hero
        {{sword, 1, ItemType::Equipment},
         1,
         "equipment item_id=1 equipment_id=15401 item_level=0 state=0 source=test item_star=0"},
    };
    for (const auto& each : cases) {
        CAPTURE(each.reward.GetLog());
        // Cases with a null text never take their events, which would otherwise show up in the
        // next case.
        analytics.told.clear();
        DataUtility::AddData(each.reward, "test", true);
        CHECK(player->CurrencyRoammingData().GetQuantityCurrency(each.reward) == each.held);
        if (each.told) CHECK(analytics.Take() == each.told);
    }
    GameAnalytics::Initialized = false;
    // Ends the use of the recorder, which is about to go out of scope.
    Services::UseLocal();
}

TEST_CASE("What does not exist is told, and changes nothing") {
    Player player;
    for (BaseItem item : {BaseItem(1, ItemType::Pet), BaseItem(1, 1, ItemType::Equipment), BaseItem(99, 1, ItemType::Rune),
                          BaseItem(int(UnitType::Goblin), 1, ItemType::Hero), BaseItem(77, 1, ItemType::ExpHero)}) {
        // Made anew for every item, so that the count of one error belongs to that item alone.
        ExpectedLog log;
        CAPTURE(item.GetLog());
        CHECK(!DataUtility::AddData(item, "test", true));
        CHECK(log.Errors() == 1);
    }
    CHECK(player->AccessoryRoamingData().GetEquipments().empty());
    CHECK(player->RuneRoamingData().runes.empty());
}

TEST_CASE("A gap in a list of rewards costs nothing but itself") {
    Player player;
    ExpectedLog log;
    BaseItems rewards{nullptr, std::make_shared<BaseItem>(7, ItemType::Gem)};
    // Both forms of the list are granted, one merged first and one with the gap still in it. Each
    // gives its 7 gems, hence 14.
    CHECK(DataUtility::AddData(DataUtility::OptimalBaseItem(rewards), "test", false).size() == 1);
    CHECK(DataUtility::AddData(rewards, "test", false).size() == 1);
    CHECK(player->CurrencyRoammingData().gem == 14);
}

TEST_CASE("A list of rewards is answered piece by piece, and stays as it was") {
    Player player;
    BaseItems rewards{std::make_shared<BaseItem>(10, ItemType::Gem),
                      std::make_shared<BaseItem>(int(GradeType::Epic), 3, ItemType::RandomEquipment)};
    ExpectedLog log;
    BaseItems got = DataUtility::AddData(rewards, "test", true);
    // One entry for the gems and one for each of the three random pieces, so a reward of several
    // pieces is answered with the pieces themselves.
    REQUIRE(got.size() == 4);
    // Three pieces, but a single request to save.
    CHECK(std::ranges::count(log.lines, "[Data] Add save data: AccessoryRoamingData") == 1);
    // Compares pointers: gems are answered with the very object from the list.
    CHECK(got[0] == rewards[0]);
    for (size_t i : {1, 2, 3}) {
        auto piece = std::dynamic_pointer_cast<AccessoryItem>(got[i]);
        REQUIRE(piece);
        CHECK(piece->GradeType() == GradeType::Epic);
        // The answer is the owned piece and not a copy, so changes made through it reach the
        // inventory.
        CHECK(player->AccessoryRoamingData().GetEquipment(*piece) == piece);
    }
    // Splitting the reward into pieces must not use up the caller's quantity, or granting the same
    // list again would give less.
    CHECK(rewards[1]->quantity == 3);
}

TEST_CASE("Two of a kind unlock promoting") {
    Player player;
    DataUtility::AddData({sword, 1, ItemType::Equipment}, "test", false);
    // A sword of another kind fills the same slot but is no second copy.
    DataUtility::AddData({otherSword, 1, ItemType::Equipment}, "test", false);
    // A hundred random pieces do not count as a second copy of the sword.
    DataUtility::AddData({int(GradeType::Common), 100, ItemType::RandomEquipment}, "test", false);
    CHECK(!player->GearRoamingData().isUnlockPromote);
    DataUtility::AddData({sword, 1, ItemType::Equipment}, "test", false);
    CHECK(player->GearRoamingData().isUnlockPromote);
}

TEST_CASE("Costs are paid with either sign, when they can be") {
    Player player;
    CurrencyRoammingData& wallet = player->CurrencyRoammingData();
    wallet.gem = 10;
    // The sign of a cost does not matter: 3 and -3 each take 3 gems, so 10 becomes 4. The caller's
    // item keeps its own sign.
    for (int quantity : {3, -3}) {
        BaseItem cost(quantity, ItemType::Gem);
        CHECK(DataUtility::CanSpentData(cost));
        DataUtility::AddSpentData(cost, "test", false);
        CHECK(cost.quantity == quantity);
    }
    CHECK(wallet.gem == 4);
    // Taken literally, 4 gems would exceed -5 and the cost would pass; it is the size, 5, that
    // counts.
    CHECK(!DataUtility::CanSpentData(BaseItem(-5, ItemType::Gem)));

    // Normal tickets cannot stand for the premium one. The 4 gems are exactly covered and a cost
    // of 0 is never missing, so the ticket alone is reported.
    wallet.normalTicket = 9;
    BaseItems costs{std::make_shared<BaseItem>(4, ItemType::Gem),
                    std::make_shared<BaseItem>(int(TicketType::Premium), 1, ItemType::Ticket),
                    std::make_shared<BaseItem>(0, ItemType::DemonSeed)};
    BaseItems missing = DataUtility::GetNotEnoughtItems(costs);
    REQUIRE(missing.size() == 1);
    CHECK(missing[0] == costs[1]);
    CHECK(!DataUtility::CanSpentDataShowPopup(costs));

    auto piece = DataUtility::AddData({helm, 1, ItemType::Equipment}, "test", false);
    // The granted piece carries its own number, so paying with it removes this very helm.
    DataUtility::AddSpentData(*piece, "test", false);
    CHECK(player->AccessoryRoamingData().GetEquipments().empty());
}

TEST_CASE("Worn equipment takes no room") {
    Player player;
    GearRoamingData& gear = player->GearRoamingData();
    CHECK(gear.limitItemGear == 50);
    for (int i = 0; i < 50; i++) DataUtility::AddData({helm, 1, ItemType::Equipment}, "test", false);
    // One of the 50 is now worn, so 49 take up room. One more piece fits into the limit of 50 and
    // two do not; gems need no room at all.
    player->AccessoryRoamingData().GetEquipments()[7]->SetHeroEquipment(UnitType::Zedivi);
    CHECK(DataUtility::CanGetItemInventory({helm, 1, ItemType::Equipment}, false));
    CHECK(!DataUtility::CanGetItemInventory({0, 2, ItemType::RandomEquipment}, false));
    CHECK(DataUtility::CanGetItemInventory({2, ItemType::Gem}, false));

    // One below the limit still allows a full extension, which ends 9 above it. From there the
    // second call changes nothing.
    gear.limitItemGear = BaseData::Instance().GearData().limitSlot - 1;
    gear.ExtendSlot(10);
    gear.ExtendSlot(10);
    CHECK(gear.limitItemGear == BaseData::Instance().GearData().limitSlot + 9);
}

TEST_CASE("Testers' items mark the account, and move the clock to the end of days") {
    Player player;
    CHECK(!player->AnalyticsRoamingData().isAccountTest);
    DataUtility::AddData(BaseItem(1, ItemType::AddSyncTime), "gift", false);
    // The first item moves the clock to two minutes before the end of the day. From there the next
    // such moment is exactly one day away, 24 * 3600 = 86400 seconds.
    CHECK(GameSetup::Time().TimeRemainOfDaySeconds() == 120);
    CHECK(player->AnalyticsRoamingData().isAccountTest);
    int64_t before = GameSetup::Time().NowInSeconds();
    DataUtility::AddData(BaseItem(1, ItemType::AddSyncTime), "gift", false);
    CHECK(GameSetup::Time().NowInSeconds() - before == 86400);
    DataUtility::AddData(BaseItem(1, ItemType::UnlockOperator), "gift", false);
    CHECK(player->AnalyticsRoamingData().canShowOperator);
    GameAnalytics::SetCanLogEvent(false);
}

TEST_CASE("Paying a random rune, or experience of an unknown kind, gives nothing") {
    Player player;
    // Paying turns the quantity negative, and a random item has nothing definite to take away. It
    // must not end up as a grant.
    DataUtility::AddSpentData(BaseItem(2, 1, ItemType::RandomRune), "test", true);
    CHECK(player->RuneRoamingData().runes.empty());
    // Kind 2 of experience belongs to no receiver, so the hero whom a new player owns must stay at
    // 0.
    DataUtility::AddData(BaseItem(2, 10, ItemType::Exp), "test", true);
    CHECK(player->UnitRoamingData().GetUnit(UnitType::Zedivi)->exp == 0);
}

TEST_CASE("A full inventory that cannot grow says that the limit is reached") {
    Menu menu;
    // At limitSlot no extension is possible, so the answer has to be the toast about the limit.
    PlayerSave().GearRoamingData().limitItemGear = BaseData::Instance().GearData().limitSlot;
    // The second argument asks for a message to the player; the tests above pass false and just
    // take the answer.
    CHECK(!DataUtility::CanGetItemInventory(100'000, true));
    Label* toast = NotificationManager::Instance()->texts->GetInChildren<Label>();
    REQUIRE(toast);
    CHECK(toast->text == GameLocalize::GetText("gacha/quantity_reached"));
}
