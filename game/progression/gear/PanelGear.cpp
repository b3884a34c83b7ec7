// The gear screen: one hero with the worn equipment, the inventory, and the tray for selling and smelting.
#include <unordered_set>

#include "engine/ui/Tabs.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/SortType.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/progression/gear/GearAdvice.hpp"
#include "game/progression/gear/UIGearCharacter.hpp"
#include "game/progression/gear/UISlotInventory.hpp"
#include "game/progression/gear/UISortItem.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/inventory/PopupSellAll.hpp"
#include "game/ui/inventory/UIInventory.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// Keeps a hero index, an item category and a sort order, and redraws its widgets from these and
// from the save in Refresh. Whether the tray is open decides what a tap does: it shows a card
// while the tray is closed, and picks the item while it is open. Picked items are held by the
// tray, and the black marks are worked out anew from its list. The chosen hero is also stored in
// GameData, where Refresh reads it, so SetIndexUnit has to run before Refresh.
struct COMPONENT(PanelGear, IBasePanel) {
    CHILD(UIGearCharacter, character);
    CHILD(Tabs, tabs);
    // One category for each tab, in the order of the tabs. OnEnable reads the first, so the list
    // must not be empty.
    FIELD(std::vector<InventoryType>, tabTypes);
    CHILD(UISlotInventory, textCount);
    CHILD(Button, buttonAddSlot);
    CHILD(Button, buttonSellAll);
    CHILD(Button, buttonSmeltAll);
    CHILD(Button, buttonAutoEquip);
    CHILD(Button, buttonAutoSell);
    CHILD(Button, buttonAutoSmelt);
    CHILD(UIInventory, inventory);
    CHILD(PopupSellAll, sellAll);
    FIELD(std::vector<Ref<UIBaseItem>>, wornItems);  // the worn pieces, repeated on the tray, since that covers the hero
    CHILD(UISortItem, sortItem);

    void OnCreate(Hook) override {
        character->onChangeUnit += {this, &PanelGear::HandleOnChangeUnit};
        tabs->OnChange += {this, &PanelGear::HandleOnTab};
        for (const Ref<UIBaseItem>& worn : wornItems) worn->OnClick += {this, &PanelGear::HandleOnClickWorn};
        buttonAddSlot->OnClick += {this, &PanelGear::BuySlots};
        // The bound value arrives as isSell, so one handler opens the tray for both purposes.
        buttonSellAll->OnClick += {this, &PanelGear::OpenTray, true};
        buttonSmeltAll->OnClick += {this, &PanelGear::OpenTray, false};
        buttonAutoEquip->OnClick += {this, &PanelGear::HandleOnAutoEquip};
        buttonAutoSell->OnClick += {this, &PanelGear::AutoSellOrSmelt};
        buttonAutoSmelt->OnClick += {this, &PanelGear::AutoSellOrSmelt};
        Hear(EventID::RefreshPanelGear, {this, &PanelGear::HandleOnRefreshPanelGear});
        Hear(EventID::EquipmentHero, {this, &PanelGear::HandleOnEquipmentHero});
        // On this event the grid reloads itself, and loses its black marks. So they are set again afterwards.
        Hear(EventID::FilterInventory, {this, [](PanelGear& self) { self.Delay(0, {self, &PanelGear::RefreshBlackItem}); }});
    }
    void OnEnable(Hook) override {
        // Read again at each opening, so that heroes unlocked in the meantime are included.
        unitTypes = PlayerSave().UnitRoamingData().GetUnitUnlock();
        auto dressed = std::ranges::find(unitTypes, GameData::Instance().gearUnitType);
        // Returns to the hero stored in GameData. If he is not in the list, the previous index is
        // used, limited to the list's length.
        SetIndexUnit(dressed == unitTypes.end() ? indexUnit : int(dressed - unitTypes.begin()));
        // The tray is closed before Refresh, which shows or hides the buttons according to its
        // state.
        sellAll->SetActive(false);
        // Set before the tab is chosen: if that raises OnChange, HandleOnTab finds the category
        // unchanged and does not refresh a second time.
        inventoryType = tabTypes.at(0);
        tabs->Choose(0);
        Refresh(true);
    }
    void OnDisable(Hook) override {
        GameData::Instance().ClearCacheHero();
        HideStatChanges();
    }
    void HandleOnClose() override { ClosePopupDetails(); }
    void NewDay() override {}  // the items in the tray stay there

private:
    using Item = std::shared_ptr<BaseItem>;

    // The notices about changed stats stand beside the hero, so they are hidden when the hero is.
    static void HideStatChanges() {
        if (Ref<NotificationManager> notices = NotificationManager::Instance())
            for (SceneObject* line : notices->stats->Children()) line->SetActive(false);
    }

    // The flag tells whether the grid is loaded again. A new hero, tab or sort order needs that,
    // while picking an item only changes the marks and passes false.
    void Refresh(bool isSetDataInventory) {
        std::vector<std::shared_ptr<UnitUserData>> records;
        // Built in the order of unitTypes, so that indexUnit points to the same hero in both
        // lists.
        for (UnitType hero : unitTypes) records.push_back(PlayerSave().UnitRoamingData().GetUnit(hero));
        character->SetData(unitTypes, PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(GameData::Instance().gearUnitType),
                           {this, &PanelGear::HandleOnClickItemLeft}, indexUnit, records);
        // Has to follow character->SetData, since the copies on the tray take their pieces from
        // the hero's slots. The character needs at least as many slots as there are worn items
        // here.
        for (size_t slot = 0; slot < wornItems.size(); slot++) wornItems[slot]->SetData(character->slots[slot]->data);
        if (isSetDataInventory) inventory->SetData({inventoryType}, {this, &PanelGear::HandleOnClickItemRight}, sortType, 25);
        textCount->Refresh();
        RefreshButtonAutoEquip();
        sortItem->SetData(sortType, {this, &PanelGear::HandleOnSortType});
        // Comes last, because it marks the worn pieces and grid cells that were set above.
        RefreshBlackItem();
    }
    void RefreshButtonAutoEquip() {
        // While the tray is closed, the buttons for equipping, sorting and opening the tray are
        // shown. While it is open, only the automatic button that fits its mode remains.
        bool isPicking = IsPicking();
        buttonAutoEquip->SetActive(!isPicking);
        sortItem->SetActive(!isPicking);
        buttonSellAll->SetActive(!isPicking);
        buttonSmeltAll->SetActive(!isPicking);
        buttonAutoSell->SetActive(isPicking && sellAll->IsSell);
        buttonAutoSmelt->SetActive(isPicking && !sellAll->IsSell);
    }
    // Marks the items that are in the tray. The grid and the tray share the same objects, so comparing pointers is enough.
    void RefreshBlackItem() {
        // Built once for each call, so that a cell costs one lookup instead of a walk through the
        // tray.
        std::unordered_set<Item> picked(sellAll->items.begin(), sellAll->items.end());
        for (const Ref<UIBaseItem>& worn : wornItems) worn->SetAndUpdateBlackColor(picked.contains(worn->data));
        // Empty cells are skipped. A rune that sits in a piece is blackened too, although it is
        // not in the tray, because it cannot be picked.
        for (int i = 0; i < int(inventory->datas.size()); i++)
            if (const Item& item = inventory->datas[size_t(i)])
                inventory->SetBlackColor(i, picked.contains(item) || IsSocketed(*item));
    }

    void HandleOnRefreshPanelGear(Component*, const std::any& reloadsGrid) {
        // The stats are renewed first, so that the redraw that follows does not work with old
        // numbers.
        if (auto stats = GameData::Instance().GetCalculateUnit(GameData::Instance().gearUnitType)) stats->RefreshStats();
        // This form of any_cast returns null instead of throwing when the event carries no bool.
        // The grid is then reloaded; just an explicit false prevents it.
        const bool* flag = std::any_cast<bool>(&reloadsGrid);
        Refresh(!flag || *flag);
    }
    void HandleOnEquipmentHero(Component*, const std::any& piece) {
        // This form of any_cast throws on a different type, so whoever posts EquipmentHero must
        // pass a std::shared_ptr<AccessoryItem>, as GearAdvice does.
        character->ShowEquipEffect(std::any_cast<std::shared_ptr<AccessoryItem>>(piece)->EquipmentType());
    }

    void SetIndexUnit(int index) {
        // With three heroes, an index of 5 becomes 2 and -1 becomes 0. There must be at least one
        // hero, since the upper limit would otherwise be below the lower one.
        indexUnit = std::clamp(index, 0, int(unitTypes.size()) - 1);
        GameData::Instance().gearUnitType = unitTypes[size_t(indexUnit)];
    }
    void HandleOnChangeUnit(int index) {
        ClosePopupDetails();  // open cards compare their pieces with those of the previous hero
        HideStatChanges();
        SetIndexUnit(index);
        Refresh(true);
    }
    void HandleOnTab(int index) {
        InventoryType chosen = tabTypes.at(size_t(index));
        // The exchange stores the new category and returns the old one, so a tap on the current
        // tab reloads nothing.
        if (std::exchange(inventoryType, chosen) != chosen) Refresh(true);
    }
    void HandleOnSortType(SortType sort) {
        sortType = sort;
        Refresh(true);
    }
    void HandleOnAutoEquip() {
        // When Dress returns true, it has already swapped the pieces and saved. What remains here
        // is the sound and the redraw.
        if (!GearAdvice::Dress(GameData::Instance().gearUnitType)) return Toast("gear/nothing_better");
        GameSound::PlaySound(SoundType::Equipment);
        ClosePopupDetails();
        Refresh(true);
    }
    void BuySlots() {
        if (PlayerSave().GearRoamingData().CanExtendSlot()) MenuManager::Instance()->ShowPanel(PanelType::PopupExtendSlot);
        else Toast("gacha/quantity_reached");
    }
    static void Toast(const char* term) { NotificationManager::Instance()->SetData(GameLocalize::GetText(term)); }

    // ---- taps on items

    void HandleOnClickItemLeft(std::shared_ptr<AccessoryItem> piece) {
        // While picking, a worn piece that is already in the tray is ignored, so that it is not
        // added twice.
        if (!IsPicking()) {
            HideStatChanges();
            ShowDetails(piece, PanelType::PopupItemDetailsLeft);
        } else if (!std::ranges::count(sellAll->items, Item(piece))) Pick(piece);
    }
    // The cast does not check the type. It relies on Refresh, which fills these slots with the
    // hero's worn equipment.
    void HandleOnClickWorn(UIBaseItem& slot) { HandleOnClickItemLeft(std::static_pointer_cast<AccessoryItem>(slot.data)); }
    void HandleOnClickItemRight(UIBaseItem& cell) {
        Item item = cell.data;
        if (!IsPicking()) return ShowDetails(item, PanelType::PopupItemDetailsRight);
        // Equipment fits both modes, but a rune can only be sold. A black item is already picked
        // or socketed, so it ends in the notice below.
        bool fits = item->type == ItemType::Equipment || (item->type == ItemType::Rune && sellAll->IsSell);
        if (fits && !item->isBlack) Pick(item);
        else if (sellAll->IsSell) NotificationManager::Instance()->CantSellItem();
        else NotificationManager::Instance()->CantSmeltItem();
    }
    static void ShowDetails(const Item& item, PanelType card) {
        MenuManager& menu = *MenuManager::Instance();
        if (item->type != ItemType::Equipment) {
            menu.ShowInfoItem(item);
            return;
        }
        // A card that is still open is closed first, then shown again with the new item.
        if (menu.IsShowing(card)) menu.HidePanel(card, true);
        menu.ShowPanel(card, item);
    }
    static void ClosePopupDetails() {
        for (PanelType card : {PanelType::PopupItemDetails, PanelType::PopupItemDetailsLeft, PanelType::PopupItemDetailsRight})
            if (MenuManager::Instance()->IsShowing(card)) MenuManager::Instance()->HidePanel(card, true);
    }

    // ---- selling and smelting

    bool IsPicking() const { return sellAll->Object().IsActiveSelf(); }
    static bool IsSocketed(const BaseItem& item) {
        auto* rune = item.type == ItemType::Rune ? dynamic_cast<const RuneUserData*>(&item) : nullptr;
        return rune && rune->IsEquiped();
    }
    static bool HoldsRunes(const BaseItem& item) {
        auto* piece = dynamic_cast<const AccessoryItem*>(&item);
        return piece && !piece->runes.empty();
    }

    void OpenTray(bool isSell) {
        ClosePopupDetails();
        HideStatChanges();
        // Mode and active state are both set before the buttons are refreshed, since that step
        // reads both.
        sellAll->IsSell = isSell;
        sellAll->SetActive(true);
        RefreshButtonAutoEquip();
    }
    // An item may raise two questions in a row: here for Legendary and above, and in
    // AddSellItemTotal for a piece that holds runes. Below Legendary, the first is skipped and add
    // runs at once.
    void Pick(const Item& item) {
        Action<> add{this, &PanelGear::AddSellItemTotal, item};
        if (item->GetGradeType() < GradeType::Legendary) add();
        else if (sellAll->IsSell) MenuManager::Instance()->ShowPopupSell(item, add);
        else MenuManager::Instance()->ShowPopupSmelt(item, add);
    }
    void AddSellItemTotal(Item item) {
        if (HoldsRunes(*item))
            MenuManager::Instance()->ShowPopupDeleteEquipmentEquipedRune({this, &PanelGear::AddSellItem, item});
        else if (!IsSocketed(*item)) AddSellItem(item);
    }
    void AddSellItem(Item item) {
        sellAll->AddData(std::move(item), true);
        Refresh(false);
    }

    void AutoSellOrSmelt() {
        // A copy, so that turning the order round leaves the grid's own list alone.
        BaseItems cells = inventory->datas;
        // The tray is filled from the end of the grid, except under EnhanceLeveDown, where it is
        // filled from the start.
        if (sortType != SortType::EnhanceLeveDown) std::ranges::reverse(cells);
        bool isAdded = false;
        // The operator |= does not short-circuit, so SellOrSmelt still runs for the cells after
        // the first success. With || the loop would add a single item.
        for (const Item& item : cells) isAdded |= SellOrSmelt(item);
        if (!isAdded) return Toast("gear/nothing_to_pick");
        // The items were added with false, and the tray is refreshed once for all of them.
        sellAll->Refresh();
        Refresh(true);
    }
    bool SellOrSmelt(const Item& item) {
        // Takes equipment up to Epic; runes and better pieces have to be tapped one by one. An
        // item already in the tray is black and therefore not added again.
        if (!item || item->isBlack || item->type != ItemType::Equipment || item->GetGradeType() > GradeType::Epic) return false;
        sellAll->AddData(item, false);
        return true;
    }

    // OnEnable leaves the sort order as it was, whereas it resets inventoryType to the first tab.
    SortType sortType = SortType::RarityDown;
    InventoryType inventoryType = InventoryType::AllEquipmentIgnoreEquiped;
    std::vector<UnitType> unitTypes;
    // Position in unitTypes. SetIndexUnit keeps it in range and in step with gearUnitType in
    // GameData.
    int indexUnit = 0;
};
