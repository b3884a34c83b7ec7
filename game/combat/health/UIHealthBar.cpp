/*
 * Writes a unit's name and its health, as a fraction of the maximum, into the widgets of the bar.
 */
#include "game/combat/health/UIHealthBar.hpp"

REGISTER(UIHealthBar);

void UIHealthBar::SetName(const std::string& name, Color color) {
    textName->readsMarkup = false;  // player names may contain markup characters
    textName->SetText(name);
    textName->color = color;
}

void UIHealthBar::UpdateHealthProgress(float targetValue, float maxValue, bool isCrit) {
    healthCurrent = targetValue;
    maxHealth = maxValue;
    // A maximum of 0 gives an empty fraction instead of a division by zero; 30 of 120 gives 0.25.
    float fraction = maxValue > 0 ? targetValue / maxValue : 0;
    imageHPMainFake->amount = isCrit ? fraction : imageHPMain->amount;
    if (!isCrit) imageHPMainFakeCrit->amount = fraction;
}

void UIHealthBar::UpdateShieldProgress(float currentValue, float targetValue) {
    if (currentValue == 0 && targetValue == 0) imageShieldFoward->amount = imageShieldBack->amount = 0;
}
