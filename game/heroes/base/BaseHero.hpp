// Base class of all heroes, controlled by the player or an AI: the attack button and its combos, jumps, dashes, knocks,
// and the hit counter that passives listen to. Each hero is a subclass. Those with a sword derive from
// ImpulseSwordHero, which deals the damage of normal attacks, and override what differs:
//     struct COMPONENT(Zizovu, ImpulseSwordHero) {
//         void HitChargedInAir(DynamicUnit& victim) override {
//             DealBlow(victim, airAttackChargeDamagePercent * 0.5f, AttackType::ComboNormal, indexHitBox == 0 ? 6 : 7);
//         }
//     };
// Its skills derive from HeroSkill; Zedivi is the complete example.
// The next step of a combo, or a charged attack, can only start 1 / AttackSpeed seconds after the combo's first step. So choose
// an attack speed for which that time ends before the event "cancel_anim" of "attack".
#pragma once
#include "game/combat/units/DynamicUnit.hpp"

struct COMPONENT_BASE(BaseHero, DynamicUnit) {
    // ---- template settings; damages are percentages of the hero's Damage
    FIELD(int, numberAtk, 4);     // steps of the ground combo
    FIELD(int, numberAtkAir, 4);  // steps of the air combo
    FIELD(float, attackDamagePercent, 100);
    FIELD(float, attack4DamagePercent, 160);  // damage of the last step of a combo
    FIELD(float, dashAttackDamagePercent, 120);
    FIELD(float, attackChargeDamagePercent, 240);
    FIELD(float, airAttackChargeDamagePercent, 200);
    FIELD(float, timeDelayResetComboAtk, 0.6f);  // seconds after a ground step until the combo resets
    FIELD(float, distanceJumpAttack, 0.4f);      // height gained by an air step, at the event "bounce"
    FIELD(float, jumpAttackSpeed, 0.9f);
    FIELD(float, distanceJumpDouble, 2.4f);
    FIELD(float, jumpDoubleSpeed, 12);
    FIELD(bool, isMelee);  // runs up to a boss for the finisher, instead of striking from afar
    // Impulses at the events "move_charge" and "move_charge_back". Gravity raises friction: with a gravity scale of 4, an
    // impulse of 38 moves a hero about two metres.
    FIELD(Vector2, moveCharge);
    FIELD(Vector2, moveChargeBack, Vector2(4, 0));
    FIELD(float, gravityScaleMoveCharge, 1);
    FIELD(Vector2, KnockBackWall, Vector2(20, 26));  // rebound when the hero is thrown against a wall
    FIELD(Ref<SceneObject>, goArenaMark);            // shown above the player's own hero in the arena
    FIELD(Ref<SceneObject>, customRender);           // object that is only active while the AI plays this hero

    // ---- the attack button. A press attacks at once or, during an attack, at the event "cancel_anim" of its animation;
    // holding the button prepares a charged attack. Presses of any button are buffered if they come up to 0.2 s too early.
    void OnControlAttackDown();
    void OnControlAttackUp();
    int numberOnAttack = 0;   // number of presses since the combo began
    int atkIndex = 0;         // index of the next step of the combo
    bool canAirCombo = true;  // false after an air combo, until the hero leaves the ground again

    // ---- for the hero AI: attacks without availability checks. The charged attack does not reset the combo.
    void HeroAIAtk() { Attack(); }
    void HeroAIAtkCharge() { DynamicUnit::AttackCharge(); }

    // ---- dash charges
    int GetMaxDashStack() const;
    int GetCurrentDashStack() const;
    float GetCurrentDashCoolDown() const;  // seconds since the recharge began

    // ---- the hit counter; it resets after 3 seconds without a hit
    int comboNumber = 0;
    Action<int, DynamicUnit&, DynamicUnit*> OnChangeComboNumber;  // arguments: count, attacker, victim
    Action<> OnResetUnitData;  // raised after the stats were rebuilt during a battle, so that passives add their bonuses again

    // ---- hero switch and revive
    Action<> OnInitialized;  // raised after Init has rebuilt the stats: at spawn, on entering the stage and at a revive
    void DoRevive();
    void OnChangeHeroHandle();  // called on the hero who was just switched in
    void SupportRevive();       // plays the idle or falling animation, unless the hero is busy or helpless
    int jumpCount = 0;          // number of jumps since the last landing

    // ---- developer switch: while it is on, Init takes the cooldown off all active skills
    static inline bool isCheatCooldownHero = false;
    void CheatCooldownHero();

    void PlaySkillSpecial(int id, Vector2 position);  // starts a skill without any check; used for the boss finisher
    void SetGetHurtInStun();                          // plays a hurt reaction, then the stun pose again

    // ---- for skills and hero classes
    bool CheckAndFlip();                          // turns the hero in the direction of the stick; true if it turned
    void BeginRise();                             // stops all moves, and lets the hero rise further before the camera follows
    void JumpSkill(float distance, float speed);  // lifts the hero, who cannot jump again before landing
    void Hover(float time);                       // stops an airborne hero, and switches gravity off for `time` seconds
    void HangInAir();  // call it at the event "bounce_hold": the hero stays in place until the animation ends
    virtual void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider);
    // Called when the weapon belongs to a set with its own look: change bullets and effects here.
    virtual void InitSkinEquipmentSet(int) {}
    bool IsHeroMelee() const { return isMelee; }

    bool CanHoldAttack() const override;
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
    bool DoSkill(ISkillActive* skill, Vector2 position) override;
    void DoKnockBase(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strength) override;
    void DoKnockBaseXY(DynamicUnit& attacker, Vector2 direction, KnockoutType type, float strengthX, float strengthY) override;
    void ResetAnimationState() override;
    void ShowFXTakeDamage() override;

    void OnSetReference(Hook) override;
    void OnInit(Hook) override;
    void OnStart(Hook) override;
    void OnUpdate(Hook) override;

protected:
    using enum AnimationType;
    void AttackBlock();  // recoils from a shield or a wall

    // Hits of normal attacks can be critical; `percent` is relative to Damage.
    void Hurt(DynamicUnit& victim, float percent, AttackType type);
    // Deals damage, and knocks the victim back as described by knockData[knock].
    void DealBlow(DynamicUnit& victim, float percent, AttackType type, int knock);
    virtual DamageType GetDamageType() const { return DamageType::Physic; }

    // Returns the entry for a set. The list has one for each set with its own look, starting with set 1.
    Ref<const IBullet> GetSetObject(int setId, const std::vector<Ref<const IBullet>>& list) const;

    void HandleDashComplete() override;
    void HandleOnTriggerObstacle(Collider&) override;
    void OnCollissionMapBound() override;

private:
    bool IsPlayer() const;
    void SetDeadZone(float height) const;
    void ResetCombo();
    void CheatCooldownIfOn();
    void PushCharge(Vector2 force);
    void HandleOnLandChange(DynamicUnit&, bool isGrounded);
    void HandleOnKnockComplete() { numberOnAttack = 0; }
    void HandleOnSkill();
    void HandleOnEndSkill();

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
    Routine RecoilFromWall();

    void DoubleJump();
    void SetAnimDoubleJumpCloseGround();
    bool RefusesKnock(const DynamicUnit& attacker);
    void ResetCountHitCombo();

    Action<> early;  // the buffered press
    double timeEarly = 0, timeObeyed = 0;
    bool isControlAttackDown = false;
    double timeControlAttack = 0;  // time of the last press or release
    bool isStackJump = false;      // a jump waits for the event "cancel_anim"
    bool hitboxUnit = false;       // the current attack has touched a unit
    double timeCanShowFXTakeDamage = 0;
    bool isInitialized = false;
    Routine resetCombo, resetCountHitCombo;
    Routine immuneAfterKnock;  // ends the immunity of a hero who was struck while on the ground
};
