/*
 * Loads the configuration tables by path, caches them and hands them out. A path determines the
 * class of its table, and Load creates the table, reads it through readTable and applies remote
 * configuration. GetTable and UnitData return plain pointers into the cache, while GetData and
 * GetDataFromResources check the requested type and share ownership. GetData looks only at the
 * cache; the others load what is lacking.
 */
#include "game/config/BaseData.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "game/config/AccountTable.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/LanguageTable.hpp"
#include "game/config/LinkingTable.hpp"
#include "game/config/RewardsTable.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/equipment/AwakenTable.hpp"
#include "game/config/equipment/BlacksmithTable.hpp"
#include "game/config/equipment/EnhanceTable.hpp"
#include "game/config/equipment/GearTable.hpp"
#include "game/config/equipment/RandomEquipmentTable.hpp"
#include "game/config/equipment/RandomEquipmentTypeTable.hpp"
#include "game/config/equipment/RefiningTable.hpp"
#include "game/config/equipment/ReforgeTable.hpp"
#include "game/config/equipment/RuneTable.hpp"
#include "game/config/equipment/SellItemTable.hpp"
#include "game/config/equipment/SmeltingTable.hpp"
#include "game/config/liveops/AchivementTable.hpp"
#include "game/config/liveops/CheckInTable.hpp"
#include "game/config/liveops/DailyQuestTable.hpp"
#include "game/config/liveops/EmailTable.hpp"
#include "game/config/liveops/NewComerTable.hpp"
#include "game/config/liveops/QuestBattlePassTable.hpp"
#include "game/config/liveops/WeeklyQuestTable.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/config/modes/BossRaidTable.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/config/modes/SurvivalTable.hpp"
#include "game/config/modes/ToolMapTable.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/config/shop/AdsTable.hpp"
#include "game/config/shop/GachaTable.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/config/units/SkinTable.hpp"
#include "game/config/units/StatTable.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"

// How to create and refresh the tables of one class.
struct TableClass {
    // Types are compared by this address, which is how the cache tells whether a table has the
    // class that was asked for.
    const DataType* type;
    // The pointer is made as a shared_ptr of the real class, so it still destroys the table
    // correctly after the conversion to void.
    std::shared_ptr<void> (*make)();
    void (*refresh)(void* table);  // applies the values of remote configuration
};

namespace {

template <class Table> constexpr TableClass Describe() {
    return {&DataTypeOf<Table>::value, [] { return std::shared_ptr<void>(std::make_shared<Table>()); },
            [](void* table) {
                // Tables without a RefreshData method get a function that does nothing, so callers
                // need not distinguish them.
                if constexpr (requires(Table& any) { any.RefreshData(); }) static_cast<Table*>(table)->RefreshData();
            }};
}

// One row for each entry of GAME_TABLES. Unit tables have no rows; they are described by
// unitTable.
constexpr struct {
    std::string_view path;
    TableClass type;
} files[] = {
#define X(Property, Table, file) {"Data/" file, Describe<Table>()},
    GAME_TABLES(X)
#undef X
};
constexpr TableClass unitTable = Describe<UnitTable>();

// Falls back to the unit table if no row matches, so an unknown path is treated as a unit's.
// Callers for whom that matters must compare the type of the result.
template <class F> const TableClass& FindClass(F isWanted) {
    for (const auto& file : files)
        if (isWanted(file)) return file.type;
    return unitTable;
}
const TableClass& ClassAt(std::string_view path) {
    return FindClass([&](const auto& file) { return file.path == path; });
}

bool CheckDataPath(const std::string& path) {
    if (path.empty()) Log::Error("[Data] Get data from resources path null");
    return !path.empty();
}

}  // namespace

// A variable, so that the way tables are read can be replaced. The paths used as keys have no
// extension; it is added here.
BaseData::Reader BaseData::readTable = [](const std::string& path, const DataType& type, void* value) {
    return ReadContent(type, value, path + ".json");
};

const BaseData::Loaded* BaseData::Load(std::string_view path) {
    const TableClass& type = ClassAt(path);
    // SetData can put a table of another class under this path; the result is then null rather
    // than a table that callers would cast wrongly.
    if (auto known = tables.find(path); known != tables.end())
        return known->second.type->type == type.type ? &known->second : nullptr;
    // Added to the cache before it is filled, since its sheets may ask for the same table.
    auto at = tables.emplace(path, Loaded{type.make(), &type}).first;
    void* fresh = at->second.table.get();
    if (readTable(at->first, *type.type, fresh)) {
        // Once remote configuration has been synced, new tables receive its values here; those
        // loaded earlier get them from RefreshData.
        if (GameRemoteConfig::Instance().IsSyncData()) type.refresh(fresh);
        return &at->second;
    }
    // Without this, the next request would find the empty table in the cache and take it for a
    // loaded one.
    tables.erase(at);
    return nullptr;
}

// Never loads: a path that is not cached gives null, and so does a table of another type.
std::shared_ptr<void> BaseData::GetData(const std::string& path, const DataType& type) {
    if (!CheckDataPath(path)) return nullptr;
    auto known = tables.find(path);
    return known != tables.end() && known->second.type->type == &type ? known->second.table : nullptr;
}

std::shared_ptr<void> BaseData::GetDataFromResources(const std::string& path, const DataType& type, bool isCache) {
    // GetData reports the empty path, and checks the type of a table that is already cached.
    if (path.empty() || tables.contains(path)) return GetData(path, type);
    // Checked before loading, so a request with the wrong type reads nothing.
    if (ClassAt(path).type != &type) return nullptr;
    std::shared_ptr<void> table;
    try {
        if (const Loaded* loaded = Load(path)) table = loaded->table;
    } catch (const std::exception& fault) {
        Log::Exception(fault);
        Log::Error("[LocalData] Path: {}", path);
    }
    // Also removes the entry that Load leaves behind when reading throws. Only tables loaded by
    // this very call get here, so isCache = false never drops one that was cached before; the
    // caller's shared pointer keeps the table alive.
    if (!isCache || !table) tables.erase(path);
    return table;
}

BaseData::Tables BaseData::GetAllDataFromResources(const std::string& path, const DataType& type, bool isCache) {
    if (!CheckDataPath(path)) return {};
    if (auto known = folders.find({path, &type}); known != folders.end()) return known->second;
    Tables all;
    // The added slash limits the match to whole folder names: "Data/A" finds "Data/A/x" but not
    // "Data/AB". Tables of other types come back null and are left out.
    for (const std::string& each : Paths())
        if (each == path || each.starts_with(path.ends_with('/') ? path : path + "/"))
            if (auto table = GetDataFromResources(each, type, isCache)) all.push_back(table);
    if (isCache) folders[{path, &type}] = all;
    return all;
}

void BaseData::SetData(const std::string& path, const DataType& type, std::shared_ptr<void> table) {
    CheckDataPath(path);
    // The class is found by type and not by path, so a table may be stored under any path.
    // FindClass falls back to the unit table for unknown types, hence the second comparison. A
    // null table removes the entry.
    const TableClass& known = FindClass([&](const auto& file) { return file.type.type == &type; });
    if (known.type != &type) throw std::logic_error("only tables can be cached");
    if (table) tables[path] = {std::move(table), &known};
    else tables.erase(path);
}

// Plain pointers from GetTable and UnitData do not keep their tables alive, so they must not be
// used after this. Tables held by shared pointers live on.
void BaseData::ClearCache() {
    tables.clear();
    folders.clear();
}

void BaseData::RefreshData() {
    for (const auto& [path, loaded] : tables) loaded.type->refresh(loaded.table.get());
}

// Throws if the table cannot be loaded, so the result is never null. UnitData returns null
// instead.
void* BaseData::GetTable(std::string_view path) {
    const Loaded* loaded = Load(path);
    if (!loaded) throw std::runtime_error(fmt::format("the table {} is missing", path));
    return loaded->table.get();
}

UnitTable* BaseData::UnitData(UnitType unitType) {
    if (NameOf(unitType).empty()) return nullptr;  // a damaged save may hold any number
    // This path has no row in files, so Load treats it as a unit table, which makes the cast below
    // correct.
    const Loaded* loaded = Load(PathConstants::UnitData(unitType));
    return loaded ? static_cast<UnitTable*>(loaded->table.get()) : nullptr;
}

// Lists what could be loaded, whether or not it is cached. Unit types with negative numbers have
// no table.
std::vector<std::string> BaseData::Paths() {
    std::vector<std::string> paths;
    for (const auto& file : files) paths.emplace_back(file.path);
    for (UnitType unit : ValuesOf<UnitType>())
        if (int(unit) >= 0) paths.push_back(PathConstants::UnitData(unit));
    return paths;
}

// Gives the table as it is in memory, with any remote values applied. An empty text means that it
// could not be loaded, which the content check below relies on.
std::string BaseData::GetTableText(const std::string& path) {
    const Loaded* loaded = Load(path);
    return loaded ? WriteJson(*loaded->type->type, loaded->table.get()) : std::string();
}

CONTENT_CHECK([] {
    for (const std::string& path : BaseData::Paths())
        if (BaseData::Instance().GetTableText(path).empty()) Log::Error("{}: the table is missing", path);
});
