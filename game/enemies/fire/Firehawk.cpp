#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/FlyableEnemy.hpp"

struct COMPONENT(Firehawk, FlyableEnemy) {
    void SetAppearEnd() override { Invoke(&Firehawk::TakeOff, GetAnimationTime(appear_end)); }
    void TakeOff() {
        if (canMoveSky) MoveSky();  // false while the firehawk falls before its rebirth
    }
    void HandleOnHitBoxTrigger(DynamicUnit&, DynamicUnit& victim, Collider&) override {
        if (!IsAnimation(attack)) return;
        victim.TakeDamage(
            {Damage() * (victim.HasEffect(EffectType::Burn) ? 1.5f : 1), DamageType::Magic, AttackType::Melee, this});
    }
    void PlayUnitDisable() override {}
};

// Dives through a hero on the ground and climbs again behind the hero.
struct COMPONENT(FirehawkSkill0, ISkillActive) {
    FIELD(float, offsetTarget, 5);
    FIELD(float, timeMovePlayer, 2);
    FIELD(std::vector<float>, animationX);
    FIELD(std::vector<float>, animationY);
    Routine climb;

    bool IsUsable() const override { return Player() && Player()->isGrounded; }
    bool CanIdle() const override { return false; }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::move || !Player()) return;
        unit->SetCanAI(false);
        Vector2 positionTarget = Player()->Position() + unit->Direction() * offsetTarget;
        if (!unit->DoMoveSkillCurve(positionTarget, timeMovePlayer, {this, &FirehawkSkill0::EndDive}, animationX, animationY))
            EndDive(unit->Position(), true);  // a rooted hawk does not move, but must still leave the diving pose
    }
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
    }
    void OnCancel(Hook) override {
        if (climb.IsRunning()) unit->SetCanAI(true);
        climb.Stop();
    }

    void EndDive(Vector2, bool isComplete) {
        if (!isComplete) return unit->SetCanAI(true);
        unit->DoIdle(false);
        climb = Delay(0.1, {this, &FirehawkSkill0::Climb});
    }
    void Climb() {
        unit->SetVelocity({});
        unit.As<FlyableEnemy>()->MoveSky();
    }
};

// The first lethal hit leaves the firehawk with 1 health. It falls, lies in its ashes and rises again, healed.
struct COMPONENT(FirehawkSkill1, ISkillActive) {
    FIELD(Ref<const IEffect>, fxImpactCollistionGround);
    FIELD(float, healthActiveSkill, 2);  // health points at which the AI can start the skill even without a lethal hit
    float healthPercent = 0;
    bool isPlaySkill = false;

    void OnSetData(Hook) override { healthPercent = GetValue(CustomStatKeyType::health_percent); }
    // Only the skill that the unit played last receives animation events. This skill is started by a hit, so it subscribes to
    // the events itself.
    void OnInit(Hook) override {
        unit->OnCalculateTakeDamage += {this, &FirehawkSkill1::HandleOnCalculateTakeDamage};
        unit->OnLandChange += {this, &FirehawkSkill1::HandleOnLandChange};
        unit->OnTriggerAnimation += {this, &FirehawkSkill1::HandleRebirthEvent};
    }
    bool IsUsable() const override { return !isPlaySkill && unit->Health() <= healthActiveSkill; }
    bool CanIdle() const override { return false; }
    void PlaySkill(Vector2 position) override {
        unit->SetActiveHealthBar(false);
        ISkillActive::PlaySkill(position);
        isPlaySkill = true;
        Hawk().canMoveSky = false;
        Hawk().StopMoveSky();
        unit->SetGravityScale(5);
    }

    FlyableEnemy& Hawk() const { return *unit.As<FlyableEnemy>(); }
    void HandleOnCalculateTakeDamage(float& damage, const Hit&) {
        if (unit->IsAnimation(AnimationType::skill_1)) {
            damage = 0;
            return;
        }
        if (isPlaySkill || damage < unit->Health()) return;
        damage = std::max(unit->Health() - 1, 0.f);
        unit->SetLayerDie(5);
        Hawk().canMoveSky = false;
        unit->canKnockout = false;
        unit->StopKnockRoutine();
        unit->StopMoveAll();
        PlaySkill(unit->Position());
    }
    void HandleOnLandChange(DynamicUnit&, bool isGrounded) {
        if (isGrounded && IsPlayAnimation())
            GamePlayUtility::GetAndInitEffect(*fxImpactCollistionGround, {.position = unit->Position()});
    }
    void HandleRebirthEvent(DynamicUnit&, AnimationEventType event) {
        if (event != AnimationEventType::skill_1 || !unit->IsAnimation(AnimationType::skill_1)) return;
        unit->SetHealth(1);
        unit->DoHeal(healthPercent * unit->MaxHealth());
        unit->SetLayer(LayerConstants::Unit);
        unit->canKnockout = true;
        Hawk().canMoveSky = true;
        Hawk().MoveSky();
        unit->SetActiveHealthBar(true);
    }
};
