// The checks before the arena or survival may be opened.
#pragma once
#include "game/config/UnlockFeatureType.hpp"
#include "game/config/liveops/EventOnlineType.hpp"

struct SeasonEntry {
    UnlockFeatureType feature;
    EventOnlineType event;

    bool CheckPlay(bool showNoti) const;  // when not, a toast tells why
    bool IsUnlock() const;
    void ShowNotiUnlockAt() const;
    std::string UnlockAtFormat() const;
};
