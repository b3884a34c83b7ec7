#pragma once
#include "game/records/shop/FlashSaleUserData.hpp"

// Offers that become available when the player summons his first rune.
class RuneBundleUserData {
public:
    KEYED("01", std::vector<std::shared_ptr<FlashSaleRuneUserData>>, bunles);
    KEYED("02", bool, canActive);  // whether the player has summoned a rune

    FlashSaleRuneUserData& GetBunles(int id);
    void Buy(int id) { GetBunles(id).Buy(true); }
    bool CanShowBundles() { return GetBunles(0).CanShow() || GetBunles(1).CanShow(); }  // the popup shows at most two
    void CheckAndSetActive();
    void SetActiveFeatured();
};
