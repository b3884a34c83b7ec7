// Buys every product where the game sells it, and checks that the player gets what the screen shows, and can use it.
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/config/units/SkinTable.hpp"
#include "game/items/DataUtility.hpp"
#include "game/progression/heroes/UIHeros.hpp"
#include "game/progression/heroes/UISkins.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/records/items/SkinRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/offers/UIFlashSaleItem.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "tests/support/Menu.hpp"

namespace {
// Buys each product as different players and compares three things: what the offer promises, what
// its screen shows and what the save gains. PlacesOfSale tells where a product is sold, and Buyer
// resets the save and presses the button there. CountAll turns the save into counts by kind before
// and after, while AddPromise writes the rewards under the same names, so that Describe can
// compare both as text. The save is global and shared by all helpers, so Begin must run before
// anything is counted or bought.
ShopTable& Catalogue() { return BaseData::Instance().ShopData(); }
UnitRoamingData& OwnedHeroes() { return PlayerSave().UnitRoamingData(); }

struct PlaceOfSale {
    std::string product;
    PanelType screen = PanelType::none;  // none: no screen sells the product any more, but those who have paid still get it
    // Handed to the screen when it opens, for example a shop tab, an index, a hero or a bundle.
    // Its type has to be the one that the screen expects.
    std::any payload;
    std::string offer, button;  // names of the offer's object, if any, and of the button in it
    // Runs after the screen has opened and before the offer is looked up, for products that appear
    // only after some clicks.
    void (*prepare)(SceneObject& screen) = nullptr;
};

// Clicks through the skins of a tab until the button for real money appears. If no skin brings it
// up, the button stays hidden and Buy reports the product as not on sale.
void ShowSkinForSale(SceneObject& screen, const char* tab) {
    screen.Find(tab)->Get<Button>()->Click();
    for (Button& skin : screen.GetInChildren<UISkins>()->Object().GetAllInChildren<Button>()) {
        if (screen.Find("buttonIAP")->IsActive()) return;
        skin.Click();
    }
}

std::vector<PlaceOfSale> PlacesOfSale() {
    using enum PanelType;
    std::vector<PlaceOfSale> places;
    auto add = [&](std::string product, PanelType screen, std::any payload, std::string offer, std::string button,
                   void (*prepare)(SceneObject&) = nullptr) {
        places.push_back({std::move(product), screen, std::move(payload), std::move(offer), std::move(button), prepare});
    };
    auto numbered = [](const char* name, int number) { return fmt::format("{}{}", name, number); };

    for (int n = 1; n <= 6; n++)
        add(numbered("shop_gem_pack_", n), PanelShop, ShopTabType::Currency_Gem, numbered("UIShopCurrency/Pack", n),
            "buttonClick");
    add("starter_pack", PopupFeaturedPack, ShopTabType::Featured_Starter_Pack, "", "buttonIAP");
    add("expert_pack", PopupFeaturedPack, ShopTabType::Featured_Expert_Pack, "", "buttonIAP");
    // The popup counts its offers from zero, so flash_sale_1 opens with 0 and flash_sale_11 with
    // 10.
    for (int n = 1; n <= 11; n++) add(numbered("flash_sale_", n), PopupFlashSale, n - 1, "", "buttonIAP");
    for (int n : {1, 2}) {
        std::string offer = numbered("flashSale", n);
        add(numbered("Flash Sale Rune ", n), PopupRuneBundle, {}, offer, "buttonClick");
        add(numbered("qx.flashsale.reforge", n), PopupReforgeBundle, {}, offer, "buttonClick");
        add(numbered("ultra.bundle.", n), PopupNonpayUser, {}, offer, "buttonClick");
        add(fmt::format("Pre Order {} Hero 4", n), PanelEventHero4, 1, "PreOrderPage/" + offer, "buttonClick");
    }
    for (int n = 3; n <= 6; n++) add(numbered("Flash Sale Rune ", n), none, {}, "", "");
    add("Event Leonard Exp Bundle", PopupLeonardBundle, {}, "flashSale1", "buttonClick");
    add("Event Leonard Weapon Bundle", PopupLeonardBundle, {}, "flashSale2", "buttonClick");
    add("Hero Leonard Bundle", PopupLeonardBundle, {}, "", "buttonIAPRaw");
    add("Hero Zizovu", PanelHero, {}, "", "buttonIAP", [](SceneObject& screen) {
        // The hero's enum value serves as the index of his button, so the buttons have to stand in
        // the order of UnitType.
        screen.GetInChildren<UIHeros>()->Object().GetAllInChildren<Button>()[int(UnitType::Zizovu)].Click();
    });
    add("Skin Zizovu Armor", PanelSkin, UnitType::Zizovu, "", "buttonIAP",
        [](SceneObject& screen) { ShowSkinForSale(screen, "buttonCostume"); });
    add("Skin Zizovu Weapon", PanelSkin, UnitType::Zizovu, "", "buttonIAP",
        [](SceneObject& screen) { ShowSkinForSale(screen, "buttonWeapon"); });
    // Bundles 1 and 3 share one place on the page. Which of them is there depends on the player's
    // heroes, and Buy tells them apart by the data of the row.
    for (int n = 1; n <= 3; n++)
        add(numbered("Hero 4 Bundle ", n), PanelEventHero4, 3, n == 2 ? "BundlePage/flashSale2" : "BundlePage/flashSale1",
            "buttonClick");
    add("Hero 4 Path", PanelEventHero4, 2, "PathPage", "buttonIAP");
    add("Level Pass", PanelShop, ShopTabType::AccountBattlePass, "UIBattlePass/Paid", "buttonIAP");
    for (int map = 1; map <= 4; map++)
        for (int mode = 0; mode < 3; mode++) {
            // The tabs of the first three maps follow each other, three modes for each map: map 2
            // with mode 1 is 3 * 1 + 1 = 4 tabs after the first. Map 4 counts from its own first
            // tab.
            int tab = map < 4 ? int(ShopTabType::Campaign1NormalBattlePass) + 3 * (map - 1) + mode
                              : int(ShopTabType::Campaign4NormalBattlePass) + mode;
            add(fmt::format("Campaign Pass {} {}", map, NameOf(ChapterMode(mode))), PanelShop, ShopTabType(tab),
                "UIBattlePass/Paid", "buttonIAP");
        }
    add("qx.battlepass.season1", PopupQuestBattlePassBundle, {}, "normal", "buttonClick");
    add("qx.battlepass.plus.season1", PopupQuestBattlePassBundle, {}, "plus", "buttonClick");
    add("Monthly Card", PanelShop, ShopTabType::MonthlyPack, "UIMonthlyPack/Cards/normal", "buttonIAP");
    add("Super Monthly Card", PanelShop, ShopTabType::MonthlyPack, "UIMonthlyPack/Cards/super", "buttonIAP");
    for (int n = 1; n <= 5; n++) {
        add(numbered("Daily Bundle ", n), PopupDailyBundle, Catalogue().dailyBundles.at(size_t(n)), "", "buttonIAP");
        add(numbered("Weekly Bundle ", n), PopupDailyBundle, Catalogue().weeklyBundles.at(size_t(n)), "", "buttonIAP");
        add(n < 5 ? numbered("event_rate_up_", n) : "event_rate_up_darirav_set_5", PanelEventRateUp, {}, numbered("Offer", n),
            "buttonIAP");
        add(numbered("Ticket Package ", n), none, {}, "", "");
    }
    add("qx.removeads.1", PopupRemoveAds, {}, "", "buttonIAP");
    return places;
}

// ---- what a player owns, by kind

using Wealth = std::map<std::string, int>;

// Turns level and experience into one number by adding what all earlier levels have cost. A hero
// of level 3 with 50 points counts the costs of levels 0, 1 and 2 plus 50. A reward of 500 thus
// raises the number by 500 even if the hero gains levels by it. Rounding comes last, so that
// fractions do not add up to an error.
int ExperienceOf(UnitType hero) {
    const UnitUserData& record = *OwnedHeroes().GetUnit(hero);
    float sum = record.exp;
    for (int level = 0; level < record.level; level++) sum += UnitUserData(hero, level).GetExpNextLevel();
    return int(std::lround(sum));
}

Wealth CountAll() {
    Wealth all;
    for (ItemType type : ValuesOf<ItemType>()) {
        // Enhancement stones and tickets come in several sorts, each with its own id. Other types
        // are counted under id 0 alone, and types without an amount in the save are skipped.
        int ids = type == ItemType::EnhancementStones ? 6 : type == ItemType::Ticket ? 4 : 1;
        for (int id = 0; id < ids; id++)
            if (Amount* amount = PlayerSave().CurrencyRoammingData().GetAmount(type, id))
                all[fmt::format("{} {}", NameOf(type), id)] = *amount;
    }
    // Equipment and runes are counted by grade and not by piece, because a random reward settles
    // the grade but not which piece it will be.
    for (const auto& piece : PlayerSave().AccessoryRoamingData().GetEquipments())
        all[fmt::format("{} equipment", NameOf(piece->GradeType()))]++;
    for (const auto& rune : PlayerSave().RuneRoamingData().runes) all[fmt::format("{} rune", NameOf(GradeType(rune->id)))]++;
    for (UnitType hero : GameSetup::Instance()->unlockHeroes) {
        all[NameOf(hero)] = OwnedHeroes().IsUnlockHero(hero);
        all["experience of " + NameOf(hero)] = ExperienceOf(hero);
    }
    for (const SkinData& skin : BaseData::Instance().SkinData().skins)
        all[fmt::format("skin {}", skin.id)] = PlayerSave().SkinRoammingData().IsUnlockSkin(skin.id);
    all["RemoveAds"] = PlayerSave().AdsRoamingData().isActiveIgnoreAds;
    return all;
}

// Adds a reward under the very names that CountAll uses. A new kind of reward needs the same name
// in both, or the comparison in the test fails.
void AddPromise(Wealth& all, const BaseItem& reward) {
    using enum ItemType;
    // Random rewards and runes carry their grade in the id, whereas a given piece of equipment has
    // to be asked for it.
    std::string grade = reward.type == Equipment ? NameOf(reward.GetGradeType()) : NameOf(GradeType(reward.id));
    switch (reward.type) {
        case Equipment:
        case RandomEquipment:
        case RandomEquipmentType:
        case WeaponSelection: all[grade + " equipment"] += reward.quantity; break;
        case Rune:
        case RandomRune: all[grade + " rune"] += reward.quantity; break;
        case Hero: all[NameOf(UnitType(reward.id))] += reward.quantity; break;
        case ExpHero: all["experience of " + NameOf(UnitType(reward.id))] += reward.quantity; break;
        case Exp:
            // Each hero of the pair gets the full amount: 100 points mean 100 for the first and
            // 100 for the second, if there is one.
            for (UnitType hero :
                 {PlayerSave().CampaignRoamingData().primaryHero, PlayerSave().CampaignRoamingData().secondaryHero})
                if (hero != UnitType::None) all["experience of " + NameOf(hero)] += reward.quantity;
            break;
        case Skin: all[fmt::format("skin {}", reward.id)] += reward.quantity; break;
        // Set and not added, since CountAll knows this only as a yes or no.
        case RemoveAds: all["RemoveAds"] = 1; break;
        default: all[fmt::format("{} {}", NameOf(reward.type), reward.id)] += reward.quantity;
    }
}

// Lists the kinds whose count has changed, such as 5 gems growing to 105 as x100. Without before,
// it lists the counts themselves. The map keeps the kinds sorted, so equal gains give equal texts
// in whatever order the rewards came.
std::string Describe(const Wealth& after, const Wealth& before = {}) {
    std::string text;
    for (const auto& [kind, count] : after) {
        auto earlier = before.find(kind);
        int more = count - (earlier == before.end() ? 0 : earlier->second);
        if (more != 0) text += fmt::format("{} x{}, ", kind, more);
    }
    return text;
}

// ---- what is shown, and what is useful

bool IsShown(const SceneObject& offer, const BaseItem& reward) {
    // An item view counts if it shows the same item in at least the promised quantity. Otherwise a
    // label will do, with the short form of the amount or, for a single piece, its name or just
    // x1.
    for (const UIBaseItem& view : offer.GetAllInChildren<UIBaseItem>(SceneObject::ActiveOnly))
        if (view.data && view.data->IsSameID(reward) && view.data->quantity >= reward.quantity) return true;
    std::string amount = DataUtility::GetFormatCurrencyVeryShort(reward.quantity);
    for (const Label& label : offer.GetAllInChildren<Label>(SceneObject::ActiveOnly)) {
        std::string text = label.text;
        // Labels may group their digits with commas, so these are removed before the search.
        std::erase(text, ',');
        if (text == "x1" || text.find(reward.quantity > 1 ? amount : reward.Name()) != std::string::npos) return true;
    }
    return reward.type == ItemType::RemoveAds;
}

bool HasUse(const BaseItem& reward) {
    auto canWield = [](WeaponType weapon) {
        return std::ranges::any_of(OwnedHeroes().GetUnitUnlock(),
                                   [&](UnitType hero) { return DataUtility::CanEquip(weapon, hero); });
    };
    // A random weapon may be of any type, so it is surely useful only if the unlocked heroes can
    // wield all types between them. The type None is no weapon and is left out.
    bool canWieldAll = std::ranges::all_of(ValuesOf<WeaponType>(),
                                           [&](WeaponType weapon) { return weapon == WeaponType::None || canWield(weapon); });
    switch (reward.type) {
        case ItemType::Equipment: return canWield(BaseData::Instance().AccessoryData().GetEquipment(reward)->weaponType);
        case ItemType::RandomEquipment: return canWieldAll;
        case ItemType::RandomEquipmentType: return EquipmentType(reward.branchType) != EquipmentType::Weapon || canWieldAll;
        case ItemType::ExpHero: return OwnedHeroes().IsUnlockHero(UnitType(reward.id));
        case ItemType::Skin: return OwnedHeroes().IsUnlockHero(BaseData::Instance().SkinData().GetSkin(reward.id)->unitType);
        default: return true;
    }
}

// Rewards that a purchase brings only over time: the daily ones of a monthly card and the paid
// steps of a battle pass. They are not in the save right after buying, so the test checks just
// their use. The offer is matched by address, so it must be the catalogue's own object and not a
// copy.
BaseItems LaterRewards(const IShop& offer) {
    BaseItems rewards;
    for (const auto& card : Catalogue().monthlyPacks)
        if (card.get() == &offer) rewards = card->rewardDaily;
    for (const auto& pass : Catalogue().listBattlePass)
        for (const auto& way : pass->levels)
            for (const auto& step : way->items)
                if (way.get() == &offer) std::ranges::copy(step->ItemRewardPaids, std::back_inserter(rewards));
    return rewards;
}

// ---- buying

class Buyer : public Menu {
public:
    void Begin(const std::vector<UnitType>& heroes, bool isPreOrder) {
        // Goes back to the main menu, as one call may not be enough. The limit keeps the test from
        // hanging if the menu is never reached.
        for (int pass = 0; pass < 12 && !(*this)->IsShowingMainMenu(); pass++) (*this)->CloseAllMenu();
        // Must come before the heroes are unlocked and the events are set, as these belong to the
        // save that is cleared here.
        BaseRoamingData::ClearData();
        Log::isShown = true;
        for (UnitType hero : heroes) OwnedHeroes().UnlockUnit(hero);
        int64_t now = GameSetup::Time().NowInSeconds();
        for (EventOnlineType type : ValuesOf<EventOnlineType>())
            if (BaseEventOnlineUserData* event = PlayerSave().EventOnlineRoamingData().GetEventData(type)) {
                event->isOpenEvent = true;
                // All events are open, but for a pre-order they begin only tomorrow. For other
                // products they began yesterday, and in both cases nine days remain.
                event->startTime = now + (isPreOrder ? day : -day);
                event->endTime = now + 9 * day;
            }
    }

    // Returns false if the product is not on sale for this player.
    bool Buy(const PlaceOfSale& place, const IShop& offer) {
        if (place.screen == PanelType::none) {
            GameIAP::Instance().Purchase(offer, {});
        } else {
            SceneObject& screen = Open(place.screen, place.payload)->Object();
            if (place.prepare) place.prepare(screen);
            SceneObject* shown = place.offer.empty() ? &screen : screen.Find(place.offer);
            REQUIRE(shown);
            UIFlashSaleItem* row = shown->Get<UIFlashSaleItem>();
            SceneObject* button = shown->Find(place.button);
            REQUIRE(button);
            // There are three ways not to be on sale: the button is hidden, the row holds another
            // offer, or the row is locked. Offers without such a row depend on the button alone.
            if (!button->IsActive() || (row && (row->data.get() != &offer || row->goLockButton->IsActive()))) return false;
            for (const auto& reward : offer.itemRewards) CHECK_MESSAGE(IsShown(*shown, *reward), "not shown: ", reward->Name());
            button->Get<Button>()->Click();
        }
        play.Run(0.1);
        // Begin has emptied the save, so any product id in this list comes from the purchase just
        // made.
        return !PlayerSave().ShopRoamingData().productIdsPurchase.empty();
    }

private:
    static constexpr int64_t day = 86400;
};
}  // namespace

TEST_CASE("Every product brings what its screen shows, and nothing that the player cannot use") {
    struct {
        const char* name;
        std::vector<UnitType> heroes;
        // The names have to come in the order of PlacesOfSale, each followed by a comma and a
        // space, because the test compares the whole text.
        std::string notOffered;
    } players[] = {
        {"a new player", {}, "Skin Zizovu Armor, Skin Zizovu Weapon, Hero 4 Bundle 3, "},
        {"one who has come far", {UnitType::Davadezu}, "Skin Zizovu Armor, Skin Zizovu Weapon, Hero 4 Bundle 3, "},
        {"one who has every hero",
         {UnitType::Davadezu, UnitType::Leonard, UnitType::Zizovu},
         "Pre Order 1 Hero 4, Pre Order 2 Hero 4, Event Leonard Exp Bundle, Hero Leonard Bundle, Hero Zizovu, Hero 4 Bundle 1, "},
    };
    Buyer buyer;
    std::vector<PlaceOfSale> places = PlacesOfSale();
    // A product that is added to the catalogue without a place of sale makes this fail. Names that
    // the catalogue does not know are caught by the REQUIRE in the loop.
    CHECK(places.size() == Catalogue().productCatalogue.Products.size());
    for (const auto& player : players) {
        CAPTURE(std::string(player.name));
        std::string notOffered;
        for (const PlaceOfSale& place : places) {
            CAPTURE(place.product);
            bool isPreOrder = place.product.starts_with("Pre Order");
            buyer.Begin(player.heroes, isPreOrder);
            const IAPProduct* product = Catalogue().productCatalogue.FindByName(place.product);
            REQUIRE(product);
            std::shared_ptr<IShop> offer = GameIAP::Instance().GetData(*product);

            Wealth promised;
            for (const auto& reward : offer->itemRewards) AddPromise(promised, *reward);
            // Each purchase starts from an empty save and is thus the first of its kind, so the
            // extras for a first purchase are always due.
            for (const auto& extra : offer->itemRewardFirstExtras) AddPromise(promised, *extra);
            if (isPreOrder) promised.clear();  // a pre-order is granted when the event begins
            // Some rewards let the player choose. The choice has to be stored before buying, under
            // a key made of the product and the position of the reward, so that the purchase can
            // find it.
            for (size_t i = 0; i < offer->itemRewards.size(); i++) {
                const BaseItem& reward = *offer->itemRewards[i];
                if (!IsItemSelect(reward.type)) continue;
                std::shared_ptr<BaseItem> first = DataUtility::GetDataAutoSelect(reward, EquipmentType::Weapon);
                CHECK(HasUse(*first));
                PlayerSave().EquipmentSelectRoamingData().SetItem(DataUtility::GetKeyItemSelect(place.product, 0, int(i)),
                                                                  *first);
            }

            // Counted after Begin and the choices but before the screen opens, so the difference
            // also contains anything that opening the screen might grant.
            Wealth before = CountAll();
            if (!buyer.Buy(place, *offer)) {
                notOffered += place.product + ", ";
                continue;
            }
            CHECK(Describe(CountAll(), before) == Describe(promised));
            CHECK(Log::errors == 0);
            if (isPreOrder) continue;
            // Checked after the purchase, since a bundle may contain a hero together with the
            // things that only he can use. The rewards that come later are held to the same rule.
            for (const BaseItems& rewards : {offer->itemRewards, LaterRewards(*offer)})
                for (const auto& reward : rewards) CHECK_MESSAGE(HasUse(*reward), "of no use: ", reward->Name());
        }
        CHECK(notOffered == player.notOffered);
    }
}
