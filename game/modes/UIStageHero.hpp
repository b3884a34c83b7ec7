// One of the two hero slots on the screen before a battle. Its buttons open PopupSwitchHero.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/ui/widgets/UIHero.hpp"

struct COMPONENT_BASE(UIStageHero, Component) {
    CHILD(SceneObject, goHero);  // everything that is hidden for an empty slot
    CHILD(Image, imageBackground);
    CHILD(Image, imageClass);
    CHILD(UIHero, hero);
    CHILD(Label, textName);
    CHILD(Label, textLevel);
    CHILD(Button, buttonChangeHero);
    CHILD(Button, buttonNone);

    void SetData(UnitType shown);  // None stands for an empty slot

    void OnCreate(Hook) override;

private:
    void HandleOnChangeHero();

    UnitType unitType = UnitType::None;
};
