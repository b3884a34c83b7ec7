/*
 * Fills a hero card from the unit's type, taking the level from the calculated stats.
 */
#include "game/modes/UIBaseHeroInfo.hpp"

#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/GameData.hpp"

REGISTER(UIBaseHeroInfo);

void UIBaseHeroInfo::SetData(UnitType unitType) {
    hero->SetData(unitType);
    textName->SetText(NameOf(unitType));
    // Levels count from 0, so level 0 reads "Lv.1".
    textLevel->SetText(fmt::format("Lv.{}", GameData::Instance().GetCalculateUnit(unitType)->Level() + 1));
    textInfo->SetText(GameLocalize::ClassHero(unitType));
    heroClass->SetSprite(BaseData::Instance().GetHeroClass(unitType));
    // Shows the names again on a reused card. A caller who wants them hidden must call
    // SetActiveText(false) afterwards.
    SetActiveText(true);
}

void UIBaseHeroInfo::SetActiveText(bool isActive) {
    textName->SetActive(isActive);
    textInfo->SetActive(isActive);
}
