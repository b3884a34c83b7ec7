// The conditions for opening the arena or survival.
#pragma once
#include "game/config/UnlockFeatureType.hpp"
#include "game/config/liveops/EventOnlineType.hpp"

struct SeasonEntry {
    UnlockFeatureType feature;
    EventOnlineType event;

    bool CheckPlay(bool showNoti) const;  // showNoti: a toast explains what is missing
    bool IsUnlock() const;
    void ShowNotiUnlockAt() const;
    std::string UnlockAtFormat() const;  // text that tells which stage unlocks the feature
};
