// One of a hero's stats, before and after a new piece of equipment or a new level.
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/constants/StatType.hpp"

struct COMPONENT_BASE(UIAutoEquipItem, Component) {
    CHILD(Label, textKey);
    CHILD(Label, textValueCurrent);
    CHILD(Label, textValueNext);
    CHILD(Image, arrow);
    FIELD(StatType, stat, StatType::Damage);
    FIELD(bool, hasDecimal);
    FIELD(bool, isPercent);

    void SetData(float current, float next);
    void SetData(const std::string& name, float current, float next);

private:
    std::string Text(float value) const;
};
