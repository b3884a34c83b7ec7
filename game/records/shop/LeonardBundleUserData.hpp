#pragma once
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/records/shop/FlashSaleUserData.hpp"

enum class ShopTabType : int;

// Two offers for one hero: first the hero, then the hero's weapon.
class LeonardBundleUserData : public BaseEventOnlineUserData {
public:
    KEYED("10", std::vector<std::shared_ptr<FlashSaleUserData>>, leonardBunles);  // by shop tab; created on first access

    FlashSaleUserData& GetLeonardBunles(ShopTabType tab);
    void BuyLeonardBunles(ShopTabType tab);  // records a completed purchase
    bool CanShowLeonardBundle();

protected:
    void ResetData(const SurvivalConfigData*) override;
};
