/*
 * Decides from the pieces a hero wears whether a set's effect is active, and connects the set's
 * handlers to that hero's combat events if it is.
 */
#include "game/heroes/sets/BaseSetEquipment.hpp"

#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"

void BaseSetEquipment::Init(BaseHero& hero) {
    // Must be assigned first, because NumberEquiped() reads the equipment through it.
    player = hero;
    const AccessorySetData* set = BaseData::Instance().AccessoryData().GetSet(setId);
    if (!set) Log::Error("{}: there is no equipment set {}", Name(), setId);
    // An unknown set is logged and stays inactive. Since inactive sets subscribe nothing, the
    // handlers need no check of their own.
    IsActiveSkill = set && NumberEquiped() >= set->GetNumberActiveSkill();
    if (!IsActiveSkill) return;
    hero.OnDealDamage += {this, &BaseSetEquipment::HandleOnDealDamage};
    hero.OnChangeComboNumber += {this, &BaseSetEquipment::HandleOnChangeComboNumber};
    hero.OnCalculateDealDamage += {this, &BaseSetEquipment::HandleOnCalculateDealDamage};
}

int BaseSetEquipment::NumberEquiped() const { return DataUtility::GetNumberEquipedSet(player->unitData->Equiped(), setId); }
int BaseSetEquipment::CountHeroActiveSet() const { return PlayerSave().CampaignRoamingData().CountHeroActiveSet(setId); }
