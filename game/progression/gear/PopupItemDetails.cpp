#include "game/progression/gear/PopupItemDetails.hpp"

#include "game/items/AccessoryItem.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"

REGISTER(PopupItemDetails);

void PopupItemDetails::OnSetData(Hook) {
    if (!data) return;
    bool isOwned = !data->forceShowLocal && PlayerSave().AccessoryRoamingData().GetEquipment(*data);
    iItemDetails->SetActive(isOwned);
    iItemDetailsLocal->SetActive(!isOwned);
    if (isOwned) iItemDetails->SetData(data, panelType, nullptr, {});
    else iItemDetailsLocal->SetData(data, panelType, nullptr, {});
    SetActiveAllButton(true);
}

void PopupItemDetails::ShowComplete() {
    if (data && iItemDetails->IsActive() && !iItemDetails->IsOwned()) Close();
}

// PopupItemDetailsLeft and PopupItemDetailsRight each cover one half of the gear screen, so that a worn piece can be
// compared with one from the inventory.
struct COMPONENT(PopupItemDetailsSide, PanelWith<std::shared_ptr<BaseItem>>) {
    CHILD(UIItemDetails, iItemDetails);

    void OnSetData(Hook) override {
        if (data) iItemDetails->SetData(data, panelType, nullptr, {});
    }
    void ShowComplete() override {
        if (data && !iItemDetails->IsOwned()) Close();
    }
};
