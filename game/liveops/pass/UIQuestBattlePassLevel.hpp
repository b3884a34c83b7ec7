// The header of both pass screens: the level, the progress to the next one, and the button that buys levels.
#pragma once
#include "engine/ui/Bar.hpp"
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(UIQuestBattlePassLevel, Component) {
    CHILD(Label, textLevel);
    CHILD(Label, textProgression);
    CHILD(ProgressBar, progression);
    CHILD(Button, buttonPurchaseLevel);
    CHILD(SceneObject, goLockPurchaseLevel);

    Action<> OnPopupClosed;  // raised when the popup has closed: the player may have bought levels

    void Refresh();
    void OnCreate(Hook) override { buttonPurchaseLevel->OnClick += {this, &UIQuestBattlePassLevel::PurchaseLevel}; }

private:
    void PurchaseLevel();
};
