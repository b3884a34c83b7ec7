/*
 * Keeps one chosen item for each reward key, where a new choice replaces the old one, and saves
 * whenever the map changes.
 */
#include "game/records/items/EquipmentSelectRoamingData.hpp"

void EquipmentSelectRoamingData::SetItem(const std::string& key, const BaseItem& item) {
    mapItems.insert_or_assign(key, item);
    SaveData(false, false);
}

void EquipmentSelectRoamingData::CleanItem(const std::string& key) {
    if (mapItems.erase(key)) SaveData(false, false);
}

const BaseItem* EquipmentSelectRoamingData::GetItem(const std::string& key) const {
    auto found = mapItems.find(key);
    return found == mapItems.end() ? nullptr : &found->second;
}

void EquipmentSelectRoamingData::RefreshData() {
    // Sets the flag and tests its old value, so the move runs once.
    if (std::exchange(hasCombine, true)) return;
    for (Items* older : {&weponItems, &notWeponItems, &expHeroItems}) {
        // If a key occurs twice, the list moved last wins.
        for (const auto& [key, item] : *older) mapItems.insert_or_assign(key, item);
        older->clear();
    }
    SaveData(false, false);
}
