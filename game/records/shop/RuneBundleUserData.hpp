#pragma once
#include "game/records/shop/FlashSaleUserData.hpp"

// Offers that become available when the player draws a rune for the first time.
class RuneBundleUserData {
public:
    KEYED("01", std::vector<std::shared_ptr<FlashSaleRuneUserData>>, bunles);
    KEYED("02", bool, canActive);  // whether the player has drawn a rune

    FlashSaleRuneUserData& GetBunles(int id);
    void Buy(int id) { GetBunles(id).Buy(true); }
    bool CanShowBundles() { return GetBunles(0).CanShow() || GetBunles(1).CanShow(); }  // the popup shows at most two
    void CheckAndSetActive();  // records that the player has drawn a rune
    void SetActiveFeatured();  // starts the offers that were never started
};
