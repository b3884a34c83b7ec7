// The hero's normal attacks, jumps and dashes. The next attack of a combo starts at the event "cancel_anim" of the current one.
#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/movement/UnitDash.hpp"
#include "game/heroes/base/BaseHero.hpp"

static constexpr double holdTime = 0.185;  // seconds; a longer press charges the attack
static constexpr double patience = 0.2;    // seconds that a press stays in the buffer; attacks stay while the button is held

// ---- the input buffer: keeps the last press that came too early, and repeats it as soon as possible

void BaseHero::Remember(Action<> press) {
    if (!IsPlayer() || timeObeyed == Clock::now) return;
    early = std::move(press);
    timeEarly = Clock::now;
}
void BaseHero::ObeyEarly() {
    double pressed = timeEarly;
    bool isHeld = isControlAttackDown && timeControlAttack == pressed;
    Action<> press = std::exchange(early, {});
    if (!press || (!isHeld && Clock::now - pressed > patience)) return;
    press();  // if it is still too early, the press stores itself again
    timeEarly = pressed;
}
void BaseHero::HandleOnObeyed() {
    early = {};
    timeObeyed = Clock::now;
}

void BaseHero::StrikeEarly() {
    if (DoHoldAttack()) numberOnAttack++;
    else Remember({this, &BaseHero::StrikeEarly});
}
// A buffered jump waits until the hero stands on the ground.
void BaseHero::JumpEarly() {
    if (isGrounded) DoJump();
    else Remember({this, &BaseHero::JumpEarly});
}

// ---- the attack button

void BaseHero::OnControlAttackDown() {
    timeControlAttack = Clock::now;
    isControlAttackDown = true;
    bool isHelpless = IsAnimTag(AnimationTagType::stun) || IsHardControlStatus() || IsAnimTag(AnimationTagType::knock) ||
        IsStandUping() || IsAnimTag(AnimationTagType::sleep);
    if (!isHelpless) numberOnAttack++;
    Remember({this, &BaseHero::StrikeEarly});
}
void BaseHero::OnControlAttackUp() {
    timeControlAttack = Clock::now;
    isControlAttackDown = false;
}

bool BaseHero::CanHoldAttack() const { return DynamicUnit::CanHoldAttack() && (isGrounded || canAirCombo); }

// ---- normal attacks

void BaseHero::ResetCombo() {
    numberOnAttack = atkIndex = 0;
    resetCombo.Stop();
}

void BaseHero::Strike() {
    numberOnAttack = atkIndex;  // earlier presses no longer count
    if (IsAnimTag(AnimationTagType::dash) && !IsAnimation(dash_end)) return DashAttack();
    if (isGrounded) {
        hitboxUnit = false;
        GroundStep();
    } else if (canAirCombo) AirStep();
}

void BaseHero::DashAttack() {
    if (!isGrounded && !IsExistAnimation(dash_air_attack)) return;
    SetAnimation(isGrounded ? dash_attack : dash_air_attack);
    OnBeginSingleAttack(*this, target.Get());
    ResetCombo();
}

AnimationType BaseHero::GetAttackAnim(int index) const {
    static constexpr AnimationType ground[]{attack, attack_1, attack_2, attack_3};
    static constexpr AnimationType air[]{air_attack, air_attack_1, air_attack_2, air_attack_3};
    return index < 0 || index > 3 ? attack_1 : (isGrounded ? ground : air)[index];
}

void BaseHero::GroundStep() {
    OnBeginSingleAttack(*this, target.Get());
    SetAnimation(GetAttackAnim(atkIndex));
    resetCombo = Delay(timeDelayResetComboAtk, {this, &BaseHero::ResetCombo});
    if (++atkIndex >= numberAtk) ResetCombo();
}

void BaseHero::AirStep() {
    SetAnimation({GetAttackAnim(atkIndex), false, atkIndex < numberAtkAir});
    OnBeginSingleAttack(*this, target.Get());
    if (!IsWaitingEndAnimJump()) StartWaitEndAnimJump();  // needed if a skill lifted the hero; a jump starts this wait itself
    if (++atkIndex < numberAtkAir) return;
    ResetCombo();
    canAirCombo = false;
}

void BaseHero::AttackCharge() {
    ResetCombo();
    DynamicUnit::AttackCharge();
    OnBeginSingleAttack(*this, target.Get());
}

void BaseHero::HandleOnAnimationEvent(AnimationType type, AnimationEventType event) {
    switch (event) {
        case AnimationEventType::bounce:
            if (isGrounded || distanceJumpAttack == 0 || !GamePlayUtility::IsAnimationComboAttack(type)) break;
            Hover(0.25f);
            DoMoveJump(Position() + Vector2(0, distanceJumpAttack), jumpAttackSpeed);
            break;
        case AnimationEventType::fall: ForceGround(); break;
        case AnimationEventType::move_charge_back: PushCharge({-moveChargeBack.x, moveChargeBack.y}); break;
        case AnimationEventType::move_charge: PushCharge(moveCharge); break;
        case AnimationEventType::can_flip: CheckAndFlip(); break;
        default: break;
    }
    DynamicUnit::HandleOnAnimationEvent(type, event);
    if (event == AnimationEventType::cancel_anim) Chain(type);
}

void BaseHero::PushCharge(Vector2 force) {
    if (!IsStatus(StatusType::Rooted))
        AddForceUnit(gravityScaleMoveCharge, GamePlayUtility::VectorFollowFaceUnit(*this, force), 3);
}

// The index of the attack in its combo; -1 for attacks that end a combo.
static int StepOf(AnimationType stroke) {
    using enum AnimationType;
    if (stroke == attack || stroke == air_attack) return 0;
    if (stroke == attack_1 || stroke == air_attack_1) return 1;
    if (stroke == attack_2 || stroke == air_attack_2) return 2;
    return -1;
}

void BaseHero::Chain(AnimationType stroke) {
    CheckAndFlip();
    if (isStackJump) {
        DoJump();
        return;
    }
    if (!CanComboAttackStack()) {
        numberOnAttack = 0;
        return;
    }
    int step = StepOf(stroke);
    if (step < 0) return;
    bool isHeld = isControlAttackDown && Clock::now - timeControlAttack > holdTime;
    if (numberOnAttack > step + 1) {
        if (!GamePlayUtility::IsAnimationAirAtk(stroke)) GroundStep();
        else if (canAirCombo) AirStep();
    } else if (isHeld && numberOnAttack == step + 1 && DoAttackCharge()) isControlAttackDown = false;
}

bool BaseHero::CheckAndFlip() {
    if (teamType == TeamType::Enemy || !IsPlayer()) return false;
    float x = BattleManager::Instance()->cachedInput.x;
    if (x == 0 || (x < 0) == IsLeft()) return false;
    lookDirection = x < 0 ? -1 : 1;
    SetFlipCharacter(x < 0);
    return true;
}

// ---- attacks against shields and walls

void BaseHero::HandleOnHitBoxTrigger(DynamicUnit&, DynamicUnit& victim, Collider&) {
    hitboxUnit = true;
    bool isFirst = IsAnimation(attack) || IsAnimation(attack_1);
    if (isFirst && victim.IsBlockAttack(*this, AttackType::Melee)) AttackBlock();
    if (IsAnimation(attack_block)) victim.TakeDamage({1, DamageType::Physic, AttackType::Melee, this});
}

void BaseHero::AttackBlock() {
    ResetCombo();
    SetAnimation(attack_block);
}

void BaseHero::HandleOnTriggerObstacle(Collider&) {
    if (IsAnimation(attack) && IsExistAnimation(attack_block)) RecoilFromWall();
}
Routine BaseHero::RecoilFromWall() {
    co_await NextFrame();
    if (!hitboxUnit && IsAnimation(attack)) AttackBlock();
}

// ---- jumps

bool BaseHero::DoJump() {
    if (!CanJumpStack()) {
        Remember({this, &BaseHero::JumpEarly});
        return false;
    }
    isStackJump = !CanJump();
    if (isStackJump) early = {};
    else Jump();
    return !isStackJump;
}

void BaseHero::Jump() {
    if (isGrounded && !unitJump->IsMoving()) jumpCount = 0;  // the last jump was stopped before the hero left the ground
    if (jumpCount > 1) return Remember({this, &BaseHero::JumpEarly});
    early -= {this, &BaseHero::JumpEarly};
    if (jumpCount == 1) return DoubleJump();
    DynamicUnit::Jump();
    jumpCount = 1;
}

void BaseHero::DoubleJump() {
    SetDeadZone(0.4f);
    SetAnimation({jump_start_double, false, false});
    AddAnimation({jump_middle, true});
    DoMoveJump(Position() + Vector2(0, distanceJumpDouble), jumpDoubleSpeed);
    if (IsCloseToGround(0.5f)) Invoke(&BaseHero::SetAnimDoubleJumpCloseGround, 0.1f);
    jumpCount = 2;
}

// Called shortly after a second jump that began close to the ground, as when the player presses the button twice at once. The
// hero may then jump once more.
void BaseHero::SetAnimDoubleJumpCloseGround() {
    if (CanJump()) SetAnimation({jump_start_double, false, false});
    jumpCount = 1;
}

// ---- dashes

bool BaseHero::CanDash() const { return DynamicUnit::CanDash() && unitDash->CanDash(); }
bool BaseHero::DoDash() {
    if (!CanDash()) Remember({this, [](BaseHero& self) { self.DoDash(); }});
    return DynamicUnit::DoDash();
}

void BaseHero::HandleDashComplete() {
    if (!IsAnimTag(AnimationTagType::knock)) return DynamicUnit::HandleDashComplete();
    isDashing = false;
    SetLayer(LayerConstants::Unit);
}

int BaseHero::GetMaxDashStack() const { return std::max(unitDash->maxStack, 1); }
int BaseHero::GetCurrentDashStack() const { return unitDash->currentStack; }
float BaseHero::GetCurrentDashCoolDown() const { return unitDash->currentTimeCd; }
