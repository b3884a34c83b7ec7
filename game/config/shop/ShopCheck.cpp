// The content check of the shop: each store product pays for one offer, each offer's id is its position, and a claim such
// as "200% more" is true.
#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/AdsTable.hpp"
#include "game/config/shop/GachaTable.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"

namespace {

ShopTable& Shop() { return BaseData::Instance().ShopData(); }

// ---- the value of offers in gems: the cheapest pack of gems sells about 100 for a dollar, the most expensive one 120

// The price of one unit of a currency in the shop's smallest pack.
double PriceOfOne(const Offers<IShop>& packs) {
    // A pack for a video has no price to go by, so the first other one counts. If it sells 2000
    // gold for 100 gems, one gold is worth 0.05 gems.
    for (const auto& pack : packs)
        if (!pack->isAds) return double(pack->itemSpents[0]->quantity) / double(pack->itemRewards[0]->quantity);
    return 0;
}

double Worth(const BaseItem& item) {
    // Worth in gems by grade, with six entries each for the grades 0 to 5.
    constexpr double stones[] = {1, 2.5, 6, 15, 35, 80}, equipment[] = {20, 50, 130, 380, 1500, 4000},
                     runes[] = {30, 60, 130, 380, 1200, 4000};
    // Equipment knows its grade, while for the other graded items the id is the grade: a random
    // rune with id 3 is worth 380 gems. The clamp keeps any id within the six entries, even where
    // it means something else, such as the kind of a ticket.
    auto grade = size_t(std::clamp(int(item.type == ItemType::Equipment ? item.GetGradeType() : GradeType(item.id)), 0, 5));
    switch (item.type) {
        case ItemType::Gem: return 1;
        case ItemType::Coin: return PriceOfOne(Shop().golds);
        case ItemType::Stamina: return PriceOfOne(Shop().energys);
        case ItemType::Ticket: return BaseData::Instance().GachaData().GetPrice(TicketType(item.id));
        case ItemType::EnhancementStones: return stones[grade];
        case ItemType::ReforgingStone: return 5;
        case ItemType::Exp:
        // The point after 150 matters, since 1 / 150 in whole numbers would be 0.
        case ItemType::ExpHero: return 1 / 150.;
        case ItemType::RandomRune: return runes[grade];
        case ItemType::RandomEquipment: return equipment[grade];
        // A known or chosen piece counts a quarter more than a random one: 1875 instead of 1500
        // gems at grade 4.
        case ItemType::Equipment:
        case ItemType::RandomEquipmentType:
        case ItemType::WeaponSelection: return equipment[grade] * 1.25;
        case ItemType::Hero:
        case ItemType::Skin: return 1500;
        // A new kind of reward needs a worth above. Until then it counts as 0, and its offer seems
        // to bring less than it does.
        default: Log::Error("Data/ShopData: nobody knows what {} is worth", item.GetLog()); return 0;
    }
}
double Worth(const BaseItems& items, double times = 1) {
    double sum = 0;
    for (const auto& item : items) sum += Worth(*item) * item->quantity * times;
    return sum;
}

// The free rewards are left out, because players get them without paying for the level.
double WorthOfPaidTrack(const BattlePassLevelData& way) {
    double sum = 0;
    for (const auto& step : way.items) sum += Worth(step->ItemRewardPaids);
    return sum;
}

void CheckProfit(const IShop& offer, int profit, double worth) {
    // A dollar stands for 100 gems. An offer worth 1500 gems for 5 dollars has 1500 / 500 * 100 -
    // 100 = 200% more. Only a shortfall is reported, so an offer may bring more than it promises.
    double more = worth / (double(offer.priceValue) * 100) * 100 - 100;
    if (more < profit) Log::Error("Data/ShopData: {} promises {}% more, and has {:.0f}%", offer.productNameId, profit, more);
}
template <class Offer> void CheckProfits(const Offers<Offer>& offers) {
    // Offers without a product cost no money, so there is no price to compare with.
    for (const auto& offer : offers)
        if (!offer->productNameId.empty()) CheckProfit(*offer, offer->profit, Worth(offer->itemRewards));
}
void CheckProfits() {
    ShopTable& shop = Shop();
    CheckProfits(shop.featuredDatas);
    for (const auto* offers : {&shop.flashSales, &shop.leonardBundles, &shop.flashSaleRunes, &shop.flashSaleReforge,
                               &shop.preOrderHero4, &shop.hero4Bunder, &shop.nonpayUser})
        CheckProfits(*offers);
    for (const auto* offers : {&shop.eventRateUps, &shop.dailyBundles, &shop.weeklyBundles}) CheckProfits(*offers);
    // Daily rewards count for one day more than timeLimitDayEnd: a value of 29 means 30 times the
    // daily rewards, on top of those that come at once.
    for (const auto& card : shop.monthlyPacks)
        CheckProfit(*card, card->profit, Worth(card->itemRewards) + Worth(card->rewardDaily, card->timeLimitDayEnd + 1));
    for (const auto& pass : shop.listBattlePass)
        for (const auto& way : pass->levels)
            if (!way->productNameId.empty()) CheckProfit(*way, way->profit, Worth(way->itemRewards) + WorthOfPaidTrack(*way));
    // The season is described in two places: the quest pass list has the price and the rewards
    // that come at once, while level 0 of the Quests pass has the promised percentage and the paid
    // track.
    const BattlePassLevelData& season = shop.GetBattlePassData(BattlePassType::Quests).GetOrCreateLevel(0);
    const IShop& ticket = *shop.listQuestBattlePass.at(0);
    CheckProfit(ticket, season.profit, Worth(ticket.itemRewards) + WorthOfPaidTrack(season));
}

// ---- products and places

void CheckProducts() {
    Offers<IShop> offers = Shop().GetOffers();
    std::set<std::string> ids, names;
    for (const IAPProduct& product : Shop().productCatalogue.Products) {
        // An insert tells whether the value was new, which catches a repeated id or name.
        if (!ids.insert(product.id).second || !names.insert(product.name).second)
            Log::Error("Data/ShopData: the product {} is there twice", product.name);
        // With no offer the product could not be bought, and with two a purchase would not tell
        // which one was meant.
        auto count = std::ranges::count(offers, product.name, [](const auto& offer) { return offer->productNameId; });
        if (count != 1) Log::Error("Data/ShopData: {} offers are paid for with {}", count, product.name);
    }
    for (const auto& offer : offers) {
        // This is the opposite direction, from offer to product. An empty product name would fail
        // here, so GetOffers must return just the offers that are sold for money.
        if (!names.contains(offer->productNameId)) Log::Error("Data/ShopData: the store has no {}", offer->productNameId);
        if (offer->priceValue <= 0 || offer->itemRewards.empty())
            Log::Error("Data/ShopData: {} has no price, or brings nothing", offer->productNameId);
    }
}

template <class Offer> void CheckPlaces(const Offers<Offer>& offers, const char* what) {
    if (offers.empty()) Log::Error("Data/ShopData: there are no {}", what);
    for (size_t place = 0; place < offers.size(); place++) {
        // Ids start at 0 and have no gaps: with the ids 0, 1 and 3, the last one is reported, as
        // it stands at place 2.
        if (offers[place]->id != int(place))
            Log::Error("Data/ShopData: {} of the {} stands at {}", offers[place]->id, what, place);
        if (!offers[place]->GetIcon()) Log::Error("Data/ShopData: {} {} has no picture", place, what);
    }
}
void CheckPlaces() {
    ShopTable& shop = Shop();
    // A new list of offers needs a line here, and one in CheckProfits if its offers promise a
    // percentage.
    CheckPlaces(shop.gems, "gems");
    CheckPlaces(shop.golds, "gold");
    CheckPlaces(shop.energys, "stamina");
    CheckPlaces(shop.featuredDatas, "featured packs");
    CheckPlaces(shop.flashSales, "flash sales");
    CheckPlaces(shop.eventRateUps, "rate-ups");
    CheckPlaces(shop.leonardBundles, "Leonard's bundles");
    CheckPlaces(shop.heros, "heroes");
    CheckPlaces(shop.skins, "skins");
    CheckPlaces(shop.dailyBundles, "daily bundles");
    CheckPlaces(shop.weeklyBundles, "weekly bundles");
    CheckPlaces(shop.flashSaleRunes, "rune bundles");
    CheckPlaces(shop.flashSaleReforge, "reforge bundles");
    CheckPlaces(shop.preOrderHero4, "pre-orders");
    CheckPlaces(shop.hero4Bunder, "bundles of the fourth hero");
    CheckPlaces(shop.listQuestBattlePass, "season passes");
    CheckPlaces(shop.nonpayUser, "first offers");
}

// ---- assumptions of screens and purchases

void Expect(bool isSo, const char* what) {
    if (!isSo) Log::Error("Data/ShopData: {}", what);
}
// Whether the first offer costs a video, and the others are products with numbered names.
bool IsSold(const Offers<EventRateUpData>& offers, const std::string& product) {
    // For "Daily Bundle", the offer with id 3 must be the product "Daily Bundle 3". Together with
    // the count at the end, this makes one offer for a video, with id 0, and five products.
    for (const auto& offer : offers)
        if (offer->isAds != (offer->id == 0) ||
            (offer->id > 0 && offer->productNameId != fmt::format("{} {}", product, offer->id)))
            return false;
    return offers.size() == 6;
}
void CheckFreePack(const Offers<IShop>& packs, TriggerAdsType place) {
    for (const auto& pack : packs) {
        if (!pack->isAds) continue;
        // The shop shows the reward of the pack, while the video pays the one in the ads table, so
        // each video of the day must match the pack in type and quantity. The placement needs an
        // entry in that table, because GetAdsData returns null without one.
        auto videos = BaseData::Instance().AdsData().GetAdsData(place);
        for (const BaseItems& reward : videos->itemRewards)
            if (reward[0]->type != pack->itemRewards[0]->type || reward[0]->quantity != pack->itemRewards[0]->quantity)
                Log::Error("Data/AdsData: {} pays something else than the shop shows", NameOf(place));
    }
}
void CheckUses() {
    ShopTable& shop = Shop();
    CheckFreePack(shop.gems, TriggerAdsType::ShopGem);
    CheckFreePack(shop.golds, TriggerAdsType::ShopGold);
    CheckFreePack(shop.energys, TriggerAdsType::ShopStamina);
    Expect(IsSold(shop.dailyBundles, "Daily Bundle") && IsSold(shop.weeklyBundles, "Weekly Bundle"),
           "bundles must be one free one and five numbered products");
    for (ShopTabType group : {ShopTabType::Featured_Starter_Pack, ShopTabType::Featured_Expert_Pack}) {
        auto pack = shop.GetFeaturedData(group);
        // The null test must come first, as the rest reads the pack. Both amounts are looked up
        // with id 0, so gems or gold under another id count as missing.
        Expect(pack && pack->GetQuantityReward(ItemType::Gem, 0) > 0 && pack->GetQuantityReward(ItemType::Coin, 0) > 0,
               "featured packs show gems and gold");
    }
    for (const auto& sale : shop.flashSales) Expect(sale->itemRewards.size() >= 3, "flash sales show three rewards");
    for (const auto& offer : shop.heros) Expect(offer->itemRewards[0]->type == ItemType::Hero, "heroes come first");
    for (const auto& offer : shop.skins) Expect(offer->itemRewards[0]->type == ItemType::Skin, "skins come first");
    for (MonthlyPackType type : ValuesOf<MonthlyPackType>()) {
        const BaseItems& rewards = shop.GetMonthlyPackData(type).itemRewards;
        // The size is tested first, so that both places exist when their types are read. The order
        // matters too: gold before gems fails.
        Expect(rewards.size() == 2 && rewards[0]->type == ItemType::Gem && rewards[1]->type == ItemType::Coin,
               "monthly cards bring gems, then gold");
    }
}

void CheckPasses() {
    for (BattlePassType type : ValuesOf<BattlePassType>()) {
        BattlePassData& pass = Shop().GetBattlePassData(type);
        // This relies on Campaign1 to Campaign4 having consecutive numbers. A pass outside that
        // range is expected to have a single way.
        size_t ways = type >= BattlePassType::Campaign1 && type <= BattlePassType::Campaign4 ? 3 : 1;  // one for each difficulty
        if (pass.levels.size() != ways) Log::Error("Data/ShopData: the pass {} has {} ways", NameOf(type), pass.levels.size());
        for (const auto& way : pass.levels) {
            bool isInOrder = std::ranges::is_sorted(way->items, {}, &BattlePassItemData::Point);
            // Each step needs both a free and a paid reward; one empty list is enough to fail.
            bool isPaid = std::ranges::none_of(
                way->items, [](const auto& step) { return step->ItemRewardFrees.empty() || step->ItemRewardPaids.empty(); });
            if (!way->productNameId.empty()) Expect(way->itemRewards.size() == 1, "a pass shows one reward that comes at once");
            if (way->items.empty() || !isInOrder || !isPaid)
                Log::Error("Data/ShopData: steps of the pass {} are out of order, or pay nothing", NameOf(type));
        }
    }
    // The season screen shows one level for each thousand points, highlights every tenth, and enlarges the first reward.
    const auto& steps = Shop().GetBattlePassData(BattlePassType::Quests).GetOrCreateLevel(0).items;
    // The first step needs no points: steps 0, 1 and 2 stand at 0, 1000 and 2000.
    for (size_t i = 0; i < steps.size(); i++) Expect(steps[i]->Point == int(i) * 1000, "a level of the season takes 1000 points");
    Expect(steps.size() % 10 == 0, "a season has tens of levels");
    // A season without steps passes the test for tens, since 0 % 10 is 0, so it has to be caught
    // here.
    Expect(!steps.empty() &&
               std::ranges::any_of(steps[0]->ItemRewardPaids, [](const auto& item) { return item->type == ItemType::Equipment; }),
           "the first prize of a season is equipment");
}

void AskForTexts() {
    // The texts are thrown away: the calls are there to look up each key while Localization::Check
    // runs. A new kind of offer text should be asked for here as well.
    for (const auto& offer : Shop().GetOffers()) {
        offer->Title();
        if (!offer->decriptionKey.empty()) offer->Decription();
    }
    for (const auto& offer : Shop().skins)
        Expect(offer->Title() == offer->itemRewards[0]->Name(), "a skin is sold under its name");
    for (const Offers<IShop>* packs : {&Shop().gems, &Shop().golds, &Shop().energys})
        for (const auto& pack : *packs) pack->Title();
    // Ids count from 0 but these keys from 1, so the sale with id 0 uses
    // "shop/flash_sale_title_1". The pattern is a variable and no constant, which is why it goes
    // through fmt::runtime.
    for (const auto& sale : Shop().flashSales)
        for (const char* key : {"shop/flash_sale_title_{}", "shop/flash_sale_decripton_{}"})
            GameLocalize::GetText(fmt::format(fmt::runtime(key), sale->id + 1));
}

// Initialising this constant registers the checks, so no other code has to name them. The && stops
// at the first registration that returns false, and the ones after it would then be left out.
const bool areChecked = ContentCheck::Add(CheckProducts) && ContentCheck::Add(CheckPlaces) && ContentCheck::Add(CheckProfits) &&
    ContentCheck::Add(CheckUses) && ContentCheck::Add(CheckPasses) && Localization::Check(AskForTexts);

}  // namespace
