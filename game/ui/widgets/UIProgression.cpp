/*
 * Moves a bar to a new share: from 0.8 to 0.3 it runs to 1, and after followTime Restart sets 0
 * and heads for 0.3.
 */
#include "game/ui/widgets/UIProgression.hpp"

REGISTER(UIProgression);

void UIProgression::SetFillAmount(float share, Action<> complete) {
    bool isPassing = share < value;
    SetValue(isPassing ? 1 : share);
    if (isPassing) Delay(followTime, {this, &UIProgression::Restart, share, std::move(complete)});
    else Delay(followTime, std::move(complete));
}
void UIProgression::Restart(float share, Action<> complete) {
    SetValue(0, false);
    SetFillAmount(share, std::move(complete));
}
