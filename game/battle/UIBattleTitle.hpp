#pragma once
#include "engine/ui/Label.hpp"

// Which stage begins, with what earns its stars, or who enters.
COMPONENT_BASE(UIBattleTitle, Component) {
    FIELD(float, timeShow, 3.5f);
    CHILD(Label, textTitle);
    CHILD(SceneObject, Quests);
    PART(Widget, widget);

    void SetData(const std::string& title, bool showQuests = false);

private:
    void Hide();
};
