// What an item is and does. Equipment has its own: PopupItemDetails.
#include "game/core/ConfigConstants.hpp"
#include "game/core/EventDispatcher.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

COMPONENT(PopupItemInfo, PanelWith<std::shared_ptr<BaseItem>>) {
    CHILD(UIBaseItem, item);
    CHILD(Label, textName);
    CHILD(Label, textOwned);
    CHILD(Label, textDecription);
    CHILD(Button, buttonOpen);  // enough pieces make one whole

    void OnCreate(Hook) override { buttonOpen->OnClick += {this, &PopupItemInfo::Open}; }
    void OnSetData(Hook) override {
        item->SetData(std::make_shared<BaseItem>(data->id, 1, data->type, data->itemId, data->branchType));
        textName->SetText(data->Name());
        bool isRune = data->type == ItemType::Rune;
        textDecription->SetText(isRune ? DataUtility::GetString(data->GetGradeType()) + "\n" + data->GetStatRune("72CF3D")
                                       : data->Decripton());
        textOwned->SetActive(data->type != ItemType::Exp && data->type != ItemType::QuestBattlePassPoint);
        textOwned->SetText(DataUtility::Owened(*data, "FFCC00"));
        buttonOpen->SetActive(data->type == ItemType::EquipmentPiece && DataUtility::CanSpentData(Pieces()));
    }

private:
    BaseItem Pieces() const {
        return {data->id, ConfigConstants::Instance().NunberOpenEquipmentPiece, ItemType::EquipmentPiece, 0, data->branchType};
    }
    void Open() {
        DataUtility::AddSpentData(Pieces(), "open_equipment_piece", true);
        Close();
        DataUtility::AddData({data->id, 1, ItemType::RandomEquipment}, "open_equipment_piece", true, true);
        PostEvent(this, EventID::RefreshPanelGear);
    }
};
