// Describes an item. Equipment has its own popup: PopupItemDetails.
#include "engine/ui/Label.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/NeverOwned.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT(PopupItemInfo, PanelWith<std::shared_ptr<BaseItem>>) {
    CHILD(UIBaseItem, item);
    CHILD(Label, textName);
    CHILD(Label, textType);
    CHILD(Label, textOwned);
    CHILD(Label, textDecription);
    CHILD(Button, buttonOpen);  // combines equipment fragments into a whole piece

    void OnCreate(Hook) override { buttonOpen->OnClick += {this, &PopupItemInfo::Open}; }
    void OnSetData(Hook) override {
        bool isRune = data->type == ItemType::Rune;
        item->SetData(std::make_shared<BaseItem>(data->id, 1, data->type, data->itemId, data->branchType));
        item->SetActiveQuantity(false);  // the quantity is in the text below
        textName->SetText(data->Name());
        UIUtility::SetTextOrHide(*textType, isRune ? DataUtility::GetString(data->GetGradeType()) : "");
        textDecription->SetText(isRune ? data->GetStatRune("72CF3D") : data->Decripton());
        textOwned->SetActive(!IsNeverOwned(data->type));
        textOwned->SetText(DataUtility::Owened(*data, "FFCC00"));
        buttonOpen->SetActive(CanOpen());
    }

private:
    BaseItem Pieces() const {
        return {data->id, ConfigConstants::Instance().NunberOpenEquipmentPiece, ItemType::EquipmentPiece, 0, data->branchType};
    }
    // The item may be a reward on offer, so its quantity does not prove that the player owns the fragments.
    bool CanOpen() const {
        return data->type == ItemType::EquipmentPiece && data->quantity >= Pieces().quantity &&
            DataUtility::CanSpentData(Pieces());
    }
    void Open() {
        if (!CanOpen()) return;
        DataUtility::AddSpentData(Pieces(), "open_equipment_piece", true);
        Close();
        DataUtility::AddData({data->id, 1, ItemType::RandomEquipmentType, 0, data->branchType}, "open_equipment_piece", true,
                             true);
        PostEvent(this, EventID::RefreshPanelGear);
    }
};
