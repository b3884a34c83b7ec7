/*
 * Decides whether an avatar is shown: a hero's avatar depends only on that hero being unlocked,
 * the others on the edition.
 */
#include "game/config/AvatarItemData.hpp"

#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"

bool AvatarItemData::CanShow() const {
    if (requireUnlockUnit == UnitType::None) return !requirePremiumVersion || GameSetup::IsPremium();
    return PlayerSave().UnitRoamingData().IsUnlockHero(requireUnlockUnit);
}
