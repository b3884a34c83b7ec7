// Notices about a hero's stats that change with a piece of equipment and its set.
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/notifications/NotiChangeStatData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

using Changes = std::vector<NotiChangeStatData>;

// Works out how a swap of equipment changes a hero's stats and shows one notice per stat.
// SetDataStat adds the differences to statChanges, and ShowStats, called on each update, shows and
// clears them. Add merges entries that agree in both key and isPercent, so a flat and a percentage
// bonus on one stat stay apart, while several swaps in the same tick are summed up.
static void Add(Changes& all, const Changes& more, float sign) {
    for (const NotiChangeStatData& each : more) {
        auto known = std::ranges::find_if(
            all, [&](const NotiChangeStatData& one) { return one.key == each.key && one.isPercent == each.isPercent; });
        if (known != all.end()) known->value += sign * each.value;
        else all.push_back({each.key, sign * each.value, each.isPercent});
    }
}

static Changes BonusesOf(int setId, int pieces) {
    Changes bonuses;
    const AccessorySetData* set = BaseData::Instance().AccessoryData().GetSet(setId);
    // The tiers need 2, 4 and 6 pieces: with 5 pieces, tiers 0 and 1 count. An unknown set gives
    // no bonuses.
    for (int tier = 0; set && tier < 3 && pieces >= 2 * (tier + 1); tier++)
        if (set->ShowStat(tier))
            bonuses.push_back({set->GetStat(tier).key, set->GetStat(tier).Value(), set->GetStat(tier).isPercent});
    return bonuses;
}

void NotificationManager::SetDataStat(UnitType hero, const AccessoryItem* itemUnequip, const AccessoryItem* itemEquip) {
    Changes& changes = statChanges;
    auto isOf = [](const AccessoryItem* item, int setId) { return item && item->GetLocalData().set == setId; };
    DataUtility::AccessoryItems worn = PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(hero);
    // A set that gets its first piece from this swap can't add a bonus, since one piece is below
    // the first tier.
    for (int setId : DataUtility::GetSetEquiped(worn)) {
        int before = DataUtility::GetNumberEquipedSet(worn, setId);
        // Adds the bonuses after the swap and takes off those before it. Going from 3 pieces to 4,
        // tier 0 cancels out and tier 1 remains. Swapping two pieces of one set leaves the count
        // as it was.
        Add(changes, BonusesOf(setId, before + isOf(itemEquip, setId) - isOf(itemUnequip, setId)), 1);
        Add(changes, BonusesOf(setId, before), -1);
    }
    if (itemEquip) Add(changes, itemEquip->GetStatChangeData(), 1);
    if (itemUnequip) Add(changes, itemUnequip->GetStatChangeData(), -1);
}

void NotificationManager::ShowStats() {
    // Takes the list and leaves an empty one behind, so each change is shown once.
    for (const NotiChangeStatData& each : std::exchange(statChanges, {})) {
        // Gains and losses that cancel out may leave a tiny rounding remainder, which deserves no
        // notice.
        if (std::abs(each.value) < 0.00001f) continue;
        // The sign is always printed: 0.05 as a percentage reads +5.00%, a flat -12 reads -12.00.
        std::string value = each.isPercent ? fmt::format("{:+.2f}%", each.value * 100) : fmt::format("{:+.2f}", each.value);
        Take(*stats, *itemStat)
            .SetData(fmt::format("{} <color={}>{}</color>", GameLocalize::GetStatName(each.key), each.value > 0 ? "good" : "bad",
                                 value));
    }
}
