// The banner that shows what the hidden chest of a stage held. It waits while the game is paused.
#pragma once
#include "engine/tween/Tween.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIHiddenTreasure, Component) {
    CHILD(Label, textName);
    CHILD(UIBaseItem, uiItem);

    void SetData(const BaseItem& item);

private:
    Tween fade;
};
