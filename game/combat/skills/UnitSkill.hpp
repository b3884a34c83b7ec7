#pragma once
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/skills/ISkillPassive.hpp"

class CalculateUnitData;

// All skills of a unit. An enemy tries its active skills in a random order, which is drawn when it spawns.
struct COMPONENT_BASE(UnitSkill, Component) {
    Refs<ISkill> skills;
    Refs<ISkillActive> skillsActive;
    Refs<ISkillPassive> skillsPassive;

    void SetData(CalculateUnitData& data, bool isForceLevel);  // isForceLevel unlocks all active skills
    void Init();                                               // called when the unit spawns
    ISkillActive* SkillActiveReady() const;                    // the first active skill that can be used now, or null
    ISkill* FindSkill(int id) const;
    void RefreshCoolDownSkillActive();  // applies the unit's cooldown reduction
    void SetDisableAllSkillActive();

    void OnCreate(Hook) override;
};
