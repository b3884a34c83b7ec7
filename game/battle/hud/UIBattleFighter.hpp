#pragma once
#include "engine/ui/Bar.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/hud/UIBattleEffects.hpp"
#include "game/core/constants/UnitType.hpp"

// A fighting hero at the edge of the screen: portrait in a ring for his experience, health and effects, and below them the hero
// who waits.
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
    bool IsInDanger() const;  // whether his health is low

    void OnUpdate(Hook) override;

private:
    void ShowHealth();
    Ref<DynamicUnit> hero;
    float shownHealth = -1, shownMaxHealth = -1;
};
