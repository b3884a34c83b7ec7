// Aasmund's eight skills. Their hits have the AttackType Skill_1, except those of AasmundSkill3, which have Skill_3.
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/base/HeroMoveSkill.hpp"

// A leaping strike.
struct COMPONENT(AasmundSkill0, HeroSkill) {
    bool CanBackToIdle() const override { return true; }
    AnimationType GetAnimationType() const override { return InAir(skill_0_1); }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::bounce) Bounce(unit->AnimationTimeCurrent());
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, totalDamage(), AttackType::Skill_1, 0); }
};

// Two hits; the second stuns the victim.
struct COMPONENT(AasmundSkill1, HeroSkill) {
    FIELD(Ref<const IEffect>, stunEffect);

    bool CanBackToIdle() const override { return true; }
    DamageType GetDamageType() const override { return DamageType::Magic; }
    void OnHitBox(DynamicUnit& victim) override {
        Hurt(victim, totalDamage() * 0.5f, AttackType::Skill_1);
        if (indexHitBox == 0) DoKnock(victim, 0);
        if (indexHitBox == 1) Stun(victim, stunEffect);
    }
};

// Three hits that lift the victims and drive them down.
struct COMPONENT(AasmundSkill2, HeroMoveSkill) {
    DamageType GetDamageType() const override { return DamageType::Magic; }
    AnimationType GetAnimationType() const override { return InAir(skill_2_1); }
    void OnTriggerEvent(AnimationEventType event) override {
        HeroMoveSkill::OnTriggerEvent(event);
        if (event == AnimationEventType::move) DoMove(0);
        if (event == AnimationEventType::bounce) Bounce(2);
        if (event == AnimationEventType::fall) unit->SetCanGravityScale(true);
    }
    void OnHitBox(DynamicUnit& victim) override {
        DealBlow(victim, totalDamage() / 3, AttackType::Skill_1, indexHitBox);
        if (indexHitBox == 2) PushDown(victim, 2);
    }
};

// Two hits, and a blast that runs ahead.
struct COMPONENT(AasmundSkill3, HeroMoveSkill) {
    FIELD(Ref<const IBullet>, blastBullet);

    DamageType GetDamageType() const override { return DamageType::Magic; }
    void OnTriggerEvent(AnimationEventType event) override {
        HeroMoveSkill::OnTriggerEvent(event);
        if (event != AnimationEventType::skill_3 || !blastBullet) return;
        GamePlayUtility::GetAndInitBullet(*blastBullet,
                                          {.attacker = unit,
                                           .startPosition = unit->MiddlePosition(),
                                           .endPosition = unit->MiddlePosition() + unit->Direction() * 20,
                                           .onEnter = {this, &AasmundSkill3::HandleOnBlastEnter}});
    }
    void HandleOnBlastEnter(IBullet&, DynamicUnit* victim) {
        if (victim) DealBlow(*victim, totalDamage() / 3, AttackType::Skill_3, 1);
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, totalDamage() / 3, AttackType::Skill_3, 0); }
};

// Three rushes that push the victims forwards.
struct COMPONENT(AasmundSkill4, HeroSkill) {
    FIELD(float, force);

    bool CanBackToIdle() const override { return true; }
    DamageType GetDamageType() const override { return DamageType::Magic; }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move) DoMove(0);
    }
    void OnHitBox(DynamicUnit& victim) override {
        Hurt(victim, totalDamage() / 3, AttackType::Skill_1);
        victim.AddForceOtherUnit(unit->Direction(), force);
        RunInto(victim, indexHitBox);
    }
};

// A whirl of eleven hits; hit box 1 only pulls the victims in.
struct COMPONENT(AasmundSkill5, HeroMoveSkill) {
    FIELD(float, force);

    void OnHitBox(DynamicUnit& victim) override {
        if (indexHitBox == 0 || indexHitBox == 2) DealBlow(victim, totalDamage() / 11, AttackType::Skill_1, indexHitBox);
        if (indexHitBox != 1) return;
        Pull(victim, force);
        DoKnock(victim, 1);
    }
};

// Hit box 1 pulls the victims closer, hit box 0 grabs them, and the event "hold_off" releases them.
struct COMPONENT(AasmundSkill6, HeroSkill) {
    FIELD(float, force);
    FIELD(Ref<SceneObject>, holding);  // the object that grabbed units follow
    FIELD(float, offset, 1);           // how far the units may be from `holding`, to either side
    Refs<DynamicUnit> victims;

    DamageType GetDamageType() const override { return DamageType::Magic; }
    void PlaySkill(Vector2 position) override {
        victims.Clear();
        ISkillActive::PlaySkill(position);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move) DoMove(0);
        if (event != AnimationEventType::hold_off || !Player() || Player()->isDead) return;
        for (DynamicUnit& victim : victims) victim.SetIsHolding(false);
        victims.Clear();
    }
    void OnHitBox(DynamicUnit& victim) override {
        DealBlow(victim, totalDamage() / 6, AttackType::Skill_1, indexHitBox);
        if (indexHitBox == 1) Pull(victim, force);
        if (indexHitBox != 0) return;
        victims.Add(victim);
        victim.SetIsHolding(true, {.transformHolding = holding, .holdingOffsetX = MathUtility::Random(-offset, offset)});
    }
};

// Four cuts; hit box 2 drags the victims back, even immune ones.
struct COMPONENT(AasmundSkill7, HeroMoveSkill) {
    FIELD(float, backForce);

    void OnHitBox(DynamicUnit& victim) override {
        if (indexHitBox < 0 || indexHitBox > 2) return;
        DealBlow(victim, totalDamage() * 0.25f, AttackType::Skill_1, indexHitBox == 1 ? 1 : 0);
        if (indexHitBox == 2) victim.AddForceUnit(unit->Direction() * -1, backForce);
    }
};
