/*
 * Moves the unit with a single push and ends the dash by time, not by arrival. Move uses up a
 * stack, changes the gravity setting and applies the force; OnUpdate completes the move when
 * dashTime has passed, and also refills the stacks. Settle restores gravity after a completed or a
 * stopped dash.
 */
#include "game/combat/movement/UnitDash.hpp"

#include "engine/physics/Body.hpp"
#include "engine/physics/Physics.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(UnitDash);

// A unit without a cooldown above 0 gets 3 seconds.
void UnitDash::OnInit(Hook) { SetData(unit->DashColdown() > 0 ? unit->DashColdown() : 3); }

void UnitDash::SetData(float cooldownTimeTotal) {
    timeCdTotal = cooldownTimeTotal;
    currentStack = 1;
    currentTimeCd = 0;
}

void UnitDash::Move(Vector2 position, float speed, MoveComplete moveComplete) {
    IMovement::Move(position, speed, std::move(moveComplete));
    currentStack--;
    unit->SetCanGravityScale(false, 5);
    dashTime = GamePlayUtility::CalculatorTimeMove(Position(), position, speed);
    DashAttack();
    if (unit->isGrounded)  // a unit on the ground dashes along it
        if (RayHit ground = Physics::Cast(position + Vector2(0, 2.5f), {0, -1}, 3, LayerConstants::GroundMask))
            position = ground.point;
    GamePlayUtility::AddForce(*unit->myRigid, position, dashTime);
}
void UnitDash::DashAttack() { timeEnd = Clock::now + dashTime; }

void UnitDash::OnUpdate(Hook) {
    if (IsMoving() && timeEnd <= Clock::now) InvokeMoveFinish(true);
    if (currentStack >= maxStack) return;
    currentTimeCd += Clock::delta;
    if (currentTimeCd < timeCdTotal) return;
    currentTimeCd = 0;
    currentStack++;
}

// Unlike the base, this clears the vertical velocity too, and does not ask whether another driver
// is moving the unit.
void UnitDash::Settle() {
    unit->SetCanGravityScale(true);
    unit->SetVelocity({});
}
