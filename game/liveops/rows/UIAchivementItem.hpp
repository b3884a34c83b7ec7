// A row of the achievements: a quest row with a bar that turns green when the level is complete.
#pragma once
#include "engine/ui/Bar.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/liveops/rows/UIQuestRow.hpp"

struct COMPONENT_BASE(UIAchivementItem, UIQuestRow) {
    CHILD(ProgressBar, progressionRed);
    CHILD(Image, progressionGreen);
    CHILD(Label, textProgressionGreed);
    CHILD(Label, textProgressionRed);
    FIELD(Color, colorBar, 0.8f, 0.8f, 0.8f, 1);  // colours of a full bar and its text; "Received": once claimed
    FIELD(Color, colorText, 0.6f, 1, 0.5f, 1);
    FIELD(Color, colorBarReceived, 0.4f, 0.4f, 0.4f, 1);
    FIELD(Color, colorTextReceived, 0.18f, 0.6f, 0.32f, 1);

protected:
    void Refresh() override;
    void ShowProgress(int count, int most);
};
