#pragma once
#include "game/combat/units/DynamicUnit.hpp"

// On every unit. Whatever moves it (a skill, a grab, a knock, a teleport), walls and closed gates stop it.
struct COMPONENT_BASE(UnitWalls, Component) {
    OWNER(DynamicUnit, unit);

    void PlaceAt(Vector2 position);  // moves the unit past all walls
    Vector2 lastPlace;               // at the end of the last tick. During a tick, a skill may hold it beyond a wall.

    // Where a move from one place to another ends: in front of the first wall or closed gate, or else at the second place.
    static Vector2 StopMove(Vector2 from, Vector2 to, float halfWidth = 0);

    void OnEnable(Hook) override;
    void OnLateUpdate(Hook) override;
};
