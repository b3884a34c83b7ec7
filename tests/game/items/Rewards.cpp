// Lists of rewards, selection items, and the format of numbers.
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/liveops/NewComerGachaData.hpp"
#include "game/config/shop/EventGachaType.hpp"
#include "game/config/shop/GachaType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/ListRandomItem.hpp"
#include "game/items/TicketType.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "tests/support/Player.hpp"

// Each entry becomes an object of its own, so an item listed twice is two objects, and adding up
// quantities cannot change the caller's item.
static BaseItems Items(std::initializer_list<BaseItem> all) {
    BaseItems items;
    for (const BaseItem& item : all) items.push_back(std::make_shared<BaseItem>(item));
    return items;
}
static std::string Show(const BaseItems& items) {
    std::string text;
    for (const auto& item : items) text += fmt::format("{} {} ", item->quantity, NameOf(item->type));
    return text;
}

TEST_CASE("Equal rewards are shown together, the last first") {
    BaseItem gem(10, ItemType::Gem), coin(5, ItemType::Coin), chest(1, 1, ItemType::RandomEquipment);
    // The two entries of 10 gems become one of 20. It stands first because the list is read from
    // its end, as the next check shows with two different items.
    CHECK(Show(DataUtility::OptimalBaseItem(Items({gem, coin, gem}))) == "20 Gem 5 Coin ");
    CHECK(Show(DataUtility::OptimalBaseItem(Items({gem, coin}))) == "5 Coin 10 Gem ");
    // Random chests keep one entry each, although they are equal in everything.
    CHECK(Show(DataUtility::OptimalBaseItem(Items({chest, chest}))) == "1 RandomEquipment 1 RandomEquipment ");
    for (BaseItem single : {BaseItem(15401, 1, ItemType::Equipment), BaseItem(3, 1, ItemType::Rune, 0, 8)})
        CHECK(DataUtility::OptimalBaseItem(Items({single, single})).size() == 2);  // not merged: an entry grants one piece
}

TEST_CASE("The name of an item agrees with its quantity") {
    Player player;
    auto nameOf = [](int quantity) { return BaseItem(int(TicketType::Premium), quantity, ItemType::Ticket).Name(); };
    CHECK(nameOf(1) == "Premium Ticket");
    CHECK(nameOf(2) == "Premium Tickets");
    CHECK(BaseItem(3, 1, ItemType::RandomRune).Name().ends_with(" Rune"));
}

TEST_CASE("A choice is kept until it is claimed") {
    Player player;
    BaseItems rewards = Items({{10, ItemType::Gem}, {3, 1, ItemType::RuneSelection}});
    // No choice has been stored yet, so the selection item is left out while the plain reward
    // stays.
    CHECK(Show(DataUtility::RemoveItemSelect(rewards)) == "10 Gem ");
    CHECK(Show(DataUtility::CheckAndConvertItemSelect(rewards, "pack")) == "10 Gem ");
    // The answer is no as long as one selection item in the list has no choice.
    CHECK(!DataUtility::CheckCanClaimItemSelect(rewards, "pack"));

    BaseItems runes = DataUtility::GetDataSelect(*rewards[1], EquipmentType::None);
    // Stops here if the count is wrong, since runes[4] is used below.
    REQUIRE(runes.size() == 10);
    // SetItem files the choice under this key, and the functions below get only the list and the
    // source "pack". They work the key out again, so both sides must build it in the same way.
    std::string key = DataUtility::GetKeyItemSelect(rewards, *rewards[1], "pack", 0);
    CHECK(key == "pack01");
    CHECK(DataUtility::GetKeyItemSelect("event", 2, 3) == "event20003");
    player->EquipmentSelectRoamingData().SetItem(key, *runes[4]);
    CHECK(DataUtility::CheckCanClaimItemSelect(rewards, "pack"));
    CHECK(DataUtility::CanClaimItemSelect("pack", false, 0, 1));
    // The chosen rune takes the place of the selection item, so it is found at the same index 1.
    CHECK(DataUtility::CheckAndConvertItemSelect(rewards, "pack")[1]->IsSame(*runes[4]));
    CHECK(Show(DataUtility::CheckAndConvertItemSelectForce(rewards, "pack")) == "10 Gem ");
    // A list with nothing to choose also gives false, so false alone does not mean that a choice
    // is still open.
    CHECK(!DataUtility::CheckCanClaimItemSelect(Items({{int(UnitType::Zedivi), 1, ItemType::Hero}}), "pack"));
}

TEST_CASE("The player chooses among what the reward allows") {
    Player player;
    struct {
        BaseItem item;
        // A plain function pointer, so the lambdas in the table cannot capture anything.
        bool (*isFitting)(const BaseEquipmentItemData& piece);
    } cases[] = {
        {{2, 1, ItemType::WeaponSelection}, [](auto& piece) { return piece.gradeType == GradeType::Epic; }},
        {{5, 1, ItemType::WeaponSelection}, [](auto& piece) { return piece.set < 3 || piece.set > 99; }},
        {{-1, 1, ItemType::WeaponUltimateProSelection, 0, -1}, [](auto& piece) { return piece.IsProSet(); }},
        {{2, 1, ItemType::WeaponUltimateProSelection, 0, int(WeaponType::Sword)},
         [](auto& piece) { return piece.set == 2 && piece.weaponType == WeaponType::Sword; }},
    };
    // The first two numbers of an item narrow the choice: 2 allows only Epic weapons, -1 any pro
    // set, and 2 with Sword just the swords of set 2.
    for (const auto& each : cases) {
        CAPTURE(each.item.GetLog());
        BaseItems choices = DataUtility::GetDataSelect(each.item, EquipmentType::Weapon);
        // Without this check an empty list would pass, as the loop below would have nothing to
        // test.
        CHECK(!choices.empty());
        for (const auto& choice : choices) CHECK(each.isFitting(*BaseData::Instance().AccessoryData().GetEquipment(*choice)));
    }
    CHECK(DataUtility::GetDataAutoSelect(cases[0].item, EquipmentType::Weapon));
    CHECK(!DataUtility::GetDataAutoSelect(cases[2].item, EquipmentType::Weapon));  // fails because no event is running
}

TEST_CASE("Numbers are written short") {
    CHECK(DataUtility::GetFormatCurrency(99999) == "99999");
    // Five digits are still written in full, while six are cut to thousands. Negative numbers are
    // never shortened, however long.
    CHECK(DataUtility::GetFormatCurrency(123456) == "123K");
    CHECK(DataUtility::GetFormatCurrency(-123456) == "-123456");
    CHECK(DataUtility::GetFormatCurrencyShort(10'000'000) == "10M");
    // The rest is cut off and not rounded, since rounding 1.5 would give 2M. The very short form
    // below keeps one decimal instead.
    CHECK(DataUtility::GetFormatCurrencyShort2(1'500'000) == "1M");
    CHECK(DataUtility::GetFormatCurrencyVeryShort(999'999) == "999999");
    CHECK(DataUtility::GetFormatCurrencyVeryShort(3'000'000) == "3M");
    CHECK(DataUtility::GetFormatCurrencyVeryShort(2'500'000) == "2.5M");
    CHECK(DataUtility::GetFormatValue(0.155f, true) == "15.5%");
    CHECK(DataUtility::GetFormatValue(12.6f, false) == "13");
    // Halves go up here, whereas rounding to the even neighbour would give 12.
    CHECK(DataUtility::GetFormatValue(12.5f, false) == "13");
}

TEST_CASE("A bar grows from reward to reward") {
    std::vector<NewComerGachaData> steps(4);
    // The rewards stand at 10, 20, 30 and 40 points.
    for (int i = 0; i < 4; i++) steps[size_t(i)].point = 10 * (i + 1);
    struct {
        int point;
        // Without widths, each reward sits in the middle of its quarter: 10 points are .125 and 20
        // are .375, so 25 lies halfway to .625, at .5. The last reward fills the bar. With widths
        // of .4, .2, .2 and .2, the marks are their sums: 20 points give .6 and 25 give .7.
        float even, own;
    } cases[] = {{0, 0, 0}, {5, .0625f, .2f}, {20, .375f, .6f}, {25, .5f, .7f}, {40, 1, 1}, {99, 1, 1}};
    for (const auto& each : cases) {
        CAPTURE(each.point);
        CHECK(DataUtility::GetFillAmount(steps, each.point) == doctest::Approx(each.even));
        CHECK(DataUtility::GetFillAmount(steps, each.point, {.4f, .2f, .2f, .2f}) == doctest::Approx(each.own));
    }
}

TEST_CASE("Events, their summons and their sets belong together") {
    CHECK(DataUtility::GetSetId(EventOnlineType::GachaDevazave) == 3);
    // An event without a set gives 0, which is not an error.
    CHECK(DataUtility::GetSetId(EventOnlineType::Arena) == 0);
    CHECK(DataUtility::GetEventOnlineType(EventGachaType::Vuzozudi) == EventOnlineType::GachaVuzozudi);
    CHECK(DataUtility::GetEventGachaType(EventOnlineType::RateUp) == EventGachaType::Darirav);
    CHECK(DataUtility::GetSourceGacha(TicketType::Normal, EventGachaType::Vuzozudi, GachaType::Weapon, 2, 5) ==
          "gacha_pity_systems_Normal_Vuzozudi_Weapon20005");
    CHECK(DataUtility::EnumToList<GradeType>().front() == GradeType::Common);
    // The list follows the order of the enum and includes All, which is no unit, so callers that
    // want units must skip it.
    CHECK(DataUtility::EnumToList<UnitType>().back() == UnitType::All);
}

TEST_CASE("A price is raised in its whole part") {
    struct {
        // Raising by 100 percent doubles the whole part and leaves the decimals: 4.99 becomes
        // 8.99, not 9.98. A comma before the decimals is kept, but one between thousands is
        // dropped. Texts without a number come back unchanged and log an error each, which makes
        // the two counted below.
        const char *price, *doubled;
    } cases[] = {{"$4.99", "$8.99"},        {"4,99 EUR", "8,99 EUR"}, {"120 yen", "240 yen"},
                 {"$1,200.50", "$2400.50"}, {"free", "free"},         {"", ""}};
    ExpectedLog log;
    for (const auto& [price, doubled] : cases) CHECK(DataUtility::ChangePriceLocal(price, 100) == doubled);
    CHECK(log.Errors() == 2);
    CHECK(DataUtility::ChangePriceLocal("5", 30) == "6");  // halves are rounded to the even neighbour
}

TEST_CASE("Lists are split into groups") {
    using Groups = std::vector<std::vector<int>>;
    const std::vector<int> five{1, 2, 3, 4, 5};
    CHECK(DataUtility::SplitList(five, 2) == Groups{{1, 2}, {3, 4}, {5}});
    // The third argument limits how many elements are used, so the 5 is left out.
    CHECK(DataUtility::SplitList(five, 2, 4) == Groups{{1, 2}, {3, 4}});
    // A group size of 0 must end with no groups rather than loop without progress.
    CHECK(DataUtility::SplitList(five, 0).empty());
}

TEST_CASE("A weighted list draws by weight, with replacement") {
    Scene scene;
    ListRandomItem list;
    // Drawing from an empty list gives nothing and does not fix the list yet, as the items added
    // next still count.
    CHECK(list.RandomRewards(5).empty());
    list.AddItem({5, ItemType::Gem}, 1);
    list.AddItem({100, ItemType::Coin}, 3);
    CHECK(list.GetRate(ItemType::Coin) == .75f);
    // Five are asked for, but the list has only two entries, and each is given at most once per
    // call.
    CHECK(list.RandomRewards(5).size() == 2);
    list.AddItem({1, ItemType::Stamina}, 100);  // never drawn: the first draw has fixed the list
    std::map<ItemType, int> drawn;
    // Single draws do repeat. Gems have weight 1 of 4, so about 1000 of 4000 draws are expected.
    // With its weight of 100, Stamina would win nearly all of them if it took part.
    for (int i = 0; i < 4000; i++) drawn[list.RandomReward()->type]++;
    CHECK(drawn.size() == 2);
    CHECK(drawn[ItemType::Gem] == doctest::Approx(1000).epsilon(.1));
}
