// A step of the hero event's pass, with its free and its paid reward. It only shows them: the page claims.
#pragma once
#include "engine/ui/RecyclingList.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

class BattlePassItemData;
class BattlePassLevelUserData;

struct COMPONENT_BASE(UIHero4PathItem, Component) {
    PART(UIBaseItem, baseItem);
    CHILD(Label, textAmount);
    CHILD(Label, goName);  // a skin is named instead of counted
    CHILD(SceneObject, goLocked);
    CHILD(SceneObject, goLight);

    void SetData(const BaseItems& rewards, bool isClaim, bool isLock, bool showLight, Action<> onSelect);  // shows the first
    void OnCreate(Hook) override;

private:
    Action<> onSelectItem;
};

struct COMPONENT_BASE(UIHero4PathItems, CellView) {
    CHILD(Label, textPoint);
    CHILD(UIHero4PathItem, free);
    CHILD(UIHero4PathItem, paid);
    CHILD(SceneObject, goLeft);  // on the first step only

    // The callback runs when the player has made the choice of a choose-one reward.
    void SetData(int index, const BattlePassLevelUserData& userData, const BattlePassItemData& localData, Action<> onSelectItem);
};
