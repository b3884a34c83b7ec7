#pragma once
#include "engine/core/Type.hpp"
#include "game/core/CSVReader.hpp"

// The chance to promote a piece, by its stars and those of the piece that is used up.
struct PromoteSuccessRateData {
    FIELD(int, StarTarget);
    FIELD(int, StarMaterial);
    FIELD(float, SuccessPercent);
    FIELD(float, SuccessPercentIncrease);  // for each failure since the last star
    FIELD(int, GoldSpent);
};

class BlacksmithTable {
public:
    FIELD(std::vector<PromoteSuccessRateData>, promotes);

    const PromoteSuccessRateData* GetPromote(int starTarget, int starMaterial) const;

    void ParseDataPromote(const CSVRows& rows);
};
