#pragma once
#include <algorithm>

#include "game/items/ItemType.hpp"

// Kinds that turn into something else when they are granted, so the player never owns any.
constexpr bool IsNeverOwned(ItemType itemType) {
    using enum ItemType;
    constexpr ItemType passing[] = {RandomRune,           Exp,     RandomEquipment,     QuestPoint,
                                    QuestBattlePassPoint, ExpHero, RandomEquipmentType, RemoveAds};
    return IsItemSelect(itemType) || std::ranges::find(passing, itemType) != std::end(passing);
}
