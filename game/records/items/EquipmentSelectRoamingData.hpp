#pragma once
#include "game/items/BaseItem.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// What the player has picked where a reward lets him choose, until he claims it. The key names the place of the reward.
class EquipmentSelectRoamingData : public RoamingData<EquipmentSelectRoamingData> {
public:
    using Items = std::map<std::string, BaseItem>;
    KEYED("00", Items, weponItems);  // up to "02": older saves, see RefreshData
    KEYED("01", Items, notWeponItems);
    KEYED("02", Items, expHeroItems);
    KEYED("03", bool, hasCombine);
    KEYED("04", Items, mapItems);

    void SetItem(const std::string& key, const BaseItem& item);
    void CleanItem(const std::string& key);
    const BaseItem* GetItem(const std::string& key) const;  // none when nothing was picked
    void RefreshData() override;
};
