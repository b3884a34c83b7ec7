/*
 * Puts one fighting unit's portrait, name, level, effects and health on the HUD. SetData binds the
 * unit and draws everything once; after that, OnUpdate compares its health with the values last
 * shown and redraws only on a difference. SetSub fills the second portrait, which SetData also
 * does when the unit changes.
 */
#include "game/battle/hud/UIBattleFighter.hpp"

#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/BaseData.hpp"
#include "game/items/UnitUserData.hpp"

REGISTER(UIBattleFighter);

void UIBattleFighter::SetData(DynamicUnit& next, const std::string& shownName) {
    // Must run before hero is reassigned: the outgoing unit moves to the second portrait with its
    // present health. Passing the same unit again leaves that portrait alone.
    if (hero && &*hero != &next) SetSub(hero->unitType, hero->HealthPercent());
    hero = next;
    name->SetText(shownName);
    face->SetSprite(BaseData::Instance().GetIconHeroCircel(next.unitType));
    textLevelMain->SetText(std::to_string(next.Level() + 1));
    imageLevel->amount = next.unitData->UserData().NextLevelPercen();
    battleEffects->SetData(&next);
    ShowHealth();
}

void UIBattleFighter::SetSub(UnitType unitType, float healthPercent) {
    const BaseData& data = BaseData::Instance();
    iconSub->Object().Parent()->SetActive(unitType != UnitType::None);
    iconSub->SetSprite(healthPercent > 0 ? data.GetIconHeroCircel(unitType) : data.GetIconHeroDie());
    healthSub->SetValue(healthPercent, false);
}

// A dead hero is not in danger, nor is one at exactly a quarter: 25 of 100 is no, 24 is yes.
bool UIBattleFighter::IsInDanger() const { return hero && hero->Health() > 0 && hero->HealthPercent() < 0.25f; }

void UIBattleFighter::OnUpdate(Hook) {
    if (hero && (hero->Health() != shownHealth || hero->MaxHealth() != shownMaxHealth)) ShowHealth();
}

void UIBattleFighter::ShowHealth() {
    shownHealth = hero->Health();
    shownMaxHealth = hero->MaxHealth();
    health->style = StyleRef<BarStyle>::Find(IsInDanger() ? "healthLow" : "health");
    health->SetValue(hero->HealthPercent());
    // Limited, since the developer panel can raise health beyond the range of an int.
    auto points = [](float amount) { return amount > 0 ? int(std::clamp<double>(amount, 1, 999'999'999)) : 0; };
    healthText->SetText(fmt::format("{}/{}", points(shownHealth), points(shownMaxHealth)));
}
