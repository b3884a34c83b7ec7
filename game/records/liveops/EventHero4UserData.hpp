#pragma once
#include "game/items/BaseItem.hpp"
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/records/shop/FlashSaleUserData.hpp"

// What the player did in the event of a new hero: pre-orders before it starts, its pass and bundles while it runs.
class EventHero4UserData : public BaseEventOnlineUserData {
public:
    KEYED("10", std::vector<std::shared_ptr<PreOrderHero4UserData>>, preOrders);
    KEYED("11", std::vector<std::shared_ptr<Hero4BundleUserData>>, bundle);
    KEYED("12", bool, claimedPreOrder);
    KEYED("13", int64_t, timeDailyLogin);  // when the pass next gets its points for a new day

    bool IsPreOrder() const;  // the event is announced, and has not started
    bool IsPath() const;      // it runs
    bool CanShowEvent() const { return IsPreOrder() || IsOpen(); }
    int64_t TimeRemainEndPreorder() const;

    PreOrderHero4UserData& GetPreOrder(int id);
    Hero4BundleUserData& GetBundle(int id);
    std::shared_ptr<PreOrderHero4UserData> GetPreOrderBougth() const;  // none before one was bought
    void BuyPreOrder(int id);                                          // record a completed purchase
    void BuyBundle(int id);
    void ClaimPreOrder();
    // What was paid for is owed from then on: nobody sells it again, and it is handed over once the event that was announced
    // has begun, however late the player comes back.
    bool Owes(const BaseItem& item) const;
    int64_t TimeRemainPreOrder() const;  // until that one's event begins
    bool AwaitsChoice() const;           // the player has to choose one of its rewards first
    bool HandOverPreOrder();             // grants and shows it; false when nothing is due
    bool HandOverPass();                 // likewise what was reached on the pass, once the event has ended
    bool CanBuyPreOrder() const { return IsPreOrder() && !GetPreOrderBougth(); }
    bool CanShowNoti() const { return IsPath() && GetPreOrderBougth() && !claimedPreOrder; }
    void RefreshData() override;

protected:
    void ResetData(const SurvivalConfigData*) override;

private:
    std::shared_ptr<FlashSaleData> OwedOffer() const;  // the pre-order's; none once it is claimed
};
