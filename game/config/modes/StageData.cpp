/*
 * Fills a campaign stage from sheet rows and works out what it pays. Each parse method reads its
 * own columns, but ParseDataReward and ParseDataStageFarm both replace itemRewards, so the later
 * call decides. GetRandomReward adds the farm drops to that list, and the gold and experience
 * getters look into it through GetReplay.
 */
#include "game/config/modes/StageData.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/core/MathUtility.hpp"
#include "game/items/DataUtility.hpp"

BaseItems StageData::GetRandomReward() const {
    // The copied list still shares its items with the stage; the drops are appended to the copy
    // only.
    BaseItems rewards = itemRewards;
    if (gemDrop.quantity > 0 && MathUtility::GetRandom(gemDrop.rate))
        rewards.push_back(std::make_shared<BaseItem>(gemDrop.quantity, ItemType::Gem));
    if (equipmentDrop.GetTotalPoint() > 0) std::ranges::copy(equipmentDrop.GetRandomEquipment(), std::back_inserter(rewards));
    return DataUtility::OptimalBaseItem(rewards);
}

// Returns the first match, or 0 if there is none. Hero and account experience share ItemType::Exp
// and differ by id, 1 for heroes and 0 for the account.
int StageData::GetReplay(ItemType type, int id) const {
    for (const auto& item : itemRewards)
        if (item->type == type && item->id == id) return item->quantity;
    return 0;
}

// ---- the sheets

void StageData::ParseDataEnergy(const CSVRow& row) { stamina = ParseDataToInt(row, "energy"); }

void StageData::ParseDataRequipment(const CSVRow& row) {
    requiment.clear();
    // Only the type and the number are given, so quantity takes the starting value for that type.
    for (std::string number : {"1", "2"})
        requiment.push_back(
            {ParseData<StageRequimentType>(row, "requiment_type_" + number), ParseDataToInt(row, "requiment_" + number)});
}

// First and repeated victories have the same columns: "First Clear Gold", "Replay Gold" ...
static BaseItems ParseRewards(const CSVRow& row, const std::string& kind) {
    BaseItems items;
    AddItemIgnoreNone(items, ParseData(row, kind + " Gold", ItemType::Coin));
    AddItemIgnoreNone(items, ParseData(row, kind + " Gem", ItemType::Gem));
    AddItemIgnoreNone(items, ParseData(row, kind + " Hero Exp", ItemType::Exp, 1));
    AddItemIgnoreNone(items, ParseData(row, kind + " Account", ItemType::Exp));
    // An id of 0 means no equipment. The piece is looked up for its branch, so the accessory data
    // must be available before rewards are parsed.
    if (int id = ParseDataToInt(row, kind + " Equipment")) {
        if (auto piece = BaseData::Instance().AccessoryData().GetEquipment(id))
            items.push_back(std::make_shared<BaseItem>(id, 1, ItemType::Equipment, 0, piece->branchType));
        else Log::Error("{}: there is no equipment {}", row.place, id);
    }
    return items;
}
void StageData::ParseDataReward(const CSVRow& row) {
    itemFirstReward = ParseRewards(row, "First Clear");
    if (auto item = std::make_shared<BaseItem>(row, "first_reward_"); item->quantity > 0) itemFirstReward.push_back(item);
    itemRewards = ParseRewards(row, "Replay");
}

void StageData::ParseDataStageFarm(const CSVRow& row) {
    // The lines below append, so old rewards must go first.
    itemRewards.clear();
    AddItemIgnoreNone(itemRewards, ParseData(row, "Gold", ItemType::Coin));
    AddItemIgnoreNone(itemRewards, ParseData(row, "Hero Exp", ItemType::Exp, 1));
    AddItemIgnoreNone(itemRewards, ParseData(row, "Account", ItemType::Exp));
    equipmentDrop.ParseData(row, 3);
    gemDrop = {ParseDataToInt(row, "Gem"), ParseDataToFloat(row, "Rate Drop Gem")};
    stamina = ParseDataToInt(row, "stamina");
}

void StageData::ParseDataHideCheat(const CSVRow& row) { hideCheat.ParseData(row); }
