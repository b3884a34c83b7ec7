#pragma once
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/combat/animation/AnimationType.hpp"
#include "game/combat/animation/ChangeColorUnit.hpp"

// A prop with a skeleton that dissolves like a unit. Inside an enemy's class write ::PlayUnitDisable: a method has the same name.
struct COMPONENT_BASE(PlayUnitDisable, Component) {
    PART(SkeletonAnimation, skeletonAnimation);

    void SetAnimation(AnimationType type, bool isLoop) { skeletonAnimation->SetAnimation(0, NameOf(type), isLoop); }
    void ShowFX();                  // dissolves, with a burst at the child "transformDisableFX" if there is one
    void ShowFX(Vector2 position);  // dissolves, with a burst at this position
    void PlayMaterial() { Get<ChangeColorUnit>()->PlayMaterial(); }
    void SetDistortion(float value) { Get<ChangeColorUnit>()->SetDistortion(value); }

    void OnSetReference(Hook) override { Object().GetOrAdd<ChangeColorUnit>(); }
};
