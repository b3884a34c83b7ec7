#pragma once
#include <optional>

#include "game/config/modes/MapUnlockRequirement.hpp"
#include "game/config/shop/IShop.hpp"

// A timed offer, which a position in the campaign activates.
class FlashSaleData : public IShop {
public:
    FIELD(int64_t, time);  // seconds on sale
    FIELD(int, profit);    // percent more than the same money buys otherwise
    FIELD(::MapUnlockRequirement, mapUnlockRequirement);
    std::optional<::MapUnlockRequirement> mapUnlockRequireRemote;

    const ::MapUnlockRequirement& MapUnlockRequirement() const {
        return mapUnlockRequireRemote ? *mapUnlockRequireRemote : mapUnlockRequirement;
    }
    void RefreshData();  // takes over what remote configuration says

    void ParseData(const CSVRow& row);
};
