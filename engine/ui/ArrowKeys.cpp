#include "engine/ui/ArrowKeys.hpp"

#include <algorithm>
#include <cmath>

#include "engine/ui/FocusTargets.hpp"
#include "engine/ui/Interface.hpp"
#include "engine/ui/Lock.hpp"
#include "engine/ui/RecyclingList.hpp"

namespace {
// How far it is from one area to another in a direction. x: ahead, y: to the side.
struct Distance {
    Vector2 middles, gap;  // between their middles, and between their edges: 0 where they overlap

    Distance(Rect from, Rect to, Vector2 way) {
        if (way.x == 0)
            for (Rect* each : {&from, &to}) *each = {each->y, each->x, each->height, each->width};
        Vector2 shift = to.Center() - from.Center();
        middles = {shift.x * (way.x + way.y), std::abs(shift.y)};
        gap.x = std::max(0.f, std::abs(shift.x) - (from.width + to.width) / 2);
        gap.y = std::max(0.f, std::abs(shift.y) - (from.height + to.height) / 2);
    }
    bool IsOverlapping() const { return gap == Vector2(); }
    bool IsAhead() const { return middles.x > 0 && (IsOverlapping() ? middles.x > middles.y : gap.x > 0); }
};

// A widget to which a key may lead.
struct Target {
    struct Order {  // the lowest comes first
        bool isUneven;
        int level;  // how many parents up the smallest part of the screen is that contains both widgets
        bool isLast;
        float distance;
        auto operator<=>(const Order&) const = default;
    } order;
    WidgetPart* part;
    Widget* place;        // the part of the screen that the key would enter
    float begin, middle;  // how far ahead they are; the middle is nowhere if the widget is not in line
};
}  // namespace

// Whether keys can lead there now. A widget in a row that its list cuts off counts, too: the list scrolls to it.
static bool CanEnter(WidgetPart& part) {
    if (Interface::CanReach(part)) return true;
    auto* list = dynamic_cast<RecyclingList*>(part.FindAbove([](WidgetPart& each) { return each.IsSurface(); }));
    return list && part.IsActive() && !FocusTargets::AreaOf(*list).Contains(FocusTargets::AreaOf(part).Center()) &&
        Interface::CanReach(*list);
}

// All widgets in this direction, the nearest first.
static std::vector<Target> FindAhead(const WidgetPart& from, Vector2 way, const SceneObject& within) {
    constexpr float uneven = 20;  // so far apart sideways, two widgets still count as one row or column
    std::vector<Target> all;
    FocusTargets::ForEach(within, [&](WidgetPart& part) {
        // `whole` is the smallest widget that contains both; `own` and `other` are the parts of it to which they belong.
        Widget *own = from.widget.Get(), *whole = own, *other = part.widget.Get();
        int level = 0;
        for (; whole && !FocusTargets::IsBelow(part.Object(), &whole->Object()); whole = whole->Above(), level++) own = whole;
        while (other != whole && other->Above() != whole) other = other->Above();
        Rect start = FocusTargets::AreaOf(from), ownArea = FocusTargets::AreaOf(own->Object()), end = FocusTargets::AreaOf(part);
        Distance widgets(start, end, way), parts(ownArea, FocusTargets::AreaOf(other->Object()), way);
        // Parts that overlap are no places of their own, nor is one beside which its widget stands, as a prize may do.
        const Distance& judged = parts.IsOverlapping() || !ownArea.Contains(start.Center()) ? widgets : parts;
        // Sideways, the wallet and the like are only reached from their own row.
        if (!judged.IsAhead() || (way.x != 0 && judged.gap.y > 0 && FocusTargets::IsAside(part))) return;
        // Sideways, a tab leads to the main button of its page first, and any other widget along its row.
        bool isLast = way.x != 0 && (FocusTargets::TabsOf(from) ? !part.IsMain() : widgets.gap.y > 0);
        // Icons of rewards come after the buttons beside them.
        float detour = FocusTargets::IsAside(part) && !FocusTargets::IsAside(from) ? 700 : 0;
        float distance = widgets.gap.x + 2 * widgets.gap.y + 0.2f * widgets.middles.y + detour;
        float length = widgets.gap.y > 0 ? INFINITY : way.x != 0 ? end.width : end.height;
        all.push_back(
            {{judged.gap.y > uneven, level, isLast, distance}, &part, other, widgets.gap.x, widgets.gap.x + length / 2});
    });
    std::ranges::stable_sort(all, {}, &Target::order);
    return all;
}

static WidgetPart* FindNearest(const WidgetPart& from, Vector2 way, const SceneObject& within = SceneObject::Root()) {
    const std::vector<Target> all = FindAhead(from, way, within);
    auto find = [&](auto&& isWanted) {
        auto found = std::ranges::find_if(all, [&](const Target& each) { return isWanted(each) && CanEnter(*each.part); });
        return found == all.end() ? nullptr : &*found;
    };
    const Target* best = find([](const Target&) { return true; });
    if (!best) return nullptr;
    // The detour does not lead past a widget in the same row or column, such as an arrow back: no other key would reach it.
    const Target* passed = find([&](const Target& each) {
        return FocusTargets::IsAside(*each.part) && each.place != best->place && each.middle <= best->begin &&
            each.order.level == best->order.level;
    });
    if (passed) return passed->part;
    if (!Lock::IsOn(*best->part)) return best->part;
    // A press on a locked button tells why it is locked, so keys go through its row one by one. But whoever comes from elsewhere
    // arrives at an open one: in the same row, or else nearby.
    for (const SceneObject* at = best->part->Object().Parent(); at && !FocusTargets::IsBelow(from.Object(), at);
         at = at->Parent())
        if (auto* open = find(
                [&](const Target& each) { return FocusTargets::IsBelow(each.part->Object(), at) && !Lock::IsOn(*each.part); }))
            return open->part;
    return best->part;
}

// The next widget in a list that scrolls in this direction. The focus goes through the whole list before it leaves it.
static WidgetPart* FindInList(WidgetPart& from, Vector2 way) {
    auto* list = static_cast<ScrollView*>(from.FindAbove([&](WidgetPart& each) {
        auto* view = dynamic_cast<ScrollView*>(&each);
        return view && view->Scrolls(way);
    }));
    if (!list) return nullptr;
    float before = list->Offset();
    WidgetPart* next = FindNearest(from, way, list->Object());
    if (next || !list->Step(way)) return next;
    if ((next = FindNearest(from, way, list->Object()))) return next;
    constexpr float rim = 20;  // an empty margin at the end of a list, which is not worth scrolling to
    if (std::abs(list->Offset() - before) <= rim) {
        list->SetOffset(before);
        return nullptr;
    }
    return FocusTargets::Contains(from) && Interface::CanReach(from) ? &from : FocusTargets::FindFirst(list->Object());
}

// Whoever comes to a row of tabs from above or below, or to a column of them from the side, arrives at the open one.
static WidgetPart* EnterTabs(const WidgetPart& from, WidgetPart* next, Vector2 way) {
    const SceneObject* tabs = next ? FocusTargets::TabsOf(*next) : nullptr;
    WidgetPart* open = next;
    if (tabs && tabs != FocusTargets::TabsOf(from))
        FocusTargets::ForEach(*tabs, [&](WidgetPart& tab) {
            Vector2 shift = Distance(FocusTargets::AreaOf(*next), FocusTargets::AreaOf(tab), way).middles;
            if (FocusTargets::RankOf(tab) > FocusTargets::Aside && std::abs(shift.x) < shift.y) open = &tab;
        });
    return open;
}

WidgetPart* ArrowKeys::FindNext(WidgetPart& from, Vector2 way) {
    static std::vector<Ref<WidgetPart>> path;  // the widgets through which the keys have led in one direction
    static Vector2 pathWay;
    WidgetPart* next = FindInList(from, way);
    bool isOnPath = !path.empty() && path.back() == &from;
    if (!next && isOnPath && way == -pathWay) {
        path.pop_back();
        if (!path.empty() && path.back() && Interface::CanReach(*path.back())) next = path.back().Get();
    }
    WidgetPart* known = next;
    if (!next) next = EnterTabs(from, FindNearest(from, way), way);
    if (way.y != 0) next = FocusTargets::PreferMain(next);
    if (!next || next == &from) return nullptr;
    if (next != known) {
        if (FocusTargets::TabsOf(from)) path.clear();  // it leads to a main button past others, which lie on the way back
        else if (!isOnPath || way != pathWay) path = {from};
        path.push_back(*next);
        pathWay = way;
    }
    return next;
}
