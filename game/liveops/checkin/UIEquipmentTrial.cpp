/*
 * Lets the player turn through the weapons of an event's set and start a battle with the one
 * shown. SetData loads the set, Turn moves the index and redraws, and Start enters the battle. The
 * choice travels in GameData: Turn stores the set and Start the weapon type, and the result screen
 * and the badge rule read from there.
 */
#include "game/liveops/checkin/UIEquipmentTrial.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/GameMode.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/core/constants/EquipmentType.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/records/GameData.hpp"
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/records/liveops/EventEquipmentTrialRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/widgets/UIClickCurrency.hpp"

REGISTER(UIEquipmentTrial);

void UIEquipmentTrial::OnCreate(Hook) {
    buttonLeft->OnClick += {this, &UIEquipmentTrial::Turn, -1};
    buttonRight->OnClick += {this, &UIEquipmentTrial::Turn, 1};
    buttonPreview->OnClick += {this, &UIEquipmentTrial::Preview};
    buttonStart->OnClick += {this, &UIEquipmentTrial::Start};
}

void UIEquipmentTrial::SetData(const BaseEventOnlineUserData& event) {
    const AccessoryTable& table = BaseData::Instance().AccessoryData();
    equipments = table.GetSetEquipments(event.GetSetId(), EquipmentType::Weapon);
    equipmentAll = table.GetSetEquipments(event.GetSetId());
    // Turn needs at least one weapon: with none, its upper limit would be -1 and it would index an
    // empty list.
    if (equipments.empty()) return SetActive(false);
    timeRemainTrial->SetTimeEndIn(event.TimeRemain());
    // Zero steps redraw the page and pull the index back into range if the new set is smaller:
    // index 3 with two weapons becomes 1.
    Turn(0);
}

void UIEquipmentTrial::Turn(int steps) {
    int last = int(equipments.size()) - 1;
    // Stops at both ends instead of wrapping round: with four weapons, a step of 1 from index 3
    // stays at 3.
    indexItem = std::clamp(indexItem + steps, 0, last);
    const BaseEquipmentItemData& shown = *equipments[size_t(indexItem)];
    GameData::Instance().setIdEquipmentTrial = shown.set;
    buttonLeft->SetActive(indexItem > 0);
    buttonRight->SetActive(indexItem < last);
    textWeapon->SetText(shown.Name());
    weapon->SetData(shown);
    weapon->Get<UIClickCurrency>()->SetData(equipments[size_t(indexItem)]);
    itemReward->SetData(Reward());
    itemReward->SetActiveClaimAndBlack(GameData::Instance().EquipmentTrial().isClaimed);
}

void UIEquipmentTrial::Preview() { MenuManager::Instance()->ShowPanel(PanelType::PopupEquipmentTrial, equipmentAll); }

void UIEquipmentTrial::Start() {
    // Only the weapon is stored here, since Turn has already stored the set of the piece shown.
    GameData::Instance().weaponEquipmentTrial = equipments.at(size_t(indexItem))->weaponType;
    ModeUtility::EnterBattle(GameMode::EquipmentTrial);
}
