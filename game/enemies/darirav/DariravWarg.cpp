/*
 * Drives two wolves and the pounce of the larger one. The base wolf keeps two flags per animation:
 * the event attack arms the check, a hit after it clears cancelAtk, and back_to_idle cuts the
 * attack short if cancelAtk is still set. The pounce follows the events of its animation: the
 * leap, the bite check, and a running turn if the wolf has passed its target. PounceSkill has
 * switched the AI off by then, so the turn has to end in GiveBackAI.
 */
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/BitingEnemy.hpp"
#include "game/enemies/darirav/PounceSkill.hpp"

// A wolf. If an attack misses, it ends early.
struct COMPONENT(DariravWarg, BitingEnemy) {
    FIELD(Vector2, KnockDie);  // force that pushes the dead body away from the hero
    bool isFirstHit = false;   // the current animation has sent its event "attack"
    bool cancelAtk = true;

    void OnUpdate(Hook) override { UpdateRotate(); }

    void SetAnimation(AnimationRequest request) override {
        isFirstHit = false;
        cancelAtk = true;
        // Read before std::move, after which the request must not be relied on.
        bool dies = request.type == die;
        BitingEnemy::SetAnimation(std::move(request));
        if (!dies || !IsActive() || !Player()) return;
        // The body faces the hero and is pushed the other way: KnockDie.x is used unchanged with
        // the hero on the left, and negated otherwise.
        bool isHeroLeft = Player()->Position().x < Position().x;
        SetFlipCharacter(isHeroLeft);
        AddForceUnit({isHeroLeft ? KnockDie.x : -KnockDie.x, KnockDie.y}, 1);
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        BitingEnemy::HandleOnAnimationEvent(type, event);
        if (event == AnimationEventType::attack) isFirstHit = true;
        if (event == AnimationEventType::back_to_idle && cancelAtk) CancelAttack(true);
    }
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        // Hits before the event attack do not count.
        if (isFirstHit) cancelAtk = false;
        BitingEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
    }
};

struct COMPONENT(DariravDreadWarg, DariravWarg) {
    // Gives sizes from 1.0725 to 1.1275.
    void OnInit(Hook) override { SetSize(MathUtility::Random(0.975f, 1.025f) * 1.1f); }
    void UpdateRotate() override {
        if (!IsAnimation(move_fast_turn)) DariravWarg::UpdateRotate();  // that animation itself turns the warg round
    }
};

struct COMPONENT(DariravDreadWargSkill1, PounceSkill) {
    AnimationType Mauling() const override { return AnimationType::skill_2_1; }

    void OnTriggerEvent(AnimationEventType event) override {
        // Stands before the guard, so this event turns the warg even when IsPlayAnimation is
        // false.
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
        // The AI returns 30 ticks before the turn ends; std::max below keeps the delay at zero for
        // a shorter turn.
        double turning = unit->GetAnimationTime(AnimationType::move_fast_turn) - 30 * Clock::tickLength;
        Delay(std::max(turning, 0.), {this, &DariravDreadWargSkill1::GiveBackAI});
        Delay(0.23, {this, &DariravDreadWargSkill1::RunOn});
    }
    void RunOn() { unit->DoMoveSkill(unit->GetCustomUnitPosition(2, 0), unit->MoveSpeed()); }
};
