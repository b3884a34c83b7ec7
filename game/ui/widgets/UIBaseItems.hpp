// Shows a list of items, each in a view of its own. The row or grid on this object arranges them.
#pragma once
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIBaseItems, Component) {
    FIELD(Ref<const UIBaseItem>, view);  // the template of the views
    FIELD(int, most, 12);                // maximum number of items shown
    FIELD(int, columns);                 // maximum number of columns of a grid; its lines are made equally long
    FIELD(float, fitWidth);              // width to which a longer row is scaled down
    FIELD(bool, popsIn);                 // whether the items appear one after the other

    void OnCreate(Hook) override { Object().GetOrAdd<Widget>().aside = true; }  // so that the keyboard focus starts elsewhere

    Refs<UIBaseItem> items;  // all views, including hidden ones

    void SetData(const BaseItems& list, const std::string& source = {}, int row = 0);  // source and row: see UIBaseItem
    bool CheckAndShowPopupSelect();  // asks for the first missing choice; false if none is missing
};
