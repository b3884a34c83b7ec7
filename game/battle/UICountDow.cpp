/*
 * Draws a cooldown over an icon as a shrinking shade, a grey tone and the seconds left, refreshed
 * each frame until the shade is gone.
 */
#include "game/battle/UICountDow.hpp"

REGISTER(UICountDow);

void UICountDow::SetIcon(const Sprite* icon) { Icon->SetSprite(icon); }

void UICountDow::SetData(float timeRemain, float wholeTime, int ready) {
    timeEnd = Clock::now + timeRemain;
    cooldown = wholeTime;
    charges = ready;
    Show();
}

void UICountDow::OnUpdate(Hook) {
    if (Shade->amount > 0) Show();
}

void UICountDow::Show() {
    float remain = float(std::max(0.0, timeEnd - Clock::now));
    Shade->amount = cooldown > 0 ? Clamp(remain / cooldown, 0, 1) : 0;
    Icon->grey = CanUse() ? 0.f : 1.f;
    // Rounds up, so 2.1 seconds left reads 3 and the number never shows 0.
    int seconds = CanUse() ? 0 : int(std::ceil(remain));
    if (seconds == std::exchange(shownSeconds, seconds)) return;
    Time->SetText(seconds > 0 ? std::to_string(seconds) : "");
}
