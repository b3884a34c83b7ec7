/*
 * Extends the floor cell with a title, a selection mark and a click that reports its floor.
 */
#include "game/modes/tower/UIFloor.hpp"

#include "game/core/text/GameLocalize.hpp"

REGISTER(UIFloor);

std::string UIFloor::Title(int floor) { return fmt::format("{} {}", GameLocalize::GetText("tower/floor"), floor + 1); }

void UIFloor::OnCreate(Hook) {
    button->OnClick += {this, [](UIFloor& self) { self.OnClick(self.floor); }};
}

void UIFloor::SetData(int indexInList, int floorAvailable, bool isSelect, Action<int> onClick) {
    // Comes first because it sets floor, which the title below and later clicks read.
    UIFloorBackground::SetData(indexInList, floorAvailable);
    OnClick = std::move(onClick);
    textTitle->SetText(Title(floor));
    SetSelect(isSelect);
}
