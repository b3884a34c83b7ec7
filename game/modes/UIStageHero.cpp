/*
 * Shows one team slot, either with its hero or as an invitation to choose one. Both buttons lead
 * to the same handler, which works out from the hero shown which slot this is.
 */
#include "game/modes/UIStageHero.hpp"

#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIStageHero);

void UIStageHero::OnCreate(Hook) {
    buttonChangeHero->OnClick += {this, &UIStageHero::HandleOnChangeHero};
    buttonNone->OnClick += {this, &UIStageHero::HandleOnChangeHero};
}

void UIStageHero::SetData(UnitType shown) {
    unitType = shown;
    bool isEmpty = unitType == UnitType::None;
    buttonNone->SetActive(isEmpty);
    goHero->SetActive(!isEmpty);
    buttonChangeHero->SetText(GameLocalize::GetText(isEmpty ? "campaign/select_hero" : "campaign/change_hero"));
    // The hero's widgets keep their old contents, which stay unseen because goHero is hidden.
    if (isEmpty) return;

    imageBackground->SetSprite(BaseData::Instance().GetBackgroundHero(unitType));
    imageClass->SetSprite(BaseData::Instance().GetHeroClass(unitType));
    hero->SetData(unitType);
    textName->SetText(NameOf(unitType));
    int level = PlayerSave().UnitRoamingData().GetUnit(unitType)->level;
    // There may be no calculated stats for the hero; the power then reads 0. The level comes from
    // the saved unit instead and counts from 0.
    std::shared_ptr<CalculateUnitData> stats = GameData::Instance().GetCalculateUnit(unitType);
    textLevel->SetText(fmt::format("Lv.{}   CP:{}", level + 1, stats ? stats->GetPower() : 0));
}

void UIStageHero::HandleOnChangeHero() {
    // The slot doesn't know its own place. The comparison works because the primary slot keeps a
    // hero and PopupSwitchHero swaps heroes rather than doubling them: an empty slot, or any hero
    // but the primary one, is the second.
    bool isPrimary = unitType == PlayerSave().CampaignRoamingData().primaryHero;
    MenuManager::Instance()->ShowPanel(PanelType::PopupSwitchHero, isPrimary);
}
