#pragma once
#include "game/items/BaseItem.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The player's choices among "choose one" rewards, kept even after the claim. The key identifies the reward.
class EquipmentSelectRoamingData : public RoamingData<EquipmentSelectRoamingData> {
public:
    using Items = std::map<std::string, BaseItem>;
    KEYED("00", Items, weponItems);  // only in older saves, like the next two lists; RefreshData moves them to mapItems
    KEYED("01", Items, notWeponItems);
    KEYED("02", Items, expHeroItems);
    KEYED("03", bool, hasCombine);  // whether RefreshData has moved the older lists
    KEYED("04", Items, mapItems);

    void SetItem(const std::string& key, const BaseItem& item);
    void CleanItem(const std::string& key);
    const BaseItem* GetItem(const std::string& key) const;  // null if the player has chosen nothing
    void RefreshData() override;
};
