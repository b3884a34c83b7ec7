/*
 * Holds the definitions of equipment, sets and runes, answers lookups on them and checks that the
 * data fits together. The sheets fill plain lists; equipment lookups by id, by grade and slot, and
 * by set then build indices from those lists when first asked. These indices do not notice
 * changes, so whoever alters `equipments` must call ClearCache, as ParseData does. Sets and runes
 * have no index and are searched directly.
 */
#include "game/config/equipment/AccessoryTable.hpp"

#include <algorithm>

#include <fmt/format.h>

#include "engine/core/Log.hpp"
#include "engine/core/Random.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/equipment/RuneTable.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/text/Localization.hpp"

SHEETS(AccessoryTable, ParseData, "Equipment");
SHEETS(AccessoryTable, ParseSetData, "Sets");
SHEETS(AccessoryTable, ParseRuneData, "Runes");

// ---- sets

const CustomStatItemData& AccessorySetData::GetStat(int index) const {
    if (index < 0 || index > 2) Log::Warning("[AccessorySetData] id {} not found index {}", id, index);
    // An index out of range gets a warning and then the bonus for two pieces, so callers always
    // receive a valid reference.
    return index == 1 ? stat4 : index == 2 ? stat6 : stat2;
}
// The first tier whose stat is 0 holds the skill: with a stat for two pieces and none for four,
// the answer is 4. If both have stats, it is 6 without a look at stat6.
int AccessorySetData::GetNumberActiveSkill() const { return stat2.value == 0 ? 2 : stat4.value == 0 ? 4 : 6; }

const AccessorySetData* AccessoryTable::GetSet(int setId) const {
    for (const AccessorySetData& set : sets)
        if (set.id == setId) return &set;
    return nullptr;
}

// ---- equipment

const std::shared_ptr<BaseEquipmentItemData>& AccessoryTable::GetEquipment(int64_t id) const {
    // `emplace` keeps the first piece for an id and ignores later ones; CheckEquipment relies on
    // this to find duplicates.
    if (byId.empty())
        for (const auto& piece : equipments) byId.emplace(piece->id, piece);
    // The function returns a reference, so the null pointer for unknown ids needs storage that
    // outlives the call.
    static const std::shared_ptr<BaseEquipmentItemData> none;
    auto found = byId.find(id);
    return found == byId.end() ? none : found->second;
}

template <class Test> static BaseEquipments Select(const BaseEquipments& all, Test test) {
    BaseEquipments found;
    for (const auto& piece : all)
        if (test(*piece)) found.push_back(piece);
    return found;
}
const BaseEquipments& AccessoryTable::GetEquipmentGrade(GradeType grade, EquipmentType slot) const {
    // The entry is created even if no piece fits, so an empty answer is remembered too and not
    // searched for again. Entries of a std::map stay in place as others are added, which keeps
    // returned references valid until ClearCache.
    auto [entry, isNew] = byGrade.try_emplace({grade, slot});
    if (isNew)
        entry->second =
            Select(equipments, [&](auto& piece) { return piece.gradeType == grade && piece.EquipmentType() == slot; });
    return entry->second;
}
BaseEquipments AccessoryTable::GetSetEquipments(int setId, EquipmentType slot) const {
    return Select(equipments, [&](auto& piece) {
        return piece.set == setId && (slot == EquipmentType::None || piece.EquipmentType() == slot);
    });
}
const EquipmentSetData& AccessoryTable::GetEquipmentSetData(int setId) const {
    auto [entry, isNew] = bySet.try_emplace(setId);
    EquipmentSetData& set = entry->second;
    if (isNew)
        for (auto& piece : GetSetEquipments(setId))
            (piece->EquipmentType() == EquipmentType::Weapon ? set.weapons : set.equipments).push_back(piece);
    return set;
}
// References to index entries that the lookups returned earlier dangle after this call, so do not
// hold them across it.
void AccessoryTable::ClearCache() {
    byId.clear();
    byGrade.clear();
    bySet.clear();
}

std::shared_ptr<BaseEquipmentItemData> EquipmentSetData::GetRandomEquipment() const {
    // The kind is drawn before looking at what the set contains, and an empty kind is not replaced
    // by the other.
    const BaseEquipments& chosen = Random::Unit() < 0.5f ? weapons : equipments;
    return chosen.empty() ? nullptr : chosen[size_t(Random::Below(int(chosen.size())))];
}

// ---- runes

std::shared_ptr<BaseRuneItemData> AccessoryTable::GetRuneData(GradeType grade, RuneType type) const {
    for (const auto& rune : runes)
        if (rune->gradeType == grade && rune->RuneType() == type) return rune;
    return nullptr;
}
std::shared_ptr<BaseRuneItemData> AccessoryTable::GetRuneData(GradeType grade) const {
    // The random number is cast straight to a type, so rune types must be numbered from 0 without
    // gaps. The result is null if the grade lacks a rune of the drawn type.
    return GetRuneData(grade, RuneType(Random::Below(int(ValuesOf<RuneType>().size()))));
}
std::shared_ptr<BaseRuneItemData> AccessoryTable::GetRandomRune() const {
    return GetRuneData(BaseData::Instance().RuneData().GetRandom());
}

// ---- the sheets

void AccessoryTable::ParseData(const CSVRows& rows) {
    equipments.clear();
    // Clearing comes before reading, and the indices are filled by later lookups. A lookup by id
    // halfway through the rows would leave an index that lacks the remaining pieces.
    ClearCache();
    for (const CSVRow& row : rows) equipments.emplace_back(std::make_shared<BaseEquipmentItemData>())->ParseData(row);
}

// Gathers the rows of a set into one entry: rows for set 7 with 2 and 4 pieces fill stat2 and
// stat4 of the same object. Other piece counts than 2, 4 and 6 are skipped.
void AccessoryTable::ParseSetData(const CSVRows& rows) {
    sets.clear();
    for (const CSVRow& row : rows) {
        int setId = ParseDataToInt(row, "id_set"), pieces = ParseDataToInt(row, "number_equipment");
        auto set = std::ranges::find(sets, setId, &AccessorySetData::id);
        // Inserting may move the vector's contents, so the iterator must be replaced by the one
        // that `insert` returns.
        if (set == sets.end()) set = sets.insert(set, AccessorySetData{setId});
        if (pieces == 2) set->stat2.ParseData(row);
        else if (pieces == 4) set->stat4.ParseData(row);
        else if (pieces == 6) set->stat6.ParseData(row);
    }
}

void AccessoryTable::ParseRuneData(const CSVRows& rows) {
    runes.clear();
    for (const CSVRow& row : rows) runes.emplace_back(std::make_shared<BaseRuneItemData>())->ParseData(row);
}

// ---- the content check

static void CheckEquipment(const AccessoryTable& table) {
    // Remembers the main stat of the first piece met for each slot; `emplace` leaves it alone
    // afterwards, so later pieces are compared with the first.
    std::map<EquipmentType, CustomStatKeyType> mainStats;
    for (const auto& piece : table.equipments) {
        std::string where = fmt::format("Data/Accessory: {}", piece->id);
        // For the second piece with the same id the lookup returns the first one, so the pointers
        // differ.
        if (table.GetEquipment(piece->id) != piece) Log::Error("{} is there twice", where);
        if (piece->mainStat.value <= 0 || piece->mainStat.value > piece->mainStat.maxValue) Log::Error("{}: no main stat", where);
        // Screens compare two pieces for a slot by the value of their main stat, so it must be the same stat for all of them.
        if (mainStats.emplace(piece->EquipmentType(), piece->mainStat.key).first->second != piece->mainStat.key)
            Log::Error("{}: its slot has another main stat", where);
        // Set 0 means that the piece belongs to no set.
        if (piece->set != 0 && !table.GetSet(piece->set)) Log::Error("{}: there is no set {}", where, piece->set);
        // The two sides are equal in just the wrong cases: a weapon for all classes, or another
        // piece limited to one class.
        if ((piece->EquipmentType() == EquipmentType::Weapon) == (piece->weaponType == WeaponType::All))
            Log::Error("{}: weapons are for one class of hero, the rest for all", where);
    }
    for (const AccessorySetData& set : table.sets) {
        // Counts slots, not pieces, so two pieces for the same slot count once and cannot hide an
        // empty slot.
        std::set<EquipmentType> slots;
        for (const auto& piece : table.GetSetEquipments(set.id)) slots.insert(piece->EquipmentType());
        if (int(slots.size()) != ConfigConstants::Instance().MaxNumberEquipSet)
            Log::Error("Data/Accessory: the set {} has {} pieces", set.id, slots.size());
    }
}
CONTENT_CHECK([] {
    const AccessoryTable& table = BaseData::Instance().AccessoryData();
    CheckEquipment(table);
    // Every grade needs every type, since a draw by grade picks the type blindly and would come
    // back null at a gap.
    for (GradeType grade : ValuesOf<GradeType>())
        for (RuneType type : ValuesOf<RuneType>())
            if (grade != GradeType::None && !table.GetRuneData(grade, type))
                Log::Error("Data/Accessory: there is no {} rune of {}", NameOf(grade), NameOf(type));
});

TEXT_CHECK([] {
    const AccessoryTable& table = BaseData::Instance().AccessoryData();
    for (const auto& piece : table.equipments) {
        piece->Name();
        piece->mainStat.GetKey();
    }
    for (const auto& rune : table.runes) rune->stat.GetKey();
    // Tiers without a stat are skipped, as they have no name to look up.
    for (const AccessorySetData& set : table.sets)
        for (int tier : {0, 1, 2})
            if (set.ShowStat(tier)) set.GetStat(tier).GetKey();
});
