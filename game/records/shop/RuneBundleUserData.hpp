#pragma once
#include "game/records/shop/FlashSaleUserData.hpp"

// The offers that the first summon of a rune brings.
class RuneBundleUserData {
public:
    KEYED("01", std::vector<std::shared_ptr<FlashSaleRuneUserData>>, bunles);
    KEYED("02", bool, canActive);  // that summon has been

    FlashSaleRuneUserData& GetBunles(int id);
    void Buy(int id) { GetBunles(id).Buy(true); }
    bool CanShowBundles() { return GetBunles(0).CanShow() || GetBunles(1).CanShow(); }  // the popup has room for two
    void CheckAndSetActive();
    void SetActiveFeatured();
};
