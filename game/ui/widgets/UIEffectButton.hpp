// Lets a part of a button shrink under the finger, with a sound and an effect if it is given them:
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
    FIELD(std::vector<Ref<Image>>, images);  // they show one of these two
    FIELD(SpriteRef, activeSprite);          // left out: what the first image shows at first
    FIELD(SpriteRef, deactiveSprite);

    Action<> actonPointerDown, actonPointerUp;
    Action<> completeEffectPointerDown, completeEffectPointerUp;  // it has shrunk, or is back at its size

    void SetActiveButton(bool isActive);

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
