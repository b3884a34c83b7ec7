/*
 * Dresses one skeleton model as a chosen hero. The SetData overloads only store where weapon,
 * record and skins come from, then all end in Refresh, which loads the skeleton if the hero has
 * changed and calls InitSkin. InitSkin derives the set effect and the skins from that stored
 * state, so it can run again alone when equipment changes. Two flags steer it: isForceSkin keeps
 * given skins, and followsPlayer lets the weapon be looked up anew.
 */
#include "game/ui/widgets/UIHero.hpp"

#include "engine/core/Content.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Templates.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"

REGISTER(UIHero);

// The effects that weapons of set 1 and 2 add to a hero's model.
struct COMPONENT(UIAnimationHero, Component) {
    FIELD(Ref<SceneObject>, fxSet1);
    FIELD(Ref<SceneObject>, fxSet2);

    // Any other set, such as 0 for no weapon, switches both effects off.
    void SetData(int setId) {
        if (fxSet1) fxSet1->SetActive(setId == 1);
        if (fxSet2) fxSet2->SetActive(setId == 2);
    }
};

static std::string FigureOf(UnitType unitType) { return "Units/" + std::string(NameOf(unitType)); }
static std::shared_ptr<AccessoryItem> WornWeapon(UnitType unitType) {
    return PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(EquipmentType::Weapon, unitType);
}

void UIHero::OnCreate(Hook) {
    if (buttonClick) buttonClick->OnTouch += {this, &UIHero::ShowAnimAttack};
    Hear(EventID::HeroEquipWeaponSet, {this, &UIHero::HandleOnEquipWeapon});
    Hear(EventID::ChangeEquipmentHero, {this, &UIHero::HandleOnEquipWeapon});
}

bool UIHero::HasFigure(UnitType unitType) { return !Content::Find(FigureOf(unitType) + ".skeleton").empty(); }

void UIHero::SetData(UnitType unitType) {
    SetData(unitType, WornWeapon(unitType));
    // Has to follow the call, since the overload with a weapon clears this flag.
    followsPlayer = true;
}
void UIHero::SetData(UnitType unitType, const AccessoryItems& equipeds, std::shared_ptr<UnitUserData> userData) {
    // Pieces may be null, so each is tested before its type is read. Without a weapon in the list,
    // the hero is shown unarmed.
    auto weapon =
        std::ranges::find_if(equipeds, [](auto& piece) { return piece && piece->EquipmentType() == EquipmentType::Weapon; });
    SetData(unitType, weapon == equipeds.end() ? nullptr : *weapon, std::move(userData));
}
void UIHero::SetData(UnitType unitType, std::shared_ptr<AccessoryItem> weapon, std::shared_ptr<UnitUserData> userData) {
    weaponEquiped = std::move(weapon);
    givenRecord = std::move(userData);
    followsPlayer = false;
    Refresh(unitType);
}
void UIHero::SetData(UnitType unitType, const std::string& costume, const std::string& weapon) {
    // Nothing resets this flag, so later calls of the other overloads keep these skins too. It
    // must be set before SetData, which already applies the skins.
    isForceSkin = true;
    skinCostume = costume;
    skinWeapon = weapon;
    SetData(unitType);
}
void UIHero::SetData(UnitType unitType, int costumeId, int weaponId, bool showSkinSet) {
    isForceSkin = true;
    skinCostume = UnitUserData::GetCostumeSkin(costumeId);
    skinWeapon = PlayerSave().UnitRoamingData().GetUnit(unitType)->GetWeaponSkin(weaponId, showSkinSet);
    // With showSkinSet the view follows the worn weapon, and so shows its set effect. Otherwise
    // the empty weapon gives set 0, which means no effect; its explicit type selects the overload.
    if (showSkinSet) SetData(unitType);
    else SetData(unitType, std::shared_ptr<AccessoryItem>());
}
void UIHero::SetAndInitSkin(UnitType unitType) {
    UnitUserData& user = *PlayerSave().UnitRoamingData().GetUnit(unitType);
    SetData(unitType, user.GetCostumeSkin(), user.GetWeaponSkin());
}

UnitUserData& UIHero::GetUnitData() const {
    // A given record wins over the player's save. Without one, currentUnit selects the record, so
    // Refresh has to set it before InitSkin runs.
    return givenRecord ? *givenRecord : *PlayerSave().UnitRoamingData().GetUnit(currentUnit);
}

// One model serves all heroes: exchanging its skeleton is cheap, since skeletons are cached.
void UIHero::Refresh(UnitType unitType) {
    bool hasFigure = HasFigure(unitType);
    model->SetActive(hasFigure);
    if (!hasFigure) {
        // Forgetting the hero makes the next one with a figure count as a change, even if it is
        // the hero shown before, so its skeleton is loaded again.
        currentUnit = UnitType::None;
        return;
    }
    // Stores the new hero and compares the old one in one step. For the same hero, the skeleton
    // and its running animation are left alone, and only the skins are renewed below.
    if (std::exchange(currentUnit, unitType) != unitType) {
        model->skeleton = Skeleton::Load(FigureOf(unitType));
        // The old skin names belong to the previous skeleton, so they are dropped before the new
        // one is set up.
        model->skins = {};
        model->Initialize();
        // Lets a tap on the new hero work at once, without waiting for the previous hero's attack
        // to end.
        time = 0;
    }
    for (const Ref<SceneObject>& anchor : transformSplashs) {
        // Only posters are moved, and only to the anchor that bears the hero's name; without a
        // match, the model stays where it is.
        if (!isSplash || anchor->name != NameOf(unitType)) continue;
        model->Object().SetLocalPosition(anchor->LocalPosition());
        model->Object().SetLocalScale(anchor->LocalScale());
    }
    InitSkin();
}

void UIHero::InitSkin() {
    if (isSplash || !GamePlayUtility::IsHero(currentUnit)) return;
    // The effect comes from the weapon even when the skins are forced.
    ShowSetEffect(weaponEquiped ? weaponEquiped->GetLocalData().set : 0);
    if (!isForceSkin) {
        skinWeapon = GetUnitData().GetWeaponSkin(weaponEquiped.get());
        skinCostume = GetUnitData().GetCostumeSkin();
    }
    SetSkin(skinCostume, skinWeapon);
}

void UIHero::SetSkin(const std::string& costume, const std::string& weapon) {
    std::vector<std::string> skins{weapon, costume};
    // An empty name stands for no skin, so it is removed before the list reaches the model.
    std::erase(skins, "");
    model->SetSkins(std::move(skins));
}

// Most models never need the effects, so they are made on first use.
void UIHero::ShowSetEffect(int setId) {
    UIAnimationHero* effects = model->Object().GetInChildren<UIAnimationHero>();
    // Set 0 needs no new effects, but effects made earlier still have to be switched off below.
    if (!effects && setId == 0) return;
    if (!effects) effects = &Templates::Spawn(*Templates::Load<UIAnimationHero>("UI/Progression/SetEffects"), model->Object());
    effects->SetData(setId);
    effects->SetActive(true);
}

void UIHero::HandleOnEquipWeapon() {
    // Looks the weapon up again only for the player's own hero; a weapon passed in stays. InitSkin
    // runs either way, also at each enabling through OnEnable.
    if (followsPlayer && currentUnit != UnitType::None) weaponEquiped = WornWeapon(currentUnit);
    InitSkin();
}

void UIHero::ShowAnimAttack() {
    // Ignores taps until the current attack is over, so that attacks don't cut each other off.
    if (currentUnit == UnitType::None || Clock::real < time || animationTypes.empty()) return;
    const std::string& name = animationTypes[size_t(CosmeticRandom::Below(int(animationTypes.size())))];
    TrackEntry entry = model->SetAnimation(0, name, false);
    if (entry) model->AddAnimation(0, "idle", true);
    // An attack of 1.2 s begun at 10 s blocks taps until 11.2 s. Real time is used on both sides
    // of the comparison.
    time = Clock::real + entry.Duration();
}
