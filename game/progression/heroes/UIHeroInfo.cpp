/*
 * Shows one hero with one skill at a time and can unlock him. SetData and SelectSkill store their
 * choice and then call Refresh, which redraws everything from the saved hero. Unlock changes the
 * save and posts RefreshPanelHero instead of redrawing here.
 */
#include "game/progression/heroes/UIHeroInfo.hpp"

#include "game/config/units/SkillData.hpp"
#include "game/config/units/UnitData.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"

REGISTER(UIHeroInfo);

void UIHeroInfo::OnCreate(Hook) {
    buttonBuy->OnClick += {this, &UIHeroInfo::Unlock};
    for (size_t i = 0; i < buttonSkills.size(); i++) buttonSkills[i]->OnClick += {this, &UIHeroInfo::SelectSkill, i};
}

void UIHeroInfo::SetData(UnitType unitType) {
    // The chosen skill group is kept, so switching heroes shows the same group of the next one.
    unitTypeSelected = unitType;
    Refresh();
}

void UIHeroInfo::Refresh() {
    const UnitUserData& hero = *PlayerSave().UnitRoamingData().GetUnit(unitTypeSelected);
    textHero->SetText(NameOf(unitTypeSelected));
    for (size_t i = 0; i < buttonSkills.size(); i++) buttonSkills[i]->SetInteractable(i != indexSkillSelect);
    // Button 2 shows skill 6, for example; at throws if the hero has fewer skills.
    const SkillItemData& skill = *hero.GetLocalData()->skillsData.skills.at(3 * indexSkillSelect);
    textSkillTitle->SetText(skill.nameKey);
    textSkillDecription->SetText(skill.descriptionKey);
    buttonBuy->SetActive(!hero.isUnlocked);
}

void UIHeroInfo::SelectSkill(size_t index) {
    indexSkillSelect = index;
    Refresh();
}

void UIHeroInfo::Unlock() {
    PlayerSave().UnitRoamingData().GetUnit(unitTypeSelected)->SetIsUnlocked(true);
    PostEvent(this, EventID::RefreshPanelHero);
}
