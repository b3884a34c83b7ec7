#pragma once
#include "engine/physics/Collider.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// A zone of the map in which something happens when a unit walks in or out.
struct COMPONENT_BASE(MapZone, Component) {
    PART(Collider, zone);

    void OnCreate(Hook) override;

protected:
    enum class Visitor { Ally, Hero, AllyHero, AnyUnit };
    virtual Visitor ReactsTo() const { return Visitor::Ally; }
    virtual void Enter(DynamicUnit& unit) = 0;
    virtual void Exit(DynamicUnit&) {}

private:
    DynamicUnit* VisitorOf(Collider& other) const;
    void HandleOnTriggerEnter(Collider& other);
    void HandleOnTriggerExit(Collider& other);
};
