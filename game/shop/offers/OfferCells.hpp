// Helpers of the views of offers.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/items/DataUtility.hpp"

// Fills the first `count` cells among the children of a parent and hides the rest. What finds no cell is not shown.
template <class Cell, class Fill> void FillCells(SceneObject& parent, size_t count, Fill fill) {
    size_t index = 0;
    for (SceneObject* child : parent.Children()) {
        Cell* cell = child->Get<Cell>();
        if (!cell) continue;
        child->SetActive(index < count);
        if (index < count) fill(*cell, index);
        index++;
    }
}

// "x2.5M" in yellow.
inline std::string TimesQuantity(const BaseItem& item) {
    return DataUtility::ChangeColorYellow("x" + DataUtility::GetFormatCurrencyVeryShort(item.quantity));
}
