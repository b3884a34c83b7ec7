// What every fighter does: attack, jump, dash, walk, cast, be knocked, held and killed. Heroes and enemies derive from it and
// change what they need: README.md shows how. Actions come in pairs: DoAttack() asks CanAttack() first and answers whether it
// began, Attack() just attacks.
#pragma once
#include "game/combat/animation/AnimationEventType.hpp"
#include "game/combat/animation/AnimationRequest.hpp"
#include "game/combat/animation/AnimationTagType.hpp"
#include "game/combat/bullets/IBullet.hpp"
#include "game/combat/movement/IMovement.hpp"
#include "game/combat/movement/MoveData.hpp"
#include "game/combat/units/HoldingUnitData.hpp"
#include "game/combat/units/IUnit.hpp"
#include "game/combat/units/KnockData.hpp"
#include "game/combat/units/StateType.hpp"

struct IAnimation;
struct ISkill;
struct ISkillActive;
struct ISkillPassive;
struct ShadowUnit;
struct TurnUnit;
struct UnitDash;
struct UnitSkill;

COMPONENT_BASE(DynamicUnit, IUnit) {
    // ---- settings of its template. A skeleton below its first child is all it must have: the body, the followers of the
    // skeleton's bones, the drivers and the rest are made when the template is read.
    FIELD(float, distanceJump, 3);
    FIELD(float, jumpSpeed, 12);
    FIELD(float, distanceFallAttack, 20);  // straight down, when it is knocked out of the air
    FIELD(float, fallAttackSpeed, 50);
    FIELD(float, distanceDash, 4);
    FIELD(float, dashSpeed, 20);
    FIELD(float, distanceMeleeAttack, 1);  // its reach; each unit has a little less: see DistanceMeleeAttack
    FIELD(Ref<const IBullet>, bullet);     // with one it attacks from afar
    FIELD(std::vector<Ref<SceneObject>>, bulletPoints);
    FIELD(std::vector<KnockData>, knockData);
    FIELD(float, forceGround, 300);
    FIELD(std::string, skinName);

    // ---- its parts
    Ref<IAnimation> unitAnimation;
    Ref<UnitSkill> unitSkill;
    Ref<IMovement> unitMovement, unitJump, unitMoveSkill, unitMoveSkillPhysic;
    Ref<UnitDash> unitDash;
    Ref<ShadowUnit> shadow;
    Ref<TurnUnit> turnUnit;
    Ref<SceneObject> topPosition, midPosition;  // on the bones "head" and "rotate"; the latter turns the body

    // ---- events
    Action<DynamicUnit&, AnimationEventType> OnTriggerAnimation;  // each event of its animations, after the unit's own part
    Action<DynamicUnit&, Vector2, bool> OnMoveComplete;           // a walk has ended
    Action<DynamicUnit&, DynamicUnit*> OnBeginSingleAttack;       // raised by subclasses; with the target, if any
    Action<DynamicUnit&, DynamicUnit*> OnEndAttack;
    Action<DynamicUnit&> OnCancelAttack;
    Action<DynamicUnit&, ISkillActive&, Vector2> OnSkill;
    Action<DynamicUnit&, ISkillActive&> OnEndSkill;
    Action<DynamicUnit&, DynamicUnit&, Collider&> OnHitBoxTrigger;  // a hit box of the first touches the second, of another team
    Action<> OnKnockComplete;
    Action<> OnDash;
    Action<bool, float> OnSilent;  // with its duration

    // ---- what may begin now: DynamicUnitGates.cpp
    bool ControlAvailable() const;
    virtual bool CanAttack() const;
    virtual bool CanComboAttackStack() const;  // the next stroke while one goes on
    virtual bool CanHoldAttack() const;
    virtual bool CanIdle() const { return !isDead && !isKnocking; }
    virtual bool CanListenAttack() const;  // look for a target
    virtual bool CanSkillStack() const;
    virtual bool CanSkill() const;
    virtual bool CanMove() const;
    virtual bool CanControlMove() const { return CanMove(); }
    virtual bool CanMoveJump() const;
    bool CanMoveSkill() const;
    virtual bool CanRotate() const;
    virtual bool CanJumpStack() const;
    virtual bool CanJump() const;
    virtual bool CanDashStack() const;
    virtual bool CanDash() const;
    virtual bool CanHolding() const;  // be held
    virtual bool CanKnockout() const { return canKnockout; }
    bool CanSetAnimationJumpEnd() const;
    bool CanChangeHero() const;
    bool CanDoTurn() const { return turnUnit && !isDead; }
    virtual bool Immune() const;                             // against knocks, holds and hard control
    virtual bool IsAnimComboSkill() const { return false; }  // one of its own animations that nothing may cut short
    bool IsAttacking() const { return IsBusy(AnimationTagType::attack); }
    bool IsSkilling() const { return IsBusy(AnimationTagType::skill) || IsAnimComboSkill(); }
    bool IsDashing() const { return IsBusy(AnimationTagType::dash); }
    bool IsStandUping() const { return IsBusy(AnimationTagType::stand_up); }
    bool IsHardControlStatus() const { return IsStatus(StatusType::Stun); }

    // What changes the answers. An animation is busy until its event "cancel_anim".
    bool cancelAnim = true;      // that event has come
    bool readyToAttack = false;  // the time between two attacks has passed
    bool canKnockout = true;
    bool canDoHit = true;  // set by attacks; for the subclasses' strokes
    bool isKnocking = false, isHolding = false, isDashing = false;

    // ---- animation: DynamicUnitAnimation.cpp
    // Subclasses change the request and hand it to their base.
    virtual void SetAnimation(AnimationRequest request);
    virtual void SetAnimationState(StateType stateType);
    void AddAnimation(const AnimationRequest& request, float delay = 0);
    AnimationType AnimationTypeCurrent() const;
    bool IsAnimation(AnimationType type) const { return AnimationTypeCurrent() == type; }
    bool IsAnimTag(AnimationTagType tag) const;
    bool IsAnimationMove() const;
    bool IsExistAnimation(AnimationType type) const;
    float GetAnimationTime(AnimationType type) const;
    float AnimationTimeCurrent() const { return GetAnimationTime(AnimationTypeCurrent()); }
    // A subclass's own part in each event of its animations; it runs after that of this class and after the skills'.
    virtual void HandleOnAnimationEvent(AnimationType, AnimationEventType) {}
    int indexHitBox = 0, indexEndHitBox = 0, indexMove = 0, indexHitstop = 0;  // numbers of the last events of these names
    void SetHitStop(float time);  // stands still for a moment: that is what gives a blow its weight
    // Runs on while its animation does: not while a blow or ice holds it. What must fit the animation is timed by it.
    double OwnTime() const { return Clock::now - timeHeld; }

    // ---- facing; the wanted side is taken when it may turn
    bool DoLookDirection(Vector2 direction, bool force = false);
    void SetLookDirection(Vector2 direction, bool force = false);  // and turns at once if it may
    virtual void UpdateRotate();                                   // in each tick
    virtual void SetFlipCharacter(bool isLeft);                    // at once, whatever it does
    void FlipUnit() { SetFlipCharacter(!IsLeft()); }
    void UpdateFlip();  // towards the player's hero
    void UpdateFlip(Vector2 position);
    void UpdateFlip(bool isLeft);
    void DoTurn(bool canFlipIsSkilling);  // around, with its animation if it has one
    bool IsFaceUnit(const DynamicUnit& unit) const;
    bool IsFaceTarget() const { return target && IsFaceUnit(*target); }
    int lookDirection = 0;  // the wanted side: -1 left, 1 right, 0 as it is

    // ---- looks
    void SetRotationCharacter(float degrees);  // turns the body around its middle; not while it is immortal
    void SetRotationCharacter(float start, float end, float duration);
    void SetSkin(const std::string& skinName);  // of enemies; heroes wear what their record says
    virtual void SetActiveShadow(bool isActive);
    void UpdateShowShadow() { SetActiveShadow(IsGround()); }
    void SetOrderLayer(int sortingOrder, float timeAutoDefaultOrderLayer = -1);
    void SetDefaultOrderLayer();
    float Size() const { return Object().LocalScale().y; }
    void SetSize(float size, bool playAnim = false);
    virtual bool ShowUnitDisable() const { return true; }
    bool canShowUnit = true;

    // ---- attacks: DynamicUnitActions.cpp
    bool DoAttack();
    bool DoAttackCharge();
    bool DoHoldAttack();
    void Attack();
    virtual void AttackCharge();
    virtual void CancelAttack(bool forceIdleAnim);
    virtual void RefreshAttack() {}  // chooses its way to attack anew; brains ask before they decide
    void InvokeReadyToAttack(float time);
    AttackType GetDefaultAttackType() const { return bullet ? AttackType::Range : AttackType::Melee; }

    Ref<DynamicUnit> target;
    bool TargetIsValid() const { return target && target->IsValidTarget(); }
    void CheckDetectTarget(float range);
    DynamicUnit* FindNearestEnemy(float range) const;
    float DistanceTarget() const;  // sideways
    float DistanceMeleeAttack() const;
    float Reach(AttackType attackType) const;
    bool IsValidDistanceAttack(const DynamicUnit& target, AttackType attackType) const;
    bool IsValidDistanceAttack(const DynamicUnit& target) const { return IsValidDistanceAttack(target, attackType); }
    bool IsValidDistanceAttack() const { return target && IsValidDistanceAttack(*target); }

    // ---- moves
    virtual bool DoJump();
    virtual void Jump();
    virtual bool DoDash();
    virtual void Dash();
    virtual void Move(Vector2 position, float moveSpeed, MoveComplete onComplete = {});
    bool DoMove(Vector2 position, MoveComplete onComplete = {}) { return DoMove(position, MoveSpeed(), std::move(onComplete)); }
    bool DoMove(Vector2 position, float moveSpeed, MoveComplete onComplete = {});
    bool DoControlMove(Vector2 position) { return CanControlMove() && DoMove(position); }
    bool DoMoveJump(Vector2 position, float moveSpeed, MoveComplete onComplete = {});
    bool DoMoveSkill(Vector2 position, float moveSpeed, MoveComplete onComplete = {});  // through the air, stopped by walls
    bool DoMoveSkillCurve(Vector2 position, float time, MoveComplete onComplete, std::vector<float> curveX,
                          std::vector<float> curveY);
    bool DoMoveSkillPhysic(Vector2 position, float moveSpeed, MoveComplete onComplete = {});  // the same, pushing others
    Routine MoveUnitX(Vector2 end, float time, Action<> complete = {});  // slides sideways, softly, until a wall
    void DoMoveToTarget(float timeDelay = 0);                            // into reach
    virtual Vector2 AttackPosition() const;                              // where that ends
    void StopIEDoMoveToTarget() { moveToTarget.Stop(); }
    void MoveGround(float distance, float moveSpeed, Action<> complete, bool canSetAnimSkillFall);  // down, until it lands
    void ForceGround();
    virtual void MovePatrol() {}
    void StopMoveAll();
    void StopMoveNormal() { unitMovement->Stop(); }
    void StopMoveSkill() { unitMoveSkill->Stop(); }
    bool IsAnyMoving() const;  // walks, jumps or dashes
    bool IsMoveFast() const { return MoveSpeed() == MoveFastSpeed(); }
    bool CanMoveRight() const;  // no wall of the map that it touches stands there
    bool CanMoveLeft() const;
    virtual bool DoIdle(bool forceAnimation);
    void Idle(bool forceAnimation);
    void StartWaitEndAnimJump();  // "jump_end" when it lands
    void StopIECanEndAnimJump() { canEndAnimJump.Stop(); }
    bool IsWaitingEndAnimJump() const { return canEndAnimJump.IsRunning(); }
    Vector2 positionStartDash;

    // ---- skills
    virtual bool DoSkill(ISkillActive * skill, Vector2 position);
    void StartSkill(ISkillActive & skill, Vector2 position);
    void PlaySkill(ISkillActive & skill, Vector2 position);  // without ending its walk or dash
    void CancelAllSkill();
    ISkillActive* GetSkillActiveID(int id) const;
    ISkillActive* GetSkillActive(int index) const;
    virtual ISkillActive* GetSkillActiveReady() const;  // the first that it can use now
    const Refs<ISkill>& Skills() const;
    const Refs<ISkillActive>& SkillsActive() const;
    void CalculateCooldown();           // all skills take over what reduces its cooldowns
    Ref<ISkillActive> skillActiveLast;  // the one that hears of hits and events, also when it is over

    // ---- knocks, holds and death: DynamicUnitKnocks.cpp
    void DoKnockByData(DynamicUnit & victim, int knockDataIndex);  // with its own list; nothing while it is blind
    void DoKnockByData(DynamicUnit & victim, const KnockData& data);
    void DoKnock(DynamicUnit & attacker, KnockoutType type, float forceX, float forceY);
    void DoKnockByType(DynamicUnit & attacker, KnockoutType type);  // with fixed strengths
    virtual void DoKnockBase(DynamicUnit & attacker, Vector2 direction, KnockoutType type, float strength);
    virtual void DoKnockBaseXY(DynamicUnit & attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY);
    void StopKnockRoutine();
    virtual float GetTimeSleep(KnockoutType type) const;  // how long it lies
    void SetAnimationGetHurt(bool isForce);
    virtual void SetAnimationKnockBack() { SetAnimationGetHurt(true); }
    virtual float SetAnimationKnockUp_KnockLanding();                               // plays it and tells how long it takes
    virtual KnockoutType GetKnockoutType(KnockoutType type) const { return type; }  // heavy units make less of it

    virtual void SetIsHolding(bool isHolding, const HoldingUnitData& data = HoldingUnitData());
    virtual void ResetAnimationState();  // comes free
    HoldingUnitData holdingData;

    void TakeDamage(const Hit& hit) override;
    virtual void ShowFXTakeDamage();  // a flash
    bool DoDead(const Hit& hit);      // false when it is dead already
    virtual void Die();
    virtual void PlayDieAnim();
    void RemoveAllStatus();

    // ---- what hits bring, pushes, immunity: DynamicUnitEffects.cpp
    virtual void HandleOnDealDamage(const Hit& hit);
    virtual void DoLifeSteal(float lifeSteal);
    virtual void DoHeal(float hp);
    void DoHealDirect(float hp);  // and stops bleeding
    void AddShield(float shield) { SetShield(shield); }
    void DoBlind(DynamicUnit * attacker);
    virtual void DoBurning(DynamicUnit * attacker);
    void DoWounded(DynamicUnit * attacker);
    void DoPoison(DynamicUnit * attacker);
    void DoStun(float time, DynamicUnit* attacker);
    void DoFreeze(float time, DynamicUnit* attacker);
    void DoSlowMoveSpeedEffect(float percentSpeed, float time);
    void DoIncreaseMoveSpeedEffect(float percentSpeed, float time);
    void SetSilent(bool isSilent, float duration) { OnSilent(isSilent, duration); }

    void AddForceUnit(Vector2 direction, float strength);
    void AddForceUnitXY(Vector2 direction, float strengthX, float strengthY);
    void AddForceUnit(float gravityScale, Vector2 force, float timeOut);  // with other gravity until it is nearly at rest
    void AddForceOtherUnit(Vector2 direction, float strength);            // these three only when it is not immune
    void AddForceOtherUnitXY(Vector2 direction, float strengthX, float strengthY);
    void AddForceOtherUnit(float gravityScale, Vector2 force, float timeOut);
    void DoMoveAddForce(const MoveData& moveData, bool isFaceUnit = true);  // false: backwards along the ground
    void SetIsImmune(bool immune, float timeDelay);                         // two windows: an end of one leaves the other
    void SetImmune(bool immune, float timeDelay = -1);

    // ---- places
    Vector2 HeadPosition() const override;
    Vector2 MiddlePosition() const override;
    Vector2 BulletPosition() const override;
    Vector2 GetCustomUnitPosition(float offsetX, float offsetY) const;  // ahead of it and above

    void OnSetReference(Hook) override;
    void OnCreate(Hook) override;
    void OnSetData(Hook) override;
    void OnInit(Hook) override;
    void OnUpdate(Hook) override;
    void OnDisable(Hook) override;

protected:
    // How a dash ends, and a touch of a hit box with a wall.
    virtual void HandleDashComplete();
    virtual void HandleOnTriggerObstacle(Collider&) {}
    virtual void OnCollissionMapBound() { rotation.Stop(); }  // thrown against a wall of the map
    void OnContactEnter(Collider & other) override;
    Routine rotation;                       // of the body
    bool immune = false, isImmune = false;  // both windows

private:
    bool IsBusy(AnimationTagType tag) const { return !cancelAnim && IsAnimTag(tag); }
    bool ActionAvailableIgnorIsAttacking() const;
    void Dress();
    void BeginAttack();
    void WaitEndAttack();
    void EndAttack() { OnEndAttack(*this, target.Get()); }
    void ReadyToAttackAgain() { readyToAttack = true; }
    void SetLookSide(float x) { lookDirection = x < 0 ? -1 : 1; }
    void MoveToTarget();
    bool CanBeKnocked() const;
    bool IsLying() const;
    bool BeginKnock(bool isPushed);
    void EndKnock();
    void StandUpFromSleep();
    void FollowHolder();
    void EndHolding() { SetIsHolding(false); }
    void EndImmune() { isImmune = false; }
    void EndImmuneByEffect() { immune = false; }
    void ChangeMoveSpeed(const std::string& way, const char* original, float percentSpeed, float time);
    void HandleEvent(AnimationEventType type, int value);
    void HandleOnMove(MoveComplete onComplete, Vector2 position, bool isComplete);
    void HandleOnStatChange(DynamicUnit & unit, StatType type, float from, float to);
    void HandleOnLandChange(DynamicUnit & unit, bool isGrounded);
    void HandleOnEffectCheck(DynamicUnit & unit, DynamicEffect & effect);
    void HandleOnTrigger(DynamicUnit & unit, Collider & collider);
    Routine IECheckTakeOff();
    Routine IECanEndAnimJump();
    Routine IEWaitMoveGroundEnd(Action<> complete);
    Routine IEDoKnockUp(KnockoutType type);
    Routine IETakeDamage(Hit hit);
    Routine IEDie();
    Routine IERestoreGravity();
    Routine IERotate(float start, float end, float duration);
    Routine IEHitStop();
    void StopStruck();
    Routine IESetSize(float size);

    float distanceAttackRandom = 0;  // how much of its reach it leaves unused
    int defaultSortingOrder = 0;
    double hitStopEnd = 0, timeHeld = 0;
    Refs<DynamicUnit> struck;  // by the animation that plays
    Routine takeOff, canEndAnimJump, waitMoveGroundEnd, moveToTarget, endNormalAtk, knock, autoHolding, resetImmune,
        defaultGravityScale, autoSortingOrder, hitStop, sizing;
};
