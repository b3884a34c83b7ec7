/*
 * Loads a hero's skeleton, puts skins on it and plays a random animation when it is touched. Both
 * SetData overloads end in Dress, which also runs when the component is enabled and when equipment
 * changes. Skins given by the caller take precedence there over those the hero wears, until the
 * next SetData.
 */
#include "game/progression/heroes/UIHero.hpp"

#include "engine/core/Content.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"

REGISTER(UIHero);

void UIHero::OnCreate(Hook) {
    if (buttonClick) buttonClick->OnTouch += {this, &UIHero::ShowAnimAttack};
    Hear(EventID::ChangeEquipmentHero, {this, &UIHero::Dress});
}

static std::string FigureOf(UnitType unitType) { return "Units/" + std::string(NameOf(unitType)); }
bool UIHero::HasFigure(UnitType unitType) { return !Content::Find(FigureOf(unitType) + ".skeleton").empty(); }

void UIHero::SetData(UnitType unitType) {
    // Without a skeleton file the call changes nothing, and the hero shown before stays.
    if (!HasFigure(unitType)) return;
    hero = unitType;
    givenSkins.clear();
    model->skeleton = Skeleton::Load(FigureOf(unitType));
    model->skins = {};
    model->Initialize();
    Dress();
    time = 0;
}
void UIHero::SetData(UnitType unitType, std::string costumeSkin, std::string weaponSkin) {
    if (!HasFigure(unitType)) return;
    // Must come before givenSkins is filled, because this overload clears it.
    SetData(unitType);
    givenSkins = {std::move(weaponSkin), std::move(costumeSkin)};
    // An empty name means no skin; if both are empty, Dress falls back to what the hero wears.
    std::erase(givenSkins, "");
    Dress();
}
void UIHero::Dress() {
    if (!givenSkins.empty()) return model->SetSkins(givenSkins);
    if (!GamePlayUtility::IsHero(hero)) return;
    UnitUserData& user = *BaseRoamingData::Instance()->UnitRoamingData().GetUnit(hero);
    model->SetSkins({user.GetWeaponSkin(), user.GetCostumeSkin()});
}

void UIHero::ShowAnimAttack() {
    if (Clock::real < time || animationTypes.empty()) return;
    const std::string& name = animationTypes[size_t(MathUtility::GetRandom(0, int(animationTypes.size()) - 1))];
    TrackEntry entry = model->SetAnimation(0, name, false);
    model->AddAnimation(0, "idle", true);
    // Further touches are ignored until this animation has ended.
    time = Clock::real + entry.Duration();
}
