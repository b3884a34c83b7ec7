// Tests whether a unit may start an action now. An animation keeps the unit busy until it sends the event "cancel_anim".
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/units/DynamicUnit.hpp"

using Tag = AnimationTagType;

bool DynamicUnit::IsAnimTag(Tag tag) const { return unitAnimation->IsTag(tag); }
bool DynamicUnit::IsInStandby() const { return GamePlayUtility::IsAnimationApearStandBy(AnimationTypeCurrent()); }

// The common base of the gates below: it tells whether the unit is master of itself. A hurt
// animation blocks only until "cancel_anim" sets cancelAnim, while stun, knock, sleep and appear
// block for as long as their animation plays.
bool DynamicUnit::ControlAvailable() const {
    AnimationType animation = AnimationTypeCurrent();
    bool isHurt = GamePlayUtility::IsAnimationGetHurt(animation) && !cancelAnim;
    return !isKnocking && !isHurt && !IsHardControlStatus() && !IsAnimTag(Tag::stun) && !IsAnimTag(Tag::knock) &&
        !IsAnimTag(Tag::sleep) && !IsAnimTag(Tag::appear) && !IsStandUping() && animation != AnimationType::holding;
}

bool DynamicUnit::ActionAvailableIgnorIsAttacking() const {
    return !isKnocking && !IsBusy(Tag::skill) && !IsDashing() && !IsAnimTag(Tag::sleep) && !IsStandUping();
}
// Attacks are tested apart from the rest, so that a caller can ask for the other conditions during
// an attack.
bool DynamicUnit::ActionAvailable() const { return !IsAttacking() && ActionAvailableIgnorIsAttacking(); }

bool DynamicUnit::CanAttack() const {
    return readyToAttack && TargetIsValid() && !isDead && ControlAvailable() && ActionAvailable() && !IsSkilling();
}

bool DynamicUnit::CanComboAttackStack() const {
    // Requires a running attack animation, where CanAttack refuses a unit that is attacking. This
    // accepts the next step of a combo before the current one has ended.
    return readyToAttack && !isDead && ControlAvailable() && IsAnimTag(Tag::attack) &&
        !GamePlayUtility::IsAnimationChargeDashAttack(AnimationTypeCurrent());
}

bool DynamicUnit::CanHoldAttack() const { return !isDead && ControlAvailable() && !IsBusy(Tag::skill) && !IsAttacking(); }
// The counterpart of CanAttack for a unit without a valid target.
bool DynamicUnit::CanListenAttack() const { return !isDead && !TargetIsValid() && ControlAvailable(); }
// The Stack variants leave out the test for the same action still running, so a request can be
// accepted ahead of time. CanSkill, CanJump and CanDash add that kind of test before an actual
// start.
bool DynamicUnit::CanSkillStack() const { return !isDead && ControlAvailable() && !IsStatus(StatusType::Silent); }
bool DynamicUnit::CanSkill() const { return !IsSkilling() && CanSkillStack(); }

bool DynamicUnit::CanMove() const {
    return !isDead && ControlAvailable() && !IsDashing() && !IsAttacking() && !IsBusy(Tag::skill) &&
        !IsStatus(StatusType::Rooted);
}
// ControlAvailable is not asked, so states that forbid new actions do not stop this movement. Only
// death and Rooted do.
bool DynamicUnit::CanMoveJump() const { return !isDead && !IsStatus(StatusType::Rooted); }
bool DynamicUnit::CanMoveSkill() const { return !isDead && !IsStatus(StatusType::Rooted); }

bool DynamicUnit::CanRotate() const {
    // A unit that backs away in move_fast_back must keep its facing.
    return !isDead && !IsAnimation(AnimationType::move_fast_back) && ControlAvailable() && ActionAvailable();
}

bool DynamicUnit::CanJumpStack() const { return !isDead && !isHolding && ControlAvailable() && !IsBusy(Tag::skill); }
bool DynamicUnit::CanJump() const { return !IsAttacking() && CanJumpStack(); }

bool DynamicUnit::CanDashStack() const {
    // Attacks do not block a dash, in contrast to a jump.
    return !isDead && !isHolding && ControlAvailable() && !IsSkilling() && !IsStatus(StatusType::Rooted);
}
bool DynamicUnit::CanDash() const { return !IsDashing() && CanDashStack(); }

// Asked about the victim: SetIsHolding uses it to decide whether this unit can be grabbed.
bool DynamicUnit::CanHolding() const { return !isDead && !IsImmortal() && !Immune() && CanKnockout(); }

bool DynamicUnit::CanSetAnimationJumpEnd() const {
    AnimationType animation = AnimationTypeCurrent();
    // Keeps the landing animation from cutting off skills, charged attacks, ground combos and
    // knocks.
    return !IsSkilling() && !IsHardControlStatus() && animation != AnimationType::attack_charge &&
        animation != AnimationType::air_attack_charge && !GamePlayUtility::IsAnimationComboAttackNoAir(animation) &&
        !GamePlayUtility::IsAnimationKnock(animation);
}

bool DynamicUnit::CanChangeHero() const {
    return !isHolding && ControlAvailable() && !IsBusy(Tag::skill) && !IsStatus(StatusType::Silent);
}

// Besides the two timed flags, death and a running skill animation protect the unit from grabs,
// knocks and pushes by others.
bool DynamicUnit::Immune() const { return immune || isImmune || isDead || IsAnimTag(Tag::skill); }
