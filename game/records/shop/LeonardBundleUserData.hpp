#pragma once
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/records/shop/FlashSaleUserData.hpp"

enum class ShopTabType : int;

// The offers for one hero: himself, and then his weapon.
class LeonardBundleUserData : public BaseEventOnlineUserData {
public:
    KEYED("10", std::vector<std::shared_ptr<FlashSaleUserData>>, leonardBunles);  // by their tab of the shop

    FlashSaleUserData& GetLeonardBunles(ShopTabType tab);
    void BuyLeonardBunles(ShopTabType tab);  // was paid for
    bool CanShowLeonardBundle();

protected:
    void ResetData(const SurvivalConfigData*) override;
};
