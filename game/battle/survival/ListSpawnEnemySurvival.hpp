// Turns its spawn points into endless waves, in their order: ten spawn points for a normal wave, one for every fifth wave.
// After the last spawn point it starts again with higher levels.
#pragma once
#include "game/battle/map/BaseListSpawn.hpp"
#include "game/records/modes/SurvivalUserData.hpp"

struct Hit;

struct EnemyLevelOffset {
    FIELD(UnitType, unitType, UnitType::None);
    FIELD(float, levelOffset);  // levels added for each wave of the run, from the second loop on
};

struct COMPONENT_BASE(ListSpawnEnemySurvival, BaseListSpawn) {
    FIELD(std::vector<EnemyLevelOffset>, enemyLevelOffsets);
    FIELD(float, enemyDelay, 1);   // seconds before each spawn
    FIELD(float, bossDelay, 4);    // seconds before the next wave, if the last enemy killed was very dangerous
    FIELD(float, normalDelay, 2);  // seconds before the next wave in all other cases, and before the first

    int enemySpawnedCount = 0;  // enemies of this wave that are not dead yet
    int lastEnemyIndex = 0;     // index of the first spawn point of this wave

    int GetLevelOffset(UnitType enemyType, int wave) const;
    int GetLevel(const SpawnEnemyPoint& item, int wave) const;  // the level to assume for an enemy of a skipped wave

    // ---- for skipping waves
    // Estimates the kills, points and time of the skipped waves. firstIndex: index of the first spawn point of `wave`.
    SurvivalScoreSave CalculateEnemyDeadPointPoint(int firstIndex, int wave, int nextWave) const;
    void CalculateWaveLevel();  // sets the number of the loop (SurvivalManager::level) from the wave
    void ResetAndSpawmLoop();   // starts the next wave at once, with the first spawn point

    // ---- for developers
    void ShowInfo() const;
    void LogWaveBoss() const;

    void OnInit(Hook) override;

protected:
    void Begin() override;

private:
    void SpawnLoop();
    Routine SpawnWave(int enemyQuantity, bool isBoss);
    void SpawnItem(const SpawnEnemyPoint& item);
    void SpawnEnemy2Form(UnitType enemyType, Vector2 position);
    void Spawn(UnitType enemyType, Vector2 position, int level, const SpawnEnemyPoint* point);
    void OnUnitDead(const Hit& hit);
    void CountDeath(bool isVeryDangerous);
    void ScheduleWave(float delay);
    Routine ShowCard();

    int enemySpawmRuntime = 0;  // living enemies, without neutral ones
    int vuzozudiDemonLevel = 0;
    Routine spawning, nextWave;
};
