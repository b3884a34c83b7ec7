// Items from which the player chooses one, each in a row of its own.
#pragma once
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIItemSelects, Component) {
    FIELD(Ref<const Button>, view);  // of which there are copies

    int indexSelect = 0;  // -1: none
    Action<> OnSelect;    // indexSelect was set

    void SetData(BaseItems choices, int index = 0);  // which is chosen now
    std::shared_ptr<BaseItem> Chosen() const;        // none when there are no choices

private:
    void Select(int index);
    void ShowInfo(int index);
    BaseItems items;
};
