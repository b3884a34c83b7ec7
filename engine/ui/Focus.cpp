#include "engine/ui/Focus.hpp"

#include <algorithm>
#include <optional>
#include <tuple>

#include "engine/app/WindowInput.hpp"
#include "engine/core/AtStart.hpp"
#include "engine/core/World.hpp"
#include "engine/ui/Aim.hpp"
#include "engine/ui/Interface.hpp"
#include "engine/ui/Lock.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "engine/ui/TabGroups.hpp"
#include "engine/ui/Tabs.hpp"
#include "engine/ui/TextField.hpp"

namespace {
bool isTyping = false;   // whether letter keys type text
Ref<Canvas> chosenOn;    // the screen on which the player has typed or chosen something: its main button gets the focus next
bool isUsed = false;     // the last input was a key, not a finger or the mouse
Ref<WidgetPart> wanted;  // the part to which the player moved the focus; null: the screen's first one
Ref<WidgetPart> opener;  // the part wanted before, if something like a list of choices has opened over it
Vector2 wantedPlace;
std::vector<Ref<SceneObject>> wantedAbove;  // the parents of `wanted`, up to the screen
Key held = Key::None;                       // the arrow key that is held down
double nextStep = 0, lastLook = 0;
double beganAt = -1;  // when the last screen began; -1: it has told where keys begin
Ref<WidgetPart> own;  // the part to which an arrow key has moved the focus, until it begins elsewhere
// All that was on the screen at the last press. After a payment it is asleep: it gets no focus until the player uses another key
// or a finger there, or has left it.
std::vector<Ref<WidgetPart>> there, asleep;

Vector2 WayOf(Key key) {
    return {float(key == Key::Right) - float(key == Key::Left), float(key == Key::Up) - float(key == Key::Down)};
}

Rect AreaOf(const SceneObject& object) {
    Rect area = object.Get<Widget>()->Area();
    const Transform& place = object.World();
    Vector2 low = place * Vector2(area.x, area.y), high = place * Vector2(area.x + area.width, area.y + area.height);
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}
Rect AreaOf(const WidgetPart& part) { return AreaOf(part.Object()); }

bool IsBelow(const SceneObject& object, const SceneObject* above) {
    const SceneObject* at = &object;
    while (at && at != above) at = at->Parent();
    return at;
}

Canvas& CanvasOf(const WidgetPart& part) {
    Widget* top = part.widget.Get();
    while (Widget* above = top->Above()) top = above;
    return *top->Get<Canvas>();
}

// Whether the part accepts the focus; it may still be covered.
bool IsTarget(const WidgetPart& part) { return part.TakesFocus() && !Aim::Steers(&part); }
template <class F> void ForEachTarget(const SceneObject& tree, F&& visit) {
    for (WidgetPart& part : tree.GetAllInChildren<WidgetPart>(SceneObject::ActiveOnly))
        if (IsTarget(part)) visit(part);
}
}  // namespace

AT_START(World::On(World::Frame, Focus::Follow));

void Focus::HandleTyping(bool begins) { isTyping = begins; }
bool Focus::IsTyping() { return isTyping; }

WidgetPart* Focus::Get() { return current ? current.Get() : wanted.Get(); }

static void Want(WidgetPart* part) {
    auto isCovered = [](const Ref<WidgetPart>& each) { return each && each->IsActive() && !Interface::CanReach(*each); };
    if (isCovered(wanted)) opener = wanted;
    else if (!isCovered(opener)) opener = nullptr;
    wanted = part;
    wantedAbove.clear();
    if (!part) return;
    wantedPlace = AreaOf(*part).Center();
    for (Widget* at = part->widget.Get(); at; at = at->Above()) wantedAbove.emplace_back(at->Object());
}

static const SceneObject* TabsOf(const WidgetPart& part) {  // the row or column of tabs to which a tab belongs
    const SceneObject* parent = part.Object().Parent();
    if (parent && parent->Get<Tabs>()) return parent;
    auto* groups = part.Object().GetInParents<TabGroups>();
    return groups ? &groups->Object() : nullptr;
}
static bool IsTab(const WidgetPart& part) { return TabsOf(part); }

// Whether pressing this part sets something, such as an amount. The buttons beside Canvas::first answer the dialog instead, a tab
// only shows another page, and a text field sets something only when its text has been typed.
static bool IsChoice(const WidgetPart& part) {
    if (dynamic_cast<const TextField*>(&part) || IsTab(part)) return false;
    const SceneObject* first = CanvasOf(part).first.Get();
    return !first || !IsBelow(part.Object(), first->Parent());
}

static void LookAround() {
    there.clear();
    for (WidgetPart& part : SceneObject::Root().GetAllInChildren<WidgetPart>(SceneObject::ActiveOnly))
        if (IsTarget(part) || part.As<ScrollView>()) there.emplace_back(part);
}
static bool IsAsleep(const WidgetPart& part) {  // also a new row of a list that is asleep
    return part.FindAbove([](WidgetPart& each) { return std::ranges::count(asleep, &each) > 0; });
}

void Focus::Set(WidgetPart& part) {
    isUsed = true;
    own = part;
    Show(part);
    Want(&part);
}

void Focus::Show(WidgetPart& part) {
    current = part;
    if (auto* row = part.Object().GetInParents<CellView>())  // shows all of it, so that nothing is left to scroll to at the ends
        if (auto* list = row->Object().GetInParents<RecyclingList>()) list->ShowCell(row->dataIndex);
    for (SceneObject* at = part.Object().Parent(); at; at = at->Parent())
        if (auto* view = at->Get<ScrollView>()) view->Reveal(*part.widget);
}

void Focus::Begin(WidgetPart* next) {
    current = nullptr;
    wanted = opener = nullptr;
    if (own != next) own = nullptr;
    chosenOn = nullptr;
    beganAt = next ? -1 : Clock::real;
    Want(next);
}

void Focus::Leave(WidgetPart* touched) {
    isUsed = false;
    if (!touched || IsAsleep(*touched)) asleep.clear();
    LookAround();
    WidgetPart* target = touched ? touched->FindAbove(IsTarget) : nullptr;
    Begin(target);
    beganAt = -1;
    if (target && IsChoice(*target)) chosenOn = CanvasOf(*target);
}

void Focus::LetGo() {
    asleep = there;
    if (current == wanted && current != own) current = nullptr;
}

// ---- the first focus

// How much a widget matters, the lowest first: a list without buttons, an unchosen tab or a widget marked as `aside`, any other
// widget, a main button, a text field to fill in, and the widget named in the layout.
enum Rank { Surface, Aside, Plain, Main, Field, Named };
static bool IsAside(const WidgetPart& part) {
    const SceneObject* first = CanvasOf(part).first.Get();  // it counts even if it closes the screen, as "No" does
    for (Widget* at = part.widget.Get(); at; at = at->Above())
        if (at->aside && &at->Object() != first) return true;
    return false;
}
static Rank RankOf(const WidgetPart& part, const Canvas& canvas) {
    if (canvas.first && IsBelow(part.Object(), canvas.first.Get())) return Named;
    if (part.IsSurface()) return Surface;
    if (IsAside(part) || Lock::IsOn(part)) return Aside;
    if (auto* tab = dynamic_cast<const Button*>(&part); tab && IsTab(*tab)) {
        auto* groups = part.Object().GetInParents<TabGroups>();
        if (groups ? groups->Chosen() != tab : !tab->IsChosen()) return Aside;
    }
    if (chosenOn != &canvas && dynamic_cast<const TextField*>(&part)) return Field;
    return part.IsMain() ? Main : Plain;
}

// Returns the first widget of the highest rank. Among equal ones: the nearest to a given place; without a place the one that is
// chosen at present, such as a difficulty in a list, or else the first in the layout. A given name excludes all others.
static WidgetPart* FindFirst(const SceneObject& tree, const Canvas& canvas, std::optional<Vector2> place = {},
                             const std::string& name = "") {
    struct Target {
        Rank rank;
        float distance;
        WidgetPart* part;
    };
    std::vector<Target> all;
    auto isChosen = [](const WidgetPart& part) {
        auto* button = dynamic_cast<const Button*>(&part);
        return button && button->IsChosen() && !IsTab(part);
    };
    ForEachTarget(tree, [&](WidgetPart& part) {
        if (name.empty() || part.Object().name == name)
            all.push_back({RankOf(part, canvas), place ? (AreaOf(part).Center() - *place).Length() : !isChosen(part), &part});
    });
    std::stable_sort(all.begin(), all.end(), [](const Target& a, const Target& b) {
        return std::tie(b.rank, a.distance) < std::tie(a.rank, b.distance);
    });
    for (const Target& each : all)
        if (Interface::CanReach(*each.part)) return each.part;
    return nullptr;
}

// A dialog may begin at a careful answer such as "Cancel". Returns the main button beside that answer, or null.
static WidgetPart* MainBeside(const WidgetPart& part) {
    if (CanvasOf(part).first.Get() != &part.Object() || part.IsMain()) return nullptr;
    WidgetPart* main = nullptr;
    ForEachTarget(*part.Object().Parent(), [&](WidgetPart& each) {
        if (!main && each.IsMain() && Interface::CanReach(each)) main = &each;
    });
    return main;
}

// When the player has chosen something in the dialog, such as an amount, keys lead to its main button instead of that answer.
static WidgetPart* PreferMain(WidgetPart* next) {
    WidgetPart* main = next && chosenOn == &CanvasOf(*next) ? MainBeside(*next) : nullptr;
    return main ? main : next;
}

WidgetPart* Focus::FirstOf(Canvas& canvas) { return canvas.takesKeys ? PreferMain(FindFirst(canvas.Object(), canvas)) : nullptr; }

// Where the focus begins on the screen in front; null if no screen has a widget for it.
static WidgetPart* First() {
    for (Canvas* canvas : Interface::Canvases())
        if (WidgetPart* first = Focus::FirstOf(*canvas)) return first;
    return nullptr;
}

// When the focused part disappears, the focus returns to the part that had opened it, or moves to a neighbour, as after claiming
// a row's reward. Neighbours may still be moving, so this is repeated until the player moves the focus. Returns whether the focus
// has moved: Confirm is ignored until the player has seen it at its new place. While a screen offers nothing but widgets marked
// as `aside`, such as its back button, the focus stays hidden until the player presses a key.
bool Focus::Renew(bool isAsked) {
    WidgetPart* next = wanted && Interface::CanReach(*wanted) ? wanted.Get() : nullptr;
    bool isGone = !(wanted && wanted->IsActive());
    if (!next && isGone && opener && Interface::CanReach(*opener)) next = opener.Get();
    auto isList = [](const Ref<SceneObject>& tree) { return tree && tree->Get<ScrollView>(); };
    for (const Ref<SceneObject>& tree : wantedAbove)  // in a list, the next "Claim" comes before other buttons of this row
        if (!next && isGone && wanted && isList(tree) && tree->IsActive())
            next = FindFirst(*tree, *wantedAbove.back()->Get<Canvas>(), wantedPlace, wanted->Object().name);
    bool isFixed = wantedAbove.size() > 1 && std::ranges::none_of(wantedAbove, isList);  // rows of a list are refilled
    for (const Ref<SceneObject>& tree : wantedAbove) {
        if (next || !isGone || !tree || !tree->IsActive()) continue;
        Canvas& canvas = *wantedAbove.back()->Get<Canvas>();
        WidgetPart* near = FindFirst(*tree, canvas, wantedPlace);
        // A plain button elsewhere on the page, or in a row that may now show something else, has nothing to do with the last
        // one. So the page's tab takes the focus.
        bool isBeside = isFixed && near && near->Object().Parent() == wantedAbove[1].Get();
        if (near && RankOf(*near, canvas) <= Plain && !isBeside)
            ForEachTarget(*wantedAbove.back(), [&](WidgetPart& part) {
                if (IsTab(part) && RankOf(part, canvas) > Aside && Interface::CanReach(part)) near = &part;
            });
        if (near && RankOf(*near, canvas) > Aside) next = near;
    }
    bool canWait = next ? IsAsleep(*next) : (next = First()) && (IsAside(*next) ? !isAsked : IsAsleep(*next));
    if (canWait && next != current.Get()) next = nullptr;
    if (next == current.Get()) return false;
    if (next) Show(*next);
    else current = nullptr;
    return true;
}

// A text field with which a screen begins takes letters at once. On a pad that would keep the focus in the field.
void Focus::TypeInFirst() {
    auto* field = dynamic_cast<TextField*>(First());
    if (!field || chosenOn == &CanvasOf(*field)) return;
    beganAt = -1;
    current = nullptr;
    Want(field);
    field->Click();
}

void Focus::Follow() {
    constexpr double opening = 0.5;  // so long, widgets of a new screen may still move into place
    if (Clock::real - beganAt < opening && WindowInput::device == InputDevice::Keyboard) TypeInFirst();
    if (!isUsed || isTyping) return;
    if (held != Key::None && Clock::real >= nextStep) {
        nextStep = Clock::real + 0.1;
        if (current) Go(WayOf(held));
    }
    if ((current && current == wanted && Interface::CanReach(*current)) || std::abs(Clock::real - lastLook) < 0.1) return;
    lastLook = Clock::real;
    if (!Renew(false)) return;
    if (current) Aim::Appear(*current);
    held = Key::None;
}

// ---- keys

void Focus::HandleKey(Key key, bool isDown) {
    static Ref<WidgetPart> pressed;
    if (isTyping) {
        // A pad types nothing, so the focus stays on the field, and nothing counts as chosen.
        if (!isDown || key != Key::Confirm || WindowInput::device == InputDevice::Pad) return;
        Ref<Canvas> screen = Get() ? &CanvasOf(*Get()) : nullptr;
        Begin();
        chosenOn = screen;
        return;
    }
    if (!isDown) {
        if (key == held) held = Key::None;
        if (key == Key::Confirm)
            if (Ref<WidgetPart> part = std::exchange(pressed, nullptr))  // no click if the focus has left the part meanwhile
                Aim::Release(*part, {PointerEvent::Release, -1, AreaOf(*part).Center()},
                             IsOn(*part) && Interface::CanReach(*part));
        return;
    }
    bool wasTouched = !std::exchange(isUsed, true);
    bool hasChosenRow = wasTouched && wanted && wanted->Object().GetInParents<ScrollView>();
    if (wasTouched && key == Key::Confirm) Want(nullptr);  // do not press the touched part again, but the screen's main button
    bool wasSeen = bool(current);
    if (key != Key::Confirm) std::erase_if(asleep, [](const Ref<WidgetPart>& each) { return !each || !each->IsActive(); });
    bool hasMoved = Renew(true);
    if (key != Key::Confirm && (!current || IsAsleep(*current))) {
        asleep.clear();
        hasMoved = Renew(true);
    }
    bool isNew = hasMoved && !(wasTouched && current == wanted);  // the player has not seen the focus there yet
    Canvas* screen = current ? &CanvasOf(*current) : nullptr;
    if (key == Key::Confirm) {
        // If the focus was hidden, Confirm presses a main button or a text field at once. On ordinary widgets, on a careful
        // answer beside a main button, and after a touch in a list, which it may be meant for, this first press only shows the
        // focus.
        if (!current) opener = nullptr;  // something covers the whole screen, which begins anew after that
        bool isExpected = current && !hasChosenRow && RankOf(*current, *screen) != Plain && !MainBeside(*current);
        bool isSeen = current && (wasSeen ? !isNew : isExpected);
        if (!Aim::IsMeantFor(isSeen ? current.Get() : screen, key) || !isSeen) return;
        if (!IsTab(*current)) Want(current.Get());  // only arrow keys move the focus to a tab for good
        if (IsChoice(*current)) chosenOn = *screen;
        LookAround();
        (pressed = current)->Press({PointerEvent::Press, -1});
        return;
    }
    if (key == Key::Back) return;
    // Arrow keys are meant for the screen in front, but may lead to one beside it, as from an item's details to the inventory.
    WidgetPart* first = First();
    Vector2 way = WayOf(key);
    int tabs = int(key == Key::NextTab) - int(key == Key::PreviousTab);
    // On a screen, the keys of a fight do nothing. They must not even count as presses: some pad buttons send one in addition.
    if (first && way == Vector2() && tabs == 0) return;
    if (!Aim::IsMeantFor(first ? &CanvasOf(*first) : nullptr, key)) return;
    if (tabs != 0) return TurnTabs(tabs);
    held = key;
    nextStep = Clock::real + 0.4;
    if (isNew) own = current;
    else Go(way);
}

void Focus::TurnTabs(int by) {
    auto turn = [by](auto& tabs) {
        bool canReach = false, isOnTab = false;  // isOnTab: the player has moved the focus to a tab
        for (Button& each : tabs.All()) {
            canReach = canReach || Interface::CanReach(each);
            isOnTab = isOnTab || wanted == &each;
        }
        Button* next = canReach ? tabs.Turn(by) : nullptr;
        if (isOnTab && next) Set(*next);
        return canReach;
    };
    for (Canvas* canvas : Interface::Canvases()) {
        for (Tabs& tabs : canvas->Object().GetAllInChildren<Tabs>(SceneObject::ActiveOnly))
            if (!tabs.isSetting && turn(tabs)) return;
        for (TabGroups& groups : canvas->Object().GetAllInChildren<TabGroups>(SceneObject::ActiveOnly))
            if (turn(groups)) return;
    }
}

// ---- where the arrow keys lead
//
// An arrow key leads to the nearest widget in its direction. It is sought around the focused one first, in its row, list or
// panel, then in ever larger parts of the screen. Parts that stand apart are compared as a whole: a page is beside its column of
// tabs, even if the button on it is further down. The opposite key leads back, and a group of tabs is entered at the open one.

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
    return list && part.IsActive() && !AreaOf(*list).Contains(AreaOf(part).Center()) && Interface::CanReach(*list);
}

// All widgets in this direction, the nearest first.
static std::vector<Target> FindAhead(const WidgetPart& from, Vector2 way, const SceneObject& within) {
    constexpr float uneven = 20;  // so far apart sideways, two widgets still count as one row or column
    std::vector<Target> all;
    ForEachTarget(within, [&](WidgetPart& part) {
        // `whole` is the smallest widget that contains both; `own` and `other` are the parts of it to which they belong.
        Widget *own = from.widget.Get(), *whole = own, *other = part.widget.Get();
        int level = 0;
        for (; whole && !IsBelow(part.Object(), &whole->Object()); whole = whole->Above(), level++) own = whole;
        while (other != whole && other->Above() != whole) other = other->Above();
        Rect start = AreaOf(from), ownArea = AreaOf(own->Object()), end = AreaOf(part);
        Distance widgets(start, end, way), parts(ownArea, AreaOf(other->Object()), way);
        // Parts that overlap are no places of their own, nor is one beside which its widget stands, as a prize may do.
        const Distance& judged = parts.IsOverlapping() || !ownArea.Contains(start.Center()) ? widgets : parts;
        // Sideways, the wallet and the like are only reached from their own row.
        if (!judged.IsAhead() || (way.x != 0 && judged.gap.y > 0 && IsAside(part))) return;
        // Sideways, a tab leads to the main button of its page first, and any other widget along its row.
        bool isLast = way.x != 0 && (IsTab(from) ? !part.IsMain() : widgets.gap.y > 0);
        float detour = IsAside(part) && !IsAside(from) ? 700 : 0;  // icons of rewards come after the buttons beside them
        float distance = widgets.gap.x + 2 * widgets.gap.y + 0.2f * widgets.middles.y + detour;
        float length = widgets.gap.y > 0 ? INFINITY : way.x != 0 ? end.width : end.height;
        all.push_back(
            {{judged.gap.y > uneven, level, isLast, distance}, &part, other, widgets.gap.x, widgets.gap.x + length / 2});
    });
    std::ranges::stable_sort(all, {}, &Target::order);
    return all;
}

static WidgetPart* FindNext(const WidgetPart& from, Vector2 way, const SceneObject& within = SceneObject::Root()) {
    const std::vector<Target> all = FindAhead(from, way, within);
    auto find = [&](auto&& isWanted) {
        auto found = std::ranges::find_if(all, [&](const Target& each) { return isWanted(each) && CanEnter(*each.part); });
        return found == all.end() ? nullptr : &*found;
    };
    const Target* best = find([](const Target&) { return true; });
    if (!best) return nullptr;
    // The detour does not lead past a widget in the same row or column, such as an arrow back: no other key would reach it.
    const Target* passed = find([&](const Target& each) {
        return IsAside(*each.part) && each.place != best->place && each.middle <= best->begin &&
            each.order.level == best->order.level;
    });
    if (passed) return passed->part;
    if (!Lock::IsOn(*best->part)) return best->part;
    // A press on a locked button tells why it is locked, so keys go through its row one by one. But whoever comes from elsewhere
    // arrives at an open one: in the same row, or else nearby.
    for (const SceneObject* at = best->part->Object().Parent(); at && !IsBelow(from.Object(), at); at = at->Parent())
        if (auto* open = find([&](const Target& each) { return IsBelow(each.part->Object(), at) && !Lock::IsOn(*each.part); }))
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
    WidgetPart* next = FindNext(from, way, list->Object());
    if (next || !list->Step(way)) return next;
    if ((next = FindNext(from, way, list->Object()))) return next;
    constexpr float rim = 20;  // an empty margin at the end of a list, which is not worth scrolling to
    if (std::abs(list->Offset() - before) <= rim) {
        list->SetOffset(before);
        return nullptr;
    }
    return IsTarget(from) && Interface::CanReach(from) ? &from : FindFirst(list->Object(), CanvasOf(*list));
}

// Whoever comes to a row of tabs from above or below, or to a column of them from the side, arrives at the open one.
static WidgetPart* EnterTabs(const WidgetPart& from, WidgetPart* next, Vector2 way) {
    const SceneObject* tabs = next ? TabsOf(*next) : nullptr;
    WidgetPart* open = next;
    if (tabs && tabs != TabsOf(from))
        ForEachTarget(*tabs, [&](WidgetPart& tab) {
            Vector2 shift = Distance(AreaOf(*next), AreaOf(tab), way).middles;
            if (RankOf(tab, CanvasOf(tab)) > Aside && std::abs(shift.x) < shift.y) open = &tab;
        });
    return open;
}

void Focus::Go(Vector2 way) {
    static std::vector<Ref<WidgetPart>> path;  // the widgets through which the keys have led in one direction
    static Vector2 pathWay;
    if (!current->IsSurface() && current->Step(way)) return;
    WidgetPart* next = FindInList(*current, way);
    bool isOnPath = !path.empty() && path.back() == current;
    if (!next && isOnPath && way == -pathWay) {
        path.pop_back();
        if (!path.empty() && path.back() && Interface::CanReach(*path.back())) next = path.back().Get();
    }
    WidgetPart* known = next;
    if (!next) next = EnterTabs(*current, FindNext(*current, way), way);
    if (way.y != 0) next = PreferMain(next);
    if (!next || next == current.Get()) return;
    if (next != known) {
        if (IsTab(*current)) path.clear();  // it leads to a main button past others, which lie on the way back
        else if (!isOnPath || way != pathWay) path = {current};
        path.push_back(*next);
        pathWay = way;
    }
    Set(*next);
}
