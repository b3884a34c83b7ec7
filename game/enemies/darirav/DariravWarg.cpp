#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/NormalEnemy.hpp"
#include "game/enemies/darirav/PounceSkill.hpp"

// A wolf whose bite may cause bleeding. If an attack misses, it ends early.
struct COMPONENT(DariravWarg, NormalEnemy) {
    FIELD(Vector2, KnockDie);  // force that pushes the dead body away from the hero
    FIELD(Ref<const IEffect>, bleedEffect);
    FIELD(float, accuracyPercent);  // chance of the bleeding
    FIELD(float, bleed_time);
    FIELD(float, bleed_damage_percent);  // damage of each bleeding tick, in percent of the warg's damage
    bool isFirstHit = false;             // the current animation has sent its event "attack"
    bool cancelAtk = true;

    void OnUpdate(Hook) override { UpdateRotate(); }

    void SetAnimation(AnimationRequest request) override {
        isFirstHit = false;
        cancelAtk = true;
        bool dies = request.type == die;
        NormalEnemy::SetAnimation(std::move(request));
        if (!dies || !IsActive() || !Player()) return;
        bool isHeroLeft = Player()->Position().x < Position().x;
        SetFlipCharacter(isHeroLeft);
        AddForceUnit({isHeroLeft ? KnockDie.x : -KnockDie.x, KnockDie.y}, 1);
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        if (event == AnimationEventType::attack) isFirstHit = true;
        if (event == AnimationEventType::back_to_idle && cancelAtk) CancelAttack(true);
    }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        if (isFirstHit) cancelAtk = false;
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        if (!IsAnimation(attack) || !bleedEffect || !MathUtility::GetBool(accuracyPercent / 100)) return;
        GamePlayUtility::GetAndInitEffect(
            *bleedEffect,
            {.attacker = this, .victim = victim, .duration = bleed_time, .damage = Damage() * bleed_damage_percent / 100});
    }
};

struct COMPONENT(DariravDreadWarg, DariravWarg) {
    void OnInit(Hook) override { SetSize(MathUtility::Random(0.975f, 1.025f) * 1.1f); }
    void UpdateRotate() override {
        if (!IsAnimation(move_fast_turn)) DariravWarg::UpdateRotate();  // that animation itself turns the warg round
    }
};

struct COMPONENT(DariravDreadWargSkill1, PounceSkill) {
    AnimationType Mauling() const override { return AnimationType::skill_2_1; }

    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::flip) unit->UpdateFlip();
        if (!IsPlayAnimation()) return;
        if (event == AnimationEventType::jump_forward) Leap();
        if (event == AnimationEventType::over_through) CheckRunMoveFastTurn();
        if (event == AnimationEventType::detect) MaulIfBitten();
    }
    // After leaping past its target, the warg turns while running.
    void CheckRunMoveFastTurn() {
        if (!unit->target || unit->DistanceTarget() <= 1.5f || unit->IsFaceTarget()) return GiveBackAI();
        unit->SetAnimation({AnimationType::move_fast_turn, false, false});
        double turning = unit->GetAnimationTime(AnimationType::move_fast_turn) - 30 * Clock::tickLength;
        Delay(std::max(turning, 0.), {this, &DariravDreadWargSkill1::GiveBackAI});
        Delay(0.23, {this, &DariravDreadWargSkill1::RunOn});
    }
    void RunOn() { unit->DoMoveSkill(unit->GetCustomUnitPosition(2, 0), unit->MoveSpeed()); }
};
