// The player's enhancement stones.
#include "game/items/SortType.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/inventory/UIInventory.hpp"

// Reloads the grid whenever the panel is enabled, with a fixed sort order and an empty click
// handler.
struct COMPONENT(PanelInventory, IBasePanel) {
    CHILD(UIInventory, inventory);

    void OnEnable(Hook) override { inventory->SetData({InventoryType::EnhanceStone}, {}, SortType::RarityDown, 0); }
};
