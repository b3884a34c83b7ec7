/*
 * Shows items in a scrolling grid, several to a row. SetData gathers them from the save by type,
 * while SetItems takes a ready list; both fill up with empty cells and end in Refresh, which
 * marks, sorts and reloads. The scroll list then asks back for rows through GetCellView, and Fill
 * gives each its part of `datas`. An index into `datas` holds only until the next sort, so look it
 * up again after each Refresh.
 */
#include "game/ui/inventory/UIInventory.hpp"

#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/EquipmentPieceRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"

REGISTER(UIInventory);

// ---- filling

void UIInventory::SetData(std::vector<InventoryType> types, Action<UIBaseItem&> click, SortType sort, int showBackground,
                          BaseItems itemBlacks, bool isGoToTop) {
    inventoryTypes = std::move(types);
    onClick = std::move(click);
    sortType = sort;
    leastCells = showBackground;
    blacks = std::move(itemBlacks);
    goesToTop = isGoToTop;
    Gather();
    PadAndRefresh();
}

void UIInventory::SetItems(BaseItems items, Action<UIBaseItem&> click, int showBackground, bool canShowBlack) {
    // Having no types marks the list as a fixed one, which Filter leaves alone. Sort order and
    // dark items set by an earlier SetData stay in force.
    inventoryTypes.clear();
    datas = std::move(items);
    onClick = std::move(click);
    leastCells = showBackground;
    showsBlack = canShowBlack;
    PadAndRefresh();
}

BaseItems UIInventory::GetData(InventoryType type) {
    BaseRoamingData& save = PlayerSave();
    BaseItems items;
    auto add = [&](const auto& more) { items.insert(items.end(), more.begin(), more.end()); };
    switch (type) {
        case InventoryType::AllEquipment:
        case InventoryType::AllEquipmentIgnoreEquiped: {
            // The wearer decides whether pieces that heroes wear are included.
            UnitType wearer = type == InventoryType::AllEquipment ? UnitType::All : UnitType::None;
            for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>())
                add(save.AccessoryRoamingData().GetEquipmentsFilter(slot, wearer));
            break;
        }
        case InventoryType::Runes: add(save.RuneRoamingData().runes); break;
        // Falls through on purpose: consumables bring the enhance chips along.
        case InventoryType::Comsumable: add(save.EquipmentPieceRoamingData().GetAllItem()); [[fallthrough]];
        case InventoryType::EnhanceStone: add(save.CurrencyRoammingData().GetAllEnhanceChip()); break;
        default: break;
    }
    return items;
}

void UIInventory::Gather() {
    datas.clear();
    for (InventoryType type : inventoryTypes) {
        BaseItems items = GetData(type);
        datas.insert(datas.end(), items.begin(), items.end());
    }
}

void UIInventory::PadAndRefresh() {
    // Only grows the list: 15 items with leastCells at 25 get 10 nulls, while 30 items stay 30.
    if (int(datas.size()) < leastCells) datas.resize(size_t(leastCells));
    Refresh();
}

// Shows what is left once the materials chosen elsewhere are set aside. Listeners add those to
// `spent`; stacks are reduced first, and after the sort the used-up ones are darkened. A stack of
// 10 with 4 and 6 spent reaches 0 and goes dark; with only 4 spent it stays bright at 6. Equipment
// and runes go dark whole.
void UIInventory::Filter() {
    if (inventoryTypes.empty()) return;  // items given to SetItems are not filtered
    BaseItems spent;
    OnAskSpentDatas(spent);
    std::erase(spent, nullptr);
    Gather();
    auto isSingle = [](const BaseItem& item) { return item.type == ItemType::Equipment || item.type == ItemType::Rune; };
    for (const auto& material : spent)
        if (BaseItem* stack = ItemAt(GetItemIndex(*material)); stack && !isSingle(*stack)) stack->quantity -= material->quantity;
    PadAndRefresh();
    // A second pass, because PadAndRefresh has moved the items and may have reset their marks.
    for (const auto& material : spent) {
        int index = GetItemIndex(*material);
        if (BaseItem* left = ItemAt(index); left && (isSingle(*left) || left->quantity == 0)) SetBlackColor(index, true);
    }
}

// ---- order

namespace {
// Serves the map below as both hash and equality. Items that IsSame calls equal must agree in all
// four hashed fields, or the map would miss them.
struct ItemIdentity {
    size_t operator()(const BaseItem* item) const {
        return size_t(item->itemId) * 1000003 + size_t(item->id) * 131 + size_t(item->branchType) * 17 + size_t(item->type);
    }
    bool operator()(const BaseItem* a, const BaseItem* b) const { return a->IsSame(*b); }
};
}  // namespace

// Rebuilds `datas` in the order others, equipment, dark items, empty cells.
void UIInventory::SetBlackColorAndSortItems() {
    std::unordered_map<const BaseItem*, int, ItemIdentity, ItemIdentity> marksLeft;
    for (const auto& item : blacks)
        if (item) marksLeft[item.get()]++;

    BaseItems others, black;
    AccessoryItems equipment;
    for (const auto& item : datas) {
        if (!item) continue;
        auto marks = marksLeft.find(item.get());
        bool isBlack = marks != marksLeft.end() && marks->second-- > 0;
        if (showsBlack) item->isBlack = isBlack;  // otherwise keeps the mark, which another grid with this item may have set
        if (isBlack) black.push_back(item);
        else if (auto piece = std::dynamic_pointer_cast<AccessoryItem>(item)) equipment.push_back(std::move(piece));
        else others.push_back(item);
    }

    // Turns the order round for everything that is not equipment, not just for runes. A fixed list
    // has no types and so runs by rising id.
    bool isBestFirst = sortType == SortType::RarityDown && std::ranges::count(inventoryTypes, InventoryType::Runes);
    std::ranges::stable_sort(others, {},
                             [&](const auto& item) { return std::pair(isBestFirst ? -item->id : item->id, item->branchType); });
    equipment = DataUtility::SortEquipment(std::move(equipment), sortType);

    size_t cells = datas.size();
    datas = std::move(others);
    datas.insert(datas.end(), equipment.begin(), equipment.end());
    datas.insert(datas.end(), black.begin(), black.end());
    // Nulls were skipped above; this puts them back, all at the end.
    datas.resize(cells);
}

// ---- rows

bool UIInventory::HasChoice() const {
    return std::ranges::any_of(datas, [&](const auto& item) { return item && !(showsBlack && item->isBlack); });
}

void UIInventory::Refresh() {
    SetBlackColorAndSortItems();
    // If the old scroll position now shows only empty or greyed cells, as if there were nothing to choose, scrolls to the top.
    // This happens after a sale, a new tab or a new selection. A list in which all items are dark stays where it is.
    bool hidesBlack = showsBlack && HasChoice();
    auto canChoose = [&](const auto& item) { return item && !(hidesBlack && item->isBlack); };
    // Searching from the back finds the last item that can be chosen; its distance to rend is its
    // position plus one. At index 11 with 5 cells to a row, 12 / 5 rounds up to 3 rows, so an
    // offset beyond 2.5 rows counts as below the items. With nothing to choose, rows is 0 and even
    // offset 0 lies beyond the limit.
    auto lastItem = std::find_if(datas.rbegin(), datas.rend(), canChoose);
    float rows = std::ceil(float(datas.rend() - lastItem) / UIInventoryItem::cells);
    bool isBelowItems = scrollRect->Offset() > (rows - 0.5f) * rowHeight;
    // The first call has no source to reload yet, so it sets one.
    if (scrollRect->HasSource()) scrollRect->Reload(!goesToTop && !isBelowItems);
    else scrollRect->SetSource(*this);
}

// Fills again just the rows that have a view now, without sorting or moving the list.
void UIInventory::RefreshUI() {
    for (int row = scrollRect->FirstCell(); row <= scrollRect->LastCell(); row++)
        if (CellView* view = scrollRect->CellAt(row)) Fill(static_cast<UIInventoryItem&>(*view), row);
}

// Counts rows, not cells, rounded up: 12 items at 5 to a row make 3. It relies on the sort having
// put the nulls last.
int UIInventory::GetNumberOfFilledCells(RecyclingList&) {
    auto items = datas.size() - size_t(std::ranges::count(datas, nullptr));
    return int(items + UIInventoryItem::cells - 1) / UIInventoryItem::cells;
}

CellView& UIInventory::GetCellView(RecyclingList& list, int dataIndex, int) {
    UIInventoryItem& row = list.Take(*rowTemplate);
    Fill(row, dataIndex);
    return row;
}

void UIInventory::Fill(UIInventoryItem& row, int indexRow) {
    // A row beyond the end gets an empty span, as subspan must not start past the end. The span
    // points into `datas` and holds only until that changes.
    size_t first = std::min(datas.size(), size_t(indexRow * UIInventoryItem::cells));
    row.SetData(std::span(datas).subspan(first), onClick, indexRow, showsBlack);
}

// ---- single cells

BaseItem* UIInventory::ItemAt(int index) const {
    return index >= 0 && index < int(datas.size()) ? datas[size_t(index)].get() : nullptr;
}

// Null while the row has no view. The index must not be negative, so callers check ItemAt first.
// With 5 cells to a row, index 12 is cell 2 of row 2, both counted from 0.
UIBaseItem* UIInventory::ViewAt(int index) const {
    auto* row = static_cast<UIInventoryItem*>(scrollRect->CellAt(index / UIInventoryItem::cells));
    return row ? row->baseItems[size_t(index % UIInventoryItem::cells)].Get() : nullptr;
}

int UIInventory::GetItemIndex(const BaseItem& item) const {
    auto found = std::ranges::find_if(datas, [&](const auto& each) { return each && each->IsSame(item); });
    return found == datas.end() ? -1 : int(found - datas.begin());
}

Button* UIInventory::ButtonAfter(const BaseItem& item) const {
    // If the item is not in the list, -1 + 1 starts the search at the first cell. It ends at the
    // first empty cell, and passes over dark items and those without a view.
    for (int index = GetItemIndex(item) + 1; ItemAt(index); index++)
        if (UIBaseItem* view = ViewAt(index); view && !ItemAt(index)->isBlack) return view->Object().GetInChildren<Button>();
    return nullptr;
}

Button* UIInventory::Reveal(const BaseItem& item) {
    int index = GetItemIndex(item);
    if (index < 0) return nullptr;
    // Has to come before ViewAt, which finds no view for a row that is not on display.
    scrollRect->ShowCell(index / UIInventoryItem::cells);
    UIBaseItem* view = ViewAt(index);
    return view ? view->Object().GetInChildren<Button>() : nullptr;
}

void UIInventory::SetBlackColor(int index, bool isBlack) {
    BaseItem* item = ItemAt(index);
    if (!item) return;
    // The mark goes on the item itself, so it is kept without a view. While showsBlack is set, the
    // next Refresh decides it anew from `blacks`.
    item->isBlack = isBlack;
    if (UIBaseItem* view = ViewAt(index)) view->UpdateBlackColor();
}

void UIInventory::SetQuantityItem(int index, int quantity) {
    BaseItem* item = ItemAt(index);
    if (!item) return;
    item->quantity = quantity;
    if (UIBaseItem* view = ViewAt(index)) view->SetSetQuantity(quantity);
}

void UIInventory::AddQuantityItem(int index, int quantity) {
    // A negative amount takes away: 7 and -3 give 4. The result is not checked against 0.
    if (const BaseItem* item = ItemAt(index)) SetQuantityItem(index, item->quantity + quantity);
}
