/*
 * Shows a hero with the old values first and then moves to the new ones. SetData must run before
 * the rewards are granted, because it stores the power that ShowPower compares with and sets the
 * bar from which ShowFXProgression lets it rise. A place without a hero is hidden, and the later
 * calls leave it unchanged.
 */
#include "game/battle/results/UIVictoryHero.hpp"

#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/UnitRoamingData.hpp"

REGISTER(UIVictoryHero);

static const UnitUserData& UserOf(UnitType hero) { return *PlayerSave().UnitRoamingData().GetUnit(hero); }

static int PowerOf(UnitType hero) {
    auto numbers = GameData::Instance().GetCalculateUnit(hero);
    // Without calculated numbers the hero counts as having power 0.
    return numbers ? numbers->GetPower() : 0;
}

void UIVictoryHero::SetData(UnitType unitType) {
    hero = unitType;
    SetActive(hero != UnitType::None);
    if (hero == UnitType::None) return;
    imageIcon->SetSprite(BaseData::Instance().GetIconHero(hero));
    power = PowerOf(hero);
    textPower->SetText(GameLocalize::GetPower(power, "F2E579"));
    progression->SetValue(UserOf(hero).NextLevelPercen(), false);
    ShowLevel();
}

void UIVictoryHero::ShowPower() {
    // An empty place compares equal to itself and changes nothing. For a hero who went from 500 to
    // 530, the text gives the new power and +30. The first value is kept, so a repeated call shows
    // the whole change again and not just the last step.
    int now = hero == UnitType::None ? power : PowerOf(hero);
    if (now != power)
        textPower->SetText(fmt::format("{}  <color=good>{:+}</color>", GameLocalize::GetPower(now, "F2E579"), now - power));
}

void UIVictoryHero::ShowLevel() { textLevel->SetText(GameLocalize::GetLevel(UserOf(hero).level + 1, "F2E579")); }
void UIVictoryHero::ShowFXProgression(const BaseItems& rewards) {
    if (hero == UnitType::None) return;
    // Sums only the heroes' experience, which has id 1: two such rewards of 30 and 20 show as 50.
    int exp = 0;
    for (const auto& item : rewards)
        if (item->type == ItemType::Exp && item->id == 1) exp += item->quantity;
    textExpReward->SetText(GameLocalize::GetTextFormat("campaign/hero_exp", {exp}));
    // The level text waits for the bar's callback, so it does not change ahead of the bar.
    progression->SetFillAmount(UserOf(hero).NextLevelPercen(), {this, &UIVictoryHero::ShowLevel});
}
