// Opponents and unreported results of arena battles on this device.
#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

struct ArenaEnemyWinUserData {
    KEYED("01", int64_t, playerId);
    KEYED("02", int64_t, time);
    KEYED("03", bool, isAttack);  // true for an attack, false for a revenge
};

struct ArenaUnreportedBattle {
    KEYED("01", int64_t, playerId);  // id of the opponent
    KEYED("02", int64_t, time);
    KEYED("03", bool, isWin);
};

class ArenaPrefsData : public RoamingData<ArenaPrefsData> {
public:
    using PlayerIds = std::vector<int64_t>;
    KEYED("03", PlayerIds, arenaFindPlayerIdData);                 // opponents that the current search offers
    KEYED("04", int64_t, nearestPlayerIdFight, -1);                // opponent of the running battle; -1: none
    KEYED("05", std::vector<ArenaEnemyWinUserData>, enemyWins);    // the latest battles that started on this device
    KEYED("06", int64_t, nextTimeResetEnemiesWin);                 // time when arenaListIgnoreData is cleared
    KEYED("07", PlayerIds, arenaListIgnoreData);                   // today's opponents, which searches leave out
    KEYED("08", int64_t, timeUnreported);                          // in older saves: time of the only unreported battle
    KEYED("09", bool, isUnreportedWin);                            // in older saves: whether the player has won it
    KEYED("010", std::vector<ArenaUnreportedBattle>, unreported);  // battles whose reports the server has not answered yet

    void SetNearestPlayerId(int64_t playerId);  // call it when a battle against this player begins
    bool CheckAndResetNearestPlayerId();        // forgets a running battle; returns whether there was one
    void EndBattle(int64_t time, bool isWin);   // ends the running battle, which must then be reported
    void CheckLeftBattle();                     // if a battle was left without a result, counts it as lost
    void ForgetUnreported(int64_t time);
    void AddEnemyAttack(int64_t playerId, int64_t time) { Add({playerId, time, true}); }
    void AddEnemyRevenge(int64_t playerId, int64_t time) { Add({playerId, time, false}); }
    // Null if the battle started on another device, or is too old.
    const ArenaEnemyWinUserData* GetEnemyWin(int64_t playerId, int64_t time) const;
    void Repair() override;
    void RefreshData() override;

private:
    void Add(const ArenaEnemyWinUserData& battle);
};
