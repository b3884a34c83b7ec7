// The catalogue card: what a piece that the player does not own can turn out to be.
#pragma once
#include "game/items/AccessoryItem.hpp"
#include "game/items/BaseItem.hpp"
#include "game/progression/gear/UIBaseItemDetails.hpp"

struct COMPONENT_BASE(UIItemDetailsLocal, UIBaseItemDetails) {
    void SetData(std::shared_ptr<BaseItem> data, PanelType host, std::shared_ptr<AccessoryItem>, AccessoryItems) override;
    void Refresh() override;
};
