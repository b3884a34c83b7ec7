// An item in a list: its picture on the frame of its grade, and its quantity. A tap opens its details.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/core/events/EventListener.hpp"
#include "game/items/BaseItem.hpp"

class AccessoryItem;

struct COMPONENT_BASE(UIBaseItem, EventListener) {
    CHILD(Image, imageBackground);  // shown when there is no item
    CHILD(Image, bg);
    CHILD(Image, bgRune);  // the stone behind a rune, within the outline of the rune's type
    CHILD(Image, icon);
    CHILD(Image, outline);
    CHILD(Label, textQuantity);
    // ---- only for equipment
    CHILD(Label, textLevel);
    CHILD(SceneObject, stars);  // one star for each promotion
    CHILD(Image, equiped);      // portrait of the hero who wears the item; for a rune in use, a tick
    CHILD(SceneObject, goBorderSet);
    CHILD(SceneObject, goLock);  // shown when the hero of the gear screen cannot wield the piece
    CHILD(SceneObject, fxLegendary);
    CHILD(SceneObject, fxUltimate);
    // ---- markers
    CHILD(SceneObject, goBlack);
    CHILD(SceneObject, goClaim);
    CHILD(SceneObject, selectGo);           // marks a selection item: a reward that the player chooses from several
    CHILD(SceneObject, goUp);               // marks a reward increased by a worn set, or a piece better than the hero's
    CHILD(SceneObject, fxHighLight);        // highlights a new reward
    FIELD(Ref<Label>, textName);            // optional
    FIELD(std::vector<Color>, runeColors);  // colours of the rune's outline, by grade
    FIELD(bool, CanShowInfo, true);
    FIELD(bool, CanShowBackground, true);
    FIELD(bool, CanShowEquiped, true);
    FIELD(bool, IsShowIconDetail);  // whether to show the item's IconDetail, not its Icon
    FIELD(bool, IsLocalData);       // whether to describe this kind of item in general, even if the player owns one

    std::shared_ptr<BaseItem> data;
    int Index = 0;  // index in the owner's list
    Action<UIBaseItem&> OnClick;
    Action<UIBaseItem&> OnSelectItem;  // called when the player has chosen the content of a selection item

    // Null shows an empty frame. For a selection item, source, row and column form the key under which the choice is stored.
    // The level, stars and wearer of equipment come from userData. Without it, they come from the item if it is an
    // AccessoryItem, as another player's piece is, or else from the piece that the player owns. If there is none, the item is
    // shown like a new piece.
    void SetData(std::shared_ptr<BaseItem> item, const std::string& source = {}, int row = 0, int column = 0,
                 std::shared_ptr<AccessoryItem> userData = {});
    const std::shared_ptr<BaseItem>& DataSelect() const { return dataSelect; }  // the choice for a selection item, if any
    void Refresh();                                                             // call it after the item has changed
    void RefreshArrowUp();  // compares the piece with the equipment of the gear screen's hero: sets goUp and goLock
    void OnClickButton();
    bool IsNotSelectData() const { return !keySelect.empty() && !dataSelect; }  // whether the player still has to choose

    // These settings last until the next SetData.
    void SetActiveClaim(bool isActive) { goClaim->SetActive(isActive); }
    void SetBlackColor(bool isBlack) { goBlack->SetActive(isBlack); }
    void SetActiveClaimAndBlack(bool isActive);
    void SetAndUpdateBlackColor(bool isBlack);  // sets the item's own mark, too
    void UpdateBlackColor() { SetBlackColor(data && data->isBlack); }
    bool IsUIBlack() const { return goBlack->IsActive(); }
    void SetActiveHighLight(bool isActive) { fxHighLight->SetActive(isActive); }
    void SetActiveGoUP(bool isActive) { goUp->SetActive(isActive); }
    void SetPromote(int numberPromote);
    void SetSetQuantity(int quantity);  // sets the item's own quantity, too

    // These settings outlast SetData.
    void UpdateColorBackground();  // fades an empty view
    void SetActiveQuantity(bool isActive);
    void SetActiveBackground(bool isActive);  // shows the frame of the grade
    void SetBlackWhiteIcon(bool isBlackWhite);

    void OnCreate(Hook) override;

private:
    const std::shared_ptr<BaseItem>& Shown() const { return dataSelect ? dataSelect : data; }
    bool Shows(ItemType type) const { return Shown() && Shown()->type == type; }
    std::shared_ptr<AccessoryItem> FindRecord() const;
    void ShowEquipment();
    void ShowRune();
    void ShowQuantity(bool evenZero);
    void FindChoice();
    void Choose(const BaseItem& choice);

    std::string keySelect;
    std::shared_ptr<BaseItem> dataSelect;
    std::shared_ptr<AccessoryItem> givenRecord;
    bool hasQuantity = true, hasFrame = true;
};
