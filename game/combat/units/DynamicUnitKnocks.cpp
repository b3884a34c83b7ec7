// Knocks, grabs and death of a unit.
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/animation/ShadowUnit.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "game/core/sound/GameSound.hpp"

// ---- the attacker's side

void DynamicUnit::DoKnockByData(DynamicUnit& victim, int knockDataIndex) {
    // Valid indexes run from 0 to size - 1. Any other index is logged and the victim is not
    // knocked.
    if (knockDataIndex < 0 || knockDataIndex >= int(knockData.size())) return Log::Error("{}: knockData is null", Name());
    DoKnockByData(victim, knockData[size_t(knockDataIndex)]);
}
void DynamicUnit::DoKnockByData(DynamicUnit& victim, const KnockData& data) {
    // A blinded attacker misses with its knocks, as it does with burn and poison.
    if (!HasEffect(EffectType::Blind)) victim.DoKnock(*this, data.knockoutType, data.knockForce, data.knockForceY);
}

// ---- the victim's side

static Vector2 AwayFrom(const DynamicUnit& attacker, const DynamicUnit& victim) {
    // Points from the attacker to the victim with length 1: from (2, 0) to (5, 0) it is (1, 0).
    return (victim.Position() - attacker.Position()).Normalized();
}

void DynamicUnit::DoKnock(DynamicUnit& attacker, KnockoutType type, float forceX, float forceY) {
    Vector2 away = AwayFrom(attacker, *this);
    switch (type) {
        // Strength 0 makes BeginKnock stop after the hurt animation.
        case KnockoutType::Hit: return DoKnockBase(attacker, away, type, 0);
        case KnockoutType::KnockBack_Normal: return DoKnockBase(attacker, away, type, forceX);
        // The upward push takes its strength from forceX. forceY counts only for the curve.
        case KnockoutType::KnockUp_Normal: return DoKnockBase(attacker, {0, 1}, type, forceX);
        case KnockoutType::KnockDown:
            // The direction is zero, so the 10 pushes nothing. It only has to differ from 0 for
            // BeginKnock to allow the knock sequence.
            if (!Immune() && CanKnockout() && !isFlyable) DoKnockBase(attacker, {}, type, 10);
            return;
        // The x of the direction is exactly 1 or -1, so each force applies in full to its axis.
        // Forces 12 and 8 from an attacker on the right give (-12, 8) before the mass is applied.
        case KnockoutType::Knock_Curve_Normal: return DoKnockBaseXY(attacker, {away.x > 0 ? 1.f : -1.f, 1}, type, forceX, forceY);
        default: return;  // the other types only work with DoKnockByType
    }
}

// Uses fixed strengths where DoKnock takes them from its caller. The curves add up and away
// without normalizing: with away (1, 0) and strength 30 the push is (30, 30).
void DynamicUnit::DoKnockByType(DynamicUnit& attacker, KnockoutType type) {
    Vector2 away = AwayFrom(attacker, *this), up(0, 1);
    switch (type) {
        case KnockoutType::Hit: return DoKnockBase(attacker, away, type, 0);
        case KnockoutType::KnockBack_Normal: return DoKnockBase(attacker, away, type, 20);
        case KnockoutType::KnockBack_Hard: return DoKnockBase(attacker, away, type, 40);
        case KnockoutType::KnockUp_Hard: return DoKnockBase(attacker, up, type, 100);
        case KnockoutType::KnockUp_Normal: return DoKnockBase(attacker, up, type, 50);
        case KnockoutType::Knock_Curve_Normal: return DoKnockBase(attacker, up + away, type, 30);
        case KnockoutType::Knock_Curve_Hard: return DoKnockBase(attacker, up + away, type, 50);
        case KnockoutType::Knock_Curve_Medium: return DoKnockBase(attacker, up + away, type, 40);
        case KnockoutType::KnockDown:  // the unit falls diagonally from the air
            // Only a unit in the air is brought down here, whereas DoKnock also accepts one on the
            // ground.
            if (Immune() || !CanKnockout() || isGrounded || isFlyable) return;
            // This is a movement and starts no knock sequence. From (10, 4) with a distance of 3
            // and an attacker on the right, the unit heads for (7, 1).
            DoMoveJump(Position() + Vector2(away.x < 0 ? -distanceFallAttack : distanceFallAttack, -distanceFallAttack),
                       fallAttackSpeed);
    }
}

static bool IsPushBack(KnockoutType type) {
    return type == KnockoutType::KnockBack_Normal || type == KnockoutType::KnockBack_Hard;
}
void DynamicUnit::DoKnockBase(DynamicUnit&, Vector2 direction, KnockoutType type, float strength) {
    // Must come before BeginKnock, which already cancels the victim's attack.
    if (!CanBeKnocked()) return;
    if (IsPushBack(type) && IsLying()) return AddForceOtherUnit(direction, strength);
    // Read before the push, which can itself lift the unit off the ground.
    bool wasGrounded = isGrounded;
    if (!BeginKnock(strength != 0)) return;
    AddForceOtherUnit(direction, strength);
    // A unit pushed back in the air has no footing, so it gets the full sequence of an upward
    // knock and lands properly.
    knock = IEDoKnockUp(GetKnockoutType(IsPushBack(type) && !wasGrounded ? KnockoutType::KnockUp_Normal : type));
}

void DynamicUnit::DoKnockBaseXY(DynamicUnit&, Vector2 direction, KnockoutType type, float strengthX, float strengthY) {
    if (!CanBeKnocked()) return;
    // Here every type lets a lying unit slide, while DoKnockBase does so only for a push back.
    if (IsLying()) return AddForceOtherUnitXY(direction, strengthX, strengthY);
    if (!BeginKnock(strengthX != 0 || strengthY != 0)) return;
    AddForceOtherUnitXY(direction, strengthX, strengthY);
    knock = IEDoKnockUp(GetKnockoutType(type));
}

bool DynamicUnit::CanBeKnocked() const {
    return !Immune() && !IsAnimTag(AnimationTagType::paralyze) && !IsAnimTag(AnimationTagType::skill) &&
        !IsStatus(StatusType::Rooted) && IsActive();
}
// Whether the unit lies on the ground. A push then makes it slide, without a new knock sequence.
bool DynamicUnit::IsLying() const { return IsAnimation(AnimationType::knock_landing) || IsAnimation(AnimationType::sleep); }

// Returns false if the unit only plays its hurt animation.
bool DynamicUnit::BeginKnock(bool isPushed) {
    // The attack and both skill movements stop first, as they would otherwise keep driving the
    // unit against the push.
    CancelAttack(true);
    unitMoveSkill->Stop();
    unitMoveSkillPhysic->Stop();
    if (isPushed && CanKnockout()) return true;
    SetAnimationGetHurt(false);
    // Reported although no sequence has started, so code that waits for the end of the knock can
    // go on.
    OnKnockComplete();
    return false;
}

void DynamicUnit::SetAnimationGetHurt(bool isForce) {
    // isForce overrides only the test for a running knock. IEDoKnockUp needs it, because it has
    // set isKnocking itself before it calls this method.
    if ((isKnocking && !isForce) || !isGrounded || IsAnimTag(AnimationTagType::skill) || IsAnimation(AnimationType::sleep) ||
        IsInStandby())
        return;
    SetAnimation(AnimationType::get_hurt);
}

const KnockData* DynamicUnit::GetKnockData(KnockoutType type) const {
    // The first entry of a type wins if there are several.
    for (const KnockData& data : knockData)
        if (data.knockoutType == type) return &data;
    return nullptr;
}
float DynamicUnit::GetTimeSleep(KnockoutType type) const {
    // knockData is the list of this unit, so the time a victim lies comes from its own data and
    // not from the attacker's. Without an entry it is 0.
    const KnockData* data = GetKnockData(type);
    return data ? data->timeSleep : 0;
}

float DynamicUnit::SetAnimationKnockUp_KnockLanding() {
    SetAnimation({AnimationType::knock_landing, false, false});
    return GetAnimationTime(AnimationType::knock_landing);
}

// A hit or a push back plays only its own animation. Every other knock plays a sequence: fly, land, lie, stand up.
Routine DynamicUnit::IEDoKnockUp(KnockoutType type) {
    // Set before any wait, since ControlAvailable and the action gates read it from now on.
    isKnocking = true;
    StopIECanEndAnimJump();
    GameSound::PlaySoundByPath(PathConstants::SFX_Knock_Path, Position());
    if (type == KnockoutType::Hit || IsPushBack(type)) {  // the victim stays on its feet
        if (type == KnockoutType::Hit) SetAnimationGetHurt(true);
        else SetAnimationKnockBack();
        // Does not wait for the animation. After this, only the animation itself can still hold
        // the unit back.
        co_return EndKnock();
    }

    bool isDown = type == KnockoutType::KnockDown;
    bool isUp = type == KnockoutType::KnockUp_Hard || type == KnockoutType::KnockUp_Normal;
    if (!isDown) {
        // A unit without a knock_up animation uses knock_flying for an upward knock as well.
        bool hasOwnFlight = isUp && IsExistAnimation(AnimationType::knock_up);
        SetAnimation({hasOwnFlight ? AnimationType::knock_up : AnimationType::knock_flying, false, false});
        OnHardControlEffect(*this);
        // The unit can still touch the ground just after the push. Without this pause, the wait
        // below could end at once and skip the flight.
        co_await Seconds(0.1);
        co_await Until([&] { return IsGround(); });
    }
    SetRotationCharacter(0);
    float landing = SetAnimationKnockUp_KnockLanding();
    // A knock down had no flight in which to report this, so it does so on landing. An upward
    // knock reports it in flight and again when it lies.
    if (isDown) OnHardControlEffect(*this);
    co_await Seconds(landing);
    // A unit without a sleep animation stands up directly after landing.
    if (IsExistAnimation(AnimationType::sleep)) {
        SetAnimation({AnimationType::sleep, true});
        if (isUp) OnHardControlEffect(*this);
        float sleep = GetTimeSleep(type);
        co_await Seconds(sleep);
    }
    // The routine keeps running until the unit stands. HandleStandUpComplete therefore tests the
    // routine and not this flag.
    isKnocking = false;
    // The unit may have started to stand up already.
    if (!isDead && !IsAnimation(AnimationType::stand_up)) SetAnimation(AnimationType::stand_up);
    float standing = GetAnimationTime(AnimationType::stand_up);
    co_await Seconds(standing);
    EndKnock();
}

void DynamicUnit::EndKnock() {
    SetRotationCharacter(0);
    // Cleared before the report, so that listeners of OnKnockComplete find a unit that is no
    // longer knocked.
    isKnocking = false;
    OnKnockComplete();
}

void DynamicUnit::StopKnockRoutine() {
    // A stopped routine never reaches EndKnock, so the flag has to be cleared here.
    // OnKnockComplete is left to the caller.
    knock.Stop();
    isKnocking = false;
}

// A unit that lies too long stands up by itself. The knock sequence keeps running until "stand_up" has completed, so it still
// returns control if a stun or a grab replaces the animation.
void DynamicUnit::StandUpFromSleep() {
    // The timer from SetAnimation can arrive after the unit has been hit again, has stood up or
    // has died.
    if (!IsAnimation(AnimationType::sleep) || isDead) return;
    SetAnimation({AnimationType::stand_up, false, true, 1, {this, &DynamicUnit::HandleStandUpComplete}});
}
void DynamicUnit::HandleStandUpComplete() {
    SetRotationCharacter(0);
    // If the sequence has already ended, EndKnock has reported it and a second report must not
    // follow. If it still waits, for example with a timeSleep of 5 after an early rise at 2, it is
    // stopped and reported here.
    if (!knock.IsRunning()) return;
    StopKnockRoutine();
    OnKnockComplete();
}

// ---- grabs

void DynamicUnit::SetIsHolding(bool isHolding, const HoldingUnitData& data) {
    if (!isHolding) {
        // holdingData stays as it is, since EndHoldingUnthrown still compares the animation with
        // it after the release.
        this->isHolding = false;
        return;
    }
    // Applies only to the start of a grab. A release has returned above and so cannot be refused.
    if (!CanHolding()) return;
    this->isHolding = true;
    holdingData = data;
    StopIECanEndAnimJump();
    SetAnimation({data.animationType, false, false});
    // Limits the grab to timeAuto, so the victim gets free even if nobody releases it.
    autoHolding = Delay(data.timeAuto, {this, &DynamicUnit::EndHoldingUnthrown});
}

// Frees a unit that was released without a throw: in the grab's pose it would stay helpless.
void DynamicUnit::EndHoldingUnthrown() {
    EndHolding();
    // If a throw or a stun has taken over by now, its animation must not be replaced by idle.
    if (IsAnimation(holdingData.animationType) && !isKnocking && !IsHardControlStatus()) DoIdle(true);
}

void DynamicUnit::ResetAnimationState() {
    if (isHolding) SetIsHolding(false);
}

void DynamicUnit::FollowHolder() {
    if (!isHolding || !holdingData.transformHolding) return;
    Vector2 own = Position(), next = holdingData.transformHolding->Position() + Vector2(holdingData.holdingOffsetX, 0);
    // A unit above the holding point falls by itself unless isHoldingY is set: at height 3 with
    // the point at 1, it stays at 3 for now. A unit below the point is lifted to it.
    bool keepsHeight = (own.y > next.y && !holdingData.isHoldingY) || IsAnimation(AnimationType::knock_landing);
    if (keepsHeight) next.y = own.y;
    // Tested after the height is settled, so the check uses the final position. An obstacle blocks
    // only the sideways step.
    if (holdingData.isCheckObstacleAndGround && GamePlayUtility::IsCollisionObstacleAndGround(*this, next)) next.x = own.x;
    // The position is set directly, so the velocity must not move the unit as well. Only a falling
    // or landing unit keeps its vertical speed.
    SetVelocity({0, keepsHeight ? GetVelocity().y : 0});
    SetPosition(next);
}

// ---- death

bool DynamicUnit::DoDead(const Hit& hit) {
    if (isDead) return false;
    // Set before any listener runs, so that further damage dealt by one of them cannot kill the
    // unit twice. The result is true only for the hit that killed.
    isDead = true;
    RemoveHealthBar();
    // Comes before Die, so listeners still find the effects and statuses that it removes.
    OnDead(hit);
    if (shadow) shadow->FadeHide();
    Die();
    // A hit can come without an attacker, in which case nobody is credited with the kill.
    if (hit.attacker) hit.attacker->OnKill(hit);
    BattleEventManager::InvokeOnDead(hit);
    return true;
}

void DynamicUnit::Die() {
    // A reset still pending from SetOrderLayer would bring the dead unit back to its default
    // order.
    autoSortingOrder.Stop();
    unitAnimation->animator->order = -1;  // draw dead units behind living ones
    SetIsHolding(false);
    SetVelocity({});
    StopMoveAll();
    CancelAttack(true);
    CancelAllSkill();
    RemoveAllEffect();
    RemoveAllStatus();
    deadTime = Clock::now;
    IEDie();
}

// An ally that dies during a knock finishes the knock first. One that dies in a grab also shows a knock animation, but does not
// wait for its end.
Routine DynamicUnit::IEDie() {
    if (teamType == TeamType::Ally) co_await Until([&] { return !isKnocking || !IsAnimTag(AnimationTagType::knock); });
    // An ally's wait can last many frames. If it is no longer dead by then, it keeps its layer and
    // animation.
    if (!isDead) co_return;
    SetLayer(LayerConstants::Die);
    // For other teams the knock may still be running, and its next step would replace the death
    // animation. OnKnockComplete is not called in this case.
    StopKnockRoutine();
    PlayDieAnim();
}
void DynamicUnit::PlayDieAnim() { SetAnimationState(StateType::Die); }

void DynamicUnit::RemoveAllStatus() {
    for (StatusType status : {StatusType::Stun, StatusType::Silent, StatusType::Knockout}) SetStatus(status, false);
}
