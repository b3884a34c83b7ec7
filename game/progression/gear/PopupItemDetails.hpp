// Shows a piece of equipment: the detailed card for the player's own, the general card for all others. Open it with
// MenuManager::ShowInfoItem.
#pragma once
#include "game/items/BaseItem.hpp"
#include "game/progression/gear/UIItemDetails.hpp"
#include "game/progression/gear/UIItemDetailsLocal.hpp"
#include "game/ui/IBasePanel.hpp"

struct COMPONENT_BASE(PopupItemDetails, PanelWith<std::shared_ptr<BaseItem>>) {
    CHILD(UIItemDetails, iItemDetails);
    CHILD(UIItemDetailsLocal, iItemDetailsLocal);

    void SetActiveAllButton(bool isActive) { iItemDetails->SetActiveAllButton(isActive); }  // lasts until the popup reopens

    void OnSetData(Hook) override;
    void ShowComplete() override;
    void HandleOnClose() override { data = nullptr; }
};
