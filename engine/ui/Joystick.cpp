#include "engine/ui/Joystick.hpp"

#include "engine/ui/Gesture.hpp"
#include "engine/ui/Image.hpp"

REGISTER(Joystick);

Vector2 Joystick::Middle() {
    Rect area = widget->Area();
    return isHeld && isFloating ? base : Vector2(area.x, area.y) + home;
}

// The stick may be pressed and held while it slides into the screen or out of it: what counts is its place in the layout.
Vector2 Joystick::ToLocal(Vector2 screenPoint) const { return Object().World().Inverse() * (screenPoint - widget->Shift()); }

void Joystick::OnDisable(Hook) { Gesture::LetGo(*this); }

void Joystick::OnUpdate(Hook) {
    if (!isHeld && canDrag) Gesture::Offer(*this);
}

void Joystick::Press(const PointerEvent& event) {
    if (isHeld) return;
    finger = event.pointer;
    base = ToLocal(event.position);
    isHeld = true;
    Drag(event, {});
}

void Joystick::Drag(const PointerEvent& event, Vector2) {
    if (event.pointer != finger) return;
    Vector2 way = (ToLocal(event.position) - Middle()) * (1 / radius);
    float length = way.Length();
    direction = length < deadZone ? Vector2() : length > 1 ? way * (1 / length) : way;
}

void Joystick::Release(const PointerEvent& event, bool) {
    if (event.pointer != finger) return;
    isHeld = false;
    direction = {};
}

void Joystick::Draw(const Pen& from) {
    const Theme& theme = Theme::Get();
    const Transform& place = Object().World();
    Pen pen = from;
    auto draw = [&](SpriteRef sprite, const Transform& at, float size) {
        if (sprite) DrawSprite(*sprite, place * at, {-size / 2, -size / 2, size, size}, pen);
    };
    Vector2 middle = Middle();
    // A floating stick at rest shows only its knob: arrows would invite a press, which would just move the stick there.
    if (IsHeld() || !isFloating) draw(theme.stickRing, Transform::Of(middle, 0, {1, 1}), size);
    Vector2 way = Direction();
    if (way != Vector2()) {
        float turn = std::round(std::atan2(way.y, way.x) * 57.29577951f / 90) * 90;
        draw(theme.stickArrow, Transform::Of(middle, turn, {1, 1}) * Transform::Of({size / 2 - 16, 0}, 0, {1, 1}), 28);
    }
    // The knob moves only so far that the arrow stays visible.
    draw(theme.stickKnob, Transform::Of(middle + way * (size * 0.19f), 0, {1, 1}), size * 0.4f);
}
