/*
 * Shows the primary or secondary hero of the campaign record and opens the popup for switching
 * heroes. SetData remembers the unit type, and a tap compares it with the record to tell the popup
 * whether the primary hero was tapped.
 */
#include "game/modes/seasons/UISurvivalHero.hpp"

#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UISurvivalHero);

void UISurvivalHero::SetData(bool isFirstHero) {
    const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    unitType = isFirstHero ? campaign.primaryHero : campaign.secondaryHero;
    goHero->SetActive(unitType != UnitType::None);
    // The stats below need a real unit type. The labels keep their old texts, which the hidden
    // group conceals.
    if (unitType == UnitType::None) return;
    std::shared_ptr<CalculateUnitData> stats = GameData::Instance().GetCalculateUnit(unitType);
    textName->SetText(NameOf(unitType));
    textLevel->SetText(GameLocalize::GetLevel(stats->Level() + 1));
    textPower->SetText(GameLocalize::GetPower(stats->GetPower()));
    icon->SetSprite(BaseData::Instance().GetSpriteAtlas("Survival", LowerNameOf(unitType)));
}

void UISurvivalHero::HandleOnSwitch() {
    MenuManager::Instance()->ShowPanel(PanelType::PopupSwitchHero, unitType == PlayerSave().CampaignRoamingData().primaryHero);
}
