#include "engine/ui/Gesture.hpp"

#include <map>

#include "engine/ui/Aim.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/Interface.hpp"

static std::map<int, Gesture> gestures;  // gestures by number of the pointer

// Listeners may destroy anything, so only safe references are kept across calls.
void Gesture::Handle(const PointerEvent& event) {
    if (event.kind == PointerEvent::Scroll) {
        WidgetPart* part = Interface::Find(event.position);
        if (part) part->FindAbove([&](WidgetPart& each) { return each.Scroll(event.scroll); });
        return;
    }
    if (event.kind == PointerEvent::Move) {
        if (auto found = gestures.find(event.pointer); found != gestures.end()) found->second.Move(event);
        return;
    }
    bool isPress = event.kind == PointerEvent::Press;  // a press also ends an earlier touch whose release was never reported
    if (auto ended = gestures.extract(event.pointer))
        ended.mapped().End(event, !isPress && ended.mapped().part == Interface::Find(event.position));
    if (!isPress) return;
    Gesture& gesture = gestures[event.pointer];
    gesture.start = gesture.last = event.position;
    WidgetPart* part = Interface::Find(event.position);
    bool isMeant = Aim::IsMeantFor(part, Key::None, event.position);
    if (isMeant) Focus::Leave(part);
    if (!isMeant) {
        gesture.kind = Neither;
        // The touch may still drag the list behind a button, but the button must not look pressed. Those of a HUD are different:
        // they act when they are pressed, not when they are clicked.
        if (!Aim::Steers(part)) part = part->FindAbove([](WidgetPart& each) { return each.IsSurface(); });
    }
    if (WidgetPart* gliding = part ? part->FindAbove([](WidgetPart& each) { return each.IsGliding(); }) : nullptr) {
        gesture.kind = Neither;
        part = gliding;
    }
    gesture.part = part;
    if (part) part->Press(event);
}

void Gesture::Move(const PointerEvent& event) {
    constexpr float slip = 10, mostOfTap = 40;
    Vector2 moved = event.position - std::exchange(last, event.position), way = last - start;
    if (!part) return;
    if (kind != Drag && way.Length() > slip) {
        if (way.Length() > mostOfTap) kind = Neither;
        if (WidgetPart* taker = part->FindAbove([&](WidgetPart& each) { return each.TakesDrag(way); })) {
            kind = Drag;
            if (part != taker) {
                Ref<WidgetPart> before = std::exchange(part, taker);
                taker->Press({PointerEvent::Press, event.pointer, start});
                before->Release(event, false);
                return;
            }
        }
    }
    part->Drag(event, moved);
}

// A tap only counts if the finger is still over the widget, and the widget is still there: another finger may have closed its
// screen.
void Gesture::End(const PointerEvent& event, bool isOverPart) {
    PointerEvent release = event;
    release.kind = PointerEvent::Release;
    if (part) Aim::Release(*part, release, kind == Tap && isOverPart);
}

void Gesture::LetGo(const WidgetPart& part) {
    for (auto& [pointer, gesture] : gestures)
        if (gesture.part == &part)
            std::exchange(gesture.part, nullptr)->Release({PointerEvent::Release, pointer, gesture.last}, false);
}

// A finger that has touched something else of the game keeps it.
void Gesture::Offer(WidgetPart& part) {
    for (auto& [pointer, gesture] : gestures) {
        if ((gesture.part && Aim::Steers(gesture.part.Get())) || Interface::Find(gesture.start) != &part) continue;
        if (Ref<WidgetPart> before = std::exchange(gesture.part, part))
            before->Release({PointerEvent::Release, pointer, gesture.last}, false);
        gesture.kind = Drag;
        part.Press({PointerEvent::Press, pointer, gesture.start});
        part.Drag({PointerEvent::Move, pointer, gesture.last}, {});
        return;
    }
}
