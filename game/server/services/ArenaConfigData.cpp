/*
 * Turns the server's arena settings into two battle values: the damage factor for an opponent,
 * chosen by the player's tier, and the Elo points that a battle moves. CheckReply reads the
 * factors through the same getter, so a tier's check and its use cannot drift apart.
 */
#include "game/server/services/ArenaConfigData.hpp"

#include <algorithm>
#include <cmath>

#include "game/server/BaseUserServerData.hpp"

float ArenaConfigData::GetReduceDamagePercentEnemy(ArenaRankType rankType) const {
    using enum ArenaRankType;
    if (rankType == Champion) return reduce_damage_percent_enemy_7;
    if (rankType == Grand_Master) return reduce_damage_percent_enemy_6;
    if (rankType == Master) return reduce_damage_percent_enemy_5;
    if (rankType >= Diamond_I && rankType <= Diamond_III) return reduce_damage_percent_enemy_4;
    if (rankType >= Platinum_I && rankType <= Platinum_III) return reduce_damage_percent_enemy_3;
    if (rankType >= Gold_I && rankType <= Gold_III) return reduce_damage_percent_enemy_2;
    if (rankType >= Silver_I && rankType <= Silver_III) return reduce_damage_percent_enemy_1;
    return reduce_damage_percent_enemy;
}

int ArenaConfigData::CalculateEloPoint(int eloPlayer, int eloEnemy, bool isWin, int coefficient, int least) {
    // The limits keep the result finite.
    auto strength = [](int elo) { return std::pow(10.0, double(std::clamp(float(elo) / 400, -300.f, 300.f))); };
    // The share of a win that the ratings predict: 0.5 for equal players, 10/11 for a lead of 400.
    // With a coefficient of 30 and a least of 5, that leader gets floor(2.7) = 2 for a win, raised
    // to 5, and 27 for a loss.
    auto expected = float(strength(eloPlayer) / (strength(eloPlayer) + strength(eloEnemy)));
    return std::max(least, int(std::floor(std::abs(float(isWin) - expected) * float(coefficient))));
}

bool ArenaConfigData::CheckReply() const {
    // Also refuses NaN, for which both comparisons are false.
    auto isFactor = [](float factor) { return factor >= 0 && factor <= 1000; };
    auto hasFactor = [&](ArenaRankType rankType) { return isFactor(GetReduceDamagePercentEnemy(rankType)); };
    return SurvivalConfigData::CheckReply() && IsPlausibleNumber(coefficientElo) && IsPlausibleNumber(minEloPoint) &&
        isFactor(reduce_damage_percent) && std::ranges::all_of(ValuesOf<ArenaRankType>(), hasFactor);
}
