// The general card of a piece that the player does not own: the stats that a new one can have.
#pragma once
#include "game/items/AccessoryItem.hpp"
#include "game/items/BaseItem.hpp"
#include "game/progression/gear/UIBaseItemDetails.hpp"

struct COMPONENT_BASE(UIItemDetailsLocal, UIBaseItemDetails) {
    void SetData(std::shared_ptr<BaseItem> data, PanelType host, std::shared_ptr<AccessoryItem>, AccessoryItems) override;
    void Refresh() override;
};
