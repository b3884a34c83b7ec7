// Chances, sockets and prices of runes.
#pragma once
#include "engine/core/Type.hpp"
#include "game/core/CSVReader.hpp"
#include "game/items/GradeType.hpp"

struct RuneRateData {
    FIELD(GradeType, gradeType);
    FIELD(float, Rate);
};

class RuneTable {
public:
    FIELD(std::vector<RuneRateData>, runeRates);      // chances in percent, from Common upwards
    FIELD(std::vector<std::vector<float>>, sockets);  // weights of zero, one, two and three sockets, by grade of the equipment
    FIELD(std::vector<RuneRateData>, runeSells);      // sale prices in gold

    GradeType GetRandom() const;
    int GetRandomSocket(GradeType grade) const;
    int GetMaxSocket(GradeType grade) const;
    int GetSellRune(GradeType grade) const;
    std::vector<float> Rates() const;

    void ParseDataRate(const CSVRows& rows);
    void ParseDataSocket(const CSVRows& rows);
    void ParseDataSell(const CSVRows& rows);
};
