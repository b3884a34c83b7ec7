#include "game/records/liveops/EventHero4UserData.hpp"

#include "game/core/GameSetup.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

bool EventHero4UserData::IsPreOrder() const {
    return isOpenEvent && GameSetup::Time().IsSyncedTime() && TimeRemainEndPreorder() > 0;
}
bool EventHero4UserData::IsPath() const { return IsOpen() && TimeRemainEndPreorder() <= 0; }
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

// An event whose start was moved is reset too. A pre-order that was paid for stays until its reward is claimed.
void EventHero4UserData::ResetData(const SurvivalConfigData*) {
    std::erase_if(preOrders, [this](const auto& order) { return claimedPreOrder || !order->isBuy; });
    bundle.clear();
}

void EventHero4UserData::RefreshData() {
    if (!IsPath() || !ResetTime::BeginDay(timeDailyLogin)) return;
    BaseRoamingData::Instance()->ShopRoamingData().GetBattlePass(BattlePassType::Hero4).GetCurrentLevel().AddPoint(20, true);
    SaveData(false);
}
