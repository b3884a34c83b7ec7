/*
 * Collects chosen items and turns them into coins or magic dust. AddData and Remove change the
 * list, and Refresh lays it out in the tray and shows the proceeds. The sell and smelt buttons
 * pass through LossWarning before Sell or Smelt takes the items from the save, and both end in
 * Pay. Changes to the list are posted as RefreshPanelGear, except by AddData, so that the gear
 * screen can follow.
 */
#include "game/ui/inventory/PopupSellAll.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/equipment/SmeltingTable.hpp"
#include "game/core/analytics/AnalyticsActionType.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/progression/gear/LossWarning.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

REGISTER(PopupSellAll);

void PopupSellAll::OnCreate(Hook) {
    buttonSell->OnClick += {this, &PopupSellAll::HandleOnSell};
    buttonSmelt->OnClick += {this, &PopupSellAll::HandleOnSmelt};
    // Switching the object off leads to OnDisable, which drops the selection.
    buttonCloseTray->OnClick += {this, [](PopupSellAll& self) { self.Object().SetActive(false); }};
}

void PopupSellAll::OnDisable(Hook) {
    items.clear();
    PostEvent(this, EventID::RefreshPanelGear, false);
}

void PopupSellAll::AddData(std::shared_ptr<BaseItem> item, bool isRefresh) {
    // Items whose itemId is 0 skip this test, so equal ones may lie in the tray side by side.
    if (!item) return;
    // A piece that lay in the tray twice would be paid for twice.
    if (item->itemId != 0 && std::ranges::any_of(items, [&](const auto& each) { return each && each->IsSame(*item); })) return;
    // Refresh leaves nulls for empty places, so a new item takes the first of them; the list grows
    // only when there is none.
    if (auto empty = std::ranges::find(items, nullptr); empty != items.end()) *empty = std::move(item);
    else items.push_back(std::move(item));
    if (isRefresh) Refresh();
}

void PopupSellAll::Refresh() {
    textTitle->SetText(IsSell ? GameLocalize::GetText("gear/popup_sell_info") : GameLocalize::GetText("gear/popup_smelt_info"));
    buttonSell->SetActive(IsSell);
    buttonSmelt->SetActive(!IsSell);
    quantityResource2->SetData(IsSell ? BaseItem(CoinTotal(), ItemType::Coin) : BaseItem(MagicDustTotal(), ItemType::MagicDust),
                               false);
    tray->SetItems(items, {this, &PopupSellAll::Remove}, 25, false);
    // The tray has sorted the list and filled it up to 25 places. Taking it back keeps `items` in
    // the order shown, which is also why loops over it must expect nulls.
    items = tray->datas;
}

void PopupSellAll::Remove(UIBaseItem& view) {
    // Compares pointers, so an equal item that is a different object stays in the tray.
    std::erase(items, view.data);
    Refresh();
    PostEvent(this, EventID::RefreshPanelGear, false);
}

int PopupSellAll::CoinTotal() const {
    int total = 0;
    for (const auto& item : items)
        if (item) total += item->GetCoinSell();
    return total;
}

int PopupSellAll::MagicDustTotal() const {
    int total = 0;
    for (const auto& item : items)
        if (auto piece = std::dynamic_pointer_cast<AccessoryItem>(item))
            if (auto dust = BaseData::Instance().SmeltingData().GetSmeltReward(piece->GradeType())) total += dust->quantity;
    return total;
}

static void AskForItems() { NotificationManager::Instance()->SetData(GameLocalize::GetText("blacksmith/select_item_null")); }
void PopupSellAll::HandleOnSell() {
    // A total of 0 counts as nothing chosen, even if the tray holds items that are worth nothing.
    if (CoinTotal() > 0) LossWarning::Ask(items, {this, &PopupSellAll::Sell});
    else AskForItems();
}
void PopupSellAll::HandleOnSmelt() {
    if (MagicDustTotal() > 0) LossWarning::Ask(items, {this, &PopupSellAll::Smelt});
    else AskForItems();
}

void PopupSellAll::Sell() {
    // Taken before the items go, because Pay empties the list.
    int total = CoinTotal();
    // Walks a copy, so a change to `items` during removal cannot break the loop.
    for (const auto& item : BaseItems(items)) {
        if (!item) continue;
        if (item->type == ItemType::Equipment) PlayerSave().AccessoryRoamingData().RemoveAccessory(*item);
        else DataUtility::AddSpentData(*item, AnalyticsConstants::spend_currency, false);
    }
    Pay({total, ItemType::Coin}, AnalyticsConstants::send_all_item);
}

void PopupSellAll::Smelt() {
    int total = MagicDustTotal();
    for (const auto& item : BaseItems(items.rbegin(), items.rend())) {
        auto piece = std::dynamic_pointer_cast<AccessoryItem>(item);
        // Analytics hears only of pieces that RemoveAccessory reports as removed.
        if (piece && PlayerSave().AccessoryRoamingData().RemoveAccessory(*piece))
            GameAnalytics::Equipment(piece->id, int(piece->itemId), piece->level, AnalyticsActionType::Remove,
                                     piece->mainStats.promote, AnalyticsConstants::smelting_equipment);
    }
    Pay({total, ItemType::MagicDust}, AnalyticsConstants::smelting_equipment);
}

void PopupSellAll::Pay(const BaseItem& proceeds, const char* source) {
    // Emptied first, so that the Refresh below shows an empty tray and a total of 0.
    items.clear();
    PlayerSave().AccessoryRoamingData().SaveData(false, false);
    PlayerSave().RuneRoamingData().SaveData(false, false);
    DataUtility::AddData(proceeds, source, true, true);
    Refresh();
    PostEvent(this, EventID::RefreshPanelGear);
}
