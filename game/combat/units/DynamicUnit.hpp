// The animated fighter that heroes and enemies derive from: attacks, moves, skills, knocks, grabs and death (see README.md).
// Actions come in pairs: DoAttack() tests CanAttack() and returns whether it started, Attack() attacks without the test.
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

struct COMPONENT_BASE(DynamicUnit, IUnit) {
    // ---- template settings. A template only needs a skeleton below its first child. The body, the objects that follow bones,
    // and the movement drivers are added when the template is read.
    FIELD(float, distanceJump, 3);
    FIELD(float, jumpSpeed, 12);
    FIELD(float, distanceFallAttack, 20);  // how far sideways, and how far down, a knock-down in the air throws the unit
    FIELD(float, fallAttackSpeed, 50);
    FIELD(float, distanceDash, 4);
    FIELD(float, dashSpeed, 20);
    FIELD(float, distanceMeleeAttack, 1);  // melee reach, from which each unit subtracts a random part
    FIELD(Ref<const IBullet>, bullet);     // the unit's normal shot; only ranged units have one
    FIELD(std::vector<Ref<SceneObject>>, bulletPoints);
    FIELD(std::vector<KnockData>, knockData);
    FIELD(float, forceGround, 300);  // strength of the push with which ForceGround() drops a unit from the air
    FIELD(std::string, skinName);

    // ---- components
    Ref<IAnimation> unitAnimation;
    Ref<UnitSkill> unitSkill;
    Ref<IMovement> unitMovement, unitJump, unitMoveSkill, unitMoveSkillPhysic;
    Ref<UnitDash> unitDash;
    Ref<ShadowUnit> shadow;
    Ref<TurnUnit> turnUnit;
    Ref<SceneObject> topPosition, midPosition;  // follow the bones "head" and "rotate"; midPosition also tilts the body

    // ---- events
    Action<DynamicUnit&, AnimationEventType> OnTriggerAnimation;  // raised for every animation event
    // Raised for every animation event, before OnTriggerAnimation. int: the event's number.
    Action<DynamicUnit&, AnimationEventType, int> OnAnimationEventData;
    Action<DynamicUnit&, Vector2, bool> OnMoveComplete;      // a walk has ended at this position; true: it was completed
    Action<DynamicUnit&, DynamicUnit*> OnBeginSingleAttack;  // raised by subclasses; arguments: the unit, its target or null
    Action<DynamicUnit&, DynamicUnit*> OnEndAttack;
    Action<DynamicUnit&> OnCancelAttack;
    Action<DynamicUnit&, ISkillActive&, Vector2> OnSkill;
    Action<DynamicUnit&, ISkillActive&> OnEndSkill;
    Action<DynamicUnit&, DynamicUnit&, Collider&> OnHitBoxTrigger;  // arguments: this unit, the enemy hit, the enemy's collider
    Action<DynamicUnit&> OnHardControlEffect;                       // a knock has thrown the unit off its feet
    Action<> OnKnockComplete;
    Action<> OnDash;
    Action<bool, float> OnSilent;  // arguments: whether the unit is silenced, and for how long

    // ---- which action may start now: DynamicUnitGates.cpp
    bool ControlAvailable() const;  // whether no hit, knock, grab, stun or entrance keeps the unit from acting
    bool ActionAvailable() const;   // whether the unit is not attacking, casting, dashing or lying on the ground
    virtual bool CanAttack() const;
    virtual bool CanComboAttackStack() const;  // whether the next combo attack can start during the current one
    virtual bool CanHoldAttack() const;        // whether an attack by the player, which needs no target, can start
    virtual bool CanIdle() const { return !isDead && !isKnocking; }
    virtual bool CanListenAttack() const;  // whether it can search for a target
    virtual bool CanSkillStack() const;    // like CanSkill, but also true during another skill
    virtual bool CanSkill() const;
    virtual bool CanMove() const;
    virtual bool CanControlMove() const { return CanMove(); }
    virtual bool CanMoveJump() const;
    bool CanMoveSkill() const;
    virtual bool CanRotate() const;
    virtual bool CanJumpStack() const;  // like CanJump, but also true during an attack
    virtual bool CanJump() const;
    virtual bool CanDashStack() const;  // like CanDash, but also true during another dash
    virtual bool CanDash() const;
    virtual bool CanHolding() const;  // whether it can be grabbed
    virtual bool CanKnockout() const { return canKnockout; }
    bool CanBePushed() const { return CanKnockout() && CanBeKnocked(); }  // whether a knock would move the unit
    bool CanSetAnimationJumpEnd() const;
    bool CanChangeHero() const;
    virtual bool CanDoTurn() const { return turnUnit && !isDead; }
    virtual bool Immune() const;                             // whether it is immune to knocks, grabs and hard control
    virtual bool IsAnimComboSkill() const { return false; }  // whether a skill is playing that consists of several animations
    bool IsAttacking() const { return IsBusy(AnimationTagType::attack); }
    bool IsSkilling() const { return IsBusy(AnimationTagType::skill) || IsAnimComboSkill(); }
    virtual bool IsDashing() const { return IsBusy(AnimationTagType::dash); }
    bool IsInStandby() const;  // whether the enemy waits or sleeps at its place until its fight begins
    virtual bool IsStandUping() const { return IsBusy(AnimationTagType::stand_up); }
    bool IsHardControlStatus() const { return IsStatus(StatusType::Stun); }

    // The functions above read this state. An animation blocks other actions until it sends the event "cancel_anim".
    bool cancelAnim = true;      // the event "cancel_anim" has been sent
    bool readyToAttack = false;  // the attack interval has passed
    bool canKnockout = true;
    bool canDoHit = true;  // whether the hits of combo attacks take effect; DoAttack and DoAttackCharge switch it on
    bool isKnocking = false, isHolding = false, isDashing = false;

    // ---- animation: DynamicUnitAnimation.cpp
    // Overrides change the request and call their base.
    virtual void SetAnimation(AnimationRequest request);
    virtual void SetAnimationState(StateType stateType);
    virtual void AddAnimation(const AnimationRequest& request, float delay = 0);
    AnimationType AnimationTypeCurrent() const;
    bool IsAnimation(AnimationType type) const { return AnimationTypeCurrent() == type; }
    bool IsAnimTag(AnimationTagType tag) const;
    bool IsAnimationMove() const;
    bool IsExistAnimation(AnimationType type) const;
    float GetAnimationTime(AnimationType type) const;
    float AnimationTimeCurrent() const { return GetAnimationTime(AnimationTypeCurrent()); }
    // Reacts to "cancel_anim" and to the events that shake the camera, then raises OnTriggerAnimation for the skills. Overrides
    // call their base.
    virtual void HandleOnAnimationEvent(AnimationType animation, AnimationEventType type);
    virtual void HandleOnAnimationEventData(AnimationEventType type, int value);  // called before HandleOnAnimationEvent
    int indexHitBox = 0, indexEndHitBox = 0, indexMove = 0, indexHitstop = 0;     // numbers sent with the last of these events

    // ---- facing: lookDirection is a request, applied as soon as CanRotate() allows it
    bool DoLookDirection(Vector2 direction, bool force = false);   // force: stores the request even if CanRotate() is false
    void SetLookDirection(Vector2 direction, bool force = false);  // also calls UpdateRotate
    virtual void UpdateRotate();                                   // called in each tick
    virtual void SetFlipCharacter(bool isLeft);                    // turns at once, without any test
    void FlipUnit() { SetFlipCharacter(!IsLeft()); }
    virtual void UpdateFlip(DynamicUnit* target = nullptr);  // turns towards the target, by default the player's hero
    void UpdateFlip(Vector2 position);
    virtual void UpdateFlip(bool isLeft);
    void DoTurn(bool canFlipIsSkilling);               // turns to the target; a unit without a TurnUnit turns around instead
    void DoTurn(bool isLeft, bool canFlipIsSkilling);  // calls the function above unless the unit faces this side already
    bool IsFaceUnit(const DynamicUnit& unit) const;
    bool IsFaceTarget() const { return target && IsFaceUnit(*target); }
    int lookDirection = 0;  // -1 left, 1 right, 0 no request

    // ---- appearance
    void SetRotationCharacter(float degrees);  // tilts the body; while immortal, only 0 has an effect
    void SetRotationCharacter(float start, float end, float duration);
    void SetSkin(const std::string& skinName);  // for heroes the weapon's skin; empty or "skin_0": that of their own weapon
    virtual void SetActiveShadow(bool isActive);
    void UpdateShowShadow() { SetActiveShadow(IsGround()); }
    void SetOrderLayer(int sortingOrder, float timeAutoDefaultOrderLayer = -1);  // lasts that many seconds; below 0: for good
    void SetDefaultOrderLayer();
    float Size() const { return Object().LocalScale().y; }
    void SetSize(float size, bool playAnim = false);       // playAnim: within a second, instead of at once
    virtual bool ShowUnitDisable() const { return true; }  // not used
    bool canShowUnit = true;  // false while an enemy is still invisible, before it enters out of smoke

    // ---- attacks: DynamicUnitActions.cpp
    bool DoAttack();
    virtual bool DoAttackCharge();
    bool DoHoldAttack();  // an attack by the player, which needs no target
    void Attack();
    virtual void AttackCharge();
    virtual void CancelAttack(bool forceIdleAnim);  // also drops the target and stops a walk; true: then plays "idle"
    virtual void RefreshAttack() {}                 // chooses the next type of attack; called by the AI
    void InvokeReadyToAttack(float time);           // allows the next attack after that many seconds
    bool IsRanger() const { return attackType == AttackType::Range; }
    AttackType GetDefaultAttackType() const { return bullet ? AttackType::Range : AttackType::Melee; }

    Ref<DynamicUnit> target, lastTarget;  // lastTarget: the target of the last normal attack
    bool TargetIsValid() const { return target && target->IsValidTarget(); }
    void CheckDetectTarget(float range);  // targets the nearest enemy if the unit has no valid target
    DynamicUnit* FindNearestEnemy(float range) const;
    DynamicUnit* FindNearestAlly(float range) const;
    float DistanceTarget() const;  // horizontal distance to the target
    float DistanceMeleeAttack() const;
    float Reach(AttackType attackType) const;
    bool IsValidDistanceAttack(const DynamicUnit& target, AttackType attackType) const;
    bool IsValidDistanceAttack(const DynamicUnit& target) const { return IsValidDistanceAttack(target, attackType); }
    bool IsValidDistanceAttack() const { return target && IsValidDistanceAttack(*target); }
    bool IsValidDetectAttack(const DynamicUnit& target) const { return IsValidDistanceAttack(target, AttackType::Range); }
    Vector2 GetFeaturePositionAttack() const;  // where the next attack will land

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
    // Moves the unit by setting its position in each tick; walls end the move.
    bool DoMoveSkill(Vector2 position, float moveSpeed, MoveComplete onComplete = {});
    bool DoMoveSkillCurve(Vector2 position, float time, MoveComplete onComplete, std::vector<float> curveX,
                          std::vector<float> curveY);
    bool DoMoveSkillPhysic(Vector2 position, float moveSpeed,
                           MoveComplete onComplete = {});                // moves the unit by its velocity; knocks end the move
    Routine MoveUnitX(Vector2 end, float time, Action<> complete = {});  // slides to end.x, slowing down; a wall ends it
    void DoMoveToTarget(float timeDelay = 0);                            // walks into attack range
    Vector2 AttackPosition() const;                                      // the place where DoMoveToTarget ends
    void DoMoveToTargetToSkill(float skillRange, float timeDelay);       // walks into the range of a skill
    void StopIEDoMoveToTarget() { moveToTarget.Stop(); }
    void MoveGround(float distance, float moveSpeed, Action<> complete, bool canSetAnimSkillFall);  // drops to the ground
    void ForceGround();
    virtual void MovePatrol() {}
    void StopMoveAll();
    void StopMoveNormal() { unitMovement->Stop(); }
    void StopMoveSkill() { unitMoveSkill->Stop(); }
    void StopMoveJump() { unitJump->Stop(); }
    void StopMoveDash();
    void StopMoveSkillPlysic() { unitMoveSkillPhysic->Stop(); }
    bool IsFall() const { return GetVelocity().y < 0; }
    bool IsLinear() const { return GetVelocity().Length() < 1e-5f; }  // whether the unit is at rest
    bool IsAnyMoving() const;                                         // whether it is walking, jumping or dashing
    bool IsMoveFast() const { return MoveSpeed() == MoveFastSpeed(); }
    bool CanMoveRight() const;  // whether no map wall is on the right
    bool CanMoveLeft() const;
    virtual bool DoIdle(bool forceAnimation);  // false: plays the idle animation only if the unit is walking or running
    void Idle(bool forceAnimation);
    void StartWaitEndAnimJump();  // plays "jump_end" when the unit lands
    void StopIECanEndAnimJump() { canEndAnimJump.Stop(); }
    bool IsWaitingEndAnimJump() const { return canEndAnimJump.IsRunning(); }
    Vector2 positionStartDash;

    // ---- skills
    virtual bool DoSkill(ISkillActive* skill, Vector2 position);
    void StartSkill(ISkillActive& skill, Vector2 position);
    void PlaySkill(ISkillActive& skill, Vector2 position);  // starts the skill, but does not stop a walk or dash
    void CancelAllSkill();
    ISkillActive* GetSkillActiveID(int id) const;
    ISkillActive* GetSkillActive(int index) const;
    virtual ISkillActive* GetSkillActiveReady() const;         // the first usable skill
    ISkillActive* GetSkillActiveReady(int index) const;        // the skill at this index if it is usable, else null
    int GetSkillActiveIndex(const ISkillActive& skill) const;  // -1 for a skill of another unit
    bool IsFinalAbilities(const ISkillActive& skill) const;    // whether the skill is the last one in SkillsActive()
    const Refs<ISkill>& Skills() const;
    const Refs<ISkillActive>& SkillsActive() const;
    void CalculateCooldown();           // applies cooldown reduction to all skills
    Ref<ISkillActive> skillActiveLast;  // receives hits and animation events, even after the skill has ended

    // ---- knocks, grabs and death: DynamicUnitKnocks.cpp
    void DoKnockByData(DynamicUnit& victim, int knockDataIndex);  // applies this unit's knockData, unless this unit is blind
    void DoKnockByData(DynamicUnit& victim, const KnockData& data);
    void DoKnock(DynamicUnit& attacker, KnockoutType type, float forceX, float forceY);
    void DoKnockByType(DynamicUnit& attacker, KnockoutType type);  // uses fixed strengths instead of the attacker's knockData
    virtual void DoKnockBase(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strength);
    virtual void DoKnockBaseXY(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY);
    void StopKnockRoutine();
    const KnockData* GetKnockData(KnockoutType type) const;  // the first knock of that type; do not keep the pointer
    virtual float GetTimeSleep(KnockoutType type) const;     // seconds on the ground: timeSleep in the unit's own knockData
    void SetAnimationGetHurt(bool isForce);                  // isForce: also during a knock
    virtual void SetAnimationKnockBack() { SetAnimationGetHurt(true); }
    virtual float SetAnimationKnockUp_KnockLanding();                               // plays the landing and returns its length
    virtual KnockoutType GetKnockoutType(KnockoutType type) const { return type; }  // heavy units return a weaker type

    virtual void SetIsHolding(bool isHolding, const HoldingUnitData& data = HoldingUnitData());
    virtual void ResetAnimationState();  // releases the unit from a grab
    HoldingUnitData holdingData;

    void TakeDamage(const Hit& hit) override;
    virtual void ShowFXTakeDamage();      // makes the figure flash
    virtual bool DoDead(const Hit& hit);  // false if the unit is dead already
    virtual void Die();
    virtual void PlayDieAnim();
    void RemoveAllStatus();

    // ---- on-hit effects, healing, pushes, immunity: DynamicUnitEffects.cpp
    virtual void HandleOnDealDamage(const Hit& hit);
    virtual void DoLifeSteal(float lifeSteal);
    virtual void DoHeal(float hp);
    virtual void DoHealDirect(float hp);  // also removes bleeding
    virtual void AddShield(float shield) { SetShield(shield); }
    virtual void DoBlind(DynamicUnit* attacker);
    virtual void DoBurning(DynamicUnit* attacker);
    virtual void DoWounded(DynamicUnit* attacker);
    virtual void DoPoison(DynamicUnit* attacker);
    virtual void DoStun(float time, DynamicUnit* attacker);
    virtual void DoFreeze(float time, DynamicUnit* attacker);
    virtual void DoSlowMoveSpeedEffect(float percentSpeed, float time);
    virtual void DoIncreaseMoveSpeedEffect(float percentSpeed, float time);
    void SetSilent(bool isSilent, float duration) { OnSilent(isSilent, duration); }

    virtual void AddForceUnit(Vector2 direction, float strength);
    virtual void AddForceUnitXY(Vector2 direction, float strengthX, float strengthY);
    // The gravity scale lasts until the unit is nearly at rest, or until timeOut seconds have passed.
    virtual void AddForceUnit(float gravityScale, Vector2 force, float timeOut);
    void AddForceOtherUnit(Vector2 direction, float strength);  // AddForceOther...: pushes by other units, ignored while immune
    virtual void AddForceOtherUnitXY(Vector2 direction, float strengthX, float strengthY);
    virtual void AddForceOtherUnit(float gravityScale, Vector2 force, float timeOut);
    void DoMoveAddForce(const MoveData& moveData, bool isFaceUnit = true);  // isFaceUnit false: backwards along the ground
    virtual void SetIsImmune(bool immune, float timeDelay);                 // each call restarts the time of immunity
    // Store the returned timer in the same variable each time: timer = SetImmune(true, 2). This stops the timer of the previous
    // call, which would otherwise end the new immunity early.
    Routine SetImmune(bool immune, float timeDelay = -1);

    void SetBaseStat(StatType type, float value) override;

    // ---- positions
    Vector2 HeadPosition() const override;
    Vector2 MiddlePosition() const override;
    Vector2 BulletPosition() const override;
    Vector2 GetCustomUnitPosition(float offsetX, float offsetY) const;  // offsetX is forwards

    void OnSetReference(Hook) override;
    void OnCreate(Hook) override;
    void OnSetData(Hook) override;
    void OnInit(Hook) override;
    void OnUpdate(Hook) override;
    void OnDisable(Hook) override;

protected:
    // HandleDashComplete is called at the end of a dash, HandleOnTriggerObstacle when a hit box touches an obstacle.
    virtual void HandleDashComplete();
    virtual void HandleOnTriggerObstacle(Collider&) {}
    virtual void OnCollissionMapBound() { rotation.Stop(); }  // called when the unit is thrown against a map wall
    virtual Routine IEDoKnockUp(KnockoutType type);           // plays the knock sequence
    void OnContactEnter(Collider& other) override;
    void HandleOnMove(MoveComplete onComplete, Vector2 position, bool isComplete);
    Routine rotation;                       // the running tilt of the body
    bool immune = false, isImmune = false;  // set by SetImmune and SetIsImmune

private:
    bool IsBusy(AnimationTagType tag) const { return !cancelAnim && IsAnimTag(tag); }
    bool ActionAvailableIgnorIsAttacking() const;
    void BeginAttack();
    void WaitEndAttack();
    void EndAttack() { OnEndAttack(*this, target.Get()); }
    void ReadyToAttackAgain() { readyToAttack = true; }
    void SetLookSide(float x) { lookDirection = (x < 0) != isReverseFlip ? -1 : 1; }
    void MoveToTarget();
    void MoveToSkillRange(float skillRange);
    bool CanBeKnocked() const;
    bool IsLying() const;
    bool BeginKnock(bool isPushed);
    void EndKnock();
    void StandUpFromSleep();
    void HandleStandUpComplete();
    void FollowHolder();
    void UpdateAttackAnimationSpeed();
    void EndHolding() { SetIsHolding(false); }
    void EndHoldingUnthrown();
    void EndImmune() { isImmune = false; }
    void EndImmuneByEffect() { immune = false; }
    void ChangeMoveSpeed(const std::string& way, const char* original, float percentSpeed, float time);
    void HandleEvent(AnimationEventType type, int value);
    void HandleOnStatChange(DynamicUnit& unit, StatType type, float from, float to);
    void HandleOnLandChange(DynamicUnit& unit, bool isGrounded);
    void HandleOnEffectCheck(DynamicUnit& unit, DynamicEffect& effect);
    void HandleOnTrigger(DynamicUnit& unit, Collider& collider);
    Routine IECheckTakeOff();
    Routine IECanEndAnimJump();
    Routine IEWaitMoveGroundEnd(Action<> complete);
    Routine IETakeDamage(Hit hit);
    Routine IEDie();
    Routine IERestoreGravity();
    Routine IERotate(float start, float end, float duration);
    Routine IESetSize(float size);

    float distanceAttackRandom = 0;  // random part that is subtracted from the melee reach
    int defaultSortingOrder = 0;
    int hitCount = 0;  // number of hits that this unit has landed
    Routine takeOff, canEndAnimJump, waitMoveGroundEnd, moveToTarget, endNormalAtk, knock, autoHolding, resetImmune,
        defaultGravityScale, autoSortingOrder, sizing;
};
