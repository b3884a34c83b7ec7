// The base of nearly all later enemies: they burst, fall or are cut in two when they die, and a stroke that has hit nobody may
// end early.
#pragma once
#include "game/enemies/base/BaseEnemy.hpp"

struct DieMove;

COMPONENT_BASE(NormalEnemy, BaseEnemy) {
    FIELD(DieType, dieType, DieType::Type_Random);
    FIELD(float, dieMovePosition, 2);  // how far the lower half runs on
    FIELD(float, timeWaitToDisable, 6);

    virtual bool CanCheckBackToIdle() const { return false; }
    virtual AnimationType GetAnimationDie();  // chooses its death and begins it
    virtual void BackToIdle();

    void SetAnimation(AnimationRequest request) override;
    void HandleOnHitBoxTrigger(DynamicUnit & attacker, DynamicUnit & victim, Collider & collider) override;
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void OnInit(Hook) override;

protected:
    bool isDameLeft = false;  // its killer stood to the right

private:
    DieType ChooseDeath() const;
    AnimationType CutInTwo();
    void HandleOnDie(const Hit& hit);
    void Leave() { SetActive(false); }

    std::vector<AnimationType> animationTypeOlds;  // what it has played, each change once
    bool isOnHitAttack = false;
};
