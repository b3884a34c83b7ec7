/*
 * Checks purchases from the request to the stored result. BuyProduct sends a product through
 * GameIAP, the local store delivers it, and the cases compare the wallet, the purchase records and
 * the store's list of unconfirmed payments. Several cases then throw away unsaved state and load
 * again, which shows what was really written. The save, the preference store and the collected
 * answers are shared state, so the cases clear or reload them where a result depends on a known
 * start.
 */
#include "engine/services/local/LocalStore.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/ItemType.hpp"
#include "game/items/TicketType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/saving/AutoSaveData.hpp"
#include "game/records/shop/IAPRoammingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/UIUtility.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Menu.hpp"

namespace {
const IAPProduct& ProductNamed(const std::string& name) {
    const IAPProduct* product = BaseData::Instance().ShopData().productCatalogue.FindByName(name);
    // Stops the case when the name is not in the catalogue, before the pointer is used. The
    // reference points into the catalogue itself, so its address can be handed to Purchase.
    REQUIRE(product);
    return *product;
}

std::string answers;  // what the callbacks of Purchase have received: "true " for each product that was bought

// The callback can run after this function has returned, so it writes to a variable of the whole
// file and captures nothing local. The tick gives the store its chance to deliver before the
// caller checks anything.
void BuyProduct(const std::string& name) {
    GameIAP::Instance().Purchase(&ProductNamed(name), [](bool isBought) { answers += isBought ? "true " : "false "; });
    World::Tick();
}

int OwnedGems() { return PlayerSave().CurrencyRoammingData().gem; }

// Kills the process: pending saves are lost, and the next start reads what is stored.
void KillAndRestart() {
    // The order matters. Pending saves are dropped first so that they cannot be written later,
    // then the records are read from storage, and then Init lets the store deliver what is still
    // unconfirmed into the loaded records. The short run leaves time for that delivery.
    AutoSaveData::Instance()->ClearStack();
    BaseRoamingData::LoadAndSetData();
    GameIAP::Instance().Init();
    World::Run(0.1);
}

struct ProductCase {
    std::string name;
    // A function and not a value, because the records are cleared and reloaded between the check
    // before the purchase and the one after it.
    std::function<bool()> isMarked;
    // False where buying sets the mark but must leave the wallet unchanged, as for the pre-orders.
    bool grantsRewards = true;
};

std::vector<ProductCase> AllProductCases() {
    // Fetches the record at every call, so a marker does not hold on to one from before a reload.
    // Being static, it can be used in the lambdas below without being captured.
    static auto shop = []() -> ShopRoamingData& { return PlayerSave().ShopRoamingData(); };
    static auto events = []() -> EventOnlineRoamingData& { return PlayerSave().EventOnlineRoamingData(); };
    std::vector<ProductCase> cases;
    auto add = [&](std::string name, std::function<bool()> isMarked) { cases.push_back({name, isMarked}); };
    // Expands a numbered family of products: "flash_sale_{}" with a count of 11 gives flash_sale_1
    // to flash_sale_11. The number is copied into each marker, and markers whose records count
    // from zero subtract 1 themselves. The pattern is not a compile-time constant, so fmt needs it
    // wrapped as a runtime format.
    auto addEach = [&](const std::string& pattern, int count, auto isMarked) {
        for (int n = 1; n <= count; n++) add(fmt::format(fmt::runtime(pattern), n), [=] { return isMarked(n); });
    };
    auto owns = [](ItemType type, int id) {
        return [=] { return PlayerSave().CurrencyRoammingData().GetQuantityCurrency(type, id) > 0; };
    };
    // These lists are indexed by the product's number itself, without subtracting 1, so number 5
    // needs at least six entries. A list that is too short counts as not bought, and a purchase
    // counted twice fails as well, since the value has to be exactly 1.
    auto isCounted = [](const std::vector<int>& counts, int n) { return n < int(counts.size()) && counts[size_t(n)] == 1; };
    auto isRateUpCounted = [=](int n) { return isCounted(events().eventRateUpRoamingData.numberClaimBundles, n); };
    auto hasPass = [](BattlePassType type, int level) { return shop().GetBattlePass(type).GetLevel(level).isBuy; };
    // Both quest passes mark the same level as bought, so the points tell them apart: 0 for the
    // plain pass and 10000 for the plus pass.
    auto hasQuestPass = [=](int points) {
        return [=] {
            return hasPass(BattlePassType::Quests, 0) && shop().GetBattlePass(BattlePassType::Quests).GetLevel(0).point == points;
        };
    };

    // The marker for gem packs accepts any recorded product; the exact id is compared later, in
    // the loop over all cases.
    addEach("shop_gem_pack_{}", 6, [](int) { return !shop().productIdsPurchase.empty(); });
    add("starter_pack", [] { return shop().GetFeaturedPack(ShopTabType::Featured_Starter_Pack).isBuy; });
    add("expert_pack", [] { return shop().GetFeaturedPack(ShopTabType::Featured_Expert_Pack).isBuy; });
    addEach("flash_sale_{}", 11, [](int n) { return shop().GetFlashSale(n - 1).isBuy; });
    addEach("Flash Sale Rune {}", 6, [](int n) { return shop().runeBundle.GetBunles(n - 1).isBuy; });
    addEach("qx.flashsale.reforge{}", 2, [](int n) { return shop().GetReforgeBundle(n - 1).isBuy; });
    addEach("ultra.bundle.{}", 2, [](int n) { return shop().GetNonpayUser(n - 1).isBuy; });
    add("Event Leonard Exp Bundle",
        [] { return events().leonardBundleUserData.GetLeonardBunles(ShopTabType::Leonard_Bundle_1).isBuy; });
    // This bundle contains a weapon of the player's choice, so the chosen piece must also have
    // arrived, exactly once.
    add("Event Leonard Weapon Bundle", [] {
        return events().leonardBundleUserData.GetLeonardBunles(ShopTabType::Leonard_Bundle_2).isBuy &&
            PlayerSave().AccessoryRoamingData().GetEquipments(BaseItem(14003, 1, ItemType::Equipment)).size() == 1;
    });
    add("Hero Leonard Bundle", owns(ItemType::Hero, int(UnitType::Leonard)));
    add("Hero Zizovu", owns(ItemType::Hero, int(UnitType::Zizovu)));
    add("Skin Zizovu Armor", owns(ItemType::Skin, 320000));
    add("Skin Zizovu Weapon", owns(ItemType::Skin, 321000));
    // Added without the helper, because these two cases have to turn grantsRewards off.
    for (int n : {1, 2})
        cases.push_back(
            {fmt::format("Pre Order {} Hero 4", n), [=] { return events().eventHero4UserData.GetPreOrder(n - 1).isBuy; }, false});
    addEach("Hero 4 Bundle {}", 3, [](int n) { return events().eventHero4UserData.GetBundle(n - 1).isBuy; });
    add("Hero 4 Path", [=] { return hasPass(BattlePassType::Hero4, 0); });
    add("Level Pass", [=] { return hasPass(BattlePassType::Account, 0); });
    // The number selects the pass and the level selects the difficulty, so three products share
    // one pass and differ in the level they mark.
    addEach("Campaign Pass {} Normal", 4, [=](int n) { return hasPass(BattlePassType(n), 0); });
    addEach("Campaign Pass {} Hard", 4, [=](int n) { return hasPass(BattlePassType(n), 1); });
    addEach("Campaign Pass {} Nightmare", 4, [=](int n) { return hasPass(BattlePassType(n), 2); });
    add("qx.battlepass.season1", hasQuestPass(0));
    add("qx.battlepass.plus.season1", hasQuestPass(10000));
    add("Monthly Card", [] { return bool(shop().GetMonthlyPackActives(MonthlyPackType::Normal)); });
    add("Super Monthly Card", [] { return bool(shop().GetMonthlyPackActives(MonthlyPackType::Supper)); });
    addEach("Daily Bundle {}", 5, [=](int n) { return isCounted(shop().dailyWeeklyBundleUserData.numberClaimDailyBundles, n); });
    addEach("Weekly Bundle {}", 5,
            [=](int n) { return isCounted(shop().dailyWeeklyBundleUserData.numberClaimWeeklyBundles, n); });
    addEach("Ticket Package {}", 5, isRateUpCounted);
    // Reads the same counters as the ticket packages above. The two families do not disturb each
    // other because the save is cleared before each case.
    addEach("event_rate_up_{}", 4, isRateUpCounted);
    add("event_rate_up_darirav_set_5", [=] { return isRateUpCounted(5); });
    add("qx.removeads.1", [] { return UIUtility::CanIgnoreAds(); });
    return cases;
}

// The parts of the wallet that the cases compare.
std::vector<int> CountedWealth() {
    CurrencyRoammingData& wallet = PlayerSave().CurrencyRoammingData();
    // The order is a contract with the expectations in the product loop: gems at 0, gold at 1,
    // reforging stones at 2, and the tickets from 3 onwards.
    std::vector<int> amounts = {wallet.gem, wallet.gold, wallet.reforgingStone};
    for (TicketType ticket : DataUtility::EnumToList<TicketType>())
        amounts.push_back(wallet.GetQuantityCurrency(ItemType::Ticket, int(ticket)));
    return amounts;
}
}  // namespace

TEST_CASE("Each of the 79 products grants its rewards and marks its record, and both are stored at once") {
    StartedGame game;
    World::Run(1);
    std::vector<ProductCase> cases = AllProductCases();
    CHECK(cases.size() == 79);
    CHECK(BaseData::Instance().ShopData().productCatalogue.Products.size() == 79);
    for (const ProductCase& each : cases) {
        CAPTURE(each.name);
        // Saves still queued from the previous product must go before the data is cleared, or they
        // could be written over the fresh state.
        AutoSaveData::Instance()->ClearStack();
        BaseRoamingData::ClearData();
        const IShop& offer = *GameIAP::Instance().GetData(ProductNamed(each.name));
        // Puts a choice in place for every reward column, since a product with an open choice is
        // not sold. Columns that need no choice simply leave theirs unused.
        for (int column = 0; column < int(offer.itemRewards.size()); column++)
            PlayerSave().EquipmentSelectRoamingData().SetItem(DataUtility::GetKeyItemSelect(each.name, 0, column),
                                                              BaseItem(14003, 1, ItemType::Equipment));
        CHECK_FALSE(each.isMarked());

        std::vector<int> expected = CountedWealth();
        if (each.grantsRewards) {
            // The save is fresh, so each purchase is the first of its product and earns the extra
            // amount. It is added to the gems, and a product without such an extra adds 0.
            int firstExtra = offer.itemRewardFirstExtras.empty() ? 0 : offer.itemRewardFirstExtras[0]->quantity;
            expected[0] += offer.GetQuantityReward(ItemType::Gem, 0) + firstExtra;
            expected[1] += offer.GetQuantityReward(ItemType::Coin, 0);
            expected[2] += offer.GetQuantityReward(ItemType::ReforgingStone, 0);
            for (int ticket = 0; ticket < 4; ticket++)
                expected[size_t(3 + ticket)] += offer.GetQuantityReward(ItemType::Ticket, ticket);
        }

        answers.clear();
        BuyProduct(each.name);
        // Nothing but the one tick inside BuyProduct has passed. Dropping the queue and loading
        // again means that the checks below see just what was already written, so a grant left
        // waiting in the queue would fail here.
        AutoSaveData::Instance()->ClearStack();
        BaseRoamingData::LoadAndSetData();
        CHECK(answers == "true ");
        CHECK(each.isMarked());
        CHECK(CountedWealth() == expected);
        CHECK(PlayerSave().ShopRoamingData().productIdsPurchase == std::vector{ProductNamed(each.name).id});
        CHECK(PlayerSave().IAPRoammingData().productIDs == std::vector{ProductNamed(each.name).id});
    }
}

TEST_CASE("The account pass sells the level that the player is on") {
    StartedGame game;
    World::Run(1);
    auto& levels = BaseData::Instance().ShopData().GetBattlePassData(BattlePassType::Account).levels;
    // Adds a second level worth 7 gems, so that the reward and the mark show which level was sold.
    // The list belongs to the shared configuration, which is why the level is taken out again
    // right after the purchase.
    auto second = std::make_shared<BattlePassLevelData>();
    second->Level = 1;
    second->itemRewards = {std::make_shared<BaseItem>(7, ItemType::Gem)};
    levels.push_back(second);
    BattlePassUserData& pass = PlayerSave().ShopRoamingData().GetBattlePass(BattlePassType::Account);
    pass.currentLevel = 1;
    int gems = OwnedGems();
    BuyProduct("Level Pass");
    levels.pop_back();
    CHECK(OwnedGems() == gems + 7);
    CHECK(pass.GetLevel(1).isBuy);
    CHECK_FALSE(pass.GetLevel(0).isBuy);
}

TEST_CASE("Killed at any tick of a purchase, the game restarts with it granted once") {
    TestFiles files{};
    // Opened before the game starts, so that its saves go to a folder that can be closed and read
    // again below.
    REQUIRE(PreferenceStore::Open(files.Folder()));
    // The subcases fill one of these two, and the game it starts lives until the end of the case.
    // The same purchases are thus repeated in the menu and in battle.
    std::optional<StartedGame> inMenu;
    std::optional<Battle> inBattle;
    SUBCASE("in the menu") { inMenu.emplace(); }
    SUBCASE("in mid-battle") { inBattle.emplace(Battle::Options{}); }
    World::Run(1);
    // Uses up the bonus for a first purchase, so that every pass of the loop is worth exactly 100
    // gems.
    BuyProduct("shop_gem_pack_2");  // includes the bonus for the first purchase
    size_t bought = 1;
    // Each pass kills the game one tick later than the one before, from 0 to 39 ticks after the
    // request. The passes build on each other: the list of purchases must hold 2 entries after the
    // first pass and 41 after the last.
    for (int ticks = 0; ticks < 40; ticks++) {  // more ticks than the save queue ever waits
        CAPTURE(ticks);
        int before = OwnedGems();
        GameIAP::Instance().Purchase(&ProductNamed("shop_gem_pack_1"), {});
        for (int tick = 0; tick < ticks; tick++) World::Tick();
        PreferenceStore::Close();
        REQUIRE(PreferenceStore::Open(files.Folder()));
        KillAndRestart();
        // There may be no menu manager, so it is checked before use. Closing the reward popup
        // keeps one from each pass from piling up.
        if (MenuManager::Instance()) MenuManager::Instance()->HidePanel(PanelType::PopupGetReward, true);
        CHECK(OwnedGems() == before + 100);
        CHECK(PlayerSave().ShopRoamingData().productIdsPurchase.size() == ++bought);
        CHECK(LocalStore::CountUnconfirmed() == 0);
    }
}

// Payment, grant and confirmation are stored separately, though within one tick.
TEST_CASE("Killed between the writes of a purchase in mid-battle, the game restarts with it granted once") {
    TestFiles files{};
    REQUIRE(PreferenceStore::Open(files.Folder()));
    Battle battle({});
    World::Run(1);
    // Writes the starting state, so that a later kill can lose nothing but parts of the purchase.
    PlayerSave().StoreData();
    int before = OwnedGems();
    Action<const StoreTransaction&> handler = Services::store->OnPurchased;
    // Without a handler the payment is recorded but reaches nobody, which leaves one unconfirmed
    // entry. The handler is put back afterwards so that the next Init can deliver it.
    Services::store->OnPurchased = {};
    BuyProduct("shop_gem_pack_1");  // paid, and not delivered yet
    Services::store->OnPurchased = handler;
    std::string paid = PreferenceStore::Get("LocalStore");
    CHECK(LocalStore::CountUnconfirmed() == 1);

    SUBCASE("before the grant") {}
    SUBCASE("after the grant, before the store hears of it") {
        GameIAP::Instance().Init();
        World::Tick();
        // Puts back the store's record from before the confirmation. The store then delivers a
        // purchase that is already granted, and the game must confirm it without granting it
        // again.
        PreferenceStore::Set("LocalStore", paid);
    }
    SUBCASE("after the confirmation") {
        GameIAP::Instance().Init();
        World::Tick();
    }
    // The first restart completes whatever was interrupted, and the second shows that nothing is
    // granted again once it is complete.
    for (int restart = 0; restart < 2; restart++) {
        KillAndRestart();
        CHECK(OwnedGems() == before + 200);  // includes the bonus for the first purchase
        CHECK(PlayerSave().ShopRoamingData().productIdsPurchase.size() == 1);
        CHECK(LocalStore::CountUnconfirmed() == 0);
    }
}

TEST_CASE("What the store delivers at a start is told when the menu is free") {
    Menu menu;
    // The doubled braces are escapes of the format string and come out as single ones. The payment
    // is written before the restart, so the game finds it when it starts.
    PreferenceStore::Set("LocalStore", fmt::format(R"({{"paid": "{}"}})", ProductNamed("shop_gem_pack_1").id));
    menu.Restart();
    PanelLoading::Instance()->LoadScene("MenuScene");
    menu.play.Run(4);
    // Other popups may come first, so up to eight are closed, with a second in between for the
    // next one to open.
    for (int closed = 0; closed < 8 && !menu->IsShowing(PanelType::PopupGetReward); closed++) {  // closes other popups first
        menu->CloseTopPanel(true);
        menu.play.Run(1);
    }
    CHECK(menu->IsShowing(PanelType::PopupGetReward));
}

TEST_CASE("Callers hear true for their own product only; failed, refused and unknown purchases change nothing") {
    Menu menu;
    LocalStore& store = static_cast<LocalStore&>(*Services::store);
    int before = OwnedGems();
    answers.clear();

    // While this text is set, the store turns purchases down. It is emptied again so that the
    // later steps meet a working store.
    store.failure = "declined";
    BuyProduct("shop_gem_pack_1");
    store.failure = "";
    CHECK(menu->IsShowing(PanelType::PopupMessage));
    BuyProduct("Event Leonard Weapon Bundle");  // not sold, since no weapon has been chosen
    CHECK(answers == "");
    CHECK(PlayerSave().ShopRoamingData().productIdsPurchase.empty());

    SUBCASE("the failed one is still pending") {
        store.OnPurchased({"a", *store.Find(ProductNamed("shop_gem_pack_2").id)});
        store.OnPurchased({"b", *store.Find(ProductNamed("shop_gem_pack_1").id)});
        store.OnPurchased({"c", *store.Find(ProductNamed("shop_gem_pack_1").id)});
        // The caller still waiting asked for pack 1. It hears false for pack 2, true for its own
        // product, and nothing for the second pack 1, as it has been answered by then.
        CHECK(answers == "false true ");
        // All three deliveries are paid out, including the one with no caller: 2 * 520 for the
        // first purchase with its bonus, then 100 twice, 1240 gems in all.
        CHECK(OwnedGems() == before + 2 * 520 + 100 + 100);  // only the first purchase has the bonus
    }
    SUBCASE("an unknown product stays with the store") {
        ExpectedLog log;
        PreferenceStore::Set("LocalStore", R"({"old": "retired.product"})");
        GameIAP::Instance().Init();
        World::Tick();
        CHECK(log.Errors() == 1);
        CHECK(answers == "false ");
        // The payment stays unconfirmed, so the store keeps it and can deliver it again at another
        // start. The caller remains registered too and still hears true for its own product below.
        CHECK(LocalStore::CountUnconfirmed() == 1);
        CHECK(PlayerSave().ShopRoamingData().productIdsPurchase.empty());
        store.OnPurchased({"a", *store.Find(ProductNamed("shop_gem_pack_1").id)});
        CHECK(answers == "false true ");
    }
    SUBCASE("a paid bundle whose choice is lost asks for it") {
        store.OnPurchased({"a", *store.Find(ProductNamed("Event Leonard Weapon Bundle").id)});
        CHECK(menu->IsShowing(PanelType::PopupItemSelectType));
        CHECK(OwnedGems() == before);
    }
}

TEST_CASE("The local store's sheet buys or cancels") {
    Menu menu;
    Services::UseLocal(true);
    // Cancel comes first. The list of purchases is checked at the start of each pass, so the
    // second pass also proves that cancelling recorded nothing.
    for (const char* button : {"buttonCancel", "buttonAccept"}) {
        CHECK(PlayerSave().ShopRoamingData().productIdsPurchase.empty());
        BuyProduct("starter_pack");
        menu.play.Run(0.5);
        menu.play.SavePictures("store_sheet");
        CHECK(menu.play.Press(button));
        menu.play.Run(0.3);
        if (menu->IsShowing(PanelType::PopupMessage))
            CHECK(menu->GetPanelTop()->Object().Find("textTitle")->Get<Label>()->text == "Purchase not completed");
        menu->CloseAllMenu();
    }
    CHECK(PlayerSave().ShopRoamingData().productIdsPurchase.size() == 1);
}

TEST_CASE("An offer closes when it is bought, also when a new day begins meanwhile") {
    Menu menu;
    Services::UseLocal(true);
    menu.Open(PanelType::PopupFeaturedPack, ShopTabType::Featured_Starter_Pack);
    menu.play.Run(1);
    menu.Tap("buttonIAP");
    // 86,400 seconds are 24 hours, so the day changes while the store's sheet is still open over
    // the offer. The purchase is accepted afterwards and must still close the popup it came from.
    GameSetup::Time().AddTimeServer(86400);
    menu.play.Run(2);
    menu.Tap("buttonAccept");
    menu.play.Run(1);
    CHECK(menu->IsShowing(PanelType::PopupGetReward));
    CHECK(!menu->IsShowing(PanelType::PopupFeaturedPack));
}
