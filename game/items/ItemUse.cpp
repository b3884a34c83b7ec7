/*
 * Decides whether an item still gives the player something. Experience does while the account or a
 * hero can still rise, heroes and skins do until they are owned, and other kinds always do. Brings
 * for a list asks Brings for each item, which falls back on IsOwned.
 */
#include "game/items/ItemUse.hpp"

#include <algorithm>

#include "game/config/AccountTable.hpp"
#include "game/config/BaseData.hpp"
#include "game/items/ExpType.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"

static bool CanGrow(UnitType hero) {
    // None is tested first, so that no record is looked up for an empty hero slot.
    return hero != UnitType::None && !PlayerSave().UnitRoamingData().GetUnit(hero)->IsMaxLevel();
}

bool ItemUse::IsOwned(const BaseItem& item) {
    if (item.type != ItemType::Hero && item.type != ItemType::Skin) return false;
    return PlayerSave().CurrencyRoammingData().GetQuantityCurrency(item) > 0 ||
        PlayerSave().EventOnlineRoamingData().eventHero4UserData.Owes(item);
}

bool ItemUse::Brings(const BaseItem& item) {
    const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    switch (item.type) {
        case ItemType::ExpHero: return CanGrow(UnitType(item.id));
        case ItemType::Exp:
            if (ExpType(item.id) == ExpType::ExpAccount) return !BaseData::Instance().AccountData().IsMaxLevel();
            // One hero with room to grow is enough, even if the other is at the highest level.
            return CanGrow(campaign.primaryHero) || CanGrow(campaign.secondaryHero);
        default: return !IsOwned(item);
    }
}
bool ItemUse::Brings(const BaseItems& items) {
    // A single useless item spoils the whole list. An empty list passes.
    return std::ranges::all_of(items, [](const auto& item) { return Brings(*item); });
}
