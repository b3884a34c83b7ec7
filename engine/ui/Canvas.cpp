/*
 * Registers canvases with the interface while they are enabled; only one without a widget above
 * starts drawing.
 */
#include "engine/ui/Canvas.hpp"

#include "engine/ui/Interface.hpp"

REGISTER(Canvas);

void Canvas::OnEnable(Hook) { Interface::Add(*this); }
void Canvas::OnDisable(Hook) { Interface::Remove(*this); }

void Canvas::OnDraw(Hook) {
    if (widget->Above()) return;
    widget->Settle();
    widget->Draw({{layer, 0, Object().depth}, {}});
}
