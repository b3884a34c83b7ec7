/*
 * Draws bars filled in proportion to a value. A progress bar has a second value, `shown`, which
 * OnUpdate moves towards `value`; Draw paints the difference. A slider's drags and steps both end
 * in SetValue, which rounds, clamps and reports the value.
 */
#include "engine/ui/Bar.hpp"

REGISTER(ProgressBar);
REGISTER(Slider);

static Rect DrawTrack(const BarStyle& style, const Transform& place, Rect area, const Pen& pen) {
    if (style.track) DrawSprite(*style.track, place, area, pen);
    return style.rim.Inside(area);
}
static void DrawShare(SpritePart& part, SpriteRef sprite, const Transform& place, Rect room, float from, float to,
                      const Pen& pen) {
    Rect window{room.x + room.width * from, room.y, room.width * (to - from), room.height};
    if (sprite && to > from) part.Draw(*sprite, place, room, window, pen);
}

// ---- progress

void ProgressBar::SetValue(float share, bool isAnimated) {
    share = Clamp(share, 0, 1);
    // Each change restarts the wait, so the pale part stays until `followTime` after the last one.
    if (share != value) since = Clock::now;
    value = share;
    if (!isAnimated) shown = value;
}

void ProgressBar::OnUpdate(Hook) {
    if (shown == value) return;
    if (shown > value && Clock::now < since + followTime) return;
    // The minimum speed lets it arrive instead of creeping: a gap of 0.5 closes at 2 per second,
    // one below 0.1 at 0.4.
    float step = Clock::delta * std::max(0.4f, std::abs(shown - value) * 4);
    shown = shown > value ? std::max(value, shown - step) : std::min(value, shown + step);
}

void ProgressBar::Draw(const Pen& pen) {
    const Transform& place = Object().World();
    Rect room = DrawTrack(*style, place, widget->Area(), pen);
    DrawShare(fill, style->fill, place, room, 0, std::min(value, shown), pen);
    DrawShare(loss, style->loss, place, room, value, shown, pen);
    for (int i = 1; i < parts && style->notch; i++) {
        float width = style->notch->size.x;
        DrawSprite(*style->notch, place, {room.x + room.width * float(i) / float(parts) - width / 2, room.y, width, room.height},
                   pen);
    }
}

// ---- slider

void Slider::SetValue(float next) {
    // Steps count from `least`: with least 1 and step 2, 4.2 becomes 5. Clamping comes second,
    // since rounding can pass `most`.
    if (step > 0) next = least + std::round((next - least) / step) * step;
    next = Clamp(next, least, most);
    if (next == value) return;
    value = next;
    OnChange(value);
}

Vector2 Slider::Measure(Vector2, Vector2) { return {Widget::all, style->knob ? style->knob->size.y : style->thickness}; }

void Slider::Draw(const Pen& from) {
    Pen pen = from;
    if (!interactable) pen.look.grey = 1;
    const Transform& place = Object().World();
    Rect area = widget->Area();
    Rect track{area.x, area.y + (area.height - style->thickness) / 2, area.width, style->thickness};
    DrawShare(fill, style->fill, place, DrawTrack(*style, place, track, pen), 0, Share(), pen);
    if (!style->knob) return;
    Vector2 size = style->knob->size;
    float x = area.x + (area.width - size.x) * Share();
    DrawSprite(*style->knob, place, {x, area.y + (area.height - size.y) / 2, size.x, size.y}, pen);
}

void Slider::Drag(const PointerEvent& event, Vector2) {
    if (!interactable || event.pointer < 0) return;
    Rect area = widget->Area();
    // Reverses the knob's placement in Draw, so its middle follows the finger: with width 200 and
    // knob 20, a touch at 100 gives 90 / 180 = 0.5.
    float knob = style->knob ? style->knob->size.x : 0, x = (Object().World().Inverse() * event.position).x - area.x - knob / 2;
    SetValue(Lerp(least, most, Clamp(x / std::max(area.width - knob, 1.f), 0, 1)));
}

bool Slider::Step(Vector2 way) {
    // Without a step, it moves by a twentieth of the range. Sideways the result is true even at
    // either end.
    if (way.x != 0) SetValue(value + way.x * (step > 0 ? step : (most - least) / 20));
    return way.x != 0;
}
