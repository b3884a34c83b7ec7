// Lets the player put an active skill into one of the four battle slots.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/progression/heroes/OwnedSkill.hpp"
#include "game/progression/heroes/UIUpgradeSkillItem.hpp"

struct COMPONENT_BASE(UISelectSlotSkill, Component) {
    CHILD(UIUpgradeSkillItem, upgradeSkillItem);  // a copy of the skill's cell, shown over that cell in the list
    CHILD(Button, buttonCancle);
    FIELD(std::vector<Ref<Button>>, buttonSkills);

    void SetData(const OwnedSkill& chosen, Widget& listCell, Action<> onComplete);

    void OnCreate(Hook) override;
    void OnLateUpdate(Hook) override { MarkCell(); }

private:
    void MarkCell();
    void Choose(int slot);

    OwnedSkill skill;
    Ref<Widget> cell;
    Action<> complete;
};
