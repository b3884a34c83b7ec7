// The root of a widget tree. It fills the screen; if its layer is one of the world's, it is in the world, with its width and
// height in metres. Further canvases below it can raise parts of the tree above their neighbours.
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Canvas, WidgetPart) {
    FIELD(SortingLayer, layer, SortingLayer::Interface);
    FIELD(int, order);  // higher numbers are in front, wherever they are in the tree; added to the order of a canvas above
    FIELD(bool, takesKeys, true);    // keys and pad move the focus between its widgets; false where keys control a hero
    FIELD(Ref<SceneObject>, first);  // the widget that gets the focus first, or one that contains it; default: a main button

    bool IsInWorld() const { return layer < SortingLayer::Interface; }
    void Begin(Pen& pen) override { pen.order.order += order; }

    void OnEnable(Hook) override;
    void OnDisable(Hook) override;
    void OnDraw(Hook) override;
};
