#include "game/config/BaseData.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"

namespace {

std::map<std::string_view, TableClass>& Classes() {
    static std::map<std::string_view, TableClass> classes;
    return classes;
}

constexpr struct {
    const char *path, *table;
} files[] = {
#define X(Property, Table, file) {"Data/" file, #Table},
    GAME_TABLES(X)
#undef X
};

std::string_view ClassAt(std::string_view path) {
    for (const auto& file : files)
        if (file.path == path) return file.table;
    return "UnitTable";
}

bool CheckDataPath(const std::string& path) {
    if (path.empty()) Log::Error("[Data] Get data from resources path null");
    return !path.empty();
}

}  // namespace

bool RegisterTable(const char* name, const TableClass& type) { return Classes().emplace(name, type).second; }

BaseData::Reader BaseData::readTable = [](const std::string& path, std::string_view, const DataType& type, void* value) {
    return ReadContent(type, value, path + ".json");
};

const BaseData::Loaded* BaseData::Load(std::string_view path, std::string_view table) {
    if (auto known = tables.find(path); known != tables.end()) return known->second.className == table ? &known->second : nullptr;
    auto found = Classes().find(table);
    if (found == Classes().end()) return nullptr;
    const TableClass& type = found->second;
    // Added to the cache before it is filled, since its sheets may ask for the same table.
    auto at = tables.emplace(path, Loaded{type.make(), &type, found->first}).first;
    void* fresh = at->second.table.get();
    if (readTable(at->first, table, *type.type, fresh)) {
        if (GameRemoteConfig::Instance().IsSyncData()) type.refresh(fresh);
        return &at->second;
    }
    tables.erase(at);
    return nullptr;
}

std::shared_ptr<void> BaseData::GetData(const std::string& path, const DataType& type) {
    if (!CheckDataPath(path)) return nullptr;
    auto known = tables.find(path);
    return known != tables.end() && known->second.type->type == &type ? known->second.table : nullptr;
}

std::shared_ptr<void> BaseData::GetDataFromResources(const std::string& path, const DataType& type, bool isCache) {
    if (path.empty() || tables.contains(path)) return GetData(path, type);
    auto packaged = Classes().find(ClassAt(path));
    if (packaged == Classes().end() || packaged->second.type != &type) return nullptr;
    std::shared_ptr<void> table;
    try {
        if (const Loaded* loaded = Load(path, packaged->first)) table = loaded->table;
    } catch (const std::exception& fault) {
        Log::Exception(fault);
        Log::Error("[LocalData] Path: {}", path);
    }
    if (!isCache || !table) tables.erase(path);
    return table;
}

BaseData::Tables BaseData::GetAllDataFromResources(const std::string& path, const DataType& type, bool isCache) {
    if (!CheckDataPath(path)) return {};
    if (auto known = folders.find({path, &type}); known != folders.end()) return known->second;
    Tables all;
    for (const std::string& each : Paths())
        if (each == path || each.starts_with(path.ends_with('/') ? path : path + "/"))
            if (auto table = GetDataFromResources(each, type, isCache)) all.push_back(table);
    if (isCache) folders[{path, &type}] = all;
    return all;
}

void BaseData::SetData(const std::string& path, const DataType& type, std::shared_ptr<void> table) {
    CheckDataPath(path);
    auto found = std::ranges::find(Classes(), &type, [](const auto& entry) { return entry.second.type; });
    if (found == Classes().end()) throw std::logic_error("only classes with REGISTER_TABLE can be cached");
    if (table) tables[path] = {std::move(table), &found->second, found->first};
    else tables.erase(path);
}

void BaseData::ClearCache() {
    tables.clear();
    folders.clear();
}

void BaseData::RefreshData() {
    for (const auto& [path, loaded] : tables) loaded.type->refresh(loaded.table.get());
}

void* BaseData::GetTable(std::string_view path, std::string_view table) {
    const Loaded* loaded = Load(path, table);
    if (!loaded) throw std::runtime_error(fmt::format("the table {} is missing", path));
    return loaded->table.get();
}

UnitTable* BaseData::UnitData(UnitType unitType) {
    if (NameOf(unitType).empty()) return nullptr;  // a damaged save may hold any number
    const Loaded* loaded = Load(PathConstants::UnitData(unitType), "UnitTable");
    return loaded ? static_cast<UnitTable*>(loaded->table.get()) : nullptr;
}

std::vector<std::string> BaseData::Paths() {
    std::vector<std::string> paths;
    for (const auto& file : files) paths.push_back(file.path);
    for (UnitType unit : ValuesOf<UnitType>())
        if (int(unit) >= 0) paths.push_back(PathConstants::UnitData(unit));
    return paths;
}

std::string BaseData::GetTableText(const std::string& path) {
    const Loaded* loaded = Load(path, ClassAt(path));
    return loaded ? WriteJson(*loaded->type->type, loaded->table.get()) : std::string();
}

CONTENT_CHECK([] {
    for (const std::string& path : BaseData::Paths())
        if (BaseData::Instance().GetTableText(path).empty()) Log::Error("{}: the table is missing", path);
});
