// Chances for choosing packs of units at random, read from design sheets. No feature uses them. Loading throws an exception
// at an unreadable cell.
#pragma once
#include "game/core/CSVReader.hpp"
#include "game/core/constants/UnitType.hpp"

struct StatDataConfig {
    float range = 0, health = 0, attack = 0, attackSpeed = 0, projectileSpeed = 0, regenUnitSpeed = 0;
    float physicDefense = 0, magicResistance = 0, moveSpeed = 0;
    int numberUnit = 0;
};

struct HoomanData {
    int id = 0, cost = 0, star = 1;
    std::string unitName;
    StatDataConfig unitStats;

    void LoadConfig(const CSVRow& row);
};

struct StarRate {
    int star = 0;
    float rate = 0;
};

struct GachaData {
    UnitType unitType{};
    int star = 0;
};

struct GroupRate {
    UnitType unitType{};
    float rate = 0;
    std::vector<StarRate> starRates;

    explicit GroupRate(const CSVRows& rows);
};

struct PackRateElement {
    int id = 0;
    std::string packName;
    std::vector<GroupRate> groupRates;

    explicit PackRateElement(const CSVRows& rows);
};

struct PackRateData {
    std::vector<PackRateElement> packRateElements;

    void LoadConfig(const std::string& sheet);
    const PackRateElement* GetPackRateById(int id) const;  // null for an unknown id
};
