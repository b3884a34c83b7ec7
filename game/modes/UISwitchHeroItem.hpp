// A hero in the list of PopupSwitchHero.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "game/modes/UIBaseHeroInfo.hpp"

struct COMPONENT_BASE(UISwitchHeroItem, CellView) {
    PART(Button, buttonClick);  // its selected style marks the chosen hero
    PART(UIBaseHeroInfo, heroInfo);
    CHILD(Image, imageBg);
    CHILD(SceneObject, goLock);
    CHILD(Label, textLock);  // tells how to unlock the hero

    UnitType hero = UnitType::None;

    void SetData(int place, UnitType unitType, bool isSelect, Action<int> click);  // click also runs for a locked hero
    void Refresh(bool isSelect);

    void OnCreate(Hook) override { buttonClick->OnClick += {this, &UISwitchHeroItem::HandleOnClick}; }

private:
    void HandleOnClick();
    Action<int> onClick;
    int index = 0;
};
