#include "engine/ui/Canvas.hpp"

#include "engine/input/InputFilter.hpp"
#include "engine/ui/Interface.hpp"

REGISTER(Canvas);

void Canvas::OnEnable(Hook) {
    Interface::Add(*this);
    if (quiet > 0) InputFilter::Begin(this, quiet);
}
void Canvas::OnDisable(Hook) {
    Interface::Remove(*this);
    InputFilter::End(this);
}

void Canvas::OnDraw(Hook) {
    if (widget->Above()) return;
    widget->Settle();
    widget->Draw({{layer, 0, Object().depth}, {}});
}
