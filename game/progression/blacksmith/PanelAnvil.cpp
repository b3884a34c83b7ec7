/*
 * Keeps one piece of equipment as the target and draws what the anvil screens have in common: its
 * name, rarity, stat and the inventory. A change of target goes through SetTarget, which calls
 * HandleOnTargetChange so that a derived screen can drop what belonged to the last piece.
 * RefreshAll then fills the inventory through InitInventory and redraws the rest, ending in the
 * derived screen's Show.
 */
#include "game/progression/blacksmith/PanelAnvil.hpp"

#include "engine/ui/Focus.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

void PanelAnvil::OnCreate(Hook) { itemTarget->OnClick += {this, &PanelAnvil::DropTarget}; }
void PanelAnvil::OnDisable(Hook) { GameData::Instance().ClearLightItems(); }

void PanelAnvil::Begin() {
    SetTarget(data);
    RefreshAll(true);
}

// Gives null for no item and for anything but equipment, so callers can pass any inventory item
// and test the result.
PanelAnvil::Piece PanelAnvil::Resolve(const std::shared_ptr<BaseItem>& item) {
    return item && item->type == ItemType::Equipment ? PlayerSave().AccessoryRoamingData().GetEquipment(*item) : nullptr;
}

// Does not redraw anything, so the caller must refresh afterwards.
void PanelAnvil::SetTarget(const std::shared_ptr<BaseItem>& item) {
    target = item;
    GameData::Instance().ClearLightItems();
    HandleOnTargetChange();
}

void PanelAnvil::ChooseTarget(const std::shared_ptr<BaseItem>& item) {
    SetTarget(item);
    OfferNext();
}

void PanelAnvil::OfferNext(bool isGoToTop) {
    RefreshAll(isGoToTop);
    Focus::Begin();  // the last item's place in the inventory now shows another one
}

void PanelAnvil::DropTarget() {
    // Fetched before the target is cleared, as its place in the inventory is needed below.
    Piece dropped = Target();
    ChooseTarget(nullptr);
    if (dropped) Focus::Begin(inventory->Reveal(*dropped));  // the player goes on from there to the next piece
}

void PanelAnvil::HandleOnClickInventory(UIBaseItem& cell) {
    // SetTarget clears the highlights, so it must run before the new one is set.
    SetTarget(cell.data);
    GameData::Instance().SetHighItem(*cell.data);
    cell.SetActiveHighLight(true);
    Refresh();
}

void PanelAnvil::Refresh() {
    Piece piece = Target();
    itemTarget->SetData(piece);
    iconBackground->SetData(piece.get());
    normalSlot->SetActive(!piece);
    // Set before Show, so that a derived screen can choose another starting point there.
    Get<Canvas>()->first = piece ? nullptr : &inventory->Object();  // without a piece, the focus starts in the inventory
    textName->SetText(piece ? piece->GetLocalData().Name() : "");
    textRarity->SetText(piece ? piece->GetLocalData().GradeName() : "");
    textStat->SetText(piece ? piece->GetMainDescriptions("FFFFFF") : "");
    sortItem->SetData(sortType, {this, &PanelAnvil::HandleOnSortItem});
    textCount->Refresh();
    Show(piece);
}

void PanelAnvil::FillGrid(std::vector<InventoryType> types, BaseItems blacks, bool isGoToTop) {
    inventory->SetData(std::move(types), {this, &PanelAnvil::HandleOnClickInventory}, sortType, 25, std::move(blacks), isGoToTop);
}

void PanelAnvil::RefreshAll(bool isGoToTop) {
    InitInventory(isGoToTop);
    Refresh();
}

void PanelAnvil::HandleOnSortItem(SortType sort) {
    sortType = sort;
    RefreshAll();
}

void PanelAnvil::Toast(const char* term) { NotificationManager::Instance()->SetData(GameLocalize::GetText(term)); }
