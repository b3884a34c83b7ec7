#pragma once
#include "engine/physics/Collider.hpp"
#include "engine/sound/SoundClip.hpp"
#include "game/battle/map/MapBoundType.hpp"

// A wall of the map, or a zone that begins a wave. Its collider stands on the same object. It may have a gate, a skeleton with
// "open" and "close", and anything else to see fades in and out.
struct COMPONENT_BASE(MapBound, Component) {
    FIELD(MapBoundType, boundType);
    FIELD(bool, canShowEffect, true);
    FIELD(SoundClip, sound);  // when it opens
    PART(Collider, box);

    Action<MapBoundType> Trigger;  // once: the player's hero has come into the zone, or something has touched the wall

    void SetState(bool isActive, bool force);  // up or down; force: at once
    void OnCreate(Hook) override;

private:
    void HandleOnTriggerEnter(Collider& other);
    void HandleOnCollisionEnter();
    void Raise();
    void Hide() { SetActive(false); }
    void Fade(float from, float to);
    Routine hiding;
};
