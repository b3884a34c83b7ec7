/*
 * Keeps row objects only for what is in sight and reuses them while the list scrolls. Reload asks
 * the source for all sizes and turns them into a table of positions. LayOut looks up the visible
 * rows there, sets aside those that left, and only then asks the source for new ones, so that
 * these can take the objects just freed.
 */
#include "engine/ui/RecyclingList.hpp"

REGISTER(RecyclingList);

void RecyclingList::Reload(bool keepsPosition) {
    for (auto& [index, cell] : cells) PutAside(cell);
    cells.clear();
    starts = {pad.top};
    int count = owner ? source->GetNumberOfCells(*this) : 0;
    // The table has one entry more than there are rows, and each step includes the gap. A top
    // margin of 10 and two rows of 100 with a gap of 5 give 10, 115, 220.
    for (int i = 0; i < count; i++) starts.push_back(starts.back() + source->GetCellViewSize(*this, i) + gap);
    filled = owner ? source->GetNumberOfFilledCells(*this) : 0;
    if (!keepsPosition) offset = speed = 0;
    widget->Rearrange();
    if (IsActive()) Settle();
}

void RecyclingList::RefreshCells() {
    // Loops over a copy, so that a row may change the list's cells while it refreshes.
    for (auto& [index, cell] : std::map(cells))
        if (cell.view) cell.view->RefreshCellView();
}

CellView* RecyclingList::CellAt(int dataIndex) const {
    auto found = cells.find(dataIndex);
    return found == cells.end() ? nullptr : found->second.view.Get();
}

void RecyclingList::ShowCell(int dataIndex) {
    shownLater = IsActive() ? -1 : dataIndex;  // the size of an inactive list is not known yet
    if (!IsActive()) return;
    Settle();
    if (dataIndex < 0 || dataIndex + 1 >= int(starts.size())) return;
    if (float to = OffsetFor(dataIndex); to != offset) SetOffset(to);
}

void RecyclingList::ShowDue(const std::function<bool(int)>& isDue) {
    if (IsActive()) Settle();
    std::optional<std::pair<float, int>> nearest;  // how far it is to scroll, and the row
    for (int row = 0; row + 1 < int(starts.size()); row++) {
        if (!isDue(row)) continue;
        // Pairs compare by distance first, then by row, so the lower index wins a tie. A row fully
        // in sight has distance 0 and causes no scrolling.
        std::pair way = {std::abs(OffsetFor(row) - offset), row};
        if (!nearest || way < *nearest) nearest = way;
    }
    if (nearest) ShowCell(nearest->second);
}

float RecyclingList::OffsetFor(int dataIndex) const {
    float start = starts[size_t(dataIndex)], end = starts[size_t(dataIndex) + 1] - gap;
    // Scrolls no further than needed: at offset 100 with a window of 300, a row from 350 to 450
    // gives 150, and one from 150 to 250 leaves 100.
    return start < offset ? start : std::max(offset, end - window);
}

void RecyclingList::OnLateUpdate(Hook) {
    Settle();
    if (shownLater >= 0) ShowCell(shownLater);
}

void RecyclingList::PutAside(Cell& cell) {
    if (!cell.view) return;
    cell.view->SetActive(false);
    spare.push_back(cell);
}

SceneObject& RecyclingList::TakeObject(const SceneObject& rowTemplate) {
    // LayOut stores this with the new cell, so that the object is later reused only for the same
    // template.
    taken = &rowTemplate;
    for (size_t i = 0; i < spare.size(); i++) {
        if (spare[i].from != &rowTemplate || !spare[i].view) continue;
        SceneObject& object = spare[i].view->Object();
        spare.erase(spare.begin() + long(i));
        return object;
    }
    return Templates::Spawn(rowTemplate, Object());
}

// Calculates which rows are visible before it creates any, since their owner may call FirstCell or LastCell meanwhile.
float RecyclingList::LayOut(Rect room) {
    int count = int(starts.size()) - 1;
    if (count <= 0 || !owner) {
        first = 0;
        last = -1;
        return 0;
    }
    float from = offset, to = offset + window;
    // With starts of 10, 115, 220, point 120 gives row 1. A point in the top margin gives -1,
    // hence the clamp below.
    auto rowAt = [&](float point) { return int(std::upper_bound(starts.begin(), starts.end() - 1, point) - starts.begin()) - 1; };
    first = std::clamp(rowAt(from), 0, count - 1);
    last = std::clamp(rowAt(to), first, count - 1);
    for (auto cell = cells.begin(); cell != cells.end();) {
        bool isInSight = cell->first >= first && cell->first <= last;
        if (!isInSight) PutAside(cell->second);
        cell = isInSight ? std::next(cell) : cells.erase(cell);
    }
    bool hasNew = false;
    for (int row = first; row <= last; row++) {
        if (!cells.count(row)) {
            hasNew = true;
            CellView& view = source->GetCellView(*this, row, row - first);
            view.dataIndex = row;
            cells[row] = {taken, view};
            view.SetActive(true);
        }
        CellView* view = cells[row].view.Get();
        Widget* cell = view ? view->Get<Widget>() : nullptr;
        if (!cell) continue;
        float start = starts[size_t(row)] - offset, size = starts[size_t(row) + 1] - starts[size_t(row)] - gap;
        // Offsets grow downwards but y grows upwards, so a vertical list measures its rows from
        // the top edge.
        if (isHorizontal) cell->Place({room.x + start, room.y + pad.bottom, size, room.height - pad.top - pad.bottom});
        else cell->Place({room.x + pad.left, room.y + room.height - start - size, room.width - pad.left - pad.right, size});
    }
    // Puts reused rows in order among their siblings, since the keyboard focus begins at the first one.
    for (auto& [row, cell] : cells)
        if (hasNew && cell.view) cell.view->Object().SetSiblingIndex(row - first);
    return LengthOf(count);
}
