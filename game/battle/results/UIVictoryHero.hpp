// One of the two heroes before or after a battle: level, power, and the experience earned.
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/events/EventListener.hpp"
#include "game/items/BaseItem.hpp"
#include "game/ui/widgets/UIProgression.hpp"

struct COMPONENT_BASE(UIVictoryHero, EventListener) {
    CHILD(Image, imageIcon);
    CHILD(Label, textPower);
    CHILD(Label, textLevel);
    CHILD(UIProgression, progression);
    CHILD(Label, textExpReward);

    void OnCreate(Hook) override { Hear(EventID::ChangeEquipmentHero, {this, &UIVictoryHero::ShowPower}); }
    void SetData(UnitType unitType);                   // None: the place is empty
    void ShowFXProgression(const BaseItems& rewards);  // call it after the rewards have been granted
    void ShowPower();                                  // call it after a level-up; changed equipment shows itself

private:
    void ShowLevel();
    UnitType hero = UnitType::None;
    int power = 0;  // the hero's power when it was first shown
};
