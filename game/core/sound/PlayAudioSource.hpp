// Music and ambience placed in a scene. The player's music volume applies to both; ambience plays at a third of it.
#pragma once
#include "engine/core/Component.hpp"
#include "game/core/sound/MusicSourceType.hpp"

struct COMPONENT_BASE(PlayAudioSource, Component) {
    FIELD(MusicSourceType, sourceType);

    void InitSource(float volume);  // sets the volume of all sources below this object
    void OnStart(Hook) override;
};
