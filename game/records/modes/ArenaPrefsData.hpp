#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

struct ArenaEnemyWinUserData {
    KEYED("01", int64_t, playerId);
    KEYED("02", int64_t, time);
    KEYED("03", bool, isAttack);  // otherwise a revenge
};

// Whom the player has met in the arena.
class ArenaPrefsData : public RoamingData<ArenaPrefsData> {
public:
    using PlayerIds = std::vector<int64_t>;
    KEYED("03", PlayerIds, arenaFindPlayerIdData);               // offered by the running search
    KEYED("04", int64_t, nearestPlayerIdFight, -1);              // the opponent of the battle that is under way; -1: none is
    KEYED("05", std::vector<ArenaEnemyWinUserData>, enemyWins);  // the last that began on this device
    KEYED("06", int64_t, nextTimeResetEnemiesWin);
    KEYED("07", PlayerIds, arenaListIgnoreData);  // fought today: searches leave them out
    KEYED("08", int64_t, timeUnreported);         // when that battle ended, while no server has answered its report; else 0
    KEYED("09", bool, isUnreportedWin);

    void SetNearestPlayerId(int64_t playerId);
    bool CheckAndResetNearestPlayerId();  // whether a battle was under way
    void AddEnemyAttack(int64_t playerId, int64_t time) { Add({playerId, time, true}); }
    void AddEnemyRevenge(int64_t playerId, int64_t time) { Add({playerId, time, false}); }
    const ArenaEnemyWinUserData* GetEnemyWin(int64_t playerId, int64_t time) const;  // none when it began elsewhere
    void RefreshData() override;

private:
    void Add(const ArenaEnemyWinUserData& battle);
};
