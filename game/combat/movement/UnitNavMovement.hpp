#pragma once
#include "engine/physics/NavigationAgent.hpp"
#include "game/combat/movement/IMovement.hpp"

// The walking driver of a unit whose template carries a NavigationAgent. It takes the place of UnitMovement.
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
