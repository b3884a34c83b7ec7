// Shrinks a part of a button while it is pressed, with an optional sound and effect:
//     buttonShop + Button style=tile + UIEffectButton goEffectFollows=Icon
#pragma once
#include "engine/tween/Tween.hpp"
#include "engine/ui/Button.hpp"
#include "game/core/sound/SoundType.hpp"
#include "game/ui/widgets/ButtonAnimationType.hpp"

struct COMPONENT_BASE(UIEffectButton, Component) {
    PART(Button, myButton);
    FIELD(ButtonAnimationType, buttonAnimationType, ButtonAnimationType::SCALE);
    FIELD(float, scalePointerDown, 0.9f);
    FIELD(bool, activeEffect, true);
    FIELD(SoundType, soundAudioType, SoundType::None);
    FIELD(Ref<SceneObject>, goEffectFollows);  // the part that shrinks
    FIELD(Ref<SceneObject>, goEffectClick);    // switched on at each press, for a moment
    FIELD(float, timeAutoHideFXClick, 0.5f);
    FIELD(std::vector<Ref<Image>>, images);  // these show activeSprite or deactiveSprite
    FIELD(SpriteRef, activeSprite);          // default: the first image's sprite
    FIELD(SpriteRef, deactiveSprite);

    Action<> actonPointerDown, actonPointerUp;
    Action<> completeEffectPointerDown, completeEffectPointerUp;  // called when the part has shrunk, or grown back

    void SetActiveButton(bool isActive);  // false: the button ignores presses, and its images show deactiveSprite

    void OnCreate(Hook) override;
    void OnEnable(Hook) override;
    void OnDisable(Hook) override { scaling.Kill(); }

private:
    void HandleOnPress();
    void HandleOnRelease();
    void ScaleTo(float scale, float time, const Action<>& complete);
    void HideClick() { goEffectClick->SetActive(false); }
    Tween scaling;
    bool isShrunk = false;
};
