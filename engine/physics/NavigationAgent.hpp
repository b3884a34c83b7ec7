// Walks straight to its destination.
#pragma once
#include "engine/core/SceneObject.hpp"

struct COMPONENT_BASE(NavigationAgent, Component) {
    FIELD(float, speed, 3.5f);
    FIELD(float, stoppingDistance);
    bool isStopped = false;  // pauses, but keeps its destination

    void SetDestination(Vector2 place) { destination = place; }
    void ClearPath() { destination.reset(); }
    bool HasPath() const { return destination.has_value(); }
    // Without a positive speed the agent stands still, but HasPath remains true.
    bool IsMoving() const { return HasPath() && !isStopped && speed > 0; }
    // Also 0 without a destination, so ask HasPath to tell that from having arrived.
    float RemainingDistance() const { return destination ? (*destination - Position()).Length() : 0; }

    void OnUpdate(Hook) override;
    // An agent that is enabled again stays where it is until it gets a new destination.
    void OnDisable(Hook) override { ClearPath(); }

private:
    std::optional<Vector2> destination;
};
