#pragma once
#include "engine/physics/Collider.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// A zone of the map that reacts when the player's hero enters or leaves. Companions do not trigger it, nor does switching heroes.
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
