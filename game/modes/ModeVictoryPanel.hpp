// Base of the result screens of the tower and the daily dungeon. Another screen may hide it for a while, but the victory is
// settled only once.
#pragma once
#include "engine/ui/Label.hpp"
#include "game/battle/results/ResultPanel.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"
#include "game/ui/widgets/UIHero.hpp"

struct COMPONENT_BASE(ModeVictoryPanel, ResultPanel) {
    CHILD(UIHero, splashHero);
    CHILD(Label, textTime);
    CHILD(UIBaseItems, items);
    CHILD(SceneObject, goButtons);
    CHILD(Button, buttonMainMenu);
    CHILD(Button, buttonMode);  // returns to the mode's own screen

    void OnCreate(Hook) override;
    void OnEnable(Hook) override;
    void OnSetData(Hook) override;

protected:
    virtual void Fill() = 0;                   // records the victory, grants its rewards and shows them
    virtual const char* Category() const = 0;  // analytics category of its buttons
    void LogClick(const char* name) const;

private:
    void HandleOnMainMenu();
    void HandleOnMode();

    bool isFilled = false;
};
