// The tray of the gear screen (UI/Common/SellTray): the player fills it with items, then sells or smelts them together. The
// gear screen switches it on and off, and refreshes at EventID::RefreshPanelGear, which the tray posts.
#pragma once
#include "game/ui/inventory/UIInventory.hpp"
#include "game/ui/widgets/UIQuantityResource.hpp"

struct COMPONENT_BASE(PopupSellAll, Component) {
    CHILD(Label, textTitle);
    CHILD(Button, buttonCloseTray);
    CHILD(UIInventory, tray);
    CHILD(UIQuantityResource, quantityResource2);
    CHILD(Button, buttonSell);
    CHILD(Button, buttonSmelt);

    BaseItems items;     // the chosen items; Refresh adds nulls for the tray's empty places
    bool IsSell = true;  // whether the tray sells for coins; false: it smelts into magic dust

    void AddData(std::shared_ptr<BaseItem> item, bool isRefresh);  // isRefresh: shows the item at once
    void Refresh();

    void OnCreate(Hook) override;
    void OnEnable(Hook) override { Refresh(); }
    void OnDisable(Hook) override;

private:
    int CoinTotal() const;
    int MagicDustTotal() const;
    void Remove(UIBaseItem& view);
    void Sell();
    void Smelt();
    void HandleOnSell();
    void HandleOnSmelt();
    void Pay(const BaseItem& proceeds, const char* source);
};
