/*
 * Plays a sound and a growing, fading light on activation, and calls Stop after duration.
 */
#include "game/progression/UIFlash.hpp"

#include "engine/tween/Ease.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Widget.hpp"
#include "game/core/sound/GameSound.hpp"

REGISTER(UIFlash);

void UIFlash::Play() {
    // Switching off first makes OnEnable run again, even if the flash is still active.
    SetActive(false);
    SetActive(true);
}

void UIFlash::OnEnable(Hook) {
    if (sound != SoundType::None) GameSound::PlaySound(sound);
    if (SceneObject* light = Object().Find("Light")) {
        light->SetLocalScale({0.3f, 0.3f});
        light->Get<Widget>()->opacity = 1;
        Tween::Scale(*light, {1, 1}, 0.3f).Ease(EaseType::OutCirc);
        // A duration of 0.5 shortens the fade to 0.5 seconds.
        Tween::To(*light->Get<Widget>(), &Widget::opacity, 0, std::min(duration, 0.9f)).Ease(EaseType::InOutSine);
    }
    Delay(duration, {this, &UIFlash::Stop});
}
