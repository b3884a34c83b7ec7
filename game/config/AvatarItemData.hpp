// One avatar that players can choose.
#pragma once
#include "engine/core/Type.hpp"
#include "game/core/constants/UnitType.hpp"

struct AvatarItemData {
    FIELD(std::string, sprite);
    FIELD(int, index);  // the number that saves store for the avatar
    FIELD(UnitType, requireUnlockUnit, UnitType::None);
    FIELD(bool, requirePremiumVersion);  // only for the premium edition, unless the avatar belongs to a hero

    bool CanShow() const;
};
