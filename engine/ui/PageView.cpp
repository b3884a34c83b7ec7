/*
 * Places the child widgets side by side, each as wide as the view, and rests at multiples of that
 * width. A touch or an animated GoTo begins a turn, which isTurning announces only once; OnUpdate
 * ends it when the view is not held and the offset has reached its rest.
 */
#include "engine/ui/PageView.hpp"

REGISTER(PageView);

void PageView::OnCreate(Hook) {
    if (next) next->OnClick += {this, &PageView::Next};
    if (previous) previous->OnClick += {this, &PageView::Previous};
}

Rect PageView::Inside(Rect area) {
    // Both are read before the base call, which may change them. Page 2 at offset 800 in a window
    // of 400 moves to 1000 if the window grows to 500.
    float before = window, place = offset;
    Rect inside = ScrollView::Inside(area);
    if (before > 0) offset = place * window / before;  // keeps the current page in view when the pages change their width
    return inside;
}

float PageView::LayOut(Rect room) {
    float pen = room.x - offset;
    for (Widget* each : widget->Below()) {
        each->Place({pen, room.y, room.width, room.height});
        pen += room.width;
    }
    return pen + offset - room.x;
}

void PageView::GoTo(int index, bool isAnimated) {
    int count = PageCount();
    if (count == 0) return;
    // With five round pages, -1 becomes 4 and 5 becomes 0; count is added because % keeps the
    // sign.
    index = isRound ? (index % count + count) % count : std::clamp(index, 0, count - 1);
    bool isNew = index != page;
    page = index;
    speed = 0;
    if (!isAnimated) SetOffset(Rest());
    else if (offset != Rest() && !std::exchange(isTurning, true)) OnTurnStart();
    if (isNew) OnPage(page);
}

void PageView::RemovePage(int index) {
    std::vector<Widget*> all = widget->Below();
    if (index < 0 || index >= int(all.size())) return;
    all[size_t(index)]->Object().Destroy();
    // Later pages move down by one: if page 1 goes while page 3 is shown, that page becomes number
    // 2.
    GoTo(index < page ? page - 1 : page, false);
}

void PageView::Press(const PointerEvent& event) {
    ScrollView::Press(event);
    start = offset;
    if (!std::exchange(isTurning, true)) OnTurnStart();
}

// A short, fast swipe turns the page just like a long one.
void PageView::Release(const PointerEvent& event, bool isClick) {
    ScrollView::Release(event, isClick);
    float pulled = offset - start, flick = speed;
    GoTo(page + (flick > 4 || pulled > window / 3 ? 1 : flick < -4 || pulled < -window / 3 ? -1 : 0));
}

bool PageView::Step(Vector2 way) {
    int next = page + int(way.x);
    if (way.x == 0 || next < 0 || next >= PageCount()) return false;
    GoTo(next, false);
    return true;
}

void PageView::OnUpdate(Hook) {
    if (!isTurning || isHeld || offset != Rest()) return;
    isTurning = false;
    OnTurnEnd();
}
