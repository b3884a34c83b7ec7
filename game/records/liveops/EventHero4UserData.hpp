#pragma once
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/records/shop/FlashSaleUserData.hpp"

// The player's part in the event of a new hero: ordered before it starts, brought by it.
class EventHero4UserData : public BaseEventOnlineUserData {
public:
    KEYED("10", std::vector<std::shared_ptr<PreOrderHero4UserData>>, preOrders);
    KEYED("11", std::vector<std::shared_ptr<Hero4BundleUserData>>, bundle);
    KEYED("12", bool, claimedPreOrder);
    KEYED("13", int64_t, timeDailyLogin);  // after it, coming back is rewarded again

    bool IsPreOrder() const;  // the event is announced, and has not started
    bool IsPath() const;      // it runs
    bool CanShowEvent() const { return IsPreOrder() || IsOpen(); }
    int64_t TimeRemainEndPreorder() const;

    PreOrderHero4UserData& GetPreOrder(int id);
    Hero4BundleUserData& GetBundle(int id);
    std::shared_ptr<PreOrderHero4UserData> GetPreOrderBougth() const;  // none before one was bought
    void BuyPreOrder(int id);                                          // was paid for, as the next
    void BuyBundle(int id);
    void ClaimPreOrder();
    bool CanBuyPreOrder() const { return IsPreOrder() && !GetPreOrderBougth(); }
    bool CanShowNoti() const { return IsPath() && GetPreOrderBougth() && !claimedPreOrder; }
    void RefreshData() override;

protected:
    void ResetData(const SurvivalConfigData*) override {
        preOrders.clear();
        bundle.clear();
    }
};
