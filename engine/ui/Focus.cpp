#include "engine/ui/Focus.hpp"

#include <algorithm>

#include "engine/app/WindowInput.hpp"
#include "engine/core/AtStart.hpp"
#include "engine/core/World.hpp"
#include "engine/ui/Aim.hpp"
#include "engine/ui/ArrowKeys.hpp"
#include "engine/ui/FocusTargets.hpp"
#include "engine/ui/Interface.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "engine/ui/TabGroups.hpp"
#include "engine/ui/Tabs.hpp"
#include "engine/ui/TextField.hpp"

namespace {
bool isTyping = false;   // whether letter keys type text
bool isUsed = false;     // the last input that counted was a key, not a finger or the mouse
Ref<WidgetPart> wanted;  // the part to which the player moved the focus; null: the screen's first one
Ref<WidgetPart> opener;  // the part wanted before, if something like a list of choices has opened over it
Vector2 wantedPlace;
std::vector<Ref<SceneObject>> wantedAbove;  // the parents of `wanted`, up to the screen
Key held = Key::None;                       // the arrow key that is held down
Ref<WidgetPart> pressed;                    // the part that Confirm holds down
double nextStep = 0, lastLook = 0;
double beganAt = -1;  // when the last screen began; -1: it has told where keys begin
Ref<WidgetPart> own;  // the part to which an arrow key has moved the focus, until it begins elsewhere
// All that was on the screen at the last press. After a payment it is asleep: it gets no focus until the player touches it, or
// uses another key while nothing that has opened since is in front, or until its screen has closed.
std::vector<Ref<WidgetPart>> there, asleep;

Vector2 WayOf(Key key) {
    return {float(key == Key::Right) - float(key == Key::Left), float(key == Key::Up) - float(key == Key::Down)};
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
    wantedPlace = FocusTargets::AreaOf(*part).Center();
    for (Widget* at = part->widget.Get(); at; at = at->Above()) wantedAbove.emplace_back(at->Object());
}

// Whether pressing this part sets something, such as an amount. The buttons beside Canvas::first answer the dialog instead, a tab
// only shows another page, and a text field sets something only when its text has been typed.
static bool IsChoice(const WidgetPart& part) {
    if (dynamic_cast<const TextField*>(&part) || FocusTargets::TabsOf(part)) return false;
    const SceneObject* first = FocusTargets::CanvasOf(part).first.Get();
    return !first || !FocusTargets::IsBelow(part.Object(), first->Parent());
}

static void LookAround() {
    there.clear();
    for (WidgetPart& part : SceneObject::Root().GetAllInChildren<WidgetPart>(SceneObject::ActiveOnly))
        if (part.As<ScrollView>() || FocusTargets::Contains(part)) there.emplace_back(part);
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
    FocusTargets::chosenOn = nullptr;
    beganAt = next ? -1 : Clock::real;
    Want(next);
}

void Focus::Leave(WidgetPart* touched) {
    isUsed = false;
    if (touched && IsAsleep(*touched)) asleep.clear();
    LookAround();
    WidgetPart* target = touched ? touched->FindAbove(FocusTargets::Contains) : nullptr;
    Begin(target);
    beganAt = -1;
    if (target && IsChoice(*target)) FocusTargets::chosenOn = FocusTargets::CanvasOf(*target);
}

void Focus::LetGo() {
    asleep = there;
    if (wanted) asleep.push_back(wanted);  // it may have appeared since the last press
    WakeClosed();
    if (current != own) current = nullptr;
}

void Focus::Wake() { asleep.clear(); }
void Focus::WakeClosed() {
    std::erase_if(asleep, [](const Ref<WidgetPart>& each) { return !each || !FocusTargets::CanvasOf(*each).IsActive(); });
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
            next = FocusTargets::FindFirst(*tree, wantedPlace, wanted->Object().name);
    bool isFixed = wantedAbove.size() > 1 && std::ranges::none_of(wantedAbove, isList);  // rows of a list are refilled
    for (const Ref<SceneObject>& tree : wantedAbove) {
        if (next || !isGone || !tree || !tree->IsActive()) continue;
        WidgetPart* near = FocusTargets::FindFirst(*tree, wantedPlace);
        // A plain button elsewhere on the page, or in a row that may now show something else, has nothing to do with the last
        // one. So the page's tab takes the focus.
        bool isBeside = isFixed && near && near->Object().Parent() == wantedAbove[1].Get();
        if (near && FocusTargets::RankOf(*near) <= FocusTargets::Plain && !isBeside)
            FocusTargets::ForEach(*wantedAbove.back(), [&](WidgetPart& part) {
                if (FocusTargets::TabsOf(part) && FocusTargets::RankOf(part) > FocusTargets::Aside && Interface::CanReach(part))
                    near = &part;
            });
        if (near && FocusTargets::RankOf(*near) > FocusTargets::Aside) next = near;
    }
    bool isBarred = next && IsAsleep(*next);
    if (!next && (next = FocusTargets::FirstInFront())) isBarred = FocusTargets::IsAside(*next) ? !isAsked : IsAsleep(*next);
    if (isBarred && next != current.Get()) next = nullptr;
    if (next == current.Get()) return false;
    if (next) Show(*next);
    else current = nullptr;
    return true;
}

// A text field with which a screen begins takes letters at once. On a pad that would keep the focus in the field.
void Focus::TypeInFirst() {
    auto* field = dynamic_cast<TextField*>(FocusTargets::FirstInFront());
    if (!field || FocusTargets::chosenOn == &FocusTargets::CanvasOf(*field)) return;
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
    if (!isTyping) return isDown ? Press(key) : Release(key);
    if (isDown && key == Key::Confirm) EndTyping();
}

void Focus::EndTyping() {
    if (WindowInput::device == InputDevice::Pad) return;  // it types nothing: the focus stays, and nothing counts as chosen
    Ref<Canvas> screen = Get() ? &FocusTargets::CanvasOf(*Get()) : nullptr;
    Begin();
    isUsed = true;
    FocusTargets::chosenOn = screen;
}

void Focus::Release(Key key) {
    if (key == held) held = Key::None;
    if (key != Key::Confirm) return;
    if (Ref<WidgetPart> part = std::exchange(pressed, nullptr))  // no click if the focus has left the part meanwhile
        Aim::Release(*part, {PointerEvent::Release, -1, FocusTargets::AreaOf(*part).Center()},
                     IsOn(*part) && Interface::CanReach(*part));
}

void Focus::Press(Key key) {
    Vector2 way = WayOf(key);
    int tabs = int(key == Key::NextTab) - int(key == Key::PreviousTab);
    bool isMove = way != Vector2() || tabs != 0;
    bool wasTouched = !std::exchange(isUsed, true);
    if (wasTouched && key == Key::Confirm) Want(nullptr);  // do not press the touched part again, but the screen's main button
    bool wasSeen = bool(current);
    bool hasMoved = Renew(true);
    if ((isMove || WindowInput::GoesBack(key)) && (!current || IsAsleep(*current))) {
        asleep.clear();
        hasMoved = Renew(true);
    }
    bool isNew = hasMoved && !(wasTouched && current == wanted);  // the player has not seen the focus there yet
    Canvas* screen = current ? &FocusTargets::CanvasOf(*current) : nullptr;
    if (key == Key::Confirm) {
        // If the focus was hidden, Confirm presses a main button or a text field at once. This first press only shows the focus
        // on ordinary widgets, on a careful answer beside a main button, and after a touch, which Confirm may refer to, also on
        // the main button of a screen that was open then.
        if (!current) opener = nullptr;  // something covers the whole screen, which begins anew after that
        auto isOnScreen = [&](const Ref<WidgetPart>& each) { return each && &FocusTargets::CanvasOf(*each) == screen; };
        FocusTargets::Rank rank = current ? FocusTargets::RankOf(*current) : FocusTargets::Plain;
        bool isDoubtful = rank == FocusTargets::Main && wasTouched && std::ranges::any_of(there, isOnScreen);
        bool isExpected = rank != FocusTargets::Plain && !isDoubtful && !FocusTargets::MainBeside(*current);
        bool isSeen = current && (wasSeen ? !isNew : isExpected);
        if (!Aim::IsMeantFor(isSeen ? current.Get() : screen, key) || !isSeen) return;
        if (!FocusTargets::TabsOf(*current)) Want(current.Get());  // only arrow keys move the focus to a tab for good
        if (IsChoice(*current)) FocusTargets::chosenOn = *screen;
        LookAround();
        (pressed = current)->Press({PointerEvent::Press, -1});
        return;
    }
    if (key == Key::Back) return;
    // Arrow keys are meant for the screen in front, but may lead to one beside it, as from an item's details to the inventory.
    WidgetPart* first = FocusTargets::FirstInFront();
    // On a screen, the keys of a fight do nothing. They must not even count as presses: Enter and some pad buttons send one in
    // addition.
    if (first && !isMove) return;
    if (!Aim::IsMeantFor(first ? &FocusTargets::CanvasOf(*first) : nullptr, key)) return;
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

void Focus::Go(Vector2 way) {
    if (!current->IsSurface() && current->Step(way)) return;
    if (WidgetPart* next = ArrowKeys::FindNext(*current, way)) Set(*next);
}
