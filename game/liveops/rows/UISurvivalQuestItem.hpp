// A row of the survival, arena and newcomer quests. Some of these quests have several levels, each with its own row.
#pragma once
#include "game/liveops/rows/UIAchivementItem.hpp"

struct COMPONENT_BASE(UISurvivalQuestItem, UIAchivementItem) {
protected:
    void Refresh() override;
};
