#include "engine/ui/TabGroups.hpp"

#include "engine/ui/ScrollView.hpp"

REGISTER(TabGroups);

Button* TabGroups::Turn(int by) {
    Refs<Button> all = All();
    int last = -1;  // index of the last chosen button: a group and one of its tabs can both be chosen
    for (int i = 0; i < all.Count(); i++)
        if (all[i].IsChosen()) last = i;
    for (int next = last + by; next >= 0 && next < all.Count(); next += by) {
        Button& button = all[next];
        if (button.IsChosen() || !button.interactable) continue;
        button.Click();
        if (auto* view = Object().GetInParents<ScrollView>()) view->Reveal(*button.widget);
        return &button;
    }
    return nullptr;
}
