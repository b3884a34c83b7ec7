// Helpers for views of offers.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"

// Fills the first `count` children of a parent and hides the rest. Items beyond the number of children are not shown.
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

// Returns a text such as "Gems x2.5M", with the number in color.
inline std::string TimesQuantity(const std::string& name, int quantity, const char* color = "F8E058") {
    std::string times = Phrases::Times(DataUtility::GetFormatCurrencyVeryShort(quantity));
    return Phrases::NameTimes(name, DataUtility::ChangeColor(times, color));
}
