// One of the two heroes who go into battle. A tap opens the hero picker.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/core/constants/UnitType.hpp"

struct COMPONENT_BASE(UISurvivalHero, Component) {
    PART(Button, buttonSwitch);
    CHILD(SceneObject, goHero);  // hidden while the place is empty
    CHILD(Label, textName);
    CHILD(Label, textPower);
    CHILD(Label, textLevel);
    CHILD(Image, icon);

    void SetData(bool isFirstHero);

    void OnCreate(Hook) override { buttonSwitch->OnClick += {this, &UISurvivalHero::HandleOnSwitch}; }

private:
    void HandleOnSwitch();
    UnitType unitType = UnitType::None;
};
