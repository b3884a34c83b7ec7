#pragma once
#include "engine/ui/Bar.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/hud/UIBattleEffects.hpp"
#include "game/core/constants/UnitType.hpp"

// Shows a fighting hero at the edge of the screen: his portrait in a ring that stands for his experience, his health and his
// effects. Below them is the hero who waits for his turn.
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
