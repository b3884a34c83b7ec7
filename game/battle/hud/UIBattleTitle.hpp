#pragma once
#include "engine/ui/Label.hpp"

// Shows the name of the stage with the goals for its stars, or the name of a boss. It is hidden during dialogues.
struct COMPONENT_BASE(UIBattleTitle, Component) {
    FIELD(float, timeFadeIn, 0.4f);
    FIELD(float, timeShow, 3.5f);
    FIELD(float, timeFadeOut, 0.6f);
    CHILD(Label, textTitle);
    CHILD(SceneObject, Quests);
    PART(Widget, widget);

    void SetData(const std::string& title, bool showQuests = false);
    void SetFade(float value) { widget->opacity = value; }
    void OnUpdate(Hook) override;

private:
    float timeLeft = 0;
    bool isShown = false;
};
