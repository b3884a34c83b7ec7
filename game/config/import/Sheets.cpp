/*
 * Connects design sheets to the tables they fill. Add files each importer under its table's type,
 * and ReadTable later looks the type up, reads the sheets and hands their rows to each importer in
 * turn. A sheet is read once and then kept in a map, so all units share the rows of one file. Its
 * rows also share one set of column names, which TellUnread compares with the header after all
 * tables are read.
 */
#include "game/config/import/Sheets.hpp"

#include <stdexcept>

#include <fmt/core.h>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "game/config/import/SheetRows.hpp"

namespace {

struct Source {
    std::vector<std::string> names;
    // Receives one CSVRows for each name, in the order of the names.
    std::function<void(void* table, const std::vector<CSVRows>& rows)> import;
};
// The map is created on the first call, so an Add that runs during startup finds it ready,
// whichever source file comes first.
std::map<const DataType*, std::vector<Source>>& Sources() {
    static std::map<const DataType*, std::vector<Source>> sources;
    return sources;
}

struct Sheet {
    std::vector<std::string> columns;
    // Shared by pointer, because RowsOf hands out copies of the rows: a column read through a copy
    // must still count for the sheet.
    std::shared_ptr<std::set<std::string>> columnsRead = std::make_shared<std::set<std::string>>();
    CSVRows rows;
};
// References into a std::map stay valid when entries are added, so ReadSheetFile can return one.
std::map<std::string, Sheet> sheets;  // sheets that were read, by file

const Sheet& ReadSheetFile(const std::string& file) {
    auto [at, isNew] = sheets.try_emplace(file);
    Sheet& sheet = at->second;
    if (!isNew) return sheet;
    std::optional<std::string> text = Content::Read(file);
    if (!text) throw std::runtime_error(file + ": there is no such sheet");
    sheet.columns = SheetColumns(*text);
    try {
        sheet.rows = ReadSheet(*text);
    } catch (const std::invalid_argument& fault) {
        throw std::invalid_argument(fmt::format("{}: {}", file, fault.what()));
    }
    for (CSVRow& row : sheet.rows) {
        row.place = file + ": " + row.place;
        row.columnsRead = sheet.columnsRead;
    }
    return sheet;
}

// A name holds until the next one. With the names Goblin, "", Orc, the unit Goblin gets the first
// two rows. Rows above the first name belong to no unit.
CSVRows RowsOf(const Sheet& sheet, const std::string& unit) {
    if (unit.empty()) return sheet.rows;
    CSVRows rows;
    std::string current;
    for (const CSVRow& row : sheet.rows) {
        if (std::string name = ParseDataToString(row, "unit_type"); !name.empty()) current = name;
        if (current == unit) rows.push_back(row);
    }
    return rows;
}

// A table may only find out after reading a cell that it has no place for the value.
void Fill(void* table, const Source& source, const std::vector<CSVRows>& rows, const std::string& file) {
    // Until a cell is read, a fault is reported under the source's first sheet.
    CSVRow::lastCell = file;
    try {
        source.import(table, rows);
    } catch (const std::exception& fault) {
        std::string text = fault.what();
        // A text that begins with "Sheets/" already tells its place, as row.place does, and is
        // passed on unchanged.
        throw std::invalid_argument(text.starts_with("Sheets/") ? text : fmt::format("{}: {}", CSVRow::lastCell, text));
    }
}

}  // namespace

bool Sheets::Add(const DataType& type, std::vector<std::string> names, Import import) {
    // The key is the address of the type, so ReadTable must be given the same DataType object.
    Sources()[&type].push_back({std::move(names), std::move(import)});
    return true;
}

bool Sheets::ReadTable(const std::string& path, const DataType& type, void* value) {
    // "UnitData/Enemy/1000_Goblin" gives the file "1000_Goblin" and then the unit "Goblin". Only
    // the first underscore splits the name.
    std::string file = path.substr(path.rfind('/') + 1), folder = "Sheets/" + file, unit;
    if (path.starts_with("UnitData/")) {
        folder = "Sheets/Units";
        unit = file.substr(file.find('_') + 1);  // the file is named like "1000_Goblin"
    }
    // The JSON file comes first, so importers work on a table that already has its values. Units
    // have no JSON file of their own.
    bool isFound = unit.empty() && ReadContent(type, value, folder + ".json");
    auto sources = Sources().find(&type);
    if (sources == Sources().end()) return isFound;
    for (const Source& source : sources->second) {
        std::vector<CSVRows> all;
        size_t count = 0;
        for (const std::string& name : source.names) {
            all.push_back(RowsOf(ReadSheetFile(fmt::format("{}/{}.csv", folder, name)), unit));
            count += all.back().size();
        }
        // The count covers all sheets of the source: a unit with rows in just one of them is still
        // imported, with empty lists for the others.
        if (!unit.empty() && count == 0) continue;  // the sheet has no rows for this unit
        Fill(value, source, all, fmt::format("{}/{}.csv", folder, source.names[0]));
        isFound = true;
    }
    return isFound;
}

void Sheets::TellUnread() {
    for (const auto& [file, sheet] : sheets)
        for (const std::string& column : sheet.columns)
            if (!column.starts_with('#') && !sheet.columnsRead->contains(column))
                Log::Error("{}: nothing reads the column \"{}\"", file, column);
}
