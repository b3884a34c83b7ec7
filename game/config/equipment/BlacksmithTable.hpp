#pragma once
#include "engine/core/Type.hpp"
#include "game/core/CSVReader.hpp"

// The chance of adding a star to a piece, by the stars that the piece has and those of the piece used as material.
struct PromoteSuccessRateData {
    FIELD(int, StarTarget);
    FIELD(int, StarMaterial);
    FIELD(float, SuccessPercent);
    FIELD(float, SuccessPercentIncrease);  // percent added for each failure since the piece gained its last star
    FIELD(int, GoldSpent);
};

class BlacksmithTable {
public:
    FIELD(std::vector<PromoteSuccessRateData>, promotes);

    const PromoteSuccessRateData* GetPromote(int starTarget, int starMaterial) const;

    void ParseDataPromote(const CSVRows& rows);
};
