// The banner that shows what the hidden chest of a stage held. In a paused game it waits out of sight.
#pragma once
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIHiddenTreasure, Component) {
    CHILD(Label, textName);
    CHILD(UIBaseItem, uiItem);

    void SetData(const BaseItem& item);
    void OnUpdate(Hook) override;

private:
    double timeEnd = 0;
};
