#pragma once
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/skills/ISkillPassive.hpp"

class CalculateUnitData;

// All skills below a unit. Each enemy has its own order of preference among them.
struct COMPONENT_BASE(UnitSkill, Component) {
    Refs<ISkill> skills;
    Refs<ISkillActive> skillsActive;
    Refs<ISkillPassive> skillsPassive;

    void SetData(CalculateUnitData& data, bool isForceLevel);  // rows, levels and which of them are ready
    void Init();                                               // when the unit begins a life
    ISkillActive* SkillActiveReady() const;
    ISkill* FindSkill(int id) const;
    void RefreshCoolDownSkillActive();
    void SetDisableAllSkillActive();

    void OnCreate(Hook) override;
};
