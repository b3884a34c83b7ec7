#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"

struct BattlePassiveSkillData;

// A passive skill that is at work, and how strong it has grown.
struct COMPONENT_BASE(UIBattlePassiveSkillItem, Component) {
    CHILD(Image, icon);
    CHILD(Label, textStack);

    void SetData(const BattlePassiveSkillData& data);
};
