#include "engine/ui/Interface.hpp"

#include "engine/core/AtStart.hpp"
#include "engine/drawing/DebugView.hpp"
#include "engine/drawing/Screen.hpp"
#include "engine/ui/ScrollView.hpp"

namespace {
struct Hold {
    Ref<WidgetPart> part;
    Vector2 start, last;
    bool isOnInterface = false, isDragged = false;
};
std::map<int, Hold> holds;       // by finger
std::vector<Canvas*> canvases;   // those switched on, in order
bool isTyping = false;           // keys are letters
constexpr float dragStart = 10;  // how far a finger slips while it still means to press
}  // namespace

Rect Interface::RoomOf(Widget& widget) {
    Canvas* canvas = widget.Get<Canvas>();
    if (!canvas || !canvas->IsInWorld()) return {0, 0, Screen::Size().x, Screen::Size().y};
    Vector2 size{widget.width.Of(0), widget.height.Of(0)};  // round where the object stands
    return {-widget.pivot.x * size.x, -widget.pivot.y * size.y, size.x, size.y};
}

void Interface::Add(Canvas& canvas) {
    static const bool isListening = [] {
        Input::OnPointer += &HandlePointer;
        Input::OnKey += &HandleKey;
        Input::OnTyping += [](bool begins) { isTyping = begins; };
        return true;
    }();
    (void)isListening;
    canvases.push_back(&canvas);
}
void Interface::Remove(Canvas& canvas) { std::erase(canvases, &canvas); }

// What developers see on demand: where each widget lies.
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

// ---- touches

WidgetPart* Interface::Find(Vector2 point) {
    Widget::Touched best;
    for (Canvas* canvas : canvases) {
        if (canvas->IsInWorld() || canvas->widget->Above()) continue;
        canvas->widget->Settle();
        canvas->widget->FindTouched(point, {{canvas->layer, 0, canvas->Object().depth}, {}}, best);
    }
    return best.part;
}

bool Interface::Holds(int pointer) {
    auto hold = holds.find(pointer);
    return hold != holds.end() && hold->second.isOnInterface;
}

bool Interface::IsHeld(const WidgetPart& part) {
    return std::any_of(holds.begin(), holds.end(), [&](const auto& each) { return each.second.part == &part; });
}

void Interface::LetGo(const WidgetPart& part) {
    for (auto& [pointer, hold] : holds)
        if (hold.part == &part) std::exchange(hold.part, nullptr)->Release({PointerEvent::Release, pointer, hold.last}, false);
}

static WidgetPart* FindAbove(WidgetPart& part, auto&& isFitting) {
    for (Widget* at = part.widget.Get(); at; at = at->Above())
        for (Component* each : at->Object().Components())
            if (auto* found = dynamic_cast<WidgetPart*>(each); found && found->IsActive() && isFitting(*found)) return found;
    return nullptr;
}

// Handlers may destroy anything, so that nothing is kept over a call but the reference.
void Interface::HandlePointer(const PointerEvent& event) {
    if (event.kind == PointerEvent::Scroll) {
        WidgetPart* part = Find(event.position);
        if (part) FindAbove(*part, [&](WidgetPart& each) { return each.Scroll(event.scroll); });
        return;
    }
    if (event.kind == PointerEvent::Press) {
        if (auto lost = holds.extract(event.pointer); lost && lost.mapped().part)  // nobody told that it had left the screen
            lost.mapped().part->Release({PointerEvent::Release, event.pointer, lost.mapped().last}, false);
        WidgetPart* part = Find(event.position);
        holds[event.pointer] = {part, event.position, event.position, part != nullptr, false};
        focus = nullptr;
        if (part) part->Press(event);
        return;
    }
    auto found = holds.find(event.pointer);
    if (found == holds.end()) return;
    Hold& hold = found->second;
    Vector2 moved = event.position - std::exchange(hold.last, event.position), way = event.position - hold.start;
    if (event.kind == PointerEvent::Release) {
        Ref<WidgetPart> part = hold.part;
        holds.erase(found);
        // Two fingers choose once: what the first one closes is out of the second one's reach.
        if (part) part->Release(event, Find(event.position) == part.Get());
        return;
    }
    if (!hold.part) return;
    if (!hold.isDragged && way.Length() > dragStart) {
        hold.isDragged = true;
        WidgetPart* taker = FindAbove(*hold.part, [&](WidgetPart& each) { return each.TakesDrag(way); });
        if (taker && hold.part != taker) {
            Ref<WidgetPart> before = std::exchange(hold.part, taker);
            taker->Press(event);
            before->Release(event, false);
            return;
        }
    }
    hold.part->Drag(event, moved);
}

// ---- keys and pad

void Interface::SetFocus(WidgetPart* part) { focus = part; }

// After a screen has opened, Confirm is ignored until it has rested for 0.3 s: the player may still be pressing it to jump or
// strike.
constexpr double quietTime = 0.3;
static double lastIgnoredPress = -quietTime;

void Interface::FocusFirst() {
    focus = nullptr;
    MoveFocus({0, -1});
    lastIgnoredPress = Clock::real;
}

bool Interface::CanReach(WidgetPart& part) {
    return part.IsActive() && Find(part.Object().World() * part.widget->Area().Center()) == &part;
}

// A screen that opens takes the focus from what it covers.
void Interface::HandleKey(Key key, bool isDown) {
    static Ref<WidgetPart> pressed;
    if (isTyping) return;
    if (focus && !CanReach(*focus)) focus = nullptr;
    if (key == Key::Confirm) {
        PointerEvent event{isDown ? PointerEvent::Press : PointerEvent::Release, -1};
        if (!isDown) {
            if (Ref<WidgetPart> part = std::exchange(pressed, nullptr)) part->Release(event, CanReach(*part));
        } else {
            bool isIgnored = std::abs(Clock::real - lastIgnoredPress) < quietTime, isSeen = bool(focus);
            if (!isSeen) FocusFirst();
            if (isIgnored) lastIgnoredPress = Clock::real;
            else if (focus && (isSeen || focus->IsMain())) (pressed = focus)->Press(event);
        }
        return;
    }
    Vector2 way{float(key == Key::Right) - float(key == Key::Left), float(key == Key::Up) - float(key == Key::Down)};
    if (!isDown || way == Vector2()) return;
    lastIgnoredPress = -quietTime;
    if (!focus || !focus->Step(way)) MoveFocus(way);
}

// The nearest one in that direction that a finger could reach as well; those beside the way count as further off.
// Where nothing has the focus yet, a main button goes before all others.
WidgetPart* Interface::FindNext(Vector2 way, const SceneObject* within) {
    Vector2 from = focus ? focus->Object().Position() : Vector2(Screen::Size().x / 2, Screen::Size().y);
    WidgetPart* best = nullptr;
    constexpr float beyondScreens = 10000;
    float least = 1e9f;
    auto judge = [&](const SceneObject& tree) {
        for (WidgetPart& part : tree.GetAllInChildren<WidgetPart>(SceneObject::ActiveOnly)) {
            if (!part.TakesFocus() || focus == &part) continue;
            Vector2 to = part.Object().World() * part.widget->Area().Center() - from;
            float ahead = to.x * way.x + to.y * way.y, beside = std::abs(to.x * way.y) + std::abs(to.y * way.x);
            float effort = ahead + 2 * beside;
            if (!focus && part.IsMain()) effort -= beyondScreens;
            if (ahead < 1 || effort >= least || !CanReach(part)) continue;
            least = effort;
            best = &part;
        }
    };
    if (within) judge(*within);
    else
        for (Canvas* canvas : canvases)
            if (!canvas->IsInWorld() && canvas->takesKeys && !canvas->widget->Above()) judge(canvas->Object());
    return best;
}

// What can be scrolled is gone through before the focus leaves it.
void Interface::MoveFocus(Vector2 way) {
    ScrollView* view = focus ? focus->Object().GetInParents<ScrollView>() : nullptr;
    WidgetPart* next = view ? FindNext(way, &view->Object()) : nullptr;
    if (view && !next && view->Step(way)) next = FindNext(way, &view->Object());
    if (!next) next = FindNext(focus ? way : Vector2(0, -1), nullptr);
    if (!next) return;
    focus = next;
    if ((view = next->Object().GetInParents<ScrollView>())) view->Reveal(*next->widget);
}
