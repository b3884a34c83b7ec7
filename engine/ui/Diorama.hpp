// Shows world objects inside the interface: figures, particles, frame animations. They stand round the
// widget's place, a metre as long as a point, so most are enlarged:
//     Hero width=200 height=300 + Diorama
//       Figure scale=[90 90] + SkeletonAnimation skeleton=Units/Zedivi
#pragma once
#include "engine/drawing/Visual.hpp"
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Diorama, WidgetPart) {
    FIELD(Vector2, covers);  // the size of what it shows, which then grows or shrinks until it covers the widget

    bool Arrange(Rect room) override;
    void Draw(const Pen& pen) override;
    void OnEnable(Hook) override { TakeVisuals(); }

private:
    Refs<Visual> TakeVisuals() const;
};
