// Hero bonds: bonuses for pairs of heroes, which grow as both heroes gain levels.
#pragma once
#include "engine/core/Type.hpp"
#include "game/core/constants/StatType.hpp"
#include "game/core/constants/UnitType.hpp"

struct CSVRow;
class UnitUserData;

class LinkingStateData {
public:
    FIELD(int, id);
    FIELD(int, level);    // the level that both heroes must have reached
    FIELD(float, value);  // 10 means 10 % of the base stat if isPercent is set
    FIELD(StatType, statType);
    FIELD(bool, isPercent);

    float Value() const { return isPercent ? value / 100 : value; }
    float GetCalculatorValue(float baseStatValue) const;  // how much the bonus adds to a stat with this base value
    bool operator==(const LinkingStateData&) const = default;
    std::string GetString(const std::string& textColor, const std::string& valueColor) const;
};

class LinkingData {
public:
    FIELD(int, id);
    FIELD(UnitType, unitPrimary);
    FIELD(UnitType, unitSecondary);
    FIELD(std::vector<LinkingStateData>, stats);

    void ParseData(const CSVRow& row);
};

class LinkingTable {
public:
    FIELD(std::vector<LinkingData>, linkings);
    FIELD(std::vector<LinkingStateData>, stats);

    // The order of the two heroes matters: the reverse pair has its own bonus.
    const LinkingData* GetLinkingData(UnitType unitPrimary, UnitType unitSecondary) const;
    const LinkingStateData* GetStatLinkingData(int id) const;
    // The pair's steps whose level both heroes have reached.
    std::vector<LinkingStateData> GetReached(const UnitUserData& primary, const UnitUserData& secondary) const;

    void ParseStatData(const std::vector<CSVRow>& rows);
    void ParseLinkingData(const std::vector<CSVRow>& rows);
};
