// What all enemies and bosses share: how they come, patrol, step back, are knocked, strike with their body and die. Brains
// give the orders.
#pragma once
#include "game/combat/animation/DieType.hpp"
#include "game/combat/units/AppearType.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// How much of a knock reaches a heavy enemy, sideways and up.
struct CalculatorKnockData {
    FIELD(KnockoutType, knockoutType);
    FIELD(float, valueX, 1);
    FIELD(float, valueY, 1);
};

COMPONENT_BASE(BaseEnemy, DynamicUnit) {
    FIELD(bool, moveBackSpeedFast);  // steps back as fast as it runs, if it can run backwards
    FIELD(std::vector<CalculatorKnockData>, calculatorKnockDatas);
    FIELD(float, rate_do_get_hurt, 30);  // percent of its blows that make the victim wince
    FIELD(bool, zoomSurvival);           // in survival the camera steps back for it
    FIELD(int, typeShakeDieType1);
    FIELD(float, timeCooldownShakeDieType1, 1);

    Action<> OnParalyzeStart;  // it breaks: see ParalyzeEnemy

    // ---- its entrance
    virtual AppearType GetAppearType() const;
    virtual AnimationType GetAnimationAppear();  // begins it
    virtual void SetAppearEnd();                 // the hero has come: who sleeps wakes up
    virtual void SetShowUnit(bool isShown);

    // ---- moves
    virtual AnimationType GetMoveType();  // walks, or runs when it sees somebody
    virtual bool CanMoveVeryFast() const { return false; }
    void MovePatrol() override;  // to and fro around where it last saw somebody
    void UpdatePositionInit() { positionInit = Position(); }
    virtual void DoMoveBack(float size, MoveComplete onComplete = {});
    virtual void DoMoveBack(Vector2 position, MoveComplete onComplete = {});

    // ---- orders that brains share
    bool FindTarget();     // the one it has or the nearest; false when none is in sight
    bool DoReadySkill();   // the first that it can use now
    bool DoReadyAttack();  // turns to the target and strikes; false when it is not ready, or not its turn
    bool MakeRoom();       // leaves a place where another one stands
    void RunToTarget(float moveSpeed);
    void Patrol();
    Vector2 AttackPosition() const override;  // on a free place beside the target, or behind those who stand there

    // ---- blows and knocks
    virtual void HandleOnHitBoxTrigger(DynamicUnit & attacker, DynamicUnit & victim, Collider & collider);
    virtual Vector2 CaculatorAddForceKnock(Vector2 direction, KnockoutType type) const;
    virtual void AddForceUnitComboAttack(Vector2 direction, float strength);

    // ---- death
    virtual float GetTimeAnimDie() const { return 3; }  // until it dissolves
    virtual void PlayDieEffect();                       // it bursts
    virtual void PlayUnitDisable();                     // it dissolves
    virtual void PlaySoundDie(DieType dieType);

    bool Immune() const override;
    bool CanHolding() const override { return DynamicUnit::CanHolding() && !isWeighty; }
    void TakeDamage(const Hit& hit) override;
    void DoHeal(float hp) override;
    void DoLifeSteal(float lifeSteal) override;
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void SetAnimation(AnimationRequest request) override;
    void SetAnimationState(StateType stateType) override;
    void SetAnimationKnockBack() override;
    float SetAnimationKnockUp_KnockLanding() override;
    float GetTimeSleep(KnockoutType type) const override;
    KnockoutType GetKnockoutType(KnockoutType type) const override;
    void DoKnockBase(DynamicUnit & attacker, Vector2 direction, KnockoutType type, float strength) override;
    void DoKnockBaseXY(DynamicUnit & attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY) override;
    void UpdateRotate() override;
    void Die() override;

    void OnInit(Hook) override;
    void OnUpdate(Hook) override;

protected:
    using enum AnimationType;
    DynamicUnit* Player() const;  // the player's hero

private:
    void HandleOnLandChange(DynamicUnit & unit, bool isGrounded);
    void FaceKnock(KnockoutType type, bool isStrong);
    void Show();  // and it can be hit
    void Leave() { SetActive(false); }
    void CooldownShakeDieType1() { canShakeDieType1 = true; }
    void Vary();
    bool IsItsTurn() const;
    bool IsFree(float x) const;
    bool HasPlaceToGo() const;
    Vector2 PlaceAtTarget() const;

    Vector2 positionInit;
    double timeStroke = 0;  // when it began the last one
    bool isJumpAppearType3 = false, apperEnd = true, canShakeDieType1 = true;
};
