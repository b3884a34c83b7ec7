// The entrance of an enemy. The component exists until the enemy's "appear" animation is over; then the enemy can be hit,
// and OnAppearEnd is raised. Subclasses are entrances that hide or move the enemy.
#pragma once
#include "game/combat/animation/IAnimation.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

struct COMPONENT_BASE(Entrance, Component) {
    OWNER(BaseEnemy, enemy);

    void OnEnable(Hook) override {
        enemy->SetCanTakeDamage(false);
        enemy->unitAnimation->OnAnimationTypeChange += {this, &Entrance::HandleOnAnimationTypeChange};
    }

protected:
    virtual bool IsOver() const { return !enemy->IsAnimTag(AnimationTagType::appear); }
    void EndIfOver() {
        if (!IsOver()) return;
        if (!enemy->canTakeDamage) enemy->SetCanTakeDamage(true);
        Destroy();
        enemy->OnAppearEnd(*enemy);
    }

private:
    void HandleOnAnimationTypeChange() {
        // After its "appear" animation, an enemy in the air does not start another one by itself. Without this idle animation
        // it would stay in its entrance, and could never be hit.
        bool needsIdle = enemy->IsAnimTag(AnimationTagType::appear) && !enemy->IsInStandby();
        idle = Delay(needsIdle ? enemy->AnimationTimeCurrent() + 0.1 : -1, {*enemy, &DynamicUnit::DoIdle, true});
        EndIfOver();
    }

    Routine idle;
};
