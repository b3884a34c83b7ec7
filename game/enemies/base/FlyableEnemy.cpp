#include "game/enemies/base/FlyableEnemy.hpp"

#include "engine/physics/Body.hpp"
#include "game/combat/GamePlayUtility.hpp"

REGISTER(FlyableEnemy);

void FlyableEnemy::OnSetReference(Hook) {
    isFlyable = true;
    Get<Body>()->gravityScale = 0;
}
void FlyableEnemy::OnInit(Hook) {
    OnKnockComplete += {this, &FlyableEnemy::Rise};
    OnDead += {this, &FlyableEnemy::Fall};
}

// Also changes the default gravity scale, which attacks and knocks restore when they end.
void FlyableEnemy::SetOwnGravity(float value) {
    gravityScale = value;
    SetGravityScale(value);
}

void FlyableEnemy::SetAnimation(AnimationRequest request) {
    if (request.type == attack) SetVelocity({});
    NormalEnemy::SetAnimation(std::move(request));
}

// An enemy that already plays one of its move animations keeps it, whatever its speed.
void FlyableEnemy::SetAnimationState(StateType stateType) {
    if (stateType != StateType::Move || !IsAnimationMove()) NormalEnemy::SetAnimationState(stateType);
}

// ---- falling

// The enemy must not fall if it ignores the knock, because only the end of a knock makes it climb again.
void FlyableEnemy::DoKnockBase(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strength) {
    if (!CanBePushed()) return;
    Fall();
    NormalEnemy::DoKnockBase(attacker, direction, type, strength);
}
void FlyableEnemy::DoKnockBaseXY(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY) {
    if (!CanBePushed()) return;
    Fall();
    NormalEnemy::DoKnockBaseXY(attacker, direction, type, strengthX == 0 && strengthY == 0 ? 1 : strengthX, strengthY);
}

// A grab always uses the default animation and release time, whatever the caller asks for.
void FlyableEnemy::SetIsHolding(bool isHolding, const HoldingUnitData& data) {
    bool wasHeld = this->isHolding;
    NormalEnemy::SetIsHolding(isHolding, {.transformHolding = data.transformHolding, .holdingOffsetX = data.holdingOffsetX});
    if (this->isHolding) StopMoveAll();
    else if (wasHeld) Rise();
}

// ---- climbing

void FlyableEnemy::Rise() {
    if (canMoveSky) climb = Climb();
}
Routine FlyableEnemy::Climb() {
    co_await Until([&] { return !isKnocking && !isHolding && CanMoveSkill(); });
    MoveSky();
}

void FlyableEnemy::MoveSky(Action<> callback) {
    if (isDead) return;
    SetOwnGravity(0);
    StopMoveAll();
    SetCanAI(false);
    SetAnimation({IsExistAnimation(move_up) ? move_up : move, true, false});
    Vector2 goal = GamePlayUtility::GetPositionGround(*this) + positionAppear;
    if (!DoMoveSkillPhysic(goal, speedMoveSky, {this, &FlyableEnemy::EndMoveSky, std::move(callback)})) EndMoveSky({});
}
// Called when the enemy has reached its flying height, or has been stopped on its way there.
void FlyableEnemy::EndMoveSky(Action<> callback) {
    SetCanAI(true);
    callback();
}
