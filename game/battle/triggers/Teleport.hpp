// Moves units that walk into its trigger to the destination.
#pragma once
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"

struct COMPONENT_BASE(Teleport, Component) {
    FIELD(Ref<SceneObject>, Destination);
    FIELD(std::string, TagList, "|Player|Boss|Friendly|");  // tags of the units that the teleport moves
    FIELD(Ref<SceneObject>, goFx);                          // shown at each teleport
    FIELD(float, timedelay);                                // seconds until goFx is hidden
    PART(Collider, zone);

    void Reset();  // freezes the rotation of the player's hero that was teleported last

    void OnCreate(Hook) override;

private:
    void HandleOnTriggerEnter(Collider& other);
    void HideFx();

    Ref<Body> playerBody;
    Routine hiding;  // replaced at each teleport, so that the effect lasts its full time
};
