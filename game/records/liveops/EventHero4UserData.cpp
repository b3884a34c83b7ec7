/*
 * Tracks one player through the new hero's event, from pre-order to the running event. A purchase
 * marks an order as bought and clears claimedPreOrder; from then on OwedOffer yields the offer
 * until the claim sets that flag again. The questions about debts, missing choices and handing
 * over all go through OwedOffer, so they agree on what is owed. Daily visits feed a pass that is
 * stored in the shop record, not here.
 */
#include "game/records/liveops/EventHero4UserData.hpp"

#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/FlashSaleData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/pass/RewardChoice.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

bool EventHero4UserData::IsPreOrder() const {
    // Needs a synced clock, since the remaining time is measured against it. At exactly 0 seconds
    // the pre-order phase is over and IsPath takes over.
    return isOpenEvent && GameSetup::Time().IsSyncedTime() && TimeRemainEndPreorder() > 0;
}
bool EventHero4UserData::IsPath() const { return IsOpen() && TimeRemainEndPreorder() <= 0; }
bool EventHero4UserData::HasHero() const {
    return PlayerSave().UnitRoamingData().IsUnlockHero(ConfigConstants::Instance().EventHero4);
}
int64_t EventHero4UserData::TimeRemainEndPreorder() const { return startTime - GameSetup::Time().NowInSeconds(); }

PreOrderHero4UserData& EventHero4UserData::GetPreOrder(int id) { return GetOrCreate(preOrders, &PreOrderHero4UserData::id, id); }
Hero4BundleUserData& EventHero4UserData::GetBundle(int id) { return GetOrCreate(bundle, &Hero4BundleUserData::id, id); }
std::shared_ptr<PreOrderHero4UserData> EventHero4UserData::GetPreOrderBougth() const {
    for (const auto& order : preOrders)
        if (order->isBuy) return order;
    return nullptr;
}

void EventHero4UserData::BuyPreOrder(int id) {
    claimedPreOrder = false;
    // Copies the start time into the order, so the due date of a paid order does not move if
    // startTime later changes for another run of the event.
    GetPreOrder(id).timeStart = startTime;
    GetPreOrder(id).Buy(true);
    SaveData(false);
}
void EventHero4UserData::BuyBundle(int id) {
    GetBundle(id).Buy(false);
    SaveData(false);
}
void EventHero4UserData::ClaimPreOrder() {
    claimedPreOrder = true;
    SaveData(false);
}

bool EventHero4UserData::Owes(const BaseItem& item) const {
    auto offer = OwedOffer();
    return offer && std::ranges::any_of(offer->itemRewards, [&](const auto& reward) { return reward->IsSameID(item); });
}
int64_t EventHero4UserData::TimeRemainPreOrder() const {
    auto order = GetPreOrderBougth();
    return order ? order->timeStart - GameSetup::Time().NowInSeconds() : 0;
}
std::shared_ptr<FlashSaleData> EventHero4UserData::OwedOffer() const {
    // The flag covers all orders at once, which works because CanBuyPreOrder refuses a second
    // order while a bought one is kept.
    auto order = claimedPreOrder ? nullptr : GetPreOrderBougth();
    return order ? order->GetLocalData() : nullptr;
}
bool EventHero4UserData::AwaitsChoice() const {
    auto offer = OwedOffer();
    return offer && RewardChoice::IsMissing(offer->itemRewards, offer->productNameId);
}
bool EventHero4UserData::HandOverPreOrder() {
    auto offer = OwedOffer();
    if (!offer || !GameSetup::Time().IsSyncedTime() || TimeRemainPreOrder() > 0) return false;
    // True here means that the player was asked, not that anything was granted: the order stays
    // owed and a later call completes it.
    if (RewardChoice::AskForMissing(offer->itemRewards, offer->productNameId)) return true;
    // Marks and saves the claim before granting, so a repeated call finds nothing owed. The local
    // offer pointer still gives access to the rewards.
    ClaimPreOrder();
    DataUtility::AddData(DataUtility::CheckAndConvertItemSelect(offer->itemRewards, offer->productNameId), offer->productNameId,
                         true, true);
    return true;
}

BattlePassLevelUserData& EventHero4UserData::PassProgress() {
    return PlayerSave().ShopRoamingData().GetBattlePass(BattlePassType::Hero4).GetLevel(0);
}

// A paid pre-order is kept until its reward is claimed.
void EventHero4UserData::ResetData(const SurvivalConfigData*) {
    // After a claim this removes every order; before it, only those that were never bought.
    std::erase_if(preOrders, [this](const auto& order) { return claimedPreOrder || !order->isBuy; });
    bundle.clear();
}

void EventHero4UserData::CountVisit() {
    constexpr int dailyPoints = 20;
    // IsPath is tested first, so a visit outside the event does not use up the day in
    // timeDailyLogin.
    if (!IsPath() || !ResetTime::BeginDay(timeDailyLogin)) return;
    PassProgress().AddPoint(dailyPoints, true);
    SaveData(false);
}
