#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"

struct BattlePassiveSkillData;

// The icon and strength of an active passive skill.
struct COMPONENT_BASE(UIBattlePassiveSkillItem, Component) {
    CHILD(Image, icon);
    CHILD(Label, textStack);

    void SetData(const BattlePassiveSkillData& data);
};
