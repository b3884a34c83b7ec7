// The arena's season times and rules, as sent by the server.
#pragma once
#include "game/config/modes/ArenaRankType.hpp"
#include "game/heroes/ai/ArenaServerRankType.hpp"
#include "game/server/services/SurvivalConfigData.hpp"

// Elo bands of the server's tiers. The client does not use them.
struct ArenaRankingPoint {
    KEYED("rank", ArenaServerRankType, rank);
    KEYED("elo_min", int, EloMin);
    KEYED("elo_0", int, Elo0);
    KEYED("elo_1", int, Elo1);
    KEYED("elo_2", int, Elo2);
};

class ArenaConfigData : public SurvivalConfigData {
public:
    KEYED("ranking_point", std::vector<ArenaRankingPoint>, rankingPoint);
    KEYED("coefficient_elo", int, coefficientElo);
    KEYED("min_elo_point", int, minEloPoint);
    // Factors for the damage that heroes deal. The first is for the player's heroes. The others are for the opponent's: one for
    // each tier that the player can be in, from Bronze to Champion.
    FIELD(float, reduce_damage_percent);
    FIELD(float, reduce_damage_percent_enemy);
    FIELD(float, reduce_damage_percent_enemy_1);
    FIELD(float, reduce_damage_percent_enemy_2);
    FIELD(float, reduce_damage_percent_enemy_3);
    FIELD(float, reduce_damage_percent_enemy_4);
    FIELD(float, reduce_damage_percent_enemy_5);
    FIELD(float, reduce_damage_percent_enemy_6);
    FIELD(float, reduce_damage_percent_enemy_7);

    float GetReduceDamagePercentEnemy(ArenaRankType rankType) const;
    // The number of points by which a battle changes the player's Elo, without the sign.
    static int CalculateEloPoint(int eloPlayer, int eloEnemy, bool isWin, int coefficient, int least);

    bool CheckReply() const;  // false for impossible values: GameClient then refuses the reply
};
