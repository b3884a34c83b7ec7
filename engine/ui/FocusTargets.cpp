/*
 * Decides where the focus may go and which widget deserves it most. ForEach gathers the active
 * parts of a tree that pass Contains, RankOf grades them, and FindFirst sorts them and takes the
 * best one in reach; FirstOn and FirstInFront apply this to one screen or to the screens in turn.
 * The shared chosenOn changes the outcome: on that screen text fields lose their special rank, and
 * PreferMain swaps a careful answer for the main button beside it.
 */
#include "engine/ui/FocusTargets.hpp"

#include <algorithm>
#include <tuple>

#include "engine/ui/Aim.hpp"
#include "engine/ui/Interface.hpp"
#include "engine/ui/Lock.hpp"
#include "engine/ui/TabGroups.hpp"
#include "engine/ui/Tabs.hpp"
#include "engine/ui/TextField.hpp"

bool FocusTargets::Contains(const WidgetPart& part) { return part.TakesFocus() && !Aim::Steers(&part); }

const SceneObject* FocusTargets::TabsOf(const WidgetPart& part) {
    const SceneObject* parent = part.Object().Parent();
    // Tabs must sit on the direct parent, whereas a TabGroups may be further up.
    if (parent && parent->Get<Tabs>()) return parent;
    auto* groups = part.Object().GetInParents<TabGroups>();
    return groups ? &groups->Object() : nullptr;
}

// The mark is inherited: one marked widget above the part is enough. Only a mark on the canvas's
// named object itself is ignored.
bool FocusTargets::IsAside(const WidgetPart& part) {
    const SceneObject* first = CanvasOf(part).first.Get();  // it counts even if it closes the screen, as "No" does
    for (Widget* at = part.widget.Get(); at; at = at->Above())
        if (at->aside && &at->Object() != first) return true;
    return false;
}

FocusTargets::Rank FocusTargets::RankOf(const WidgetPart& part) {
    const Canvas& canvas = CanvasOf(part);
    // Tested before everything else, so the named widget keeps the top rank even if it is locked
    // or marked as aside.
    if (canvas.first && IsBelow(part.Object(), canvas.first.Get())) return Named;
    if (part.IsSurface()) return Surface;
    if (IsAside(part) || Lock::IsOn(part)) return Aside;
    if (auto* tab = dynamic_cast<const Button*>(&part); tab && TabsOf(*tab)) {
        auto* groups = part.Object().GetInParents<TabGroups>();
        if (groups ? groups->Chosen() != tab : !tab->IsChosen()) return Aside;
    }
    if (chosenOn != &canvas && dynamic_cast<const TextField*>(&part)) return Field;
    return part.IsMain() ? Main : Plain;
}

WidgetPart* FocusTargets::FindFirst(const SceneObject& tree, std::optional<Vector2> place, const std::string& name) {
    struct Target {
        Rank rank;
        float distance;
        WidgetPart* part;
    };
    std::vector<Target> all;
    auto isChosen = [](const WidgetPart& part) {
        auto* button = dynamic_cast<const Button*>(&part);
        return button && button->IsChosen() && !TabsOf(part);
    };
    ForEach(tree, [&](WidgetPart& part) {
        // Without a place, the distance is 0 for a chosen button and 1 for the others, so the
        // chosen one leads its rank.
        if (name.empty() || part.Object().name == name)
            all.push_back({RankOf(part), place ? (AreaOf(part).Center() - *place).Length() : !isChosen(part), &part});
    });
    // The swapped ranks sort downwards while distances sort upwards: a Main 300 away precedes a
    // Plain 20 away. The sort is stable, so ties stay in the order of the visit.
    std::stable_sort(all.begin(), all.end(), [](const Target& a, const Target& b) {
        return std::tie(b.rank, a.distance) < std::tie(a.rank, b.distance);
    });
    for (const Target& each : all)
        if (Interface::CanReach(*each.part)) return each.part;
    return nullptr;
}

WidgetPart* FocusTargets::FirstOn(const Canvas& canvas) {
    return canvas.takesKeys ? PreferMain(FindFirst(canvas.Object())) : nullptr;
}

WidgetPart* FocusTargets::FirstInFront() {
    for (Canvas* canvas : Interface::Canvases())
        if (WidgetPart* first = FirstOn(*canvas)) return first;
    return nullptr;
}

WidgetPart* FocusTargets::MainBeside(const WidgetPart& part) {
    if (CanvasOf(part).first.Get() != &part.Object() || part.IsMain()) return nullptr;
    WidgetPart* main = nullptr;
    ForEach(*part.Object().Parent(), [&](WidgetPart& each) {
        if (!main && each.IsMain() && Interface::CanReach(each)) main = &each;
    });
    return main;
}

WidgetPart* FocusTargets::PreferMain(WidgetPart* next) {
    WidgetPart* main = next && chosenOn == &CanvasOf(*next) ? MainBeside(*next) : nullptr;
    return main ? main : next;
}

Canvas& FocusTargets::CanvasOf(const WidgetPart& part) {
    // The topmost widget must carry a Canvas, because the result is dereferenced unchecked.
    Widget* top = part.widget.Get();
    while (Widget* above = top->Above()) top = above;
    return *top->Get<Canvas>();
}

// An object counts as below itself; a null `above` gives false.
bool FocusTargets::IsBelow(const SceneObject& object, const SceneObject* above) {
    const SceneObject* at = &object;
    while (at && at != above) at = at->Parent();
    return at;
}

Rect FocusTargets::AreaOf(const SceneObject& object) {
    Rect area = object.Get<Widget>()->Area();
    const Transform& place = object.World();
    Vector2 low = place * Vector2(area.x, area.y), high = place * Vector2(area.x + area.width, area.y + area.height);
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}
