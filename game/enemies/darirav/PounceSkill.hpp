// The leap of the dread warg and the crawler. A bite that hits a hero on the ground also pins the hero down for further bites.
// The AI is off until the bites end, or until the subclass switches it on again.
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
    virtual AnimationType Mauling() const = 0;  // the animation of the further bites
    void Leap();
    void MaulIfBitten();
    void GiveBackAI();

private:
    void Release();

    Ref<DynamicUnit> pinned;
    bool canSkill2 = false;  // whether this pounce can still pin a hero
    bool hasTakenAI = false;
    Routine leap, release;
};
