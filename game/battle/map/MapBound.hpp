#pragma once
#include "engine/physics/Collider.hpp"
#include "engine/sound/SoundClip.hpp"
#include "game/battle/map/MapBoundType.hpp"

// A wall of the map, or a zone that triggers a wave. Its collider is on the same object. If it has a skeleton with the
// animations "open" and "close", these are played. If canShowEffect is set, its visible parts also dissolve or reappear.
struct COMPONENT_BASE(MapBound, Component) {
    FIELD(MapBoundType, boundType);
    FIELD(bool, canShowEffect, true);
    FIELD(SoundClip, sound);  // played when the wall opens
    PART(Collider, box);

    Action<MapBoundType> Trigger;  // raised once: the player's hero has entered the zone, or something has touched the wall

    void SetState(bool isActive, bool force);  // isActive: the wall is up; force: without animation
    void OnCreate(Hook) override;

private:
    void HandleOnTriggerEnter(Collider& other);
    void HandleOnCollisionEnter();
    void Raise();
    void Hide() { SetActive(false); }
    void Fade(float from, float to);
    Routine hiding;
};
