/*
 * Gives an enemy its own death, with an optional part effect and a delayed disabling, and can
 * scatter the bones of its figure.
 */
#include "game/enemies/regular/Demo2.hpp"

#include "engine/core/Random.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"

REGISTER(Demo2);

void Demo2::SetAnimationState(StateType stateType) {
    if (stateType != StateType::Die) return BaseEnemy::SetAnimationState(stateType);
    // Clears the running animation and its pose, so that no bone stays where the interrupted
    // movement left it.
    unitAnimation->ClearTracks();
    unitAnimation->SetToSetupPose();
    SetAnimation({die_idle_bottom, false, false});
    if (unitPart) GamePlayUtility::GetAndInitEffect(*unitPart, {.victim = this});
    Delay(GetTimeAnimDie(), {this, &Demo2::PlayUnitDisable});  // the legs would otherwise stay for the whole battle
}

void Demo2::Explode() {
    SkeletonAnimation& figure = *unitAnimation->animator;
    // Without skeleton data the loop ends before it touches a bone.
    for (int bone = 0; figure.Data() && bone < int(figure.Data()->bones.size()); bone++)
        figure.MoveBone(bone, {-CosmeticRandom::Unit(), CosmeticRandom::Unit()});
}
