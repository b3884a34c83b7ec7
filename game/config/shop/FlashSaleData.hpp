#pragma once
#include <optional>

#include "game/config/modes/MapUnlockRequirement.hpp"
#include "game/config/shop/IShop.hpp"

// A timed offer that starts when the player reaches a stage of the campaign.
class FlashSaleData : public IShop {
public:
    FIELD(int64_t, time);  // duration in seconds
    FIELD(int, profit);    // how many percent more it gives than a normal offer of the same price
    FIELD(::MapUnlockRequirement, mapUnlockRequirement);
    std::optional<::MapUnlockRequirement> mapUnlockRequireRemote;

    const ::MapUnlockRequirement& MapUnlockRequirement() const {
        return mapUnlockRequireRemote ? *mapUnlockRequireRemote : mapUnlockRequirement;
    }
    void RefreshData();  // applies remote configuration

    void ParseData(const CSVRow& row);
};
