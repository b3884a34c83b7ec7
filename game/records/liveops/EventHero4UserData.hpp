#pragma once
#include "game/items/BaseItem.hpp"
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/records/shop/FlashSaleUserData.hpp"

class BattlePassLevelUserData;

// The player's part in the event for a new hero: pre-orders before it starts, a pass and bundles while it runs. The pass goes on
// when the event returns.
class EventHero4UserData : public BaseEventOnlineUserData {
public:
    KEYED("10", std::vector<std::shared_ptr<PreOrderHero4UserData>>, preOrders);
    KEYED("11", std::vector<std::shared_ptr<Hero4BundleUserData>>, bundle);
    KEYED("12", bool, claimedPreOrder);
    KEYED("13", int64_t, timeDailyLogin);  // time when the pass next gives its daily points

    bool IsPreOrder() const;  // whether the event is announced, but has not started
    bool IsPath() const;      // whether the event is running
    bool HasHero() const;     // whether the player owns the hero; if so, only the pass is offered, and no pre-order
    bool CanShowEvent() const { return (IsPreOrder() && !HasHero()) || IsOpen(); }
    int64_t TimeRemainEndPreorder() const;  // seconds until the event starts, which ends the pre-orders

    PreOrderHero4UserData& GetPreOrder(int id);
    Hero4BundleUserData& GetBundle(int id);
    std::shared_ptr<PreOrderHero4UserData> GetPreOrderBougth() const;  // null if the player has bought none
    void BuyPreOrder(int id);                                          // records a completed purchase
    void BuyBundle(int id);
    void ClaimPreOrder();
    // Whether the player has paid for this item and not received it yet. Such an item is not sold again. It can be claimed while
    // the event runs, and comes by itself when that is over, however late the player returns.
    bool Owes(const BaseItem& item) const;
    int64_t TimeRemainPreOrder() const;  // seconds until the pre-ordered items can be claimed
    bool AwaitsChoice() const;           // whether the player must first choose a reward of the pre-order
    bool HandOverPreOrder();             // grants the pre-order, or asks for a missing choice; false if nothing is due
    bool CanBuyPreOrder() const { return IsPreOrder() && !GetPreOrderBougth(); }
    bool CanShowNoti() const { return IsPath() && GetPreOrderBougth() && !claimedPreOrder; }
    static BattlePassLevelUserData& PassProgress();
    void CountVisit();  // adds the pass's daily points, once a day
    void RefreshData() override { CountVisit(); }

protected:
    void ResetData(const SurvivalConfigData*) override;

private:
    std::shared_ptr<FlashSaleData> OwedOffer() const;  // the pre-ordered offer; null if there is none, or it is claimed
};
