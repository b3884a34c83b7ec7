#include "engine/ui/Interface.hpp"

#include "engine/core/AtStart.hpp"
#include "engine/core/World.hpp"
#include "engine/drawing/DebugView.hpp"
#include "engine/drawing/Screen.hpp"
#include "engine/ui/Aim.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/Gesture.hpp"

static std::vector<Canvas*> canvases;  // active canvases, in the order in which they were switched on

Rect Interface::RoomOf(Widget& widget) {
    Canvas* canvas = widget.Get<Canvas>();
    if (!canvas || !canvas->IsInWorld()) return {0, 0, Screen::Size().x, Screen::Size().y};
    Vector2 size{widget.width.Of(0), widget.height.Of(0)};  // size of the canvas, around the object's position
    return {-widget.pivot.x * size.x, -widget.pivot.y * size.y, size.x, size.y};
}

void Interface::Add(Canvas& canvas) {
    static const bool isListening = [] {
        Input::OnPointer += &Gesture::Handle;
        Input::OnKey += &Focus::HandleKey;
        Input::OnTyping += &Focus::HandleTyping;
        return true;
    }();
    (void)isListening;
    canvases.push_back(&canvas);
}
void Interface::Remove(Canvas& canvas) {
    std::erase(canvases, &canvas);
    Focus::WakeClosed();
    if (canvases.empty()) Aim::Forget();
}

std::vector<Canvas*> Interface::Canvases() {
    std::vector<Canvas*> found;
    for (Canvas* canvas : canvases)
        if (!canvas->IsInWorld() && !canvas->widget->Above()) found.push_back(canvas);
    std::stable_sort(found.begin(), found.end(), [](const Canvas* a, const Canvas* b) {
        return std::tie(a->layer, a->order) > std::tie(b->layer, b->order);
    });
    return found;
}

// For developers: shows the outline of each widget.
AT_START(DebugView::ListOutlines([] {
    for (Canvas* canvas : canvases) {
        if (canvas->widget->Above()) continue;
        for (Widget& widget : canvas->Object().GetAllInChildren<Widget>(SceneObject::ActiveOnly)) {
            Rect area = widget.Area();
            Vector2 end{area.x + area.width, area.y + area.height};
            const Vector2 corners[] = {{area.x, area.y}, {end.x, area.y}, end, {area.x, end.y}};
            DebugView::DrawOutline(corners, widget.Object().World(), {0.4f, 1, 1, 0.6f},
                                   canvas->IsInWorld() ? canvas->layer : SortingLayer::Overlay);
        }
    }
}));

WidgetPart* Interface::Find(Vector2 point) {
    Widget::Touched best;
    for (Canvas* canvas : canvases) {
        if (canvas->IsInWorld() || canvas->widget->Above()) continue;
        canvas->widget->Settle();
        canvas->widget->FindTouched(point, {{canvas->layer, 0, canvas->Object().depth}, {}}, best);
    }
    return best.part;
}

// The mouse may rest while widgets move, appear and disappear under it, so this looks in every frame.
void Interface::FollowMouse() { pointed = Input::mouse ? Find(*Input::mouse) : nullptr; }
AT_START(World::On(World::Frame, Interface::FollowMouse));

// A list or another surface counts as reached even if one of its own widgets covers its middle.
bool Interface::CanReach(WidgetPart& part) {
    if (!part.IsActive()) return false;
    WidgetPart* found = Find(part.Object().World() * part.widget->Area().Center());
    return found == &part || (found && part.IsSurface() && found->FindAbove([&](WidgetPart& each) { return &each == &part; }));
}
