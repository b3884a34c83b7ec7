// The first widget of a tree that is to be seen: it fills the screen, or stands in the world when its layer does and it has a
// width and a height, in metres. Further ones below it raise parts of the tree above their neighbours.
#pragma once
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Canvas, WidgetPart) {
    FIELD(SortingLayer, layer, SortingLayer::Interface);
    FIELD(int, order);               // what has a higher one stands in front, wherever it is in the tree; adds to that above
    FIELD(bool, takesKeys, true);    // keys and pad move from widget to widget, also below; not where they steer a hero
    FIELD(Ref<SceneObject>, first);  // where they begin, if not at a main button: a widget, or what holds it
    FIELD(float, quiet);             // opens by itself: so many seconds long, presses still mean what was there before

    bool IsInWorld() const { return layer < SortingLayer::Interface; }
    void Begin(Pen& pen) override { pen.order.order += order; }

    void OnEnable(Hook) override;
    void OnDisable(Hook) override;
    void OnDraw(Hook) override;
};
