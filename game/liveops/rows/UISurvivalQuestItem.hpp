// A row of the survival, arena and newcomer quests. Unlike the row of an achievement, it can show a fixed level of its quest.
#pragma once
#include "game/liveops/rows/UIAchivementItem.hpp"

struct COMPONENT_BASE(UISurvivalQuestItem, UIAchivementItem) {
protected:
    void Refresh() override;
};
