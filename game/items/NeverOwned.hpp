#pragma once
#include <algorithm>

#include "game/items/ItemType.hpp"

// Items that turn into others when they are granted, so that the player never owns them.
constexpr bool IsNeverOwned(ItemType itemType) {
    using enum ItemType;
    constexpr ItemType passing[] = {RandomRune,           Exp,     RandomEquipment,     QuestPoint,
                                    QuestBattlePassPoint, ExpHero, RandomEquipmentType, RemoveAds};
    return IsItemSelect(itemType) || std::ranges::find(passing, itemType) != std::end(passing);
}
