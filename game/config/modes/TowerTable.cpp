/*
 * Loads the tower's floors and shops, adds up enemy power, and works out what tower keys pay. The
 * reward for one key is the sum over the cleared floors; the player's version multiplies it by the
 * number of keys. Enemy power depends on the unit calculation in GameData, and the content check
 * uses it to find floors that are too weak.
 */
#include "game/config/modes/TowerTable.hpp"

#include <fmt/format.h>

#include "engine/core/Log.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"

SHEETS(TowerTable, ParseData, "Floors");
SHEETS(TowerTable, ParseDataShop, "Shop");
SHEETS(TowerTable, ParseDataShopLock, "ShopLock");

int EnemyFloorData::GetPower() const {
    // The power of one unit times the size of the group. An unknown unit counts as 0, which the
    // content check reports.
    auto unit = GameData::Instance().GetCalculateUnit(unitType, level);
    return unit ? unit->GetPower() * quantity : 0;
}
int FloorTowerData::CPEnemy() const {
    int power = 0;
    for (const EnemyFloorData& group : enemys) power += group.GetPower();
    return power;
}

BaseItems TowerTable::GetPurifyReward(int floor) const {
    // A negative floor means that none is cleared. The result still has gold first and demon seeds
    // second, the order that the content check demands of floors.
    if (floor < 0) return {std::make_shared<BaseItem>(ItemType::Coin), std::make_shared<BaseItem>(ItemType::DemonSeed)};
    BaseItems rewards;
    // A floor beyond the table is cut to the last one: with 50 floors, 60 adds up all 50.
    for (int i = 0; i <= std::min(floor, int(floors.size()) - 1); i++)
        std::ranges::copy(floors[size_t(i)].itemPurifys, std::back_inserter(rewards));
    return DataUtility::OptimalBaseItem(rewards);
}
BaseItems TowerTable::GetPurifyReward(bool isShowAds) const {
    BaseRoamingData& records = PlayerSave();
    // This passes an int and so calls the overload for a floor, while true or false selects the
    // one for the player. Floors count from 0, so a floorAvailable of 1 adds up just the first
    // floor.
    BaseItems rewards = GetPurifyReward(records.TowerRoamingData().floorAvailable - 1);
    // A video pays as much as one key. With 3 keys, 40 gold becomes 120; with none, all quantities
    // become 0.
    for (auto& item : rewards) item->quantity *= isShowAds ? 1 : int(records.CurrencyRoammingData().towerKey);
    return rewards;
}
bool TowerTable::CanClaimPurifyReward() const {
    // Asks for the reward paid by keys, not by a video. All items share one factor, so looking at
    // the first is enough to notice that there are no keys.
    BaseItems rewards = GetPurifyReward(false);
    return !rewards.empty() && rewards[0]->quantity > 0;
}

// ---- the sheets

void EnemyFloorData::ParseData(const CSVRow& row, const std::string& number) {
    unitType = ::ParseData<UnitType>(row, "unit_type_" + number);
    quantity = ParseDataToInt(row, "unit_quantity_" + number);
    level = ParseDataToInt(row, "unit_level_" + number);
}

static BaseItems ParseItems(const CSVRow& row, const std::string& title) {
    BaseItems items;
    // Empty slots are skipped and the rest move up, so a row with items in slots 0 and 2 gives a
    // list of two.
    for (int i = 0; i < 3; i++)
        if (auto item = std::make_shared<BaseItem>(row, fmt::format("{}{}_", title, i)); item->quantity > 0)
            items.push_back(std::move(item));
    return items;
}
void FloorTowerData::ParseData(const CSVRow& row) {
    itemRewards = ParseItems(row, "reward_clear_");
    itemPurifys = ParseItems(row, "reward_purify_");
    enemys.clear();
    // A floor has up to ten groups; those without a quantity are dropped.
    for (int i = 0; i < 10; i++) {
        EnemyFloorData group;
        group.ParseData(row, std::to_string(i));
        if (group.quantity > 0) enemys.push_back(group);
    }
}
void TowerTable::ParseData(const CSVRows& rows) {
    floors.clear();
    for (const CSVRow& row : rows) floors.emplace_back().ParseData(row);
}

CONTENT_CHECK([] {
    const TowerTable& table = BaseData::Instance().TowerData();
    // Power of the last tenth floor that was compared. It starts at 0, so the first of them only
    // needs some power.
    int before = 0;
    for (size_t i = 0; i < table.floors.size(); i++) {
        const FloorTowerData& floor = table.floors[i];
        std::string where = fmt::format("Data/TowerData: floor {}", i + 1);
        if (floor.enemys.empty() || floor.itemRewards.empty()) Log::Error("{} lacks enemies or rewards", where);
        for (const EnemyFloorData& group : floor.enemys)
            if (group.GetPower() <= 0) Log::Error("{}: {} has no strength", where, NameOf(group.unitType));
        // The tower's screen shows the reward for a tower key in two fixed places: first gold, then demon seeds.
        if (floor.itemPurifys.size() != 2 || floor.itemPurifys[0]->type != ItemType::Coin ||
            floor.itemPurifys[1]->type != ItemType::DemonSeed)
            Log::Error("{} has to add gold and demon seeds", where);
        // Tests floors 10, 20, 30 and so on, which have i at 9, 19 and 29. The floors between them
        // are not compared.
        if (i % 10 == 9 && floor.CPEnemy() <= before) Log::Error("{} is weaker than the tenth floor below it", where);
        if (i % 10 == 9) before = floor.CPEnemy();
    }
    CheckShopTower(table.shopItems, false, "Data/TowerData: the shop");
    CheckShopTower(table.shopItemLocks, false, "Data/TowerData: the shop for climbers");
    // floorUnlock counts from 1, so the number of floors is itself valid and 0 is not.
    for (const ShopTowerItemData& item : table.shopItemLocks)
        if (item.floorUnlock <= 0 || item.floorUnlock > int(table.floors.size()))
            Log::Error("Data/TowerData: there is no floor {} to open an offer", item.floorUnlock);
});
