#pragma once
#include "game/combat/units/DynamicUnit.hpp"

// Every unit has this component. It stops the unit at walls and closed gates, even in a grab, a knock or a teleport.
struct COMPONENT_BASE(UnitWalls, Component) {
    OWNER(DynamicUnit, unit);

    void PlaceAt(Vector2 position);  // moves the unit there, even through walls
    // Position at the end of the last tick. If there is a wall between it and the current position, the unit is moved back.
    Vector2 lastPlace;

    // Returns where a move from `from` to `to` ends: in front of the first wall or closed gate, or else at `to`.
    static Vector2 StopMove(Vector2 from, Vector2 to, float halfWidth = 0);

    void OnEnable(Hook) override;
    void OnLateUpdate(Hook) override;
};
