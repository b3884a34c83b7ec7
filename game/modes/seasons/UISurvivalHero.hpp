// One of the two heroes chosen for battle. A tap opens PopupSwitchHero.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/core/constants/UnitType.hpp"

struct COMPONENT_BASE(UISurvivalHero, Component) {
    PART(Button, buttonSwitch);
    CHILD(SceneObject, goHero);  // hidden while no hero is chosen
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
