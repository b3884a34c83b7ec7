/*
 * Turns the rows of the shop's sheets into lists of offers and answers lookups in them. Each
 * SHEETS line ties sheets to the parser that receives their rows. Battle passes and monthly packs
 * are found through functions that add a missing entry, and their parsers build the lists with
 * those same functions. GetOffers joins the separate lists, so a new list of paid offers must be
 * added there too.
 */
#include "game/config/shop/ShopTable.hpp"

#include <fmt/core.h>

#include "game/config/import/Sheets.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/text/GameLocalize.hpp"

SHEETS(ShopTable, ParseIAPData, "Products");
SHEETS(ShopTable, ParseGemData, "Gems");
SHEETS(ShopTable, ParseGoldData, "Gold");
SHEETS(ShopTable, ParseEnergyData, "Stamina");
SHEETS(ShopTable, ParseBattlePassData, "Passes", "PassSteps");
SHEETS(ShopTable, ParseMonthlyPackData, "MonthlyCards");
// The member pointer tells ParseData which list to fill, so these sheets need no parser of their
// own.
SHEETS(ShopTable, ParseData<&ShopTable::featuredDatas>, "FeaturedPacks");
SHEETS(ShopTable, ParseData<&ShopTable::flashSales>, "FlashSales");
SHEETS(ShopTable, ParseData<&ShopTable::eventRateUps>, "RateUps");
SHEETS(ShopTable, ParseData<&ShopTable::leonardBundles>, "LeonardBundles");
SHEETS(ShopTable, ParseData<&ShopTable::heros>, "Heroes");
SHEETS(ShopTable, ParseData<&ShopTable::dailyBundles>, "DailyBundles");
SHEETS(ShopTable, ParseData<&ShopTable::weeklyBundles>, "WeeklyBundles");
SHEETS(ShopTable, ParseData<&ShopTable::flashSaleRunes>, "RuneBundles");
SHEETS(ShopTable, ParseData<&ShopTable::skins>, "Skins");
SHEETS(ShopTable, ParseData<&ShopTable::flashSaleReforge>, "ReforgeBundles");
SHEETS(ShopTable, ParseData<&ShopTable::preOrderHero4>, "PreOrders");
SHEETS(ShopTable, ParseData<&ShopTable::hero4Bunder>, "Hero4Bundles");
SHEETS(ShopTable, ParseDataIgnoreAds, "RemoveAds");
SHEETS(ShopTable, ParseData<&ShopTable::listQuestBattlePass>, "QuestPasses");
SHEETS(ShopTable, ParseData<&ShopTable::nonpayUser>, "FirstOffers");

// ---- single offers

std::string EventRateUpData::GetLimit(int bought) const { return GameLocalize::GetLimit(limitType, limit - bought); }
std::string EventRateUpData::GetProfit() const { return GameLocalize::Profit(profit); }

void ShopFeaturedData::ParseData(const CSVRow& row) {
    FlashSaleData::ParseData(row);
    // The leading :: is needed because the member ParseData hides the free function of that name.
    groupType = ::ParseData<ShopTabType>(row, "group_type");
}
void EventRateUpData::ParseData(const CSVRow& row) {
    IShop::ParseData(row);
    profit = ParseDataToInt(row, "profit");
    limit = ParseDataToInt(row, "limit");
    limitType = ::ParseData<LimitType>(row, "limit_type");
}
void MonthlyPackData::ParseData(const CSVRow& row) {
    FlashSaleData::ParseData(row);
    timeLimitDayEnd = ParseDataToFloat(row, "time_limit_day_end");
    // The first row's daily reward is stored whatever its quantity; AddRewardData skips later ones
    // below 1.
    rewardDaily = {::ParseData(row, "daily_")};
}
void MonthlyPackData::AddRewardData(const CSVRow& row) {
    FlashSaleData::AddRewardData(row);
    if (auto reward = ::ParseData(row, "daily_"); reward->quantity >= 1) rewardDaily.push_back(std::move(reward));
}

// ---- the table

Offers<IShop> ShopTable::GetOffers() const {
    Offers<IShop> all;
    auto add = [&](const auto&... lists) { (all.insert(all.end(), lists.begin(), lists.end()), ...); };
    add(gems, golds, energys, monthlyPacks, featuredDatas, flashSales, eventRateUps, leonardBundles, heros, dailyBundles,
        weeklyBundles, flashSaleRunes, skins, flashSaleReforge, preOrderHero4, hero4Bunder, listQuestBattlePass, nonpayUser);
    for (const auto& pass : listBattlePass) add(pass->levels);
    if (adsIgnore) all.push_back(adsIgnore);
    // Offers without a product name have no store product to pay for them.
    std::erase_if(all, [](const auto& offer) { return offer->productNameId.empty(); });
    return all;
}

std::shared_ptr<ShopFeaturedData> ShopTable::GetFeaturedData(ShopTabType groupType) const {
    for (const auto& pack : featuredDatas)
        if (pack->groupType == groupType) return pack;
    return nullptr;
}

// Compares only the first reward: an offer that gives item 3 and then item 5 is found by 3, not by
// 5. Offers without rewards are skipped before the access to element 0.
static std::shared_ptr<IShop> FindReward(const Offers<IShop>& offers, int id) {
    for (const auto& offer : offers)
        if (!offer->itemRewards.empty() && offer->itemRewards[0]->id == id) return offer;
    return nullptr;
}
std::shared_ptr<IShop> ShopTable::GetHeroData(UnitType unitType) const { return FindReward(heros, int(unitType)); }
std::shared_ptr<IShop> ShopTable::GetSkinData(int skinId) const { return FindReward(skins, skinId); }

// Adds an entry for an unknown type, so asking for a pass can change the table. The reference
// survives further additions, as the list holds pointers, but ParseBattlePassData clears the list
// and drops its entries.
BattlePassData& ShopTable::GetBattlePassData(BattlePassType battlePassType) {
    return GetOrCreate(listBattlePass, &BattlePassData::battlePassType, battlePassType);
}
MonthlyPackData& ShopTable::GetMonthlyPackData(MonthlyPackType monthlyPackType) {
    return GetOrCreate(monthlyPacks, &MonthlyPackData::type, monthlyPackType);
}

// Profits of 50, 120 and 80 give 120. An empty group gives 0.
int ShopTable::GetMaxProfit(const Offers<FlashSaleData>& offers) {
    int most = 0;
    for (const auto& offer : offers) most = std::max(most, offer->profit);
    return most;
}

void ShopTable::RefreshData() {
    for (const auto& pack : featuredDatas) pack->RefreshData();
    // Loops over pointers, since a list of the vectors themselves would copy them.
    for (const auto* offers : {&flashSales, &flashSaleReforge, &flashSaleRunes})
        for (const auto& offer : *offers) offer->RefreshData();
}

// ---- the sheets

template <auto list> void ShopTable::ParseData(const CSVRows& rows) {
    // Derives the offer class from the list's element type, for example ShopFeaturedData for
    // featuredDatas. The [0] inside decltype is never evaluated, so the list may be empty here.
    this->*list = ParseOffers<std::decay_t<decltype(*(this->*list)[0])>>(rows);
}

// Makes one offer of each row without grouping, so the index that GetGem and GetEnergy take is the
// row's position in the sheet.
static Offers<IShop> ParseCurrency(const CSVRows& rows, ItemType reward) {
    Offers<IShop> packs;
    for (const CSVRow& row : rows) packs.emplace_back(std::make_shared<IShop>())->ParseData(row, reward, ItemType::Gem);
    return packs;
}
void ShopTable::ParseGemData(const CSVRows& rows) { gems = ParseCurrency(rows, ItemType::Gem); }
void ShopTable::ParseGoldData(const CSVRows& rows) { golds = ParseCurrency(rows, ItemType::Coin); }
void ShopTable::ParseEnergyData(const CSVRows& rows) { energys = ParseCurrency(rows, ItemType::Stamina); }

void ShopTable::ParseDataIgnoreAds(const CSVRows& rows) {
    adsIgnore = std::make_shared<IShop>();
    adsIgnore->ParseData(rows.at(0));
}

void ShopTable::ParseBattlePassData(const CSVRows& offers, const CSVRows& steps) {
    listBattlePass.clear();
    // Creates the pass and the level on first mention, so rows of both sheets meet in one object.
    // Two steps for level 1 with the points 10 and 20 give one level with two points.
    auto levelOf = [&](const CSVRow& row) -> BattlePassLevelData& {
        return GetBattlePassData(::ParseData<BattlePassType>(row, "battle_pass_type"))
            .GetOrCreateLevel(ParseDataToInt(row, "level"));
    };
    for (const CSVRow& row : steps) {
        BattlePassLevelData& level = levelOf(row);
        level.ParseData(row);  // if the level has a row in `offers`, that row replaces these values
        level.GetOrCreatePoint(ParseDataToInt(row, "point")).ParseData(row);
    }
    // Must run after the steps, or their rows would overwrite the values of the offers.
    for (const CSVRow& row : offers) levelOf(row).ParseData(row);
}

void ShopTable::ParseMonthlyPackData(const CSVRows& rows) {
    monthlyPacks.clear();
    for (const CSVRow& row : rows) {
        MonthlyPackType type = ::ParseData<MonthlyPackType>(row, "type");
        // Must be determined before GetMonthlyPackData, which adds the missing pack and would make
        // every row look like a repeat. Rows of the types 1, 1, 2 give two packs, the first with
        // the rewards of two rows.
        bool isNew = std::ranges::none_of(monthlyPacks, [&](const auto& pack) { return pack->type == type; });
        MonthlyPackData& pack = GetMonthlyPackData(type);
        if (isNew) pack.ParseData(row);
        else pack.AddRewardData(row);
    }
}
