#pragma once
#include "engine/ui/Bar.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/hud/UIBattleEffects.hpp"
#include "game/core/constants/UnitType.hpp"

// Shows a fighting hero at the edge of the screen: health, effects, and the portrait in a ring that fills with experience.
// Below is the portrait of the other hero, who waits.
struct COMPONENT_BASE(UIBattleFighter, Component) {
    CHILD(ProgressBar, health);
    CHILD(Label, healthText);
    CHILD(Label, name);
    CHILD(Label, textLevelMain);
    CHILD(Image, face);
    CHILD(Image, imageLevel);
    CHILD(UIBattleEffects, battleEffects);
    CHILD(Image, iconSub);
    CHILD(ProgressBar, healthSub);

    void SetData(DynamicUnit& hero, const std::string& shownName);
    void SetSub(UnitType unitType, float healthPercent);
    bool IsInDanger() const;  // whether the hero's health is low

    void OnUpdate(Hook) override;

private:
    void ShowHealth();
    Ref<DynamicUnit> hero;
    float shownHealth = -1, shownMaxHealth = -1;
};
