/*
 * Shows a piece from the player's inventory and carries out what its buttons ask for. SetData
 * finds the record and the base class then calls Refresh, which also runs on two events while the
 * card is open. Equip and Unequip change the record, hide the popup and post events so that other
 * views update. Sell and Smelt first go through LossWarning, then remove the piece and end in
 * GrantAndClose. Actions are gated by CanAct, and the hero they serve is gearUnitType in GameData.
 */
#include "game/progression/gear/UIItemDetails.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/equipment/SellItemTable.hpp"
#include "game/config/equipment/SmeltingTable.hpp"
#include "game/core/analytics/AnalyticsActionType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/SubStatUserData.hpp"
#include "game/progression/gear/GearAdvice.hpp"
#include "game/progression/gear/LossWarning.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

REGISTER(UIItemDetails);

void UIItemDetails::OnCreate(Hook) {
    buttonEquipment->OnClick += {this, &UIItemDetails::Equip};
    buttonUnequipment->OnClick += {this, &UIItemDetails::Unequip};
    buttonEnhance->OnClick += {this, &UIItemDetails::OpenBlacksmith, PanelType::PanelEnhance};
    buttonPromote->OnClick += {this, &UIItemDetails::OpenBlacksmith, PanelType::PanelPromote};
    buttonRefining->OnClick += {this, &UIItemDetails::OpenBlacksmith, PanelType::PanelRefining};
    buttonReforge->OnClick += {this, &UIItemDetails::OpenBlacksmith, PanelType::PanelReforge};
    Hear(EventID::RefreshPopupItemDetail, {this, &UIItemDetails::Refresh});
    Hear(EventID::ChangeEquipmentHero, {this, &UIItemDetails::Refresh});  // a second open card may equip another piece
}

// Updates the arrows in the inventory, since the hero's equipment may have changed while the card was open.
void UIItemDetails::OnDisable(Hook) {
    // The menu may already be gone when this card is disabled, in which case there is nothing to
    // update.
    if (!MenuManager::Instance()) return;
    // The delayed call holds no pointer to the card, and checks for the gear screen when it runs,
    // since that may have closed in the meantime.
    MenuManager::Instance()->Delay(0.2, [] {
        if (MenuManager::Instance()->IsShowing(PanelType::PanelGear)) PostEvent(nullptr, EventID::RefreshEquipmentArrowUp);
    });
}

void UIItemDetails::SetData(std::shared_ptr<BaseItem> data, PanelType host, std::shared_ptr<AccessoryItem> record,
                            AccessoryItems worn) {
    // A record passed in takes precedence, and data is dereferenced only without one. The lookup
    // may find nothing; Refresh then returns at once and IsOwned gives false.
    userData = record ? std::move(record) : PlayerSave().AccessoryRoamingData().GetEquipment(*data);
    UIBaseItemDetails::SetData(std::move(data), host, nullptr, std::move(worn));
}

bool UIItemDetails::IsOwned() const {
    // Compares pointers, not contents: a record that merely equals an owned piece does not count
    // as owned.
    return userData && PlayerSave().AccessoryRoamingData().GetEquipment(*userData) == userData;
}

void UIItemDetails::Refresh() {
    if (!userData) return;
    // Reads the hero's equipment anew, so that the set bonuses follow a change made while the card
    // is open. Otherwise the list given to SetData stays in use.
    if (CanAct()) equipeds = PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(GameData::Instance().gearUnitType);
    // Must come before the sub-stats are written, as it decides which of their rows are visible;
    // it also calls RefreshUpDown.
    UIBaseItemDetails::Refresh();
    Actions->SetActive(CanAct());
    buttonEquipment->SetActive(!userData->HasEquiped());
    buttonUnequipment->SetActive(userData->HasEquiped());
    buttonUnequipment->SetInteractable(userData->HasEquiped());
    buttonEnhance->SetInteractable(!userData->IsMaxLevel());
    buttonPromote->SetInteractable(userData->CanPromote());
    textMainStat->SetText(userData->mainStats.GetValue());
    for (size_t i = 0; i < userData->subStats.size(); i++) {
        const SubStatUserData& stat = userData->subStats[i];
        SetSubStat(i, Phrases::StatValue("+" + stat.GetTotalValue(), stat.GetKey()),
                   fmt::format(" ({} - {})", stat.GetLocalValue(), stat.GetMaxValue()));
    }
    // Counts the pieces really worn, not a full set.
    SetEquipment(false);
    SetRune(false);
}

void UIItemDetails::RefreshUpDown() {
    // A worn piece has nothing to be compared with, so both arrows are hidden.
    if (!CanAct() || userData->HasEquiped()) return ShowArrows(false, false);
    UnitType hero = GameData::Instance().gearUnitType;
    auto worn = PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(userData->EquipmentType(), hero);
    float value = userData->mainStats.ValuePromote();
    // An empty slot counts as weaker than any piece.
    bool isHigher = !worn || worn->mainStats.ValuePromote() < value;
    // With 120 on the worn piece and 100 here, the down arrow shows; equal values show neither.
    // The up arrow also needs the consent of GearAdvice.
    ShowArrows(isHigher && GearAdvice::CanAdvise(hero, userData), worn && worn->mainStats.ValuePromote() > value);
}

void UIItemDetails::SetActiveAllButton(bool isActive) {
    // Asking for the buttons does not override CanAct: the group stays hidden if the player cannot
    // act.
    Actions->SetActive(isActive && CanAct());
    for (Button& button : Actions->GetAllInChildren<Button>()) button.SetActive(isActive);
}

void UIItemDetails::Equip() {
    if (!CanAct()) return;
    UnitType hero = GameData::Instance().gearUnitType;
    if (!DataUtility::CanEquip(userData->GetLocalData().weaponType, hero))
        return NotificationManager::Instance()->SetData(GameLocalize::GetTextTab("inadequate_equipment", "gear"));

    AccessoryRoamingData& owned = PlayerSave().AccessoryRoamingData();
    // Has to run before Equip, since it compares with the piece still in the slot; afterwards the
    // lookup would no longer find the old one. The pointer is null if the slot is empty.
    NotificationManager::Instance()->SetDataStat(hero, owned.GetEquipmentEquiped(userData->EquipmentType(), hero).get(),
                                                 userData.get());
    owned.Equip(*userData, hero);
    GameSound::PlaySound(SoundType::Equipment);
    MenuManager::Instance()->HidePanel(panelType, false, [] {
        // The left half of a comparison is closed too, but only if it is showing.
        if (MenuManager::Instance()->IsShowing(PanelType::PopupItemDetailsLeft))
            MenuManager::Instance()->HidePanel(PanelType::PopupItemDetailsLeft);
    });
    PostEvent(this, EventID::EquipmentHero, userData);
    PostEvent(this, EventID::RefreshPanelGear);
    PostEvent(this, EventID::HeroEquipWeaponSet);
}

void UIItemDetails::Unequip() {
    if (!CanAct() || !userData->HasEquiped()) return;
    // The wearer is read before the next line clears it; null as the new piece stands for an empty
    // slot.
    NotificationManager::Instance()->SetDataStat(userData->heroEquipment, userData.get(), nullptr);
    // Equipping to UnitType::None is how a piece is taken off.
    PlayerSave().AccessoryRoamingData().Equip(*userData, UnitType::None);
    GameSound::PlaySound(SoundType::Unequip);
    MenuManager::Instance()->HidePanel(panelType);
    PostEvent(this, EventID::RefreshPanelGear);
    PostEvent(this, EventID::HeroEquipWeaponSet);
}

void UIItemDetails::OpenBlacksmith(PanelType screen) {
    // The screen shares the player's own record, not baseItem, so what it changes there is the
    // owned piece.
    if (CanAct()) MenuManager::Instance()->Enter(screen, std::shared_ptr<BaseItem>(userData));
}

void UIItemDetails::Sell() {
    // Nothing is removed here: the steps are wrapped in an action for LossWarning. The grade can
    // still be read after the removal because userData keeps the record alive.
    auto sell = [](UIItemDetails& self) {
        PlayerSave().AccessoryRoamingData().RemoveAccessory(*self.userData);
        int gold = BaseData::Instance().SellItemData().GetQuantityGold(self.userData->GradeType());
        self.GrantAndClose({gold, ItemType::Coin}, "send_item");
    };
    if (CanAct()) LossWarning::Ask({userData}, {this, sell});
}

void UIItemDetails::Smelt(GradeType gradeType) {
    auto smelt = [](UIItemDetails& self, const BaseItem& reward) {
        // The reference stays valid after the removal, as userData still owns the record; the
        // analytics call depends on that.
        const AccessoryItem& piece = *self.userData;
        PlayerSave().AccessoryRoamingData().RemoveAccessory(piece);
        GameAnalytics::Equipment(piece.id, int(piece.itemId), piece.level, AnalyticsActionType::Remove, piece.mainStats.promote,
                                 "smelting_equipment");
        self.GrantAndClose(reward, "smelting_equipment");
    };
    std::shared_ptr<BaseItem> reward = BaseData::Instance().SmeltingData().GetSmeltReward(gradeType);
    // A grade without a smelting reward does nothing, so the piece is not given up for nothing.
    if (CanAct() && reward) LossWarning::Ask({userData}, {this, smelt, *reward});
}

// Last step of both Sell and Smelt, called once the piece has left the inventory. Saving comes
// after the reward is added, and the refresh event follows both.
void UIItemDetails::GrantAndClose(const BaseItem& proceeds, const char* source) {
    DataUtility::AddData(proceeds, source, true);
    PlayerSave().AccessoryRoamingData().SaveData(false, false);
    PostEvent(this, EventID::RefreshPanelGear);
    MenuManager& menu = *MenuManager::Instance();
    // The follow-up is bound to the menu rather than to this card, which is being hidden, and
    // carries its own list with the reward.
    menu.HidePanel(panelType, false,
                   {menu, [](MenuManager& self, BaseItems& items) { self.ShowPopupGetReward(items); },
                    BaseItems{std::make_shared<BaseItem>(proceeds)}});
}
