/*
 * Fills a notice with text and picture, then plays its course as a routine. Switching itself off
 * at the end marks it as free for reuse.
 */
#include "game/ui/notifications/NotificationItem.hpp"

#include "engine/tween/Tween.hpp"
#include "game/core/sound/GameSound.hpp"

REGISTER(NotificationItem);

void NotificationItem::SetData(const std::string& text, const Sprite* picture) {
    textContent->SetText(text);
    if (icon) icon->SetSprite(picture);
    // A reused notice moves to the end, so the newest is the last child.
    Object().SetSiblingIndex(int(Object().Parent()->Children().size()) - 1);
    // One that is still visible keeps its opacity instead of blinking.
    if (!IsActive()) Get<Widget>()->opacity = 0;
    SetActive(true);
    GameSound::PlaySound(soundType);
    playing = ComeAndGo();
}

// Runs in real time, since notices also appear over a paused game.
Routine NotificationItem::ComeAndGo() {
    Object().SetLocalScale({0.6f, 0.6f});
    Tween::Scale(Object(), {1, 1}, timeScale).Ease(EaseType::OutBack).RealTime();
    Tween::To(*Get<Widget>(), &Widget::opacity, 1, timeScale).RealTime();
    co_await RealSeconds(timeScale + timeMove);
    Tween::To(*Get<Widget>(), &Widget::opacity, 0, timeFadeOut).RealTime();
    co_await RealSeconds(timeFadeOut);
    SetActive(false);
}
