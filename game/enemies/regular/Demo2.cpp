#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// Always dies in two halves: the legs stay, and an effect throws the upper body.
COMPONENT(Demo2, BaseEnemy) {
    FIELD(Ref<const IEffect>, unitPart);

    void SetAnimationState(StateType stateType) override {
        if (stateType != StateType::Die) return BaseEnemy::SetAnimationState(stateType);
        unitAnimation->ClearTracks();
        unitAnimation->SetToSetupPose();
        SetAnimation({die_idle_bottom, false, false});
        if (unitPart) GamePlayUtility::GetAndInitEffect(*unitPart, {.victim = this});
        Delay(GetTimeAnimDie(), {this, &Demo2::PlayUnitDisable});  // or the legs would lie there for the whole battle
    }
    // Scatters its bones up and to the left of their parents.
    void Explode() {
        SkeletonAnimation& figure = *unitAnimation->animator;
        for (int bone = 0; figure.Data() && bone < int(figure.Data()->bones.size()); bone++)
            figure.MoveBone(bone, {-MathUtility::Value(), MathUtility::Value()});
    }
};
