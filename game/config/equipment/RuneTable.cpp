/*
 * Draws grades and socket counts for runes and gives their sale prices. Three sheets fill three
 * separate lists. Rune chances and prices carry their grade in each row, while the socket weights
 * are found by position alone, which is why ParseDataSocket insists on the order of its rows. The
 * content check demands the same order of the chances.
 */
#include "game/config/equipment/RuneTable.hpp"

#include <numeric>
#include <stdexcept>

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/MathUtility.hpp"

SHEETS(RuneTable, ParseDataRate, "Rates");
SHEETS(RuneTable, ParseDataSocket, "Sockets");
SHEETS(RuneTable, ParseDataSell, "Prices");

// The draw gives a place in the list, and the grade is read from the row there.
GradeType RuneTable::GetRandom() const {
    return runeRates.at(size_t(MathUtility::GetRandomPoint(runeRates, &RuneRateData::Rate))).gradeType;
}
std::vector<float> RuneTable::Rates() const {
    std::vector<float> rates;
    for (const RuneRateData& row : runeRates) rates.push_back(row.Rate);
    return rates;
}

// The place of a weight is the number of sockets that it stands for, so the drawn index is already
// the answer.
int RuneTable::GetRandomSocket(GradeType grade) const { return MathUtility::GetRandomPoint(sockets.at(size_t(grade))); }
// Steps back over weights of zero at the end: 50, 30, 20, 0 gives 2. If no count above 0 has a
// weight, the result is 0.
int RuneTable::GetMaxSocket(GradeType grade) const {
    const std::vector<float>& rates = sockets.at(size_t(grade));
    int most = int(rates.size()) - 1;
    while (most > 0 && rates[size_t(most)] <= 0) most--;
    return most;
}

// A price with a fraction is cut, not rounded: 12.9 sells for 12. A grade without a price gives 0,
// which the content check reports.
int RuneTable::GetSellRune(GradeType grade) const {
    for (const RuneRateData& price : runeSells)
        if (price.gradeType == grade) return int(price.Rate);
    return 0;
}

// Both sheets use the same two columns, so in the price sheet "rarity_rate" holds the price.
static void ParseRates(std::vector<RuneRateData>& rates, const CSVRows& rows) {
    rates.clear();
    for (const CSVRow& row : rows) rates.push_back({ParseData<GradeType>(row, "rarity"), ParseDataToFloat(row, "rarity_rate")});
}
void RuneTable::ParseDataRate(const CSVRows& rows) { ParseRates(runeRates, rows); }
void RuneTable::ParseDataSell(const CSVRows& rows) { ParseRates(runeSells, rows); }
void RuneTable::ParseDataSocket(const CSVRows& rows) {
    sockets.clear();
    for (const CSVRow& row : rows) {
        // The next free index must equal the row's grade. A skipped, repeated or misplaced grade
        // would shift the weights of those after it.
        if (size_t(ParseData<GradeType>(row, "rarity")) != sockets.size())
            throw std::invalid_argument(row.place + ": the grades follow each other from Common on");
        std::vector<float>& rates = sockets.emplace_back();
        for (const char* column : {"soket_0", "soket_1", "soket_2", "soket_3"}) rates.push_back(ParseDataToFloat(row, column));
    }
}

CONTENT_CHECK([] {
    const RuneTable& table = BaseData::Instance().RuneData();
    std::vector<float> rates = table.Rates();
    // Leaves room for rounding, as a sum of floats rarely hits 100 exactly.
    if (std::abs(std::accumulate(rates.begin(), rates.end(), 0.f) - 100) > .01f)
        Log::Error("Data/RuneData: the rates are shown as percentages, and are not 100 together");
    for (size_t grade = 0; grade <= size_t(GradeType::Ultimate); grade++) {
        const std::string& name = NameOf(GradeType(grade));
        // Rates() drops the grades, so a rate's position has to tell its grade. The size is tested
        // first because runeRates is indexed next.
        if (grade >= rates.size() || table.runeRates[grade].gradeType != GradeType(grade) || grade >= table.sockets.size())
            Log::Error("Data/RuneData: {} is missing or out of place", name);
        if (table.GetSellRune(GradeType(grade)) <= 0) Log::Error("Data/RuneData: {} runes sell for nothing", name);
    }
});
