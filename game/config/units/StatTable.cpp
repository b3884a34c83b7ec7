/*
 * Keeps pools of sub-stats, one for each requested pair of grade and slot, and draws from them for
 * new and reforged pieces. The digits of a row's id name its pool, so GetSubStat needs nothing but
 * the id. New pieces draw rows without weights and without repeats, whereas reforging applies the
 * weights of the slot. A pool or weight list that is missing is added when it is asked for, even
 * by a search, so a call can change the table and end references taken earlier.
 */
#include "game/config/units/StatTable.hpp"

#include "engine/core/Log.hpp"
#include "engine/core/Random.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/text/Localization.hpp"

SHEETS(StatTable, ParseData, "SubStats");
SHEETS(StatTable, ParseDataEquipmentSubStatRate, "ReforgeRates");

SubStatRate& EquipmentSubStatRate::GetKey(CustomStatKeyType key) {
    for (SubStatRate& rate : subStatRates)
        if (rate.key == key) return rate;
    // The returned reference lasts until another key is added, since the list may then move.
    subStatRates.push_back({key});
    return subStatRates.back();
}

CustomStatKeyType EquipmentSubStatRate::GetRandom() const {
    // A draw gives a position in the list. at() throws when the position lies outside, as any
    // position does for an empty list.
    return subStatRates.at(size_t(MathUtility::GetRandomPoint(subStatRates, &SubStatRate::rate))).key;
}

// ---- a pool

const CustomStatItemData* SubStatItemData::GetStat(int id) const {
    for (const CustomStatItemData& row : stats)
        if (row.id == id) return &row;
    return nullptr;
}
const CustomStatItemData* SubStatItemData::GetStat(CustomStatKeyType key) const {
    for (const CustomStatItemData& row : stats)
        if (row.key == key) return &row;
    return nullptr;
}
const CustomStatItemData* SubStatItemData::GetRandomStat() const {
    // An empty pool has no position to draw, so it gives null before Below is asked.
    return stats.empty() ? nullptr : &stats[size_t(Random::Below(int(stats.size())))];
}

// Drops the rates whose key this pool lacks before drawing, so their weight is not part of the
// total. With weights 2, 3 and 5 and no row for the third, the draw is between 2 and 3: 40 % and
// 60 %. Without a match the result is null.
const CustomStatItemData* SubStatItemData::GetRandomNew(const std::vector<SubStatRate>& rates) const {
    std::vector<const CustomStatItemData*> candidates;
    std::vector<float> weights;
    for (const SubStatRate& rate : rates)
        if (const CustomStatItemData* row = GetStat(rate.key)) {
            // Both lists grow together, so a position drawn from the weights is also the position
            // of the row.
            candidates.push_back(row);
            weights.push_back(rate.rate);
        }
    return candidates.empty() ? nullptr : candidates[size_t(MathUtility::GetRandomPoint(weights))];
}

SubStatItemData::Number SubStatItemData::NumberOf(GradeType grade) {
    switch (grade) {
        case GradeType::Common: return {0, 1};
        case GradeType::Rare: return {0, 2};
        case GradeType::Epic: return {1, 3};
        case GradeType::Unique: return {2, 3};
        case GradeType::Legendary: return {3, 4};
        case GradeType::Ultimate: return {4, 4};
        // A grade without a case, such as None, is logged and gets no sub-stats.
        default: Log::Error("Not found {}", NameOf(grade)); return {0, 0};
    }
}

int SubStatItemData::GetNumberSubStatRandom() const {
    Number number = NumberOf(gradeType);
    return MathUtility::GetRandom(number.least, number.most);
}

std::vector<int> SubStatItemData::GetListIdStat() const {
    std::vector<int> candidates, chosen;
    for (const CustomStatItemData& row : stats) candidates.push_back(row.id);
    // Ends early when the rows run out: a count of 4 with 3 rows in the pool gives 3 ids.
    for (int count = GetNumberSubStatRandom(); count > 0 && !candidates.empty(); count--) {
        auto pick = candidates.begin() + Random::Below(int(candidates.size()));
        // The id must be copied before the erase, which makes the iterator invalid.
        chosen.push_back(*pick);
        candidates.erase(pick);
    }
    return chosen;
}

// ---- the table

static bool IsOld(int id) { return id >= 1600000 && id < 1700000; }
// For id 1634005, 1634005 / 10000 is 163 and its last digit gives grade 3.
static GradeType GradeOf(int id) { return GradeType(id / 10000 % 10); }
// For the same id, 1634005 / 1000 is 1634 and its last digit gives slot 4.
static EquipmentType SlotOf(int id) { return EquipmentType(id / 1000 % 10); }

const CustomStatItemData* StatTable::GetSubStat(int id) {
    // The search is limited to the pool that the digits name. A row stored under another grade or
    // slot is not found and gives null.
    if (!IsOld(id)) return GetInitSubStatType(GradeOf(id), SlotOf(id)).GetStat(id);
    size_t grade = size_t(GradeOf(id));
    // A grade digit beyond the old pools gives null instead of an access past the end.
    return grade < subStatsOld.size() ? subStatsOld[grade].GetStat(id) : nullptr;
}

int StatTable::GetIdNewStat(int id, EquipmentType equipmentType) {
    const CustomStatItemData* old = GetSubStat(id);
    // The grade is kept from the id, but the slot comes from the caller.
    const SubStatItemData& pool = GetInitSubStatType(GradeOf(id), equipmentType);
    const CustomStatItemData* row = old ? pool.GetStat(old->key) : nullptr;
    // When the old row is unknown or its key has no row in the new pool, a random row replaces it,
    // so repeated calls can return different ids. An empty pool gives 0.
    if (!row) row = pool.GetRandomStat();
    return row ? row->id : 0;
}

const CustomStatItemData* StatTable::GetRandomSubStatNew(GradeType grade, EquipmentType slot) {
    // Each of the two calls may add an entry, but to different vectors, so neither ends the
    // reference that the other returned.
    return GetInitSubStatType(grade, slot).GetRandomNew(GetOrCreateEquipmentSubStatRate(slot).subStatRates);
}

static SubStatItemData& FindPool(std::vector<SubStatItemData>& pools, GradeType grade, EquipmentType slot) {
    for (SubStatItemData& pool : pools)
        if (pool.gradeType == grade && pool.equipmentType == slot) return pool;
    // A pool added here has no rows yet, so callers must expect empty pools. The addition may move
    // the others.
    pools.push_back({grade, slot});
    return pools.back();
}
// Old pools do not depend on a slot, so None fills its place in the search.
SubStatItemData& StatTable::GetInitSubStatType(GradeType grade) { return FindPool(subStatsOld, grade, EquipmentType::None); }
SubStatItemData& StatTable::GetInitSubStatType(GradeType grade, EquipmentType slot) { return FindPool(subStats, grade, slot); }

EquipmentSubStatRate& StatTable::GetOrCreateEquipmentSubStatRate(EquipmentType slot) {
    for (EquipmentSubStatRate& rates : equipmentSubStatRates)
        if (rates.equipmentType == slot) return rates;
    equipmentSubStatRates.push_back({slot});
    return equipmentSubStatRates.back();
}

void StatTable::ParseData(const CSVRows& rows) {
    subStats.clear();
    // Rows of the same pool need not be adjacent, because the pool is looked up again for each
    // row.
    for (const CSVRow& row : rows)
        GetInitSubStatType(::ParseData<GradeType>(row, "rarity"), ::ParseData<EquipmentType>(row, "type"))
            .stats.emplace_back()
            .ParseData(row);
}
void StatTable::ParseDataOld(const CSVRows& rows) {
    subStatsOld.clear();
    for (const CSVRow& row : rows) GetInitSubStatType(::ParseData<GradeType>(row, "rarity")).stats.emplace_back().ParseData(row);
}
void StatTable::ParseDataEquipmentSubStatRate(const CSVRows& rows) {
    // Earlier weights are not cleared: a repeated slot and key replaces its weight, and entries
    // that the rows do not mention stay.
    for (const CSVRow& row : rows)
        GetOrCreateEquipmentSubStatRate(::ParseData<EquipmentType>(row, "equipment_type"))
            .GetKey(::ParseData<CustomStatKeyType>(row, "key"))
            .rate = ParseDataToFloat(row, "rate");
}

// ---- the content check

CONTENT_CHECK([] {
    StatTable& table = BaseData::Instance().StatData();
    for (GradeType grade : ValuesOf<GradeType>())
        for (EquipmentType slot : ValuesOf<EquipmentType>()) {
            // None marks the absence of a grade or slot, so no pool is expected for it.
            if (grade == GradeType::None || slot == EquipmentType::None) continue;
            const SubStatItemData& pool = table.GetInitSubStatType(grade, slot);
            std::string where = "Data/StatData: " + NameOf(grade) + " " + NameOf(slot);
            // Four is the highest count in NumberOf. From a smaller pool, GetListIdStat would
            // return fewer ids than that.
            if (pool.stats.size() < 4) Log::Error("{}: the best pieces have four different stats", where);
            // Null means that none of the slot's weighted keys has a row in this pool.
            if (!table.GetRandomSubStatNew(grade, slot)) Log::Error("{}: nothing to forge anew", where);
            // Comparing addresses also reveals a repeated id, because GetSubStat returns the first
            // match and the second row then differs from it.
            for (const CustomStatItemData& row : pool.stats)
                if (table.GetSubStat(row.id) != &row || row.value <= 0 || row.value > row.maxValue)
                    Log::Error("{}: {} cannot be found by its id, or has no range", where, row.id);
        }
});
TEXT_CHECK([] {
    for (const SubStatItemData& pool : BaseData::Instance().StatData().subStats)
        for (const CustomStatItemData& row : pool.stats) row.GetKey();
});
