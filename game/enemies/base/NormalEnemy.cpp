/*
 * Chooses the animation and effects with which an enemy dies and breaks off an attack that hit
 * nobody. Animation requests pass through SetAnimation, which keeps a history and swaps a plain
 * "die" for the result of GetAnimationDie. That choice reads the history and isDameLeft, so OnDead
 * must have reached HandleOnDie before "die" is requested.
 */
#include "game/enemies/base/NormalEnemy.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/death/DieAnimation.hpp"
#include "game/combat/death/DieMove.hpp"
#include "game/core/MathUtility.hpp"

REGISTER(NormalEnemy);

void NormalEnemy::OnInit(Hook) { OnDead += {this, &NormalEnemy::HandleOnDie}; }

void NormalEnemy::HandleOnDie(const Hit& hit) { isDameLeft = hit.attacker && hit.attacker->Position().x > Position().x; }

void NormalEnemy::SetAnimation(AnimationRequest request) {
    // Runs before the history grows, so that its last entry is still what the enemy was doing when
    // it was killed.
    if (request.type == die) request.type = GetAnimationDie();
    if (animationTypeOlds.empty() || animationTypeOlds.back() != request.type) animationTypeOlds.push_back(request.type);
    BaseEnemy::SetAnimation(std::move(request));
}

void NormalEnemy::HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) {
    BaseEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
    if (IsAnimation(attack)) isOnHitAttack = true;
}

void NormalEnemy::HandleOnAnimationEvent(AnimationType type, AnimationEventType event) {
    BaseEnemy::HandleOnAnimationEvent(type, event);
    if (event == AnimationEventType::cancel_anim) isOnHitAttack = false;
    // A hit leaves isOnHitAttack set, and the attack then plays on past this event.
    if (type == attack && event == AnimationEventType::back_to_idle && CanCheckBackToIdle() && !isOnHitAttack) BackToIdle();
}

void NormalEnemy::BackToIdle() {
    SetAnimation(idle);
    isOnHitAttack = false;
}

// An enemy killed during a knock always explodes.
DieType NormalEnemy::ChooseDeath() const {
    AnimationType last = animationTypeOlds.empty() ? idle : animationTypeOlds.back();
    if (last == AnimationType::sleep || GamePlayUtility::IsAnimationKnock(last)) return DieType::Type_1;
    if (dieType != DieType::Type_Random) return dieType;
    // The third weight drops to 0 for an enemy without die_landing_upper, which leaves 60 to 20
    // between the other two.
    float cut = IsExistAnimation(die_landing_upper) ? 20 : 0;
    return DieType(MathUtility::GetRandomPoint({60, 20, cut}));
}

AnimationType NormalEnemy::GetAnimationDie() {
    DieType death = ChooseDeath();
    AnimationType animation = die;
    if (death == DieType::Type_3) animation = CutInTwo();
    // Here the enemy is pushed the way it faces: with the killer at x = 5 and the enemy at x = 3
    // facing left, both sides are true and die_1 plays.
    if (death == DieType::Type_2 && isDameLeft == IsLeft() && IsExistAnimation(die_1)) animation = die_1;
    PlaySoundDie(death);
    if (death != DieType::Type_3) Delay(timeWaitToDisable, {this, &NormalEnemy::Leave});
    if (death == DieType::Type_1) PlayDieEffect();
    return animation;
}

// The upper half flies off. The lower half drops on the spot, or runs on for a few steps.
AnimationType NormalEnemy::CutInTwo() {
    auto stopLowerHalf = [](NormalEnemy& self) {
        if (auto* slide = self.Get<DieMove>()) slide->Stop();
        self.SetVelocity({});
    };
    DieAnimation::Throw(*this, isDameLeft, timeWaitToDisable, {this, stopLowerHalf});
    // Skips knocks and hurt reactions to find what the enemy did before them: after an attack and
    // a hurt reaction it finds the attack, so the lower half stays put.
    auto last = std::find_if(animationTypeOlds.rbegin(), animationTypeOlds.rend(), [](AnimationType type) {
        return !GamePlayUtility::IsAnimationKnocked(type) && !GamePlayUtility::IsAnimationGetHurt(type);
    });
    bool stood = last != animationTypeOlds.rend() &&
        (GamePlayUtility::IsAnimationIdle(*last) || *last == idle_2 || *last == attack || *last == attack_1);
    if (stood || !IsExistAnimation(die_run_bottom)) return die_idle_bottom;
    DieMove& way = Object().GetOrAdd<DieMove>();
    way.Init();
    way.Move(Position() + Direction() * dieMovePosition, MoveSpeed());
    return die_run_bottom;
}
