/*
 * Turns clicks in one group into ShopSelectGroup events and marks the selected tab. A click
 * changes nothing here directly: the panel handles the event and hands the tab back through
 * SetData.
 */
#include "game/shop/pages/UIShopGroup.hpp"

#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

REGISTER(UIShopGroup);

void UIShopGroup::OnCreate(Hook) {
    Hear(EventID::RefreshNotiShop, {this, &UIShopGroup::Refresh});
    if (buttonTab) buttonTab->OnClick += {this, &UIShopGroup::SelectFirst};
    // Buttons and tabs are paired by index, so at() throws if there are fewer tabs than buttons.
    for (size_t i = 0; i < buttonGroups.size(); i++) buttonGroups[i]->OnClick += {this, &UIShopGroup::Select, groupTypes.at(i)};
}

void UIShopGroup::Select(ShopTabType tab) { PostEvent(this, EventID::ShopSelectGroup, tab); }

void UIShopGroup::SelectFirst() {
    ShopTabType first = groupTypes.at(0);
    // A group that starts with the expert pack opens the gem tab instead once no featured pack can
    // be shown.
    bool isGone = first == ShopTabType::Featured_Expert_Pack && !PlayerSave().ShopRoamingData().CanShowFeatured();
    Select(isGone ? ShopTabType::Currency_Gem : first);
}

void UIShopGroup::SetData(ShopTabType tab) {
    groupTypeCurrent = tab;
    Refresh();
}

void UIShopGroup::Refresh() {
    if (groupTypes.empty()) return;
    bool isSelected = std::ranges::count(groupTypes, groupTypeCurrent) > 0;
    if (buttonTab) buttonTab->SetChosen(isSelected);
    for (size_t i = 0; i < buttonGroups.size(); i++) {
        ShopTabType tab = groupTypes.at(i);
        bool isFeatured = tab == ShopTabType::Featured_Starter_Pack || tab == ShopTabType::Featured_Expert_Pack;
        // Checked per pack, so one featured tab can disappear while the other stays.
        bool isOnSale = !isFeatured || PlayerSave().ShopRoamingData().CanShowFeaturedPack(tab);
        buttonGroups[i]->SetActive(isSelected && isOnSale);
        buttonGroups[i]->SetChosen(tab == groupTypeCurrent);
    }
}
