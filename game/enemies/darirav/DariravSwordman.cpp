/*
 * Runs a melee soldier whose looks and attacks depend on one flag, isGetFirstHit. HasTorch reads
 * it, and the swordman, his animation queue and his lunge ask HasTorch to choose between the torch
 * animations and the plain ones. A hit by the first swing is recorded, and that swing's event
 * cancel_anim then starts a second one. Burning follows from the animation that is playing, so
 * once plain swings replace the torch ones, his hits no longer set the hero on fire.
 */
#include "engine/core/Templates.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/UnitAnimation.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "game/enemies/darirav/AddBoneFollower.hpp"
#include "game/enemies/darirav/DariravSoldier.hpp"

// Carries a torch that sets the hero on fire. The swordman drops it when he is first hit, and then uses the
// animations without a torch.
struct COMPONENT(DariravSwordman, DariravSoldier) {
    FIELD(float, moveAtkOffset, 0.35f);  // the step at each "move" event
    FIELD(float, moveAtkSpeed, 6);
    FIELD(float, minDetectRange, 6);  // half of the swordmen, chosen at random, detect heroes only within this range
    Ref<SceneObject> goTorch;
    bool isGetFirstHit = false;
    bool isOnHitAttackSwordman = false;  // the first swing has hit, so a second one follows
    float myDetectRange = 0;

    // Turns false at the moment of the hit, while the flame itself stays visible for another 0.3.
    bool HasTorch() const { return !isGetFirstHit; }
    float DetectRange() const override { return myDetectRange; }

    // OnInit looks up the same name to hang the flame on, so the two strings must agree.
    void OnSetReference(Hook) override { AddBoneFollower(Object(), "torch_fire"); }
    void OnInit(Hook) override {
        SceneObject* holder = Object().Find("torch_fire");
        const SceneObject* flame = Templates::Load(PathConstants::FXSwordmanTorch);
        // goTorch is kept when the unit is initialised again, so no second flame is made;
        // ShowTorch below lights the old one.
        if (holder && flame && !goTorch) goTorch = Templates::Copy(*flame, *holder);
        isGetFirstHit = false;
        ShowTorch(canShowUnit);
        myDetectRange = MathUtility::BoolValue() ? BaseDetectRange() : minDetectRange;
        OnDead += {this, &DariravSwordman::HideTorch};
    }
    void ShowTorch(bool isShown) {
        if (goTorch) goTorch->SetActive(isShown);
    }
    void HideTorch() { ShowTorch(false); }
    void SetShowUnit(bool isShown) override {
        DariravSoldier::SetShowUnit(isShown);
        // Showing the unit again must not bring back a flame he has already dropped.
        ShowTorch(isShown && HasTorch());
    }

    void TakeDamage(const Hit& hit) override {
        DariravSoldier::TakeDamage(hit);
        if (!HasTorch() || hit.damage >= Health()) return;
        isGetFirstHit = true;
        SetAnimation(get_hurt_2);
        Delay(0.3, {this, &DariravSwordman::HideTorch});
    }

    void SetAnimation(AnimationRequest request) override {
        // The branches exclude each other, so a request is swapped once at most. attack_1 and
        // attack_torch_1 match no branch, so the follow-up swing passes through unchanged.
        if (request.type == attack && HasTorch()) request.type = MathUtility::BoolValue() ? attack_torch_1 : attack_torch;
        else if (request.type == attack && MathUtility::BoolValue()) request.type = attack_1;
        else if (request.type == move_fast_back && HasTorch()) request.type = move_fast_torch_back;
        // In the ordinary idle animation, which has no torch, the flame would hang in the air.
        else if (request.type == idle && HasTorch()) request.type = idle_torch;
        else if (request.type == appear_end) request.type = appear_end_torch;
        // get_hurt matches no branch above, so the base can still vary it.
        DariravSoldier::SetAnimation(std::move(request));
    }
    AnimationType GetMoveType() override {
        AnimationType type = DariravSoldier::GetMoveType();
        if (!HasTorch()) return type;
        // IsMoveFast outranks the type from the base: move becomes move_fast_torch while it holds,
        // and move_fast_1 gets its own torch version just when it does not.
        if (IsMoveFast() || type == move_fast) return move_fast_torch;
        if (type == move || type == move_1) return move_torch;
        return type == move_fast_1 ? move_fast_torch_1 : type;
    }
    AnimationType GetAnimationAppear() override {
        AnimationType type = DariravSoldier::GetAnimationAppear();
        // HasTorch is not asked here: the entrance takes the torch poses in either state.
        if (type == appear_standby) return appear_standby_torch;
        if (type == move_fast) return move_fast_torch;
        return type == idle ? idle_torch : type;
    }

    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        DariravSoldier::HandleOnHitBoxTrigger(attacker, victim, collider);
        // attack_1 and attack_torch_1 are left out, so a follow-up that hits does not start
        // another one.
        if (IsAnimation(attack) || IsAnimation(attack_torch)) isOnHitAttackSwordman = true;
        if (IsAnimation(attack_torch) || IsAnimation(attack_torch_1) || IsAnimation(attack_torch_2)) victim.DoBurning(this);
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        DariravSoldier::HandleOnAnimationEvent(type, event);
        if (event == AnimationEventType::move) DoMoveSkill(GetCustomUnitPosition(moveAtkOffset, 0), moveAtkSpeed);
        // The step above serves other animations too; what follows belongs to the first swing.
        if (type != attack && type != attack_torch) return;
        // The exchange clears the flag as it reads it, so one hit pays for one follow-up. HasTorch
        // is asked now, since he may have lost the torch during the first swing.
        if (event == AnimationEventType::cancel_anim && std::exchange(isOnHitAttackSwordman, false))
            SetAnimation(HasTorch() ? attack_torch_1 : attack_1);
        if (event == AnimationEventType::back_to_idle && Player() && !IsFaceUnit(*Player())) SetAnimation(idle);
    }
};

struct COMPONENT(DariravSwordmanAnimation, UnitAnimation) {
    // While he has the torch, the queued type is replaced whatever it was; the rest of the request
    // is kept.
    void AddAnimation(const AnimationRequest& request, float delay) override {
        const DariravSwordman& unit = *Get<DariravSwordman>();
        AnimationRequest queued = request;
        if (unit.HasTorch()) queued.type = unit.TargetIsValid() ? AnimationType::idle_torch_ready : AnimationType::idle_torch;
        UnitAnimation::AddAnimation(queued, delay);
    }
};

// Sometimes leaps back from a melee hero's swing.
struct COMPONENT(DariravSwordmanSkill0, ISkillActive) {
    KEYED("range", float, rangeHero, 4);
    FIELD(float, time, 0.7f);
    FIELD(float, jump, 6);
    FIELD(float, rateCanSkill, 0.2f);
    Routine leap;

    bool IsUsable() const override {
        const DynamicUnit* hero = Player();
        if (!hero || hero->GetDefaultAttackType() == AttackType::Range) return false;
        if ((hero->Position() - unit->Position()).Length() > rangeHero) return false;
        // The hero's swing is tested first, so the chance is drawn just while he attacks, and anew
        // at each query.
        return hero->IsAnimTag(AnimationTagType::attack) && MathUtility::GetBool(rateCanSkill);
    }
    void PlaySkill(Vector2 aim) override {
        ISkillActive::PlaySkill(aim);
        // The negative offset puts the goal behind him: with the defaults, 6 back in a time of
        // 0.7.
        leap = unit->MoveUnitX(unit->GetCustomUnitPosition(-jump, 0), time);
    }
};

// A lunge that closes the distance.
struct COMPONENT(DariravSwordmanSkill1, ISkillActive) {
    FIELD(float, moveAtkOffset, 2.2f);
    FIELD(float, moveAtkSpeed, 9);

    AnimationType GetAnimationType() const override {
        return unit->Get<DariravSwordman>()->HasTorch() ? AnimationType::skill_torch_1 : AnimationType::skill_1;
    }
    void PlaySkill(Vector2 aim) override {
        ISkillActive::PlaySkill(aim);
        // With the defaults he covers 2.2 at speed 9, which takes about 0.24.
        unit->DoMoveSkill(unit->GetCustomUnitPosition(moveAtkOffset, 0), moveAtkSpeed);
    }
};
