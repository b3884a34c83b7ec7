// Imports design sheets into the game's tables. The source file of a table names its sheets in the order in which they are
// read:
//     SHEETS(AccountTable, ParseStaminaData, "Levels");     reads content/Sheets/AccountData/Levels.csv
// A table without sheets is read from content/Sheets/AccountData.json, with the names of its fields as keys.
#pragma once
#include <functional>

#include "engine/core/AtStart.hpp"
#include "engine/core/Type.hpp"
#include "game/core/CSVReader.hpp"

// Several sheets for one operation: SHEETS(CampaignTable, ParseData, "Energy", "Requirements", "Rewards");
#define SHEETS(Table, operation, ...) \
    AT_START(Sheets::Add<Table>([](Table& table, const auto&... rows) { table.operation(rows...); }, __VA_ARGS__))

class Sheets {
public:
    // Fills the table with this path. The sheets of all units are in the folder "Units", and the table of a unit (path:
    // "UnitData/Enemy/1000_Goblin") takes the rows with the unit's name in the column "unit_type", and the rows without a name
    // that follow them.
    static bool ReadTable(const std::string& path, const DataType& type, void* value);

    static void TellUnread();  // call it after reading all tables: reports unused columns, which are probably misspelt

    template <class Table, class Parse, class... Names> static bool Add(Parse parse, Names... names) {
        return Add(DataTypeOf<Table>::value, {names...}, [parse](void* value, const std::vector<CSVRows>& rows) {
            [&]<size_t... I>(std::index_sequence<I...>) {
                parse(*static_cast<Table*>(value), rows[I]...);
            }(std::index_sequence_for<Names...>());
        });
    }

private:
    using Import = std::function<void(void* table, const std::vector<CSVRows>& rows)>;
    static bool Add(const DataType& type, std::vector<std::string> names, Import import);
};
