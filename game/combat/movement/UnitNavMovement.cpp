/*
 * Leaves the walking to the navigation agent and takes the absence of a path as the end of the
 * walk.
 */
#include "game/combat/movement/UnitNavMovement.hpp"

#include "game/combat/units/DynamicUnit.hpp"

REGISTER(UnitNavMovement);

void UnitNavMovement::OnInit(Hook) {
    unit->OnDead += {this, &UnitNavMovement::StopAgent};
    navigationAgent->ClearPath();
}

void UnitNavMovement::Move(Vector2 position, float speed, MoveComplete moveComplete) {
    // With a disabled agent the order becomes a stop, and moveComplete is not passed on.
    if (!navigationAgent->IsEnabled()) return Stop();
    IMovement::Move(position, speed, std::move(moveComplete));
    navigationAgent->speed = speed;
    navigationAgent->isStopped = false;
    navigationAgent->SetDestination(position);
}

void UnitNavMovement::OnUpdate(Hook) {
    constexpr float tolerance = 0.2f;
    // A missing path does not tell whether the unit has arrived, so the remaining distance
    // decides: 0.1 m reports true, 0.5 m false.
    if (IsMoving() && !navigationAgent->HasPath()) InvokeMoveFinish((targetPosition - Position()).Length() < tolerance);
}

void UnitNavMovement::Settle() {
    StopAgent();
    navigationAgent->ClearPath();
}
void UnitNavMovement::StopAgent() { navigationAgent->isStopped = true; }
