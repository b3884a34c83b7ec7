// An item as lists show it: its picture on the frame of its grade, and how many there are. Touched, it tells what it is.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/items/BaseItem.hpp"

COMPONENT_BASE(UIBaseItem, Component) {
    CHILD(Image, bg);
    CHILD(Image, bgRune);  // runes lie on a stone, within the outline of their kind
    CHILD(Image, icon);
    CHILD(Image, outline);
    CHILD(Label, textQuantity);
    CHILD(Label, textLevel);  // of a piece of equipment that the player owns
    CHILD(SceneObject, goBlack);
    CHILD(SceneObject, goClaim);
    CHILD(SceneObject, goUp);  // there is more of it than usual
    FIELD(bool, CanShowInfo, true);
    FIELD(bool, IsLocalData);  // tells of its kind in general, though the player owns such a piece

    std::shared_ptr<BaseItem> data;
    Action<UIBaseItem&> OnClick;

    void SetData(std::shared_ptr<BaseItem> item);  // none: an empty frame
    void Refresh();                                // the item has changed
    void SetActiveClaimAndBlack(bool isActive);
    void SetActiveGoUP(bool isActive) { goUp->SetActive(isActive); }

    void OnCreate(Hook) override;

private:
    void OnClickButton();
};
