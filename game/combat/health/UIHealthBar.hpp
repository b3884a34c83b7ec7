#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"

// A health bar made of widgets, with a name and a level. It does not turn with its parent.
struct COMPONENT_BASE(UIHealthBar, Component) {
    CHILD(Image, imageHPMain);
    CHILD(Image, imageHPMainFake);      // shows the health before the last normal hit
    CHILD(Image, imageHPMainFakeCrit);  // shows the health before the last critical hit
    CHILD(Image, imageShieldFoward);
    CHILD(Image, imageShieldBack);
    CHILD(Label, textLevel);
    CHILD(Label, textName);
    FIELD(Color, colorPlayerName);
    FIELD(Color, colorUnitName);
    float healthCurrent = 0, maxHealth = 0;

    void SetTextLevel(int level) { textLevel->SetText(std::to_string(level)); }
    void SetPlayerName(const std::string& name) { SetName(name, colorPlayerName); }
    void SetUnitName(const std::string& name) { SetName(name, colorUnitName); }
    void UpdateHealthProgress(float targetValue, float maxValue, bool isCrit);
    void UpdateShieldProgress(float currentValue, float targetValue);

    void OnLateUpdate(Hook) override { Object().SetRotation(0); }

private:
    void SetName(const std::string& name, Color color);
};
