// A plain list of a hero's active skills with an upgrade button, for developer tools. Levels are shown as stored, from 0.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/progression/heroes/OwnedSkill.hpp"

struct COMPONENT_BASE(UIHeroSkillItem, Component) {
    CHILD(Label, text);
    PART(Button, buttonOnClick);

    void SetData(const OwnedSkill& skill);
};

struct COMPONENT_BASE(UIHeroSkills, Component) {
    FIELD(std::vector<Ref<UIHeroSkillItem>>, skills);  // one row for each skill id
    CHILD(SceneObject, goSkillInfo);
    CHILD(Label, textNameSkill);
    CHILD(Label, textDecriptionSkill);
    CHILD(Button, buttonUpgrade);

    void SetData(UnitType unitType);
    bool CanUpgradeSkill() const;

    void OnCreate(Hook) override;

private:
    void Refresh();
    void HandleOnClickSkill(int id);
    void Upgrade();

    OwnedSkill selected{.id = -1};
};
