// Grants skull tickets for gacha events. A ticket package and the rate-up offer with the same number share a limit.
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/shop/purchases/ProductFamily.hpp"

// Each function here records its purchase through ClaimBundle on the event data in the player's
// save. The numbered products pass grant.number, while the weapon set first adds the selected
// weapon to the rewards and then claims a fixed 5, as its name has no {} to take a number from.
static EventRateUpUserData& RateUpOf(PurchaseGrant& grant) { return grant.save.EventOnlineRoamingData().GetRateUpOffers(); }

static void GrantRateUp(PurchaseGrant& grant) { RateUpOf(grant).ClaimBundle(grant.number); }

static void GrantDariravSet(PurchaseGrant& grant) {
    EventRateUpUserData& event = RateUpOf(grant);
    BaseEquipments weapons = BaseData::Instance().AccessoryData().GetEquipmentSetData(1).weapons;
    // The index comes from the save and the list from the configuration, so both bounds are
    // checked: with three weapons, only 0 to 2 pass.
    if (event.indexWeaponSelect >= 0 && event.indexWeaponSelect < int(weapons.size()))
        grant.rewards.push_back(std::make_shared<BaseItem>(*weapons[size_t(event.indexWeaponSelect)]));
    event.ClaimBundle(5);
}

AT_START(ProductFamily::Add("Ticket Package {}", 5, GrantRateUp));
AT_START(ProductFamily::Add("event_rate_up_{}", 4, GrantRateUp));
AT_START(ProductFamily::Add("event_rate_up_darirav_set_5", GrantDariravSet));
