// Shows a list in the views that a layout has for it, such as rows or tags:
//     FillCells<UIEnemy>(*enemies, floor.enemys.size(), [&](UIEnemy& view, size_t i) { view.SetData(floor.enemys[i]); });
#pragma once
#include "engine/core/SceneObject.hpp"

// Fills the first `count` children of a parent and hides the rest. Items beyond the number of children are not shown.
template <class Cell, class Fill> void FillCells(SceneObject& parent, size_t count, Fill fill) {
    size_t index = 0;
    for (SceneObject* child : parent.Children()) {
        Cell* cell = child->GetInChildren<Cell>();
        if (!cell) continue;
        child->SetActive(index < count);
        if (index < count) fill(*cell, index);
        index++;
    }
}

// The same for views that a field lists.
template <class Cell, class Fill> void FillCells(const std::vector<Ref<Cell>>& cells, size_t count, Fill fill) {
    for (size_t i = 0; i < cells.size(); i++) {
        cells[i]->SetActive(i < count);
        if (i < count) fill(*cells[i], i);
    }
}
