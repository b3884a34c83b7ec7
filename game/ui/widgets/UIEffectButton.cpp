/*
 * Plays the feedback of a button press: a part shrinks, a sound plays and an effect flashes up.
 * The press handler decides whether to shrink and the release handler undoes it, with isShrunk
 * linking the two. The actonPointer callbacks run on every press and release, whether or not
 * anything shrinks.
 */
#include "game/ui/widgets/UIEffectButton.hpp"

#include "game/core/sound/GameSound.hpp"

REGISTER(UIEffectButton);

void UIEffectButton::OnCreate(Hook) {
    myButton->OnPress += {this, &UIEffectButton::HandleOnPress};
    myButton->OnRelease += {this, &UIEffectButton::HandleOnRelease};
}
void UIEffectButton::OnEnable(Hook) {
    // Disabling kills the tween, which can leave the part half shrunk, so each enabling starts
    // again from full size.
    isShrunk = false;
    if (goEffectFollows) goEffectFollows->SetLocalScale({1, 1});
}

void UIEffectButton::HandleOnPress() {
    isShrunk = activeEffect && goEffectFollows && buttonAnimationType != ButtonAnimationType::NONE;
    if (isShrunk) ScaleTo(scalePointerDown, 0.2f, completeEffectPointerDown);
    GameSound::PlaySound(soundAudioType);
    if (goEffectClick) {
        goEffectClick->SetActive(true);
        // Restarts the timer at each press. With 0.5 s, presses at 0 and 0.3 s hide the effect at
        // 0.8 s, not at 0.5 s.
        CancelInvoke(&UIEffectButton::HideClick);
        Invoke(&UIEffectButton::HideClick, timeAutoHideFXClick);
    }
    actonPointerDown();
}
void UIEffectButton::HandleOnRelease() {
    // Tests what the press did, not the current settings, so the part grows back even if
    // activeEffect was switched off while it was held.
    if (std::exchange(isShrunk, false)) ScaleTo(1, 0.05f, completeEffectPointerUp);
    actonPointerUp();
}

// Runs in real time, since buttons are also pressed in a paused game.
void UIEffectButton::ScaleTo(float scale, float time, const Action<>& complete) {
    scaling = Tween::Scale(*goEffectFollows, {scale, scale}, time).Ease(EaseType::OutCirc).RealTime().Then(complete);
}

void UIEffectButton::SetActiveButton(bool isActive) {
    // Has to be saved before the loop overwrites the first image; otherwise deactiveSprite would
    // later pass for the active one.
    if (!activeSprite && !images.empty()) activeSprite = images.front()->sprite;
    for (Ref<Image>& image : images) image->SetSprite(isActive ? activeSprite : deactiveSprite);
    activeEffect = isActive;
    myButton->SetInteractable(isActive);
}
