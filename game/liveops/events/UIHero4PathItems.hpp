// A step of the hero event's pass, with its free and its paid reward. The page handles claims.
#pragma once
#include "engine/ui/RecyclingList.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

class BattlePassItemData;
class BattlePassLevelUserData;

struct COMPONENT_BASE(UIHero4PathItem, Component) {
    PART(UIBaseItem, baseItem);
    CHILD(Label, textAmount);
    CHILD(Label, goName);  // name of a skin, shown instead of a quantity
    CHILD(SceneObject, goLocked);
    CHILD(SceneObject, goLight);

    void SetData(const BaseItems& rewards, bool isClaim, bool isLock, bool showLight, Action<> onSelect);  // shows rewards[0]
    void OnCreate(Hook) override;

private:
    Action<> onSelectItem;
};

struct COMPONENT_BASE(UIHero4PathItems, CellView) {
    CHILD(Label, textPoint);
    CHILD(UIHero4PathItem, free);
    CHILD(UIHero4PathItem, paid);
    CHILD(SceneObject, goLeft);  // shown only on the first step

    // onSelectItem is called when the player has chosen one of the items of a "choose one" reward.
    void SetData(int index, const BattlePassLevelUserData& userData, const BattlePassItemData& localData, Action<> onSelectItem);
};
