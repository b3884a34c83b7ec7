// Shows world objects inside the interface: figures, particles, animated sprites. Their origin is the widget's position. A metre
// is as long as a point, so most of them need a large scale:
//     Hero width=200 height=300 + Diorama
//       Figure scale=[90 90] + SkeletonAnimation skeleton=Units/Zedivi
#pragma once
#include "engine/drawing/Visual.hpp"
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Diorama, WidgetPart) {
    FIELD(Vector2, covers);  // size of the content, which is scaled to cover the widget; 0: no scaling

    bool Arrange(Rect room) override;
    void Draw(const Pen& pen) override;
    void OnEnable(Hook) override { TakeVisuals(); }

private:
    Refs<Visual> TakeVisuals() const;
};
