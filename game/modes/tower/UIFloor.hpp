// A row of the tower's floor list.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/modes/tower/UIFloorBackground.hpp"

struct COMPONENT_BASE(UIFloor, UIFloorBackground) {
    PART(Button, button);
    CHILD(Label, textTitle);

    static std::string Title(int floor);  // such as "Floor 12"
    void SetData(int indexInList, int floorAvailable, bool isSelect, Action<int> onClick);
    void SetSelect(bool isSelect) { button->SetChosen(isSelect); }

    void OnCreate(Hook) override;

private:
    Action<int> OnClick;  // argument: the floor
};
