// A skill in the list of the skill screen.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/progression/heroes/OwnedSkill.hpp"

struct COMPONENT_BASE(UIUpgradeSkillItem, Component) {
    PART(Button, buttonClick);
    CHILD(Image, iconSkill);
    CHILD(Image, imageBackgroundPassive);
    CHILD(SceneObject, goLock);
    CHILD(SceneObject, goEquiped);  // shown when the skill is in a battle slot
    CHILD(Label, textSkill);
    CHILD(Label, textRank);

    void SetData(const OwnedSkill& skill, bool isSelect);
};
