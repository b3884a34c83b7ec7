#pragma once
#include "engine/physics/NavigationAgent.hpp"
#include "game/combat/movement/IMovement.hpp"

// Walking for units whose template has a NavigationAgent; replaces UnitMovement.
struct COMPONENT_BASE(UnitNavMovement, IMovement) {
    PART(NavigationAgent, navigationAgent);

    void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete) override;

    void OnInit(Hook) override;
    void OnUpdate(Hook) override;

protected:
    void Settle() override;

private:
    void StopAgent();
};
