#pragma once
#include "engine/core/Type.hpp"
#include "game/core/constants/UnitType.hpp"

struct AvatarItemData {
    FIELD(std::string, sprite);  // its path
    FIELD(int, index);           // as records keep it
    FIELD(UnitType, requireUnlockUnit, UnitType::None);
    FIELD(bool, requirePremiumVersion);  // unless it belongs to a hero

    bool CanShow() const;
};
