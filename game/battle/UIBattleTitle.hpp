#pragma once
#include "engine/ui/Label.hpp"

// Which stage begins, and what earns its stars.
COMPONENT_BASE(UIBattleTitle, Component) {
    FIELD(float, timeShow, 3.5f);
    CHILD(Label, textTitle);
    CHILD(SceneObject, Quests);
    PART(Widget, widget);

    void SetData(const std::string& title);

private:
    void Hide();
};
