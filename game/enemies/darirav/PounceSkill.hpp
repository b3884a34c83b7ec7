// The leap of the dread warg and the crawler: a bite that lands on a grounded hero pins him for a mauling. The AI is off from
// the start until the mauling or the subclass gives it back.
#pragma once
#include "game/combat/skills/ISkillActive.hpp"

struct COMPONENT_BASE(PounceSkill, ISkillActive) {
    FIELD(float, distance, 5);
    FIELD(float, time, 1);

    bool IsUsable() const override;
    bool CanIdle() const override { return false; }
    float GetTimeOut() const override;
    void PlaySkill(Vector2 aim) override;
    void OnHitBox(DynamicUnit& victim) override;
    void OnCancel(Hook) override;

protected:
    virtual AnimationType Mauling() const = 0;
    void Leap();
    void MaulIfBitten();
    void GiveBackAI();

private:
    void Release();

    Ref<DynamicUnit> pinned;
    bool canSkill2 = false;  // this pounce may still pin
    bool hasTakenAI = false;
    Routine leap, release;
};
