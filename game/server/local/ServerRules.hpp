// The local server's settings, explained in content/Data/LocalServer.txt.
#pragma once
#include <cmath>

#include "game/core/constants/UnitType.hpp"
#include "game/server/services/ArenaConfigData.hpp"

// The range of one property of the made-up players: its values for the weakest and for the strongest of them.
struct RivalRange {
    FIELD(float, weakest);
    FIELD(float, strongest);
    FIELD(float, curve, 1);  // exponent of the strength; above 1, average players are nearer to the weakest

    int At(float strength) const { return int(std::lround(std::lerp(weakest, strongest, std::pow(strength, curve)))); }
};

struct ServerRules {
    static const ServerRules& Instance();

    FIELD(int, restoresPerDay);
    FIELD(int, historyLength);

    FIELD(ArenaConfigData, arena);
    FIELD(int, startElo);
    FIELD(float, eloKept);
    FIELD(int, opponentsOffered);
    FIELD(int, opponentsConsidered);
    FIELD(float, eloPerDoubledPower);

    FIELD(SurvivalConfigData, survival);
    FIELD(int, survivalMaps, 1);

    FIELD(int, rivals);
    FIELD(int, rivalSeed);
    FIELD(float, rivalForm);
    FIELD(std::vector<UnitType>, rivalHeroes);
    FIELD(RivalRange, rivalElo);
    FIELD(RivalRange, rivalWave);
    FIELD(RivalRange, rivalSurvivalScore);
    FIELD(RivalRange, rivalAccountLevel);
    FIELD(RivalRange, rivalHeroLevel);
    FIELD(RivalRange, rivalSkillLevel);
    FIELD(RivalRange, rivalGrade);
    FIELD(RivalRange, rivalEnhanceLevel);
    FIELD(RivalRange, rivalStars);
};
