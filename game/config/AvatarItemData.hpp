// One avatar that players can choose.
#pragma once
#include "engine/core/Type.hpp"
#include "game/core/constants/UnitType.hpp"

struct AvatarItemData {
    FIELD(std::string, sprite);  // its path
    FIELD(int, index);           // stored in the player's record
    FIELD(UnitType, requireUnlockUnit, UnitType::None);
    FIELD(bool, requirePremiumVersion);  // unless the avatar belongs to a hero

    bool CanShow() const;
};
