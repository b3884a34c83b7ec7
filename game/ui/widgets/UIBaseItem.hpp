// An item as lists show it: its picture on the frame of its grade, and how many there are. Touched, it tells what it is.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/core/EventListener.hpp"
#include "game/items/BaseItem.hpp"

class AccessoryItem;

COMPONENT_BASE(UIBaseItem, EventListener) {
    CHILD(Image, bg);
    CHILD(Image, bgRune);  // runes lie on a stone, within the outline of their kind
    CHILD(Image, icon);
    CHILD(Image, outline);
    CHILD(Label, textQuantity);
    // ---- of equipment that the player owns
    CHILD(Label, textLevel);
    CHILD(SceneObject, stars);  // as often as it was promoted
    CHILD(Image, equiped);      // who wears it
    CHILD(SceneObject, goBorderSet);
    CHILD(SceneObject, goBlack);
    CHILD(SceneObject, goClaim);
    CHILD(SceneObject, selectGo);     // the player may choose
    CHILD(SceneObject, goUp);         // more than usual, or better than what the first hero wears
    CHILD(SceneObject, fxHighLight);  // it has just been won
    FIELD(Ref<Label>, textName);      // perhaps beside it
    FIELD(bool, CanShowInfo, true);
    FIELD(bool, IsLocalData);  // tells of its kind in general, though the player owns such a piece

    std::shared_ptr<BaseItem> data;
    Action<UIBaseItem&> OnClick;

    // None: an empty frame. Where the player chooses what the item turns into, the place of the reward tells under which key
    // his choice is kept until he claims it.
    void SetData(std::shared_ptr<BaseItem> item, const std::string& source = {}, int row = 0, int column = 0);
    void Refresh();  // the item has changed
    void SetActiveClaimAndBlack(bool isActive);
    void SetActiveGoUP(bool isActive) { goUp->SetActive(isActive); }
    bool IsNotSelectData() const { return !keySelect.empty() && !dataSelect; }  // he still has to choose

    void OnCreate(Hook) override;

private:
    void ShowOwned(const AccessoryItem* owned);
    void OnClickButton();
    void FindChoice();
    void Choose(const BaseItem& choice);

    std::string keySelect;
    std::shared_ptr<BaseItem> dataSelect;  // what he has chosen
};
