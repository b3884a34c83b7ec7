#pragma once
#include "engine/physics/Collider.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// A zone of the map in which something happens when the player's hero walks in or out. Companions, and the hero who makes room
// for the other one, change nothing.
struct COMPONENT_BASE(MapZone, Component) {
    PART(Collider, zone);

    void OnCreate(Hook) override;

protected:
    virtual void Enter(DynamicUnit& hero) = 0;
    virtual void Exit(DynamicUnit& /*hero*/) {}

private:
    void HandleOnTriggerEnter(Collider& other);
    void HandleOnTriggerExit(Collider& other);
};
