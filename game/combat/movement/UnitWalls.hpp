#pragma once
#include "game/combat/units/DynamicUnit.hpp"

// Every unit has this component. It stops the unit at walls and closed gates, even in a grab, a knock or a teleport.
struct COMPONENT_BASE(UnitWalls, Component) {
    OWNER(DynamicUnit, unit);

    void PlaceAt(Vector2 position);  // moves the unit there, even through walls
    Vector2 lastPlace;  // position at the end of the last tick; within a tick, a skill may move the unit beyond a wall

    // Returns where a move from `from` to `to` ends: in front of the first wall or closed gate, or else at `to`.
    static Vector2 StopMove(Vector2 from, Vector2 to, float halfWidth = 0);

    void OnEnable(Hook) override;
    void OnLateUpdate(Hook) override;
};
