#include "engine/ui/ScrollView.hpp"

#include "engine/ui/Aim.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Interface.hpp"

REGISTER(ScrollView);

// ---- layout

static constexpr float barThickness = 12, barRoom = 20;

Rect ScrollView::Inside(Rect area) {
    float most = Most();
    window = isHorizontal ? area.width : area.height;
    if (most > 0) offset *= Most() / most;  // keeps the relative position when the window changes its size
    if (hasBar && !isHorizontal) area.width -= barRoom;
    return area;
}

float ScrollView::LayOut(Rect room) {
    std::vector<Widget*> all = widget->Below();
    if (all.empty()) return 0;
    Vector2 size = all[0]->SizeIn({room.width, room.height});
    float whole = std::fmax(isHorizontal ? size.x : size.y, window);
    if (isHorizontal) all[0]->Place({room.x - offset, room.y, whole, room.height});
    else all[0]->Place({room.x, room.y + room.height - whole + offset, room.width, whole});
    return whole;
}

bool ScrollView::Arrange(Rect room) {
    length = LayOut(room);
    if (!isHeld && speed == 0 && offset != Clamp(offset, 0, Most())) {  // scrolls back after the content has become shorter
        offset = Clamp(offset, 0, Most());
        LayOut(room);
    }
    return true;
}

// ---- position

float ScrollView::Position() {
    Settle();
    float share = Most() > 0 ? offset / Most() : 0;
    return isHorizontal ? share : 1 - share;
}
void ScrollView::SetPosition(float position) {
    Settle();
    SetOffset(Most() * (isHorizontal ? position : 1 - position));
}
void ScrollView::SetOffset(float points) {
    Settle();
    speed = 0;
    Move(Clamp(points, 0, Most()));
}
void ScrollView::Move(float to) {
    if (offset == to) return;  // otherwise two views that follow each other would call each other endlessly
    offset = to;
    widget->Rearrange();
    Aim::isScrolling = Aim::HasSeen(*this);
    float position = Position();  // also creates the rows that come into view
    Aim::isScrolling = false;
    OnScroll(position);
}

void ScrollView::Reveal(Widget& below) {
    Rect area = below.Area(), own = widget->Area();
    const Transform place = Object().World().Inverse() * below.Object().World();
    Vector2 low = place * Vector2(area.x, area.y), high = place * Vector2(area.x + area.width, area.y + area.height);
    float before = isHorizontal ? own.x - low.x : high.y - own.y - own.height;
    float after = isHorizontal ? high.x - own.x - own.width : own.y - low.y;
    if (before > 0) SetOffset(offset - before);
    else if (after > 0) SetOffset(offset + after);
}

// ---- touches

void ScrollView::Press(const PointerEvent& event) {
    isHeld = true;
    speed = pace = 0;
    auto [along, across] = OnBar(event);
    grip = {};
    // Only the mouse holds the bar: fingers scroll by the content there, too. A wide list has no room beside its content.
    if (event.pointer != 0 || !hasBar || Most() <= 0 || across > (isHorizontal ? barThickness : barRoom)) return;
    float onThumb = along - ThumbStart();
    grip = onThumb >= 0 && onThumb <= ThumbSize() ? onThumb : ThumbSize() / 2;
    Drag(event, {});
}

void ScrollView::Drag(const PointerEvent& event, Vector2 moved) {
    if (grip) return SetOffset((OnBar(event).x - *grip) / std::max(window - ThumbSize(), 1.f) * Most());
    float way = Along(moved), over = offset - Clamp(offset, 0, Most());
    if (over * way > 0) way *= 0.4f;  // beyond the ends, the content follows the finger more slowly
    speed = speed * 0.4f + way * 0.6f;
    Move(offset + way);
}
void ScrollView::Release(const PointerEvent&, bool) { isHeld = false; }

bool ScrollView::Scroll(Vector2 way) {
    if (Most() <= 0) return false;
    float step = std::max(60.f, window / 7);  // wide lists have large cells
    SetOffset(offset - (isHorizontal && way.x != 0 ? way.x : way.y) * step);
    return true;
}

bool ScrollView::Step(Vector2 way) {  // keys scroll by half of the window
    float before = offset;
    SetOffset(std::min(offset - Along(way) * window / 2, std::max(offset, Filled() - window)));
    return offset != before;
}

// Takes the focus if nothing inside can, as in long texts. The arrow keys then scroll. Without a bar it is no text to read, but
// a picture that follows another list.
bool ScrollView::TakesFocus() const {
    if (!hasBar || Filled() <= (offset > 0 ? 0 : window)) return false;
    for (WidgetPart& each : Object().GetAllInChildren<WidgetPart>(SceneObject::ActiveOnly))
        if (&each != this && each.TakesFocus() && Interface::CanReach(each)) return false;
    return true;
}

// Counts ticks instead of game time, to work in a paused game, too.
void ScrollView::OnUpdate(Hook) {
    pace = 0;
    if (isHeld) {
        speed *= 0.8f;  // no momentum if the finger rests before it is lifted
        return;
    }
    float rest = Rest();
    if (speed == 0 && offset == rest) return;
    speed *= offset == Clamp(offset, 0, Most()) ? 0.95f : 0.7f;
    float next = offset + speed;
    if (std::abs(speed) < 0.3f || next != Clamp(next, 0, Most())) next += (Rest() - next) * 0.2f;
    if (std::abs(speed) < 0.3f && std::abs(next - rest) < 0.5f) {
        next = rest;
        speed = 0;
    }
    pace = next - offset;
    Move(next);
}

// ---- bar

float ScrollView::ThumbSize() const { return window * std::max(0.1f, window / length); }
float ScrollView::ThumbStart() const { return (window - ThumbSize()) * Clamp(offset / Most(), 0, 1); }
Vector2 ScrollView::OnBar(const PointerEvent& event) const {
    Rect area = widget->Area();
    Vector2 place = Object().World().Inverse() * event.position - Vector2(area.x, area.y);
    return isHorizontal ? place : Vector2(area.height - place.y, area.width - place.x);
}

void ScrollView::DrawOver(const Pen& pen) {
    if (!hasBar || Most() <= 0) return;
    const Theme& theme = Theme::Get();
    Rect area = widget->Area();
    Transform place = Object().World();
    Rect track{area.x + area.width - barThickness, area.y, barThickness, area.height};
    if (isHorizontal) {  // the sprites are drawn for vertical bars, so a horizontal one is turned, with its upper end to the left
        place = place * Transform::Of({}, 90, {1, 1});
        track = {area.y, -area.x - area.width, barThickness, area.width};
    }
    Rect thumb{track.x, track.y + track.height - ThumbStart() - ThumbSize(), barThickness, ThumbSize()};
    if (theme.scrollTrack) DrawSprite(*theme.scrollTrack, place, track, pen);
    if (theme.scrollThumb) DrawSprite(*theme.scrollThumb, place, thumb, pen);
}
