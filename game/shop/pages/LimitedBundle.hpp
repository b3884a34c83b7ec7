// The rules of one daily or weekly bundle, used by its row and its popup. ChoiceSource: key of the player's stored choice.
#pragma once
#include "engine/core/Action.hpp"
#include "game/config/shop/ShopTable.hpp"

class LimitedBundle {
public:
    std::shared_ptr<EventRateUpData> row;

    bool IsDaily() const { return row->limitType == LimitType::Day; }
    bool CanTake() const;
    bool IsSoldOut() const { return !row->isAds && !CanTake(); }  // false for the free bundle, which shows a countdown
    int64_t TimeRemain() const;                                   // seconds until the bundle can be bought again
    const std::string& ChoiceSource() const { return row->isAds ? row->titleKey : row->productNameId; }

    // Plays the video that pays for the free bundle. The callback runs after it and must call GrantFree.
    void WatchVideo(Action<> onWatched) const;
    void GrantFree() const;
};
