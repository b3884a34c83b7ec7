// Controls of every screen: arrow keys reach whatever a tap can press, Enter never undoes itself, and lists obey the finger.
#include "engine/ui/Aim.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/Interface.hpp"
#include "engine/ui/Lock.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "tests/support/Finger.hpp"
#include "tests/support/ScreenTour.hpp"

namespace {
// Joins the names of the part and its parents with slashes, up to the first parent without a
// Widget. Rows made from one template get the same path, which the walker uses to tell their kind.
std::string PathOf(const WidgetPart& part) {
    std::string name = part.Object().name;
    for (const SceneObject* at = part.Object().Parent(); at && at->Get<Widget>(); at = at->Parent()) name = at->name + "/" + name;
    return name;
}

// Press and release go out in one dispatch and no time passes, so callers run the game themselves
// where something has to move.
void Type(Key key) {
    Input::Push(key, true);
    Input::Push(key, false);
    Input::Dispatch();
}

bool TakesKeys(const WidgetPart& part) { return part.TakesFocus() && !Aim::Steers(&part); }

// Knows an arrow by the sprite on its child "Icon", as button names differ between screens. Every
// such child must have an Image, because it is used unchecked.
Refs<Button> ForwardArrows(SceneObject& screen) {
    static const SpriteRef forward = SpriteRef::Find("Atlas/Sign/ArrowRight");
    Refs<Button> arrows;
    for (Button& button : screen.GetAllInChildren<Button>(SceneObject::ActiveOnly))
        if (auto* icon = button.Object().Find("Icon"); icon && icon->Get<Image>()->sprite == forward) arrows.Add(button);
    return arrows;
}

// Explores each page as a graph whose nodes are widgets and whose edges are arrow keys. WalkAround
// collects what a tap can reach, lets the first key choose a beginning, and follows all four keys
// from every widget found. Step judges each single move, and at the end whatever was collected but
// not reached is reported. Faults go through Tell, which lets the tour go on.
class KeyWalker : public ScreenTour {
    void Look(SceneObject& screen) override {
        WalkAround(screen);
        for (Button& arrow : ForwardArrows(screen))  // the next pages also have an arrow back, and the last may be locked
            for (int page = 1; page < 4 && arrow.IsActive(); page++) {
                arrow.Click();
                play.Run(0.6);
                WalkAround(screen);
            }
    }

    void WalkAround(SceneObject& screen) {
        targets.Clear();
        for (WidgetPart& part : screen.GetAllInChildren<WidgetPart>(SceneObject::ActiveOnly))
            if (TakesKeys(part) && Interface::CanReach(part)) targets.Add(part);
        if (targets.IsEmpty()) return;

        // Scroll positions and finished lists belong to one page, so they start anew here. Faults
        // already told are kept for the whole tour.
        offsets.clear();
        left.clear();
        for (ScrollView& view : screen.GetAllInChildren<ScrollView>(SceneObject::ActiveOnly))
            offsets.emplace_back(view, view.Offset());
        // With the focus gone, the first key has to find a place by itself. Without one there is
        // nothing to start from, so REQUIRE ends the case.
        Focus::Leave();
        Type(Key::Down);
        play.Run(0.2);
        REQUIRE(Focus::Get());
        if (!Focus::IsOn(*Focus::Get())) Tell(*Focus::Get(), "has lost the focus by itself");
        CheckBeginning(*Focus::Get(), *screen.GetInChildren<Canvas>());
        Refs<WidgetPart> reached;
        std::vector<Ref<WidgetPart>> open{Focus::Get()};
        while (!open.empty()) {
            Ref<WidgetPart> from = open.back();
            open.pop_back();
            // A widget can be found from several sides, or vanish before its turn, when its Ref is
            // empty.
            if (!from || reached.Contains(*from)) continue;
            reached.Add(*from);
            for (Key key : {Key::Left, Key::Right, Key::Up, Key::Down}) Walk(*from, key, open);
        }
        std::set<std::string> names;
        for (WidgetPart& part : reached) names.insert(PathOf(part));
        for (WidgetPart& part : targets) {
            // A list reuses its rows, so it is enough to reach one row of each kind.
            bool isRecycled = part.Object().GetInParents<RecyclingList>();
            if (isRecycled ? !names.contains(PathOf(part)) : !reached.Contains(part))
                Tell(part, "cannot be reached by arrow keys");
        }
    }

    // Reports at most one fault. If the layout names a first widget and it is among the targets,
    // keys must begin there. Otherwise they must not begin in a part set aside while a target
    // elsewhere, other than a list's surface, would do.
    void CheckBeginning(WidgetPart& begin, Canvas& canvas) {
        if (std::getenv("BEGINNINGS")) fmt::print("{}\n", PathOf(begin));
        auto isAside = [](WidgetPart& part) {
            return part.FindAbove([](WidgetPart& each) { return each.widget->aside; }) != nullptr;
        };
        auto isNamed = [&](WidgetPart& part) {
            return canvas.first && part.FindAbove([&](WidgetPart& each) { return &each.Object() == canvas.first.Get(); });
        };
        if (isNamed(begin)) return;
        for (WidgetPart& part : targets) {
            if (isNamed(part)) return Tell(begin, "is not where the layout says that keys begin");
            if (isAside(begin) && !isAside(part) && !part.IsSurface()) return Tell(begin, "is no place to begin");
        }
    }

    // Presses a key once. When it is first used in a list, repeats it until it moves neither the focus nor the list.
    void Walk(WidgetPart& from, Key key, std::vector<Ref<WidgetPart>>& found) {
        // Earlier steps may have scrolled the lists. Putting them back lets each key start from
        // the same view, but can also switch off the widget itself, which then cannot be tried.
        for (auto& [view, offset] : offsets)
            if (view) view->SetOffset(offset);
        if (!from.IsActive()) return;
        Focus::Set(from);
        auto* list = from.Object().GetInParents<ScrollView>();
        // The insertion succeeds only once for each list and key. Later widgets in that list take
        // a single step, which keeps the walk short.
        bool isThrough = list && left.insert({list, key}).second;
        float before;
        WidgetPart* to;
        // Each round goes on from the current focus, not from the first widget. A list may scroll
        // while the focus stays, so a null step ends the loop only when the offset is unchanged
        // too.
        do {
            before = list ? list->Offset() : 0;
            to = Step(key);
            if (to) found.push_back(to);
        } while (isThrough && (to || list->Offset() != before));
    }

    // Returns null when the focus does not move.
    WidgetPart* Step(Key key) {
        // Up is positive: Right gives (1, 0) and Down gives (0, -1).
        Vector2 way{float(key == Key::Right) - float(key == Key::Left), float(key == Key::Up) - float(key == Key::Down)};
        Ref<WidgetPart> before = Focus::Get();
        Type(key);
        WidgetPart* to = Focus::Get();
        REQUIRE(to);
        if (to == before.Get()) return nullptr;
        // A list's surface may take the focus from a widget inside it only when that widget can no
        // longer be reached, for instance because it was scrolled away.
        if (to->IsSurface() && before->FindAbove([&](WidgetPart& each) { return &each == to; }) && Interface::CanReach(*before))
            Tell(*before, "leads to the list that contains it");
        Vector2 moved = Finger::PlaceOf(*to) - Finger::PlaceOf(*before);
        bool isList = to->IsSurface() || before->IsSurface();
        // The dot product is positive only for a move towards the key's side. Right from (100, 50)
        // to (90, 80) gives -10 and is a fault. Surfaces are exempt, as their place says little
        // about where they extend.
        if (!isList && before->IsActive() && moved.x * way.x + moved.y * way.y <= 0)
            Tell(*before, fmt::format("leads {} to {}", NameOf(key), PathOf(*to)));
        // Landing on a locked widget is a fault only if an unlocked one lay the same way, in a
        // group that is entered from outside. Within a group, keys may step onto locked
        // neighbours.
        if (before->IsActive() && Lock::IsOn(*to))
            for (WidgetPart& other : targets) {  // in the same part of the screen as the locked one, and in the same direction
                Vector2 there = Finger::PlaceOf(other) - Finger::PlaceOf(*before);
                if (there.x * way.x + there.y * way.y > 0 && !Lock::IsOn(other) && IsApart(*before, *to, other))
                    Tell(*before,
                         fmt::format("leads {} to {}, which is locked, past {}", NameOf(key), PathOf(*to), PathOf(other)));
            }
        return to;
    }

    // Whether two widgets are in a part of the screen to which the first one does not belong.
    static bool IsApart(WidgetPart& from, WidgetPart& to, WidgetPart& other) {
        // Climbs from the parent of the second widget to the nearest object that also contains the
        // third, then asks whether the first lies outside it. Without a common parent the climb
        // ends at null, which counts as containing everything, so the answer is false.
        const SceneObject* shared = to.Object().Parent();
        auto contains = [&](WidgetPart& part) {
            const SceneObject* at = &part.Object();
            while (at && at != shared) at = at->Parent();
            return at == shared;
        };
        while (!contains(other)) shared = shared->Parent();
        return !contains(from);
    }

    void Tell(WidgetPart& part, const std::string& fault) {
        std::string name = PathOf(part);
        // The same path and fault are reported once, even if many rows or keys lead to them.
        if (told.insert(name + fault).second) FAIL_CHECK(fmt::format("{} {}", name, fault));
    }
    Refs<WidgetPart> targets;
    std::vector<std::pair<Ref<ScrollView>, float>> offsets;  // original scroll positions of the lists
    // Pairs of list and key that have been walked to the end. The pointers are only compared,
    // never followed.
    std::set<std::pair<ScrollView*, Key>> left;
    std::set<std::string> told;
};

// Presses each arrow that turns pages until it disappears, and then goes on pressing.
class PageTurner : public ScreenTour {
    // The focus is set once for each arrow, and later presses go wherever it has moved since.
    // Twelve presses are the limit, so an arrow that never disappears cannot hold up the tour.
    void Look(SceneObject& screen) override {
        for (Button& arrow : ForwardArrows(screen)) {
            Focus::Set(arrow);
            for (int press = 0; press < 12 && arrow.IsActive(); press++) {
                play.Run(0.6);
                Type(Key::Confirm);
            }
            if (arrow.IsActive()) continue;  // it leads round
            play.Run(0.6);
            // The arrow is gone, so this Enter falls on whatever took over the focus. If that were
            // the way back, the forward arrow would show again.
            Type(Key::Confirm);
            play.Run(0.6);
            CHECK_MESSAGE(!arrow.IsActive(), PathOf(arrow));
        }
    }
};

// Global, so that the handlers need no capture. It is reset before each throw.
int clicks = 0;

// Throws each list that can scroll from each button a finger reaches. A button in a nested list
// counts only for its innermost one, which is the list that its drag should move.
class ListThrower : public ScreenTour {
    void Look(SceneObject& screen) override {
        for (ScrollView& view : screen.GetAllInChildren<ScrollView>(SceneObject::ActiveOnly)) {
            // The finger moves left in a horizontal list and up in a vertical one, which brings up
            // what follows.
            Vector2 along = view.isHorizontal ? Vector2(-1, 0) : Vector2(0, 1);
            if (!view.Scrolls(along)) continue;
            for (Button& button : view.Object().GetAllInChildren<Button>(SceneObject::ActiveOnly))
                if (button.Object().GetInParents<ScrollView>() == &view && Finger::Reaches(button)) Throw(view, button, along);
        }
    }

    void Throw(ScrollView& view, Button& button, Vector2 along) {
        INFO(PathOf(button));
        button.OnClick += [] { clicks++; };
        clicks = 0;
        float before = view.Offset();
        // A list already at its far end could not move on, so it is thrown the other way.
        // Otherwise the check of the offset would fail.
        if (view.Position() == (view.isHorizontal ? 1 : 0)) along = -along;
        // Swapping the coordinates gives a shift of 12 across the direction: (12, 0) for an upward
        // throw.
        Vector2 place = Finger::PlaceOf(button), aside{12 * along.y, 12 * along.x};
        Touch(PointerEvent::Press, place);
        Touch(PointerEvent::Move, place + aside);  // a thumb rarely moves quite straight
        // Six moves of 20 reach 120, where the finger lets go, with a tick for each, so that the
        // list sees a motion and not a jump.
        for (int step = 1; step <= 6; step++) Touch(PointerEvent::Move, place + aside + along * float(step * 20));
        Touch(PointerEvent::Release, place + aside + along * 120);
        CHECK(view.Offset() != before);
        // The list is still gliding after this short time. The second tap should only stop it, and
        // must not press the button that has come under the finger.
        play.Run(0.05);
        Touch(PointerEvent::Press, place);
        Touch(PointerEvent::Release, place);
        CHECK(clicks == 0);
        // Puts the list back and lets it settle, so that the next button is tried from the same
        // position.
        view.SetOffset(before);
        play.Run(0.1);
    }
    void Touch(PointerEvent::Kind kind, Vector2 point) {
        Input::Push({kind, 1, point, {}, 0});
        play.Tick();
    }
};
}  // namespace

TEST_CASE("Arrow keys reach whatever a tap can press, on every screen") { KeyWalker().VisitAll(); }
TEST_CASE("Enter turns to the last page and never back, on every screen") { PageTurner().VisitAll(); }
TEST_CASE("Every list can be thrown, stopped and dragged from every button on it, and presses none") { ListThrower().VisitAll(); }
