// An effect that plays once and then switches itself off, for instance when a piece was enhanced (UI/Progression/Flash).
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/core/sound/SoundType.hpp"

struct COMPONENT_BASE(UIFlash, Component) {
    FIELD(float, duration, 1);
    FIELD(SoundType, sound, SoundType::None);

    void Play();  // plays the effect from its start, even while it is playing

    void OnEnable(Hook) override;
    void OnDisable(Hook) override { SetActive(false); }  // otherwise the effect would play again when its screen reopens

private:
    void Stop() { SetActive(false); }
};
