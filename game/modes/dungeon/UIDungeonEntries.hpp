// The entries left today for one kind of dungeon, and the button that buys an extra one.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/modes/DailyDungeonType.hpp"

struct COMPONENT_BASE(UIDungeonEntries, Component) {
    CHILD(Label, textRemain);
    CHILD(Label, textRemainPaid);
    CHILD(Button, buttonPlus);

    void SetData(DailyDungeonType kind);

    void OnCreate(Hook) override { buttonPlus->OnClick += {this, &UIDungeonEntries::HandleOnPlus}; }

private:
    void HandleOnPlus();
    void HandleOnOfferDone(bool isPaid);

    DailyDungeonType dungeonType{};
};
