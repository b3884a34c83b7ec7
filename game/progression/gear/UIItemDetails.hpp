// The card of an owned piece, with its buttons (UI/Progression/ItemDetails). Comparisons and buttons apply to the hero of the
// gear screen. Other players' pieces are shown without arrows and buttons:
//     itemDetails->SetData(piece, panelType, piece, otherPlayersEquipment);
#pragma once
#include "engine/ui/Button.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/BaseItem.hpp"
#include "game/progression/gear/UIBaseItemDetails.hpp"

struct COMPONENT_BASE(UIItemDetails, UIBaseItemDetails) {
    CHILD(SceneObject, Actions);
    CHILD(Button, buttonEquipment);
    CHILD(Button, buttonUnequipment);
    CHILD(Button, buttonEnhance);
    CHILD(Button, buttonPromote);
    CHILD(Button, buttonRefining);
    CHILD(Button, buttonReforge);
    FIELD(bool, isReadOnly);  // hides arrows and buttons, even for the player's own pieces

    // If record is null, the player must own the piece. worn is only needed for other players' pieces.
    void SetData(std::shared_ptr<BaseItem> data, PanelType host, std::shared_ptr<AccessoryItem> record,
                 AccessoryItems worn) override;
    void Refresh() override;
    void SetActiveAllButton(bool isActive);
    bool IsOwned() const;  // whether the player has the piece; false after the blacksmith has used it up

    void Sell();
    void Smelt(GradeType gradeType);  // destroys the piece and grants the materials for this grade

    void OnCreate(Hook) override;
    void OnEnable(Hook) override { Refresh(); }
    void OnDisable(Hook) override;

private:
    void RefreshUpDown() override;
    bool CanAct() const { return !isReadOnly && IsOwned(); }
    void Equip();
    void Unequip();
    void OpenBlacksmith(PanelType screen);
    void GrantAndClose(const BaseItem& proceeds, const char* source);
};
