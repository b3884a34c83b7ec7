/*
 * Lays out, draws and hit-tests a tree of widgets. A change marks the layout as outdated up the
 * tree, and the work is done later, from the top down, when an area is read, a frame is drawn or a
 * touch is looked up. Parents give each child a room; the child works out its size, asking its
 * parts if its own fields do not fix it, and moves its object. Drawing and touch search walk the
 * children in the same order, so what is drawn later also tends to win the touch.
 */
#include "engine/ui/Widget.hpp"

#include "engine/core/AtStart.hpp"
#include "engine/core/Templates.hpp"
#include "engine/ui/Aim.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Interface.hpp"

REGISTER(Widget);
AT_START(Templates::AllowOnLine<Widget>());

void WidgetPart::PartsChanged() {
    if (!widget) return;
    IsActive() ? Aim::Appear(*this) : Aim::Disappear(*this);
    widget->arePartsKnown = false;
    widget->Changed();
}

// ---- the tree

void Widget::OnSetReference(Hook) {  // all children of a widget are widgets
    for (SceneObject* child : Object().Children()) child->GetOrAdd<Widget>();
}

Widget* Widget::Above() const {
    SceneObject* parent = Object().Parent();
    return parent ? parent->Get<Widget>() : nullptr;
}

std::vector<Widget*> Widget::Below(bool floating) const {
    std::vector<Widget*> found;
    for (SceneObject* child : Object().Children())
        if (child->IsActive())
            if (Widget* widget = child->Get<Widget>(); widget && widget->floats == floating) found.push_back(widget);
    return found;
}

const std::vector<WidgetPart*>& Widget::Parts() {
    // `PartsChanged` only clears the flag, so a loop over this list stays intact until the next
    // call of `Parts` rebuilds it.
    if (std::exchange(arePartsKnown, true)) return parts;
    parts.clear();
    for (Component* component : Object().Components())
        if (component->IsActive())
            if (auto* part = component->As<WidgetPart>()) parts.push_back(part);
    return parts;
}

// ---- layout

// Marks the layout of this widget as outdated, and those of all parents that depend on it, up to one that is just being
// arranged.
void Widget::Changed() {
    for (Widget* at = this; at && !at->isArranging; at = at->Above()) {
        // An ancestor that is neither arranged nor measured is laid out again anyway, and nothing
        // relies on its measured size, so the walk ends. The widget itself is exempt: a new one
        // starts in this state while its parent may count as arranged.
        if (at != this && !at->isArranged && !at->isMeasured) return;
        at->isArranged = at->isMeasured = false;
    }
}

void Widget::SetSize(Vector2 value) {
    width = value.x;
    height = value.y;
    Changed();
}

Rect Widget::Area() {
    Settle();
    return OwnArea();
}

Vector2 Widget::Shift() const {
    Vector2 own = placed - Object().LocalPosition();
    return Above() ? Above()->Shift() + own : own;
}

bool Widget::Contains(Vector2 screenPoint) { return Area().Contains(Object().World().Inverse() * screenPoint); }

void Widget::Settle() {
    if (Widget* above = Above()) {
        // A new parent may count as arranged without ever having placed this widget, so it is
        // marked first. Then the ancestors settle from the root down, since each needs its own
        // size before it places children.
        if (placedBy != above) above->Changed();
        above->Settle();
        above->Arrange();
    } else {
        Place(Interface::RoomOf(*this));
    }
}

void Widget::Arrange() {
    if (isArranged) return;
    // While `isArranging` is set, `Changed` stops here, so children that change as they are placed
    // do not outdate this layout. The destructor clears the flag and records the seats on each way
    // out, including the early return below.
    struct Scope {
        Widget& self;
        explicit Scope(Widget& self) : self(self) { self.isArranged = self.isArranging = true; }
        ~Scope() {
            self.isArranging = false;
            self.TakeSeats();
        }
    } scope(*this);
    Rect room = OwnArea();
    // Floating children get the full area, before the parts take their share of it for the
    // children in line.
    for (Widget* widget : Below(true)) widget->Place(room);
    for (WidgetPart* part : Parts()) room = part->Inside(room);
    for (WidgetPart* part : Parts())
        if (part->Arrange(room)) return;
    for (Widget* widget : Below()) widget->Place(room);
}

// Updates the stored order of the children, and returns whether it has changed. Components are not notified when siblings are
// reordered.
bool Widget::TakeSeats() {
    int next = 0;
    bool isMoved = false;
    for (SceneObject* child : Object().Children()) {
        Widget* widget = child->IsActive() ? child->Get<Widget>() : nullptr;
        if (!widget) continue;
        // Inactive children get no seat: if the first of three is hidden, the others move from
        // seats 1 and 2 to 0 and 1, which counts as a change.
        isMoved = isMoved || widget->placedBy != this || widget->seat != next;
        widget->placedBy = this;
        widget->seat = next++;
    }
    return isMoved;
}

static bool IsSame(Vector2 a, Vector2 b) {
    // `all` is NaN, which is unequal even to itself, so a plain comparison would miss the stored
    // result whenever a side is open.
    return (a.x == b.x || (std::isnan(a.x) && std::isnan(b.x))) && (a.y == b.y || (std::isnan(a.y) && std::isnan(b.y)));
}

Vector2 Widget::Measure(Vector2 room, Vector2 given) {
    if (isMeasured && IsSame(room, neededIn) && IsSame(given, neededWith)) return needed;
    neededIn = room;
    neededWith = given;
    needed = {all, all};
    for (WidgetPart* part : Parts()) {
        Vector2 size = part->Measure(room, given);
        // `fmax` ignores a NaN if the other value is a number: parts that need 40, `all` and 60
        // give 60. The side stays `all` only if no part names a size.
        needed = {std::fmax(needed.x, size.x), std::fmax(needed.y, size.y)};
    }
    isMeasured = true;
    return needed;
}

Vector2 Widget::SizeIn(Vector2 room) {
    Vector2 inner = room - Margin(room);
    auto fix = [](const Length& length, const Length& from, const Length& to, float whole, float inner) {
        // In a room 400 wide, left 20 and right 30 without a width give 350. With only one side
        // set, the content decides.
        return length.IsSet() ? length.Of(whole) : from.IsSet() && to.IsSet() ? inner : all;
    };
    Vector2 given{fix(width, left, right, room.x, inner.x), fix(height, top, bottom, room.y, inner.y)};
    if (!std::isnan(given.x) && !std::isnan(given.y)) return given;
    Vector2 natural = Measure({std::isnan(given.x) ? inner.x : given.x, std::isnan(given.y) ? inner.y : given.y}, given);
    return {std::isnan(given.x) ? natural.x : given.x, std::isnan(given.y) ? natural.y : given.y};
}

// A size relative to the parent cannot determine the parent's size, so it does not count.
Vector2 Widget::SizeWithMargins(Vector2 room) {
    auto points = [](const Length& length) { return length.kind == Length::Points ? length.value : 0; };
    Vector2 size = SizeIn(room);
    if (width.kind == Length::Percent) size.x = all;
    if (height.kind == Length::Percent) size.y = all;
    return size + Vector2(points(left) + points(right), points(top) + points(bottom));
}

static float Start(const Length& from, const Length& to, float start, float room, float length) {
    // The first side wins if both are set. In a room of 400 that starts at 0, a length of 100 with
    // only `to` at 20 starts at 280, and with neither side at 150.
    if (from.IsSet()) return start + from.Of(room);
    return start + (room - length - to.Of(room)) / (to.IsSet() ? 1 : 2);
}

void Widget::Place(Rect room) {
    Vector2 whole{room.width, room.height}, inner = whole - Margin(whole), wanted = SizeIn(whole), before = size;
    // Replacing `all` keeps NaN out of `size`; it would differ from itself in the next line and
    // outdate the children on each call.
    size = {std::isnan(wanted.x) ? inner.x : wanted.x, std::isnan(wanted.y) ? inner.y : wanted.y};
    if (size != before) isArranged = false;
    Vector2 corner{Start(left, right, room.x, room.width, size.x), Start(bottom, top, room.y, room.height, size.y)};
    Vector2 place = corner + pivot * size;
    if (place == placed) return;
    // Adds only the difference, so an offset made by code survives: if the place goes from 100 to
    // 120, an object moved to 130 goes to 150.
    Object().SetLocalPosition(Object().LocalPosition() + place - placed);
    placed = place;
}

// ---- drawing

// Whether it is a sign, such as a red dot, on the corner of a button to which the focus frame can come. What covers the button
// covers the sign as well.
static bool IsBesideFrame(const Widget& widget) {
    WidgetPart* focused = widget.floats ? Focus::Get() : nullptr;
    if (!focused || !Focus::IsOn(*focused)) return false;
    // The nearest ancestor with a focusable part that is no surface decides, even if the answer is
    // no.
    for (Widget* at = widget.Above(); at; at = at->Above())
        for (Component* each : at->Object().Components())
            if (auto* part = each->As<WidgetPart>(); part && part->TakesFocus() && !part->IsSurface())
                return !Aim::Steers(part) && Interface::CanReach(*part);
    return false;
}

// The focus frame is in front of the neighbours, which may overlap it, and signs on buttons are in front of all frames.
static DrawOrder InFront(DrawOrder order, bool isSign) {
    order.order++;
    order.depth -= float(isSign);
    return order;
}

void Widget::Draw(Pen pen) {
    pen.look.color.a *= opacity;
    pen.look.back = pen.look.back * fade.Back({1, 1, 1, opacity});
    if (pen.look.color.a <= 0) return;
    if (IsBesideFrame(*this)) pen.order = InFront(pen.order, true);
    pen.order.back = way.Back(Object().World());
    // `Changed` clears `isArranged`, so the next line places reordered children again. An outdated
    // widget skips the check, as `Arrange` records the seats itself.
    if (isArranged && TakeSeats()) Changed();
    Arrange();
    bool clips = false;
    // Each part sets up the pen before the first one draws. The pen is a copy, so the changes
    // reach the children but not the siblings.
    for (WidgetPart* part : Parts()) {
        part->Begin(pen);
        if (Interface::IsPointedAt(*part)) pen.look.white = std::max(pen.look.white, Theme::Get().pointed);
        clips = clips || part->Clips();
    }
    for (WidgetPart* part : Parts()) part->Draw(pen);
    {
        // The clip ends with this block, so `DrawOver` and the focus frame are not cut off.
        std::optional<Renderer::Clip> clip;
        if (clips) clip.emplace(Object().World(), OwnArea(), pen.order.layer, pen.order.back);
        for (SceneObject* child : Object().Children())
            if (child->IsActive())
                if (Widget* widget = child->Get<Widget>()) widget->Draw(pen);
    }
    for (WidgetPart* part : Parts()) {
        part->DrawOver(pen);
        if (!Focus::IsOn(*part) || !Theme::Get().focus) continue;
        Pen front = pen;
        front.order = InFront(pen.order, false);
        DrawSprite(*Theme::Get().focus, Object().World(), OwnArea(), front);
    }
}

// ---- touches

static float DistanceFrom(Rect area, Vector2 point) {
    // The larger overhang counts, not the diagonal: 10 to the right and 5 below gives 10.
    return std::max({area.x - point.x, point.x - area.x - area.width, area.y - point.y, point.y - area.y - area.height, 0.f});
}
static bool IsBehind(const DrawOrder& a, const DrawOrder& b) { return std::tie(a.layer, a.order) < std::tie(b.layer, b.order); }

void Widget::FindTouched(Vector2 screenPoint, Pen pen, Touched& best) {
    if (blocked || opacity <= 0) return;
    Arrange();
    Vector2 point = Object().World().Inverse() * screenPoint;
    bool clips = false, isInside = OwnArea().Contains(point);
    // The minimum keeps a point on the very edge, if it counts as outside, from being taken by
    // parts whose reach is 0.
    float miss = isInside ? 0 : std::max(DistanceFrom(OwnArea(), point), 0.01f);
    for (WidgetPart* part : Parts()) {
        part->Begin(pen);
        clips = clips || part->Clips();
    }
    // At equal order a later hit replaces an earlier one, so children win over their parent. A
    // near miss only replaces a surface or a wider miss: 5 beats 8, but not a direct hit on a
    // button.
    for (WidgetPart* part : Parts())
        if (miss <= part->Reach() && part->TakesTouches() && (!best.part || !IsBehind(pen.order, best.order)) &&
            (isInside || !best.part || best.part->IsSurface() || miss < best.miss))
            best = {part, pen.order, miss};
    if (clips && !isInside) return;
    for (SceneObject* child : Object().Children())
        if (child->IsActive())
            if (Widget* widget = child->Get<Widget>()) widget->FindTouched(screenPoint, pen, best);
}
