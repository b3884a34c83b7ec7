#include "game/progression/gear/GearAdvice.hpp"

#include <vector>

#include "game/battle/BattleManager.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

CalculateUnitData GearAdvice::Preview(UnitType hero, const Piece& piece) {
    std::shared_ptr<CalculateUnitData> now = GameData::Instance().GetCalculateUnit(hero);
    AccessoryItems worn = now->Equiped();
    std::erase_if(worn, [&](const Piece& each) { return each->EquipmentType() == piece->EquipmentType(); });
    worn.push_back(piece);
    return {now->LocalData(), PlayerSave().UnitRoamingData().GetUnit(hero), std::move(worn)};
}

// Compares the hero's power with and without the piece. Despite a higher main stat, a piece can weaken the hero, because a set
// bonus or better sub-stats are lost.
bool GearAdvice::CanAdvise(UnitType hero, const Piece& piece) {
    return DataUtility::CanEquip(piece->GetLocalData().weaponType, hero) &&
        Preview(hero, piece).GetPower() >= GameData::Instance().GetCalculateUnit(hero)->GetPower();
}

bool GearAdvice::IsBetter(UnitType hero, const Piece& piece) {
    Piece worn = PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(piece->EquipmentType(), hero);
    // CanOffer also compares the main stats: a piece of a higher grade may have a lower main stat, and its card then marks it
    // as weaker.
    return DataUtility::CanShowUpStrength(worn.get(), piece.get()) && CanOffer(hero, piece);
}

bool GearAdvice::CanOffer(UnitType hero, const Piece& piece) {
    if (piece->HasEquiped()) return false;
    Piece worn = PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(piece->EquipmentType(), hero);
    return (!worn || worn->mainStats.ValuePromote() <= piece->mainStats.ValuePromote()) && CanAdvise(hero, piece);
}

UnitType GearAdvice::Receiver(const Piece& piece) {
    Ref<BattleManager> battle = BattleManager::Instance();
    UnitType hero = battle ? battle->GetUnitMVP() : PlayerSave().CampaignRoamingData().primaryHero;
    bool helps =
        CanOffer(hero, piece) && Preview(hero, piece).GetPower() > GameData::Instance().GetCalculateUnit(hero)->GetPower();
    return helps ? hero : UnitType::None;
}

// Pieces of set 1, which belongs to the Darirav event, are preferred even if their main stat is lower.
static bool IsPreferredSet(const AccessoryItem& piece) { return piece.GetLocalData().set == 1; }

GearAdvice::Piece GearAdvice::FindBetter(UnitType hero, EquipmentType slot, const Wishes& promised) {
    const AccessoryRoamingData& owned = PlayerSave().AccessoryRoamingData();
    Piece worn = owned.GetEquipmentEquiped(slot, hero), best = worn;
    if (worn && IsPreferredSet(*worn)) return nullptr;
    for (const Piece& piece : owned.GetEquipments(slot, UnitType::None)) {
        if (promised.contains(piece)) continue;
        bool isPreferred = IsPreferredSet(*piece);
        if (!isPreferred && best && piece->mainStats.ValuePromote() <= best->mainStats.ValuePromote()) continue;
        if (!CanAdvise(hero, piece)) continue;
        if (isPreferred) return piece;
        best = piece;
    }
    return best == worn ? nullptr : best;
}

static bool DressSlot(UnitType hero, EquipmentType slot) {
    GearAdvice::Piece better = GearAdvice::FindBetter(hero, slot);
    if (!better) return false;
    GearAdvice::Piece worn = PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(slot, hero);
    NotificationManager::Instance()->SetDataStat(hero, worn.get(), better.get());
    if (worn) worn->SetHeroEquipment(UnitType::None);
    better->SetHeroEquipment(hero);
    PostEvent(nullptr, EventID::EquipmentHero, better);
    PostEvent(nullptr, EventID::ChangeEquipmentHero, hero);  // updates the stats, which decide about the next slot
    return true;
}

bool GearAdvice::Dress(UnitType hero) {
    int changes = 0, before;
    do {  // repeated, since a piece may complete a set and so change the advice for earlier slots
        before = changes;
        for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>()) changes += DressSlot(hero, slot);
    } while (changes != before);
    if (changes == 0) return false;
    PostEvent(nullptr, EventID::HeroEquipWeaponSet);
    PlayerSave().AccessoryRoamingData().SaveData(false, false);
    return true;
}

// The team comes first, then the player's other heroes. A hero who has not joined yet only needs a weapon, since he can take over
// the other gear.
GearAdvice::Wishes GearAdvice::Wanted() {
    const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    const UnitRoamingData& heroes = PlayerSave().UnitRoamingData();
    UnitType second = campaign.secondaryHero;
    std::vector<UnitType> dressed{campaign.primaryHero, second == UnitType::None ? heroes.GetUnitAwaited() : second};
    auto isDressed = [&](UnitType hero) { return std::ranges::count(dressed, hero) > 0; };
    for (UnitType hero : heroes.GetUnitUnlock())
        if (!isDressed(hero)) dressed.push_back(hero);
    std::erase(dressed, UnitType::None);
    Wishes wanted;
    auto want = [&](UnitType hero, EquipmentType slot) {
        if (Piece better = FindBetter(hero, slot, wanted)) wanted[better] = hero;
    };
    for (UnitType hero : dressed)
        for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>()) want(hero, slot);
    for (WeaponType weapon : {WeaponType::GreatSword, WeaponType::Book, WeaponType::Sword, WeaponType::Scythe})
        if (UnitType hero = DataUtility::GetUnit(weapon); !isDressed(hero)) want(hero, EquipmentType::Weapon);
    return wanted;
}
