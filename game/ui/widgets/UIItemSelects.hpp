// A list of items, one in each row, from which the player chooses one.
#pragma once
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIItemSelects, Component) {
    FIELD(Ref<const Button>, view);  // the template of a row

    int indexSelect = 0;  // -1: none
    Action<> OnSelect;    // called by SetData, and whenever the player taps a row

    void SetData(BaseItems choices, int index = 0);  // index: the current choice
    std::shared_ptr<BaseItem> Chosen() const;        // null when there are no choices

private:
    void Select(int index);
    void ShowInfo(int index);
    BaseItems items;
};
