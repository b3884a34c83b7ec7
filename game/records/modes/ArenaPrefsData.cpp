/*
 * Follows a battle from its start to the answer about its report. The id in nearestPlayerIdFight
 * marks a battle as running; EndBattle turns it into an entry of unreported, where it waits until
 * ForgetUnreported removes it. The list of today's opponents and the log of battles are kept
 * beside this and do not depend on the result.
 */
#include "game/records/modes/ArenaPrefsData.hpp"

#include <algorithm>

#include "game/core/GameSetup.hpp"

void ArenaPrefsData::SetNearestPlayerId(int64_t playerId) {
    // Must come before the new id is stored, or the loss would be booked against the new opponent
    // and the earlier battle forgotten.
    CheckLeftBattle();
    nearestPlayerIdFight = playerId;
    if (std::find(arenaListIgnoreData.begin(), arenaListIgnoreData.end(), playerId) == arenaListIgnoreData.end())
        arenaListIgnoreData.push_back(playerId);
}

// Tests and clears in one step, so a second call returns false and the same battle cannot end
// twice.
bool ArenaPrefsData::CheckAndResetNearestPlayerId() { return std::exchange(nearestPlayerIdFight, -1) != -1; }

void ArenaPrefsData::EndBattle(int64_t time, bool isWin) {
    // Copied first, because the check in the next line sets the field to -1.
    int64_t opponent = nearestPlayerIdFight;
    if (CheckAndResetNearestPlayerId()) unreported.push_back({opponent, time, isWin});
}
void ArenaPrefsData::CheckLeftBattle() {
    if (nearestPlayerIdFight == -1) return;
    // One time for both records, so that the log entry and the unreported battle can be matched by
    // it.
    int64_t now = GameSetup::Time().NowInSeconds();
    AddEnemyAttack(nearestPlayerIdFight, now);
    EndBattle(now, false);
}
void ArenaPrefsData::ForgetUnreported(int64_t time) {
    if (std::erase_if(unreported, [&](const auto& battle) { return battle.time == time; })) SaveData(false, true);
}

void ArenaPrefsData::Add(const ArenaEnemyWinUserData& battle) {
    enemyWins.push_back(battle);
    constexpr size_t most = 100;  // more battles than the arena's log shows
    // The oldest battle is at the front: the 101st entry pushes out the first.
    if (enemyWins.size() > most) enemyWins.erase(enemyWins.begin());
    SaveData(false, false);
}

// The pointer leads into enemyWins, so do not keep it across a call that adds a battle.
const ArenaEnemyWinUserData* ArenaPrefsData::GetEnemyWin(int64_t playerId, int64_t time) const {
    for (const ArenaEnemyWinUserData& battle : enemyWins)
        if (battle.playerId == playerId && battle.time == time) return &battle;
    return nullptr;
}

void ArenaPrefsData::Repair() {
    // Setting the time to 0 ensures that an older save's battle is moved only once.
    if (int64_t time = std::exchange(timeUnreported, 0)) EndBattle(time, isUnreportedWin);
}

void ArenaPrefsData::RefreshData() {
    int64_t endOfDay = GameSetup::Time().EndTimeOfDaySeconds();
    if (nextTimeResetEnemiesWin > endOfDay) {  // stored while the clock was ahead: it would delay the next reset
        nextTimeResetEnemiesWin = endOfDay;
        SaveData(false, false);
    }
    // An equal time means that today's reset is already done.
    if (nextTimeResetEnemiesWin >= endOfDay) return;
    nextTimeResetEnemiesWin = endOfDay;
    arenaListIgnoreData.clear();
}
