// What all heroes share, whoever steers them: the attack button with its combos, jumps and dashes, how they take a knock, and
// the count of hits that passives listen to. Each hero is a class of its own that says what its strokes do:
//     COMPONENT(Leonard, BaseSwordHero) {
//         void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
//             BaseSwordHero::HandleOnHitBoxTrigger(attacker, victim, collider);
//             victim.TakeDamage({attackDamagePercent / 100 * Damage(), DamageType::Physic, AttackType::ComboNormal, this, true});
//             DoKnockByData(victim, 0);
//         }
//     };
// Its skills derive from HeroSkill. Zedivi shows all of it.
#pragma once
#include "game/combat/units/DynamicUnit.hpp"

struct UnitTiming;

COMPONENT_BASE(BaseHero, DynamicUnit) {
    // ---- settings of its template; damages are percent of its own
    FIELD(int, numberAtk, 4);     // strokes of the combo on the ground,
    FIELD(int, numberAtkAir, 4);  // and in the air
    FIELD(float, attackDamagePercent, 100);
    FIELD(float, attack4DamagePercent, 160);  // of the last one
    FIELD(float, dashAttackDamagePercent, 120);
    FIELD(float, attackChargeDamagePercent, 240);
    FIELD(float, airAttackChargeDamagePercent, 200);
    FIELD(float, timeDelayResetComboAtk, 0.6f);  // from one stroke to the next, or the combo begins anew
    FIELD(float, distanceJumpAttack, 0.4f);      // each stroke in the air lifts it
    FIELD(float, jumpAttackSpeed, 0.9f);
    FIELD(float, distanceJumpDouble, 2.4f);
    FIELD(float, jumpDoubleSpeed, 12);
    FIELD(float, moveCharge);  // how far the charged stroke carries it,
    FIELD(float, moveChargeSpeed, 15);
    FIELD(float, moveChargeBack, 0.08f);             // and how far it draws back first
    FIELD(Vector2, KnockBackWall, Vector2(20, 26));  // off a wall that it is thrown against
    FIELD(Ref<SceneObject>, goArenaMark);            // above the player's own hero in the arena

    // ---- the attack button. It strikes at once, or when the stroke before lets go; held, it charges. Like all buttons it may
    // be pressed a moment too early.
    void OnControlAttackDown();
    void OnControlAttackUp();
    int numberOnAttack = 0;   // presses since the combo began
    int atkIndex = 0;         // its next stroke
    bool canAirCombo = true;  // one for each time in the air

    // ---- for who plays him by rule: strokes without asking. The charged one leaves the combo where it is.
    void HeroAIAtk() { Attack(); }
    void HeroAIAtkCharge() { DynamicUnit::AttackCharge(); }

    // ---- dashes
    int GetMaxDashStack() const;
    int GetCurrentDashStack() const;
    float GetCurrentDashCoolDown() const;  // seconds towards the next charge

    // ---- hits in a row; 3 seconds without one end it
    int comboNumber = 0;
    Action<int, DynamicUnit&, DynamicUnit*> OnChangeComboNumber;  // how many, who, whom
    Action<> OnResetUnitData;  // for who gives him new numbers in the middle of a battle: his passives add theirs again

    // ---- battles
    void OnChangeHeroHandle();  // it has just taken the place of the other
    void SupportRevive();       // and stands or falls as if it had been there
    int jumpCount = 0;          // since it last stood

    void PlaySkillSpecial(int id, Vector2 position);  // at once, whatever he does: the finisher of a boss
    void SetGetHurtInStun();                          // winces, and is stunned as before

    // ---- for skills and hero classes
    bool CheckAndFlip();  // turns to where the stick points
    void BeginRise();     // a skill takes it up: no other jump until it lands
    void JumpSkill(float distance, float speed);
    void Hover(float time);  // hangs in the air
    virtual void HandleOnHitBoxTrigger(DynamicUnit & attacker, DynamicUnit & victim, Collider & collider);
    virtual void InitSkinEquipmentSet(int) {}  // he holds a weapon of this great set: what he throws looks like it
    bool IsHeroMelee() const { return unitType == UnitType::Zedivi; }  // goes to a paralysed boss for the last blow

    bool CanHoldAttack() const override;
    bool CanComboAttackStack() const override;
    bool ShowUnitDisable() const override { return false; }
    bool IsImmortal() const override { return IsAnimTag(AnimationTagType::skill) || DynamicUnit::IsImmortal(); }
    float GetTimeSleep(KnockoutType) const override { return 0; }
    void SetAnimation(AnimationRequest request) override;
    void SetAnimationState(StateType stateType) override;
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void HandleOnDealDamage(const Hit& hit) override;
    void AttackCharge() override;
    bool DoJump() override;
    void Jump() override;
    bool CanDash() const override;
    bool DoDash() override;
    bool DoIdle(bool forceAnimation) override;
    bool DoSkill(ISkillActive * skill, Vector2 position) override;
    void DoKnockBase(DynamicUnit & attacker, Vector2 direction, KnockoutType type, float strength) override;
    void DoKnockBaseXY(DynamicUnit & attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY) override;
    void ResetAnimationState() override;
    void ShowFXTakeDamage() override;

    void OnSetReference(Hook) override;
    void OnInit(Hook) override;
    void OnUpdate(Hook) override;

protected:
    using enum AnimationType;
    const UnitTiming* Timing() const;  // of its figure; for OnSetReference
    void HandleDashComplete() override;
    void HandleOnTriggerObstacle(Collider&) override;
    void OnCollissionMapBound() override;

private:
    bool IsPlayer() const;
    void SetDeadZone(float height) const;
    void ResetCombo();
    void HandleOnLandChange(DynamicUnit&, bool isGrounded);
    void HandleOnKnockComplete() { numberOnAttack = 0; }
    void HandleOnSkill();
    void HandleOnEndSkill() { SetLayer(LayerConstants::Unit); }

    void Remember(Action<> press);
    void ObeyEarly();
    void HandleOnObeyed();
    void StrikeEarly();
    void JumpEarly();

    void Strike();
    void DashAttack();
    void GroundStep();
    void AirStep();
    AnimationType GetAttackAnim(int index) const;
    void Chain(AnimationType stroke);
    void AttackBlock();
    Routine RecoilFromWall();

    void DoubleJump();
    void SetAnimDoubleJumpCloseGround();
    bool RefusesKnock(const DynamicUnit& attacker);
    void ResetCountHitCombo();

    Action<> early;  // the press that still waits
    double timeEarly = 0, timeObeyed = 0;
    bool isControlAttackDown = false;
    double timeControlAttack = 0;  // of its last press or release
    bool isStackJump = false;      // jumps when the stroke lets go
    bool hitboxUnit = false;       // this stroke has met somebody
    double timeCanShowFXTakeDamage = 0;
    Routine resetCombo, resetCountHitCombo;
};
