#pragma once
#include "game/records/shop/FlashSaleUserData.hpp"

// Offers that become available with the first summon of a rune.
class RuneBundleUserData {
public:
    KEYED("01", std::vector<std::shared_ptr<FlashSaleRuneUserData>>, bunles);
    KEYED("02", bool, canActive);  // whether the first summon has happened

    FlashSaleRuneUserData& GetBunles(int id);
    void Buy(int id) { GetBunles(id).Buy(true); }
    bool CanShowBundles() { return GetBunles(0).CanShow() || GetBunles(1).CanShow(); }  // the popup shows at most two
    void CheckAndSetActive();
    void SetActiveFeatured();
};
