#include "game/config/BaseData.hpp"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/core/Data.hpp"

namespace {

struct TableClass {
    const DataType* type;
    std::shared_ptr<void> (*make)();
};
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

std::string UnitPath(UnitType unit) {
    return fmt::format("UnitData/{}/{:04}_{}", int(unit) > 499 ? "Enemy" : "Hero", int(unit), NameOf(unit));
}

std::string_view ClassAt(std::string_view path) {
    for (const auto& file : files)
        if (file.path == path) return file.table;
    return "UnitTable";
}

}  // namespace

bool RegisterTable(const char* name, const DataType* type, std::shared_ptr<void> (*make)()) {
    return Classes().emplace(name, TableClass{type, make}).second;
}

BaseData::Reader BaseData::readTable = [](const std::string& path, std::string_view, const DataType& type, void* value) {
    return ReadContent(type, value, path + ".json");
};

const BaseData::Loaded* BaseData::Load(std::string_view path, std::string_view table) {
    if (auto known = tables.find(path); known != tables.end()) return &known->second;
    auto found = Classes().find(table);
    if (found == Classes().end()) return nullptr;
    Loaded fresh{found->second.make(), found->second.type};
    auto at = tables.emplace(path, fresh).first;  // known before it is filled, since its sheets may ask for it
    if (readTable(at->first, table, *fresh.type, fresh.table.get())) return &at->second;
    tables.erase(at);
    return nullptr;
}

void* BaseData::GetTable(std::string_view path, std::string_view table) {
    const Loaded* loaded = Load(path, table);
    if (!loaded) throw std::runtime_error(fmt::format("the table {} is missing", path));
    return loaded->table.get();
}

UnitTable* BaseData::UnitData(UnitType unitType) {
    const Loaded* loaded = Load(UnitPath(unitType), "UnitTable");
    return loaded ? static_cast<UnitTable*>(loaded->table.get()) : nullptr;
}

std::vector<std::string> BaseData::Paths() {
    std::vector<std::string> paths;
    for (const auto& file : files) paths.push_back(file.path);
    for (UnitType unit : ValuesOf<UnitType>())
        if (int(unit) >= 0) paths.push_back(UnitPath(unit));
    return paths;
}

std::string BaseData::GetTableText(const std::string& path) {
    const Loaded* loaded = Load(path, ClassAt(path));
    return loaded ? WriteJson(*loaded->type, loaded->table.get()) : std::string();
}
