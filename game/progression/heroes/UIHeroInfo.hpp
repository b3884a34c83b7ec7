// A hero's name and one of its skills, for developer tools. The buy button unlocks the hero without payment, so never place
// this in a screen that players can reach.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigConstants.hpp"

struct COMPONENT_BASE(UIHeroInfo, Component) {
    CHILD(Label, textHero);
    CHILD(Button, buttonBuy);
    FIELD(std::vector<Ref<Button>>, buttonSkills);  // skills come in groups of three: button i selects the first one of group i
    CHILD(Label, textSkillTitle);
    CHILD(Label, textSkillDecription);

    void SetData(UnitType unitType);

    void OnCreate(Hook) override;

private:
    void Refresh();
    void SelectSkill(size_t index);
    void Unlock();

    UnitType unitTypeSelected = ConfigConstants::FirstHero;
    size_t indexSkillSelect = 0;
};
