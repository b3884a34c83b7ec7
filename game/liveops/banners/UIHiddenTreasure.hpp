// The banner that shows the content of a stage's hidden chest. It is hidden while the game is paused.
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
