// A hero in the picker's list.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "game/modes/UIBaseHeroInfo.hpp"

struct COMPONENT_BASE(UISwitchHeroItem, CellView) {
    PART(Button, buttonClick);  // its chosen face marks the selection
    PART(UIBaseHeroInfo, heroInfo);
    CHILD(Image, imageBg);
    CHILD(SceneObject, goLock);
    CHILD(Label, textLock);  // how to win the hero

    UnitType hero = UnitType::None;

    void SetData(int place, UnitType unitType, bool isSelect, Action<int> click);  // a locked hero reports taps too
    void Refresh(bool isSelect);

    void OnCreate(Hook) override { buttonClick->OnClick += {this, &UISwitchHeroItem::HandleOnClick}; }

private:
    void HandleOnClick();
    Action<int> onClick;
    int index = 0;
};
