// Breaks its enemy for a while, each time his health falls through one of some shares: he kneels, does nothing and takes what
// comes. Stands beside the unit in its template:
//     2001_Imperator + Imperator + ParalyzeBoss healthParalyze=[60 30] timeParalyze=5
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/AnimationType.hpp"

struct BaseEnemy;

COMPONENT_BASE(ParalyzeEnemy, Component) {
    FIELD(std::vector<float>, healthParalyze);  // percent
    FIELD(float, timeParalyze, 5);              // seconds on his knees

    Action<bool> onParalyze;  // he breaks; he is himself again
    bool canParalyze = true;  // skills may forbid it
    bool IsParalyze() const { return isParalyze; }

    void ParalyzeStart();
    void ParalyzeSpecial(AnimationType hurt);  // the finisher strikes him: he stands up when it is over
    void ParalyzeEnd();

    void OnCreate(Hook) override;

protected:
    using enum AnimationType;
    Ref<BaseEnemy> unit;

private:
    void HandleOnTakeDamage();
    void HandleOnDead();
    void SetIsParalyze(bool value);
    Routine Kneel();
    Routine Suffer(AnimationType hurt);

    bool isParalyze = false;
    float healthPercentOld = 1;  // before the last hit
    Routine paralysis;
};
