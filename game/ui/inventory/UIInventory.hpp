// The player's items in a scrolling grid, five a row (template UI/Common/Inventory). Only the visible rows exist.
//     inventory->SetData({InventoryType::AllEquipment}, {this, &PanelGear::HandleOnClick}, SortType::RarityDown, 25);
#pragma once
#include "engine/ui/RecyclingList.hpp"
#include "game/items/SortType.hpp"
#include "game/ui/inventory/UIInventoryItem.hpp"
#include "game/ui/widgets/InventoryType.hpp"

struct COMPONENT_BASE(UIInventory, EventListener, ICellSource) {
    PART(RecyclingList, scrollRect);
    FIELD(Ref<const UIInventoryItem>, rowTemplate);
    FIELD(float, rowHeight, 104);

    // The cells in the order shown: stacks and runes, equipment, blacked-out items, then empty cells (null).
    BaseItems datas;
    // Raised when the filter changes. The screen adds the materials that the player has selected, so that their cells keep the
    // reduced quantity or the black mark.
    Action<BaseItems&> OnAskSpentDatas;

    // Shows the player's items of these types, in at least showBackground cells. itemBlacks: items that the screen cannot use
    // now; each of them darkens one cell. With isGoToTop, each refresh scrolls to the top.
    void SetData(std::vector<InventoryType> types, Action<UIBaseItem&> click, SortType sort, int showBackground,
                 BaseItems itemBlacks = {}, bool isGoToTop = false);
    // Shows these items without filtering them. Without canShowBlack, their black marks are neither shown nor changed.
    void SetItems(BaseItems items, Action<UIBaseItem&> click, int showBackground, bool canShowBlack = true);
    static BaseItems GetData(InventoryType type);  // the player's items of this type, unsorted

    bool HasChoice() const;  // whether any item is not dark

    // For single cells. Items and indices without a cell are ignored.
    int GetItemIndex(const BaseItem& item) const;     // index of the item's cell; -1: none
    Button* ButtonAfter(const BaseItem& item) const;  // the next visible cell that is not black; null if there is none
    Button* Reveal(const BaseItem& item);             // scrolls to the item's cell; null if there is none
    void SetBlackColor(int index, bool isBlack);
    void SetBlackColor(const BaseItem& item, bool isBlack) { SetBlackColor(GetItemIndex(item), isBlack); }
    void SetQuantityItem(int index, int quantity);
    void AddQuantityItem(int index, int quantity);
    void AddQuantityItem(const BaseItem& item, int quantity) { AddQuantityItem(GetItemIndex(item), quantity); }

    void Refresh();    // sorts the items, blacks out those in itemBlacks, and reloads the list
    void RefreshUI();  // only updates the visible rows
    void Filter();     // collects the player's items again

    void OnCreate(Hook) override { Hear(EventID::FilterInventory, {this, &UIInventory::Filter}); }

    int GetNumberOfCells(RecyclingList&) override { return int(datas.size()) / UIInventoryItem::cells + 1; }
    int GetNumberOfFilledCells(RecyclingList&) override;
    float GetCellViewSize(RecyclingList&, int) override { return rowHeight; }
    CellView& GetCellView(RecyclingList& list, int dataIndex, int) override;

private:
    void Gather();
    void PadAndRefresh();
    void SetBlackColorAndSortItems();
    BaseItem* ItemAt(int index) const;
    UIBaseItem* ViewAt(int index) const;
    void Fill(UIInventoryItem& row, int indexRow);

    Action<UIBaseItem&> onClick;
    std::vector<InventoryType> inventoryTypes;
    BaseItems blacks;
    SortType sortType{};
    int leastCells = 0;
    bool showsBlack = true, goesToTop = false;
};
