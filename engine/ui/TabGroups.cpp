/*
 * Steps through the active buttons below this object as one flat list, across the borders of
 * groups. Turn starts at the last chosen button and clicks the next usable one.
 */
#include "engine/ui/TabGroups.hpp"

#include "engine/ui/ScrollView.hpp"

REGISTER(TabGroups);

Button* TabGroups::Chosen() const {
    Button* last = nullptr;
    for (Button& each : All())
        if (each.IsChosen()) last = &each;
    return last;
}

Button* TabGroups::Turn(int by) {
    Refs<Button> all = All();
    const Button* last = Chosen();
    int chosen = -1;
    for (int i = 0; i < all.Count(); i++)
        if (&all[i] == last) chosen = i;
    // If nothing is chosen, the search starts at -1: forwards it begins with the first button,
    // backwards it finds none.
    for (int next = chosen + by; next >= 0 && next < all.Count(); next += by) {
        Button* button = &all[next];
        if (button->IsChosen() || !button->interactable) continue;
        button->Click();
        Button* lastOfGroup = nullptr;
        for (Button& each : All())
            if (!all.Contains(each)) lastOfGroup = &each;
        if (by < 0 && lastOfGroup) (button = lastOfGroup)->Click();  // a group that has just opened is entered from its end
        if (auto* view = Object().GetInParents<ScrollView>()) view->Reveal(*button->widget);
        return button;
    }
    return nullptr;
}
