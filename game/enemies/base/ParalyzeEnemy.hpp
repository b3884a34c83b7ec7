// Paralyses the enemy that carries this component for a while, each time a hit takes its health below one of the thresholds:
//     2001_Imperator + Imperator + ParalyzeBoss healthParalyze=[60 30] timeParalyze=5
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/AnimationType.hpp"

struct BaseEnemy;

struct COMPONENT_BASE(ParalyzeEnemy, Component) {
    FIELD(std::vector<float>, healthParalyze);  // the health, in percent, at which the enemy is paralysed
    FIELD(float, timeParalyze, 5);              // seconds between falling to its knees and getting up

    Action<bool> onParalyze;  // argument: true at the start, false at the end
    bool canParalyze = true;  // while false, hits do not paralyse the enemy; set by skills
    bool IsParalyze() const { return isParalyze; }

    virtual void ParalyzeStart();
    void ParalyzeSpecial(AnimationType hurt);  // plays the reaction to the finisher, then ends the paralysis
    virtual void ParalyzeEnd();

    void OnCreate(Hook) override;

protected:
    using enum AnimationType;
    Ref<BaseEnemy> unit;

private:
    void HandleOnTakeDamage();
    void HandleOnDead();
    void Collapse();
    void SetIsParalyze(bool value);
    Routine Kneel();
    Routine Suffer(AnimationType hurt);

    bool isParalyze = false;
    float healthPercentOld = 1;  // health after the last hit, from 0 to 1
    Routine paralysis;
};
