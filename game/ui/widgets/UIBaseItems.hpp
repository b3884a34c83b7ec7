// Items in the order of a list, each in a view of its own. They stand as the row or grid of this object says.
#pragma once
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIBaseItems, Component) {
    FIELD(Ref<const UIBaseItem>, view);  // of which there are copies
    FIELD(int, most, 12);                // no more than these are shown
    FIELD(int, columns);                 // of a grid, at most: its lines are made equal
    FIELD(float, fitWidth);              // a longer row is scaled down to it
    FIELD(bool, popsIn);                 // the items appear one after the other

    Refs<UIBaseItem> items;  // also those that are hidden now

    void SetData(const BaseItems& list, const std::string& source = {}, int row = 0);  // the place: see UIBaseItem
    bool CheckAndShowPopupSelect();  // lets the player choose what he has not chosen yet; false when there is nothing left
};
