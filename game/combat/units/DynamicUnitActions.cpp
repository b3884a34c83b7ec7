// Attacks, target search, jumps, dashes, walks and skills of a unit.
#include "engine/tween/Ease.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/map/MapBound.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/movement/UnitDash.hpp"
#include "game/combat/skills/UnitSkill.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/combat/units/UnitManager.hpp"

// ---- attacks

bool DynamicUnit::DoAttack() {
    if (!CanAttack()) return false;
    Attack();
    canDoHit = true;
    return true;
}
// Like DoHoldAttack, this asks CanHoldAttack() and not CanAttack(), so a charged attack can start
// without a target.
bool DynamicUnit::DoAttackCharge() {
    if (!CanHoldAttack()) return false;
    AttackCharge();
    canDoHit = true;
    return true;
}
// Unlike DoAttack and DoAttackCharge, this leaves canDoHit at its current value.
bool DynamicUnit::DoHoldAttack() {
    if (!CanHoldAttack()) return false;
    Attack();
    return true;
}

// The order matters: BeginAttack sets the attack type and facing before the animation is chosen,
// and WaitEndAttack reads the length of the animation that has just been set.
void DynamicUnit::Attack() {
    BeginAttack();
    SetAnimationState(StateType::Attack);
    WaitEndAttack();
}
void DynamicUnit::AttackCharge() {
    BeginAttack();
    SetAnimation(isGrounded ? AnimationType::attack_charge : AnimationType::air_attack_charge);
    WaitEndAttack();
}

void DynamicUnit::BeginAttack() {
    if (isDashing) {  // the dash continues from here, with a fresh duration
        // Measured from the current position, not from the start of the dash: with distanceDash 4,
        // a unit that has already covered 3 units can cover 7 in total.
        unitDash->targetPosition = Position() + Direction() * distanceDash;
        unitDash->DashAttack();
    }
    // PlaySkill leaves attackType at Skill_0, for which Reach() returns Range(). Without this
    // reset a melee unit would keep measuring its normal attacks that way.
    attackType = GetDefaultAttackType();
    if (target) {
        // SetLookSide only stores a request, which UpdateRotate applies below. With the unit at x
        // 5 and the target at x 3, the difference is -2 and lookDirection becomes -1, or 1 if
        // isReverseFlip is set. A difference of 0 counts as right.
        if (CanRotate()) SetLookSide(target->Position().x - Position().x);
        UpdateRotate();
    }
    // This copy outlives CancelAttack, which clears only target. It is null after an attack
    // without a target.
    lastTarget = target;
    StopMoveNormal();
}
void DynamicUnit::WaitEndAttack() {
    // Storing the timer in the same variable stops the previous one, so an attack that follows
    // before the end of the last one raises OnEndAttack once, for the later attack. EndAttack
    // passes the target of that moment, which can differ from the one attacked or be null.
    endNormalAtk = Delay(AnimationTimeCurrent(), {this, &DynamicUnit::EndAttack});
    InvokeReadyToAttack(AttackSpeedTime());
}

void DynamicUnit::InvokeReadyToAttack(float time) {
    readyToAttack = false;
    // Drops the pending timer, which would otherwise end the new interval early. Two calls with 2
    // seconds, made 1 second apart, make the unit ready at second 3 and not at second 2.
    CancelInvoke(&DynamicUnit::ReadyToAttackAgain);
    Invoke(&DynamicUnit::ReadyToAttackAgain, time);
}

void DynamicUnit::CancelAttack(bool forceIdleAnim) {
    // Cleared before OnCancelAttack is raised, so listeners already find target null. lastTarget
    // still holds the unit attacked last.
    target = nullptr;
    StopMoveNormal();
    DoIdle(forceIdleAnim);
    OnCancelAttack(*this);
}

// ---- targets

void DynamicUnit::CheckDetectTarget(float range) {
    // If no enemy is in range, this sets target to null. If CanListenAttack() is false, the old
    // target stays.
    if (CanListenAttack()) target = FindNearestEnemy(range);
}

DynamicUnit* DynamicUnit::FindNearestEnemy(float range) const {
    DynamicUnit* nearest = nullptr;
    float least = 0;
    auto manager = UnitManager::Instance();
    if (!manager) return nullptr;
    for (DynamicUnit& unit : manager->FindUnits(Position(), range, GamePlayUtility::IsReverse(teamType))) {
        // Only the horizontal distance counts here, while FindNearestAlly uses the full one. An
        // enemy 3 across and 4 up counts as 3 and beats one standing 3.5 away on the same level.
        // On a tie the unit found first wins.
        float distance = std::abs(unit.Position().x - Position().x);
        if (&unit == this || (nearest && distance >= least)) continue;
        nearest = &unit;
        least = distance;
    }
    return nearest;
}

DynamicUnit* DynamicUnit::FindNearestAlly(float range) const {
    DynamicUnit* nearest = nullptr;
    auto distanceTo = [&](const DynamicUnit& unit) { return (unit.Position() - Position()).Length(); };
    if (auto manager = UnitManager::Instance())
        for (DynamicUnit& unit : manager->FindUnits(Position(), range, teamType))
            if (&unit != this && (!nearest || distanceTo(unit) < distanceTo(*nearest))) nearest = &unit;
    return nearest;
}

Vector2 DynamicUnit::GetFeaturePositionAttack() const {
    // While the run animation plays, the unit's own position is returned, without any offset for
    // reach.
    if (unitAnimation->IsTagRun()) return Position();
    return Position() + Direction() * (IsRanger() ? 0.5f : Range());
}

float DynamicUnit::DistanceTarget() const { return IsValidTarget() ? std::abs(target->Position().x - Position().x) : 0; }
float DynamicUnit::DistanceMeleeAttack() const { return distanceMeleeAttack - distanceAttackRandom; }

// Every type other than Melee, skills included, gets Range(). For melee with distanceMeleeAttack 1
// and a random part of 0.2, the reach is 0.8.
float DynamicUnit::Reach(AttackType attackType) const {
    return attackType == AttackType::Melee ? DistanceMeleeAttack() : Range();
}
bool DynamicUnit::IsValidDistanceAttack(const DynamicUnit& target, AttackType attackType) const {
    return GamePlayUtility::IsValidDistanceAttack(*this, target, Reach(attackType));
}

// ---- jumps

bool DynamicUnit::DoJump() {
    if (!CanJump()) return false;
    Jump();
    return true;
}
void DynamicUnit::Jump() {  // a rooted unit plays the animation without rising
    // This also stops unitJump, so it has to come before DoMoveJump, or it would end the new jump
    // at once.
    StopMoveAll();
    SetAnimation(AnimationType::jump_start);
    DoMoveJump(Position() + Vector2(0, distanceJump), jumpSpeed);
}

void DynamicUnit::HandleOnLandChange(DynamicUnit&, bool isGrounded) {
    if (!isGrounded) {
        // The take-off is checked a frame later because the animation may change right after the
        // unit leaves the ground.
        if (IsAnimTag(AnimationTagType::jump)) takeOff = IECheckTakeOff();
        return SetActiveShadow(false);
    }
    bool isInAir = IsAnimation(AnimationType::jump_start_double) || IsAnimation(AnimationType::jump_middle);
    // Enemies get no landing animation here; theirs can come from IECanEndAnimJump. A stunned unit
    // keeps its current animation.
    if (!isDead && !GamePlayUtility::IsEnemy(unitType) && isInAir && !IsHardControlStatus())
        SetAnimation(AnimationType::jump_end);
    // Removes the speed left from the fall, but not while a walk, jump or dash is still driving
    // the unit.
    if (!IsAnyMoving()) SetVelocity({});
    SetActiveShadow(canShowUnit);
}

Routine DynamicUnit::IECheckTakeOff() {
    co_await NextFrame();
    // A knock or grab may have begun during the frame of waiting, and its animation must not be
    // replaced.
    if (isKnocking || isHolding) co_return;
    StartWaitEndAnimJump();
    bool isOnFoot = unitAnimation->IsTagRun() || IsAnimTag(AnimationTagType::idle);
    if (isOnFoot && !isGrounded && !isDead) SetAnimation({AnimationType::jump_middle, true});
}

void DynamicUnit::StartWaitEndAnimJump() { canEndAnimJump = IECanEndAnimJump(); }
Routine DynamicUnit::IECanEndAnimJump() {
    // Gives the unit time to leave the ground. If isGrounded were still true, the wait below would
    // end at once and the landing would play at take-off.
    co_await Seconds(5 * Clock::tickLength);
    co_await Until([&] { return isGrounded; });
    if (!isDead && CanSetAnimationJumpEnd()) SetAnimation(AnimationType::jump_end);
    if (!IsAnyMoving()) SetVelocity({});
}

void DynamicUnit::MoveGround(float distance, float moveSpeed, Action<> complete, bool canSetAnimSkillFall) {
    // Otherwise a pending wait could play "jump_end" over the animation of the drop when the unit
    // lands.
    StopIECanEndAnimJump();
    StopMoveAll();
    if (canSetAnimSkillFall) SetAnimation(AnimationType::skill_fall);
    // Calls the driver directly, so CanMoveJump() cannot refuse the drop. The end of this move
    // does not call complete, only touching the ground does, so distance should reach at least
    // down to the ground.
    unitJump->Move(Position() - Vector2(0, distance), moveSpeed);
    waitMoveGroundEnd = IEWaitMoveGroundEnd(std::move(complete));
}
Routine DynamicUnit::IEWaitMoveGroundEnd(Action<> complete) {
    co_await Until([&] { return isGrounded; });
    complete();
}

void DynamicUnit::ForceGround() {
    if (!isGrounded) AddForceUnit({0, -1}, forceGround);
}

// ---- dashes

bool DynamicUnit::DoDash() {
    if (!CanDash()) return false;
    Dash();
    return true;
}
void DynamicUnit::Dash() {
    // This stops unitDash too, so it must precede the new dash.
    StopMoveAll();
    SetLayer(LayerConstants::Die);
    isDashing = true;
    // HandleDashComplete compares its height with this position to choose the closing animation.
    positionStartDash = Position();
    SetAnimation({AnimationType::dash, false, false});
    unitDash->Move(Position() + Direction() * distanceDash, dashSpeed, {this, &DynamicUnit::HandleDashComplete});
    OnDash();
}
void DynamicUnit::HandleDashComplete() {
    isDashing = false;
    // Returns to the layer on which units can be hit, even if the unit was grabbed during the dash.
    SetLayer(LayerConstants::Unit);
    if (isHolding) return;
    if (!isGrounded) {
        // An attack made during the dash plays on to its end; the same holds for attack_3 on the
        // ground.
        if (IsAnimation(AnimationType::air_attack_2)) return;
        AddAnimation({AnimationType::jump_middle, true});
        return StartWaitEndAnimJump();
    }
    if (IsAnimation(AnimationType::attack_3)) return;
    bool isSteered = BattleManager::IsPlayer(this) && BattleManager::Instance()->cachedInput.Length() >= 1e-5f;
    // A dash from height 2 to 2.05 is level and may play dash_end; one that ends at 2.3 goes to
    // idle. Input by the player takes precedence over both and leads straight into the walk.
    bool isLevel = std::abs(Position().y - positionStartDash.y) < 0.1f;
    if (isSteered) SetAnimation({AnimationType::move, true});
    else if (isLevel && IsExistAnimation(AnimationType::dash_end)) SetAnimation(AnimationType::dash_end);
    else SetAnimationState(StateType::Idle);
}

// ---- walks and other moves

void DynamicUnit::Move(Vector2 position, float moveSpeed, MoveComplete onComplete) {
    // HandleOnMove is put in front of the caller's callback, so OnMoveComplete is raised first and
    // onComplete runs after it.
    unitMovement->Move(position, moveSpeed, {this, &DynamicUnit::HandleOnMove, std::move(onComplete)});
    // In the air, or while a jump is starting, the unit moves sideways but keeps its animation.
    if ((isGrounded || isFlyable) && !GamePlayUtility::IsAnimationJumpStart(AnimationTypeCurrent()))
        SetAnimationState(StateType::Move);
}
void DynamicUnit::HandleOnMove(MoveComplete onComplete, Vector2 position, bool isComplete) {
    OnMoveComplete(*this, position, isComplete);
    onComplete(position, isComplete);
}

bool DynamicUnit::DoMove(Vector2 position, float moveSpeed, MoveComplete onComplete) {
    // On false, onComplete is dropped without being called, so the caller must handle a refused
    // move itself. The other DoMove functions do the same.
    if (!CanMove()) return false;
    Move(position, moveSpeed, std::move(onComplete));
    return true;
}
bool DynamicUnit::DoMoveJump(Vector2 position, float moveSpeed, MoveComplete onComplete) {
    if (!CanMoveJump()) return false;
    // Goes straight to the driver: unlike Move, this sets no animation and does not raise
    // OnMoveComplete.
    unitJump->Move(position, moveSpeed, std::move(onComplete));
    return true;
}
bool DynamicUnit::DoMoveSkill(Vector2 position, float moveSpeed, MoveComplete onComplete) {
    if (!CanMoveSkill()) return false;
    unitMoveSkill->Move(position, moveSpeed, std::move(onComplete));
    return true;
}
bool DynamicUnit::DoMoveSkillCurve(Vector2 position, float time, MoveComplete onComplete, std::vector<float> curveX,
                                   std::vector<float> curveY) {
    if (!CanMoveSkill()) return false;
    unitMoveSkill->MoveCurve(position, time, std::move(onComplete), std::move(curveX), std::move(curveY));
    return true;
}
bool DynamicUnit::DoMoveSkillPhysic(Vector2 position, float moveSpeed, MoveComplete onComplete) {
    if (!CanMoveSkill()) return false;
    unitMoveSkillPhysic->Move(position, moveSpeed, std::move(onComplete));
    return true;
}

Routine DynamicUnit::MoveUnitX(Vector2 end, float time, Action<> complete) {
    float start = Position().x;
    double begin = Clock::now;
    // The wall is tested before each step, so a unit that already touches one does not move at
    // all. complete is called in either case, whether the end was reached or not.
    for (float share = 0; share < 1 && !GamePlayUtility::IsCollisionObstacleAndGround(*this, GetCapsuleColliderSize().x);) {
        share = time > 0 ? std::min(float(Clock::now - begin) / time, 1.f) : 1;
        // OutQuad covers three quarters of the way in half the time: from x 0 to 8, the unit is at
        // 6 when share is 0.5. The height is read anew each frame, so a fall or jump goes on
        // during the slide.
        SetPosition({Lerp(start, end.x, Ease(share, EaseType::OutQuad)), Position().y});
        co_await NextFrame();
    }
    complete();
}

// The AI calls this every few ticks, so a pending request is not restarted.
void DynamicUnit::DoMoveToTarget(float timeDelay) {
    if (timeDelay <= 0) MoveToTarget();
    else if (!moveToTarget.IsRunning()) moveToTarget = Delay(timeDelay, {this, &DynamicUnit::MoveToTarget});
}
void DynamicUnit::MoveToTarget() {
    // Tested here and not when the request is made, because the target can be lost or the unit
    // stopped during the delay.
    if (!target || !CanMove()) return;
    if (CanRotate()) SetLookSide(target->Position().x - Position().x);
    DoMove(AttackPosition());
}
// Needs a target; the caller must test that target is not null.
Vector2 DynamicUnit::AttackPosition() const {
    return GamePlayUtility::CalculateAttackPosition(Position(), target->Position(), IsRanger() ? Range() : DistanceMeleeAttack());
}

void DynamicUnit::DoMoveToTargetToSkill(float skillRange, float timeDelay) {
    // This timer is not kept in moveToTarget, so StopIEDoMoveToTarget does not end it.
    Delay(timeDelay, {this, &DynamicUnit::MoveToSkillRange, skillRange});
}
void DynamicUnit::MoveToSkillRange(float skillRange) {
    if (!target || !CanMove()) return;
    DoLookDirection(target->Position() - Position());
    DoMove(GamePlayUtility::CalculateAttackPosition(Position(), target->Position(), skillRange));
}

void DynamicUnit::StopMoveAll() {
    // unitDash is converted because all elements of a braced list in a loop must have the same
    // type.
    for (const Ref<IMovement>& driver : {unitMovement, unitJump, Ref<IMovement>(unitDash), unitMoveSkill, unitMoveSkillPhysic})
        driver->Stop();
}
void DynamicUnit::StopMoveDash() { unitDash->Stop(); }
bool DynamicUnit::IsAnyMoving() const { return unitMovement->IsMoving() || unitJump->IsMoving() || unitDash->IsMoving(); }

// Only the first wall touched is looked at. With the unit at x 10 and the wall at 9.5, the way
// right is free and the way left is blocked.
bool DynamicUnit::CanMoveRight() const { return mapBoundColliders.IsEmpty() || mapBoundColliders[0].Position().x < Position().x; }
bool DynamicUnit::CanMoveLeft() const { return mapBoundColliders.IsEmpty() || mapBoundColliders[0].Position().x > Position().x; }

bool DynamicUnit::DoIdle(bool forceAnimation) {
    if (!CanIdle()) return false;
    Idle(forceAnimation);
    return true;
}
void DynamicUnit::Idle(bool forceAnimation) {
    if (forceAnimation || IsAnimationMove()) SetAnimationState(StateType::Idle);
}

// ---- skills

bool DynamicUnit::DoSkill(ISkillActive* skill, Vector2 position) {
    if (!skill || !CanSkill() || !skill->GetCanSkill()) return false;
    StartSkill(*skill, position);
    return true;
}
void DynamicUnit::StartSkill(ISkillActive& skill, Vector2 position) {
    // Only the dash and the walk end here; a jump or a skill move in progress goes on.
    unitDash->Stop();
    StopMoveNormal();
    PlaySkill(skill, position);
}
void DynamicUnit::PlaySkill(ISkillActive& skill, Vector2 position) {
    // Set before the skill starts, so that hits and animation events raised while it starts
    // already reach this skill.
    skillActiveLast = skill;
    attackType = AttackType::Skill_0;
    skill.PlaySkill(position);
    OnSkill(*this, skill, position);
}
void DynamicUnit::CancelAllSkill() {
    for (ISkillActive& skill : SkillsActive()) skill.CancelSkill();
}
ISkillActive* DynamicUnit::GetSkillActiveID(int id) const {
    for (ISkillActive& skill : SkillsActive())
        if (skill.id == id) return &skill;
    return nullptr;
}
ISkillActive* DynamicUnit::GetSkillActive(int index) const {
    // An index out of range gives null. IsFinalAbilities relies on this: without skills it asks
    // for index -1 and the comparison is false.
    return index >= 0 && index < SkillsActive().Count() ? &SkillsActive()[index] : nullptr;
}
ISkillActive* DynamicUnit::GetSkillActiveReady() const { return unitSkill->SkillActiveReady(); }
ISkillActive* DynamicUnit::GetSkillActiveReady(int index) const {
    ISkillActive* skill = GetSkillActive(index);
    return skill && skill->GetCanSkill() ? skill : nullptr;
}
int DynamicUnit::GetSkillActiveIndex(const ISkillActive& skill) const {
    for (int index = 0; index < SkillsActive().Count(); index++)
        if (&SkillsActive()[index] == &skill) return index;
    return -1;
}
bool DynamicUnit::IsFinalAbilities(const ISkillActive& skill) const {
    return GetSkillActive(SkillsActive().Count() - 1) == &skill;
}
const Refs<ISkill>& DynamicUnit::Skills() const { return unitSkill->skills; }
const Refs<ISkillActive>& DynamicUnit::SkillsActive() const { return unitSkill->skillsActive; }
void DynamicUnit::CalculateCooldown() {
    for (ISkill& skill : Skills()) skill.CalculateCooldown();
}
