#pragma once
#include "engine/physics/Collider.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// A zone of the map that reacts when the player's hero enters or leaves; other units do not trigger it. If the player switches
// heroes inside the zone, Enter is called for the new hero, and Exit is not called for the old one.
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
