// Base class of all enemies and bosses: entrance, patrol, stepping back, knocks, the damage of normal attacks, and death. It
// makes no decisions: an AI component on the same object (IAINormal, AIEnemyMelee) calls the commands below.
#pragma once
#include "game/combat/death/DieType.hpp"
#include "game/combat/units/AppearType.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// Factors for the horizontal and vertical force of one type of knock, if the enemy has isWeighty set.
struct CalculatorKnockData {
    FIELD(KnockoutType, knockoutType);
    FIELD(float, valueX, 1);
    FIELD(float, valueY, 1);
};

struct COMPONENT_BASE(BaseEnemy, DynamicUnit) {
    FIELD(bool, moveBackSpeedFast);  // steps back at MoveFastSpeed, if it has the animation "move_fast_back"
    FIELD(std::vector<CalculatorKnockData>, calculatorKnockDatas);
    FIELD(float, rate_do_get_hurt, 30);  // percent chance that a normal attack staggers the victim
    FIELD(bool, zoomSurvival);           // in survival mode the camera zooms out while this enemy lives
    FIELD(int, typeShakeDieType1);       // preset of the camera shake when this enemy explodes
    FIELD(float, timeCooldownShakeDieType1, 1);

    Action<> OnParalyzeStart;     // raised when the enemy is paralysed (see ParalyzeEnemy)
    DynamicUnit* Player() const;  // the player's current hero; null outside a battle

    // ---- entrance: see Entrance.hpp
    virtual AppearType GetAppearType() const;
    virtual AnimationType GetAnimationAppear();  // starts the entrance and returns the animation to play
    virtual void SetAppearEnd();                 // wakes an enemy in standby; called by its spawn list
    virtual void SetShowUnit(bool isShown);      // shows or hides the enemy, and turns the AI on or off

    // ---- movement
    virtual AnimationType GetMoveType();  // a run animation while it detects a hero, otherwise a walk
    virtual bool CanMoveVeryFast() const { return false; }
    void MovePatrol() override;  // walks to and fro around the place where it stood when it last had a target
    void UpdatePositionInit() { positionInit = Position(); }
    virtual void DoMoveBack(float size, MoveComplete onComplete = {});
    virtual void DoMoveBack(Vector2 position, MoveComplete onComplete = {});

    // ---- commands shared by the AI components
    bool FindTarget();     // keeps a valid target or takes the nearest; false when none is in sight
    bool DoReadySkill();   // casts the first usable skill; false when there is none
    bool DoReadyAttack();  // faces the target and attacks; false when it cannot attack yet
    void RunToTarget(float moveSpeed);
    void Patrol();

    // ---- hits and knocks
    // Deals the damage of normal attacks.
    virtual void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider);
    virtual Vector2 CaculatorAddForceKnock(Vector2 direction, KnockoutType type) const;  // applies calculatorKnockDatas
    virtual void AddForceUnitComboAttack(Vector2 direction, float strength);             // does nothing if isWeighty is set
    virtual float GetDistortionFxTakeDamage() const { return 0.4f; }  // strength of the hit flash, and its fade time in seconds

    // ---- death. When the body dissolves, a burst appears at the child object "Die_Position_Idle" (or
    // "Die_Position_Bot_Idle" and "Die_Position_Bot_Run" for a lower half); without these, at the enemy's feet.
    virtual float GetTimeAnimDie() const { return 3; }                  // seconds from death until the body dissolves
    virtual void PlayDieEffect();                                       // lets the enemy explode, and deactivates it at once
    virtual void PlayUnitDisable();                                     // dissolves the body, then deactivates the enemy
    virtual float SetSizeDieEffect(float /*size*/) const { return 1; }  // scale of the burst when the body dissolves
    virtual void PlaySoundDie(DieType dieType);

    bool Immune() const override;
    bool CanHolding() const override { return DynamicUnit::CanHolding() && !isWeighty; }
    void TakeDamage(const Hit& hit) override;
    void ShowFXTakeDamage() override;
    void DoHeal(float hp) override;
    void DoLifeSteal(float lifeSteal) override;
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void SetAnimation(AnimationRequest request) override;
    void SetAnimationState(StateType stateType) override;
    void SetAnimationKnockBack() override;
    float SetAnimationKnockUp_KnockLanding() override;
    float GetTimeSleep(KnockoutType type) const override;
    KnockoutType GetKnockoutType(KnockoutType type) const override;
    void DoKnockBase(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strength) override;
    void DoKnockBaseXY(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY) override;
    void UpdateRotate() override;
    void Die() override;

    void OnInit(Hook) override;
    void OnUpdate(Hook) override;

protected:
    using enum AnimationType;
    void Leave() { SetActive(false); }

private:
    void FaceKnock(KnockoutType type, bool isStrong);
    void CooldownShakeDieType1() { canShakeDieType1 = true; }
    void Vary();

    Vector2 positionInit;
    double timeNextFlash = 0;
    bool canShakeDieType1 = true;
};
