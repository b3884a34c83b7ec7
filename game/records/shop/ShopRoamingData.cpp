/*
 * Keeps the player's shop state: passes, timed offers, monthly cards, bundle counts and purchased
 * ids. Passes and offers have one state per type or id, and the Buy functions lead from a store id
 * through the shop table to that state. Monthly cards differ, since each purchase adds another
 * card and old ones stay in the list. RefreshData handles the change of day, and Repair brings
 * saved times and indexes back into range.
 */
#include "game/records/shop/ShopRoamingData.hpp"

#include "engine/services/Later.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/saving/StoredRange.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/shop/purchases/GameIAP.hpp"

static ShopTable& Shop() { return BaseData::Instance().ShopData(); }

// ---- entries

BattlePassUserData& ShopRoamingData::GetBattlePass(BattlePassType battlePassType) {
    return GetOrCreate(listBattlePass, &BattlePassUserData::battlePassType, battlePassType);
}
FeaturedPackUserData& ShopRoamingData::GetFeaturedPack(ShopTabType groupType) {
    return GetOrCreate(featuredPacks, &FlashSaleUserData::id, int(groupType));
}
FlashSaleUserData& ShopRoamingData::GetFlashSale(int id) { return GetOrCreate(flashSales, &FlashSaleUserData::id, id); }
NonpayBundleUserData& ShopRoamingData::GetNonpayUser(int id) { return GetOrCreate(nonpayUser, &FlashSaleUserData::id, id); }
ReforgeBundleUserData& ShopRoamingData::GetReforgeBundle(int id) {
    return GetOrCreate(reforgeUserDatas, &FlashSaleUserData::id, id);
}
// Several cards of a type can be in the list. Returns the earliest entry that has not ended, or
// null if there is none.
std::shared_ptr<MonthlyPackUserData> ShopRoamingData::GetMonthlyPackActives(MonthlyPackType type) const {
    for (const auto& card : monthlyPackUserDatas)
        if (card->monthlyType == type && !card->IsEndTime()) return card;
    return nullptr;
}

// ---- purchases

void ShopRoamingData::BuyFlashSale(const std::string& productId) {
    // An id that is not among the flash sales finds no offer, and nothing changes.
    if (auto offer = Shop().GetFlashSaleData(productId)) GetFlashSale(offer->id).Buy(true);
}
void ShopRoamingData::BuyNonpayUser(const std::string& productId) {
    if (auto offer = Shop().GetNonpayUserData(productId)) GetNonpayUser(offer->id).Buy(true);
}
void ShopRoamingData::BuyReforgeBundle(const std::string& productId) {
    if (auto offer = Shop().GetFlashSaleReforgeData(productId)) GetReforgeBundle(offer->id).Buy(true);
}
void ShopRoamingData::BuyMonthlyPack(MonthlyPackType type) {
    MonthlyPackUserData& card = *monthlyPackUserDatas.emplace_back(std::make_shared<MonthlyPackUserData>());
    card.monthlyType = type;
    card.timeStart = GameSetup::Time().NowInSeconds();
}
bool ShopRoamingData::IsPurchased(const std::string& productId) const {
    return std::ranges::find(productIdsPurchase, productId) != productIdsPurchase.end();
}
// purchasesCounted and totalPurchase belong together: with 5 purchases and 3 counted, only entries
// 3 and 4 are added. This relies on new ids being appended at the end.
float ShopRoamingData::GetEstTotalPurchase() {
    // Adds only new purchases to the total, since this function is called often.
    for (; purchasesCounted < productIdsPurchase.size(); purchasesCounted++) {
        const IAPProduct* product = Shop().productCatalogue.FindById(productIdsPurchase[purchasesCounted]);
        if (auto offer = product ? GameIAP::Instance().GetData(*product) : nullptr) totalPurchase += offer->priceValue;
    }
    return totalPurchase;
}

// ---- active offers

static bool CanBeShown(const std::shared_ptr<FlashSaleUserData>& offer) { return offer->CanShow(); }

bool ShopRoamingData::CanShowFeatured() {
    // A featured pack's CanShow stays true after the purchase, so isBuy has to be tested
    // separately.
    return std::ranges::any_of(featuredPacks, [](const auto& pack) { return !pack->isBuy && pack->CanShow(); });
}
bool ShopRoamingData::CanShowFeaturedPack(ShopTabType groupType) {
    const FeaturedPackUserData& pack = GetFeaturedPack(groupType);
    return !pack.isBuy && pack.CanShow();
}

bool ShopRoamingData::IsEndTimeFeatured(int index) {
    FeaturedPackUserData& pack =
        GetFeaturedPack(index <= 0 ? ShopTabType::Featured_Starter_Pack : ShopTabType::Featured_Expert_Pack);
    // False can also mean that the pack was never started, not only that it is still running.
    return pack.IsOver();
}
ShopTabType ShopRoamingData::GetShopGroupType() {
    return CanShowFeatured() ? ShopTabType::Featured_Expert_Pack : ShopTabType::MonthlyPack;
}
std::shared_ptr<FlashSaleUserData> ShopRoamingData::GetFlashSaleCanShow() {
    // Searches from the back, so the entry added last wins when several offers are running.
    auto newest = std::find_if(flashSales.rbegin(), flashSales.rend(), CanBeShown);
    return newest == flashSales.rend() ? nullptr : *newest;
}
void ShopRoamingData::CheckAndActiveReforgeBundle() {
    // Both offers are started together, so the flag of offer 0 tells whether this was already
    // done.
    if (GetReforgeBundle(0).isActive || !DataUtility::CanUnlockReforge(false)) return;
    for (int id : {0, 1}) GetReforgeBundle(id).SetActiveFeatured();
}

// ---- notifications

static bool CanShowAds(TriggerAdsType place) { return PlayerSave().AdsRoamingData().GetOrCreateAdsType(place).CanShowAds(); }
bool ShopRoamingData::CanShowNotiGemFree() { return CanShowAds(TriggerAdsType::ShopGem); }
bool ShopRoamingData::CanShowNotiStaminaFree() { return CanShowAds(TriggerAdsType::ShopStamina); }
bool ShopRoamingData::CanShowNotiGoldFree() { return CanShowAds(TriggerAdsType::ShopGold); }
bool ShopRoamingData::CanShowNoti() { return CanShowNotiGemFree() || CanShowNotiStaminaFree() || CanShowNotiGoldFree(); }

// Both tests are needed: IsEndTime uses the card's own length from the shop table, while CanClaim
// checks the last claim and a fixed limit of 31 days.
static bool CanPay(const std::shared_ptr<MonthlyPackUserData>& card) { return !card->IsEndTime() && card->CanClaim(); }
bool ShopRoamingData::CanClaimMonthlyPack() const { return std::ranges::any_of(monthlyPackUserDatas, CanPay); }
bool ShopRoamingData::CanShowNotiMonthlyPack() const { return CanClaimMonthlyPack(); }

// Gathers the daily rewards of all cards that can pay, without marking them as claimed. Call it
// before Claim, since a claimed card no longer passes CanPay.
BaseItems ShopRoamingData::GetRewardMonthlyPack() const {
    BaseItems rewards;
    for (const auto& card : monthlyPackUserDatas)
        if (CanPay(card)) std::ranges::copy(card->LocalData().rewardDaily, std::back_inserter(rewards));
    return rewards;
}

// Expired monthly cards are kept but ignored: they were paid for, and the clock may have been wrong.
void ShopRoamingData::RefreshData() {
    for (const auto& card : monthlyPackUserDatas) {
        // A claim made while the clock was ahead leaves timeReward in the future, and CanClaim
        // would refuse rewards until that day.
        ResetTime::PullBack(card->timeReward, GameSetup::Time().EndTimeOfDaySeconds());
        auto refreshDots = [] { PostEvent(nullptr, EventID::RefreshBadge); };
        // Badges are refreshed when the card ends, because CanPay changes at that moment without
        // any action by the player. The callback captures nothing, so it does not depend on the
        // card still existing.
        CallLater(double(card->TimeRemain()), refreshDots);  // in real time: the game may be paused
    }
    dailyWeeklyBundleUserData.RefreshData();
}
void ShopRoamingData::CheatNextDay() {
    for (const auto& offer : featuredPacks) offer->CheatNextDay();
    for (const auto& offer : flashSales) offer->CheatNextDay();
}

void ShopRoamingData::Repair() {
    for (const auto& card : monthlyPackUserDatas) ClampTime(card->timeStart);
    // A generic lambda, since the lists hold different types of offers.
    auto repair = [](const auto& offers) {
        for (const auto& offer : offers) ClampTime(offer->timeStart);
    };
    repair(featuredPacks);
    repair(flashSales);
    repair(nonpayUser);
    repair(reforgeUserDatas);
    repair(runeBundle.bunles);
    for (const auto& pass : listBattlePass) {
        int count = int(Shop().GetBattlePassData(pass->battlePassType).levels.size());
        // In a pass with 3 levels, a saved level of 7 becomes 2. For a pass without levels, max
        // keeps the upper bound at 0, because std::clamp must not get an upper bound below the
        // lower one.
        pass->currentLevel = std::clamp(pass->currentLevel, 0, std::max(count - 1, 0));
        for (const auto& level : pass->levels) ClampCount(level->point);
    }
}
