// The rules of a daily or weekly bundle, for its row and its popup.
#pragma once
#include "engine/core/Action.hpp"
#include "game/config/shop/ShopTable.hpp"

class LimitedBundle {
public:
    std::shared_ptr<EventRateUpData> row;

    bool IsDaily() const { return row->limitType == LimitType::Day; }
    bool CanTake() const;
    bool IsSoldOut() const { return !row->isAds && !CanTake(); }  // the free bundle shows that on its button instead
    int64_t TimeRemain() const;                                   // until its count is reset
    const std::string& ChoiceSource() const { return row->isAds ? row->titleKey : row->productNameId; }

    // The free bundle. The callback runs after the video, and calls GrantFree.
    void WatchVideo(Action<> onWatched) const;
    void GrantFree() const;
};
