// Music and ambience that stand in a scene, as loud as the player set music to be.
#pragma once
#include "engine/core/Component.hpp"
#include "game/core/sound/MusicSourceType.hpp"

struct COMPONENT_BASE(PlayAudioSource, Component) {
    FIELD(MusicSourceType, sourceType);

    void InitSource(float volume);  // of all below it
    void OnStart(Hook) override;
};
