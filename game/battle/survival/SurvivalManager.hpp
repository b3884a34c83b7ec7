// State and rules of a survival run: wave, kills, score, checkpoints, the wave skip and the soul stones. It is part of every
// survival map, beside the ListSpawnEnemySurvival that drives it.
#pragma once
#include "game/battle/survival/SoulStoneItemData.hpp"
#include "game/core/SceneSingleton.hpp"
#include "game/records/modes/SurvivalUserData.hpp"

struct Hit;
enum class DangerousType : int;

struct COMPONENT_BASE(SurvivalManager, SceneSingleton<SurvivalManager>) {
    FIELD(int, waveDivide, 5);  // number of waves from one bonus to the next
    FIELD(int, bonusWavePoint, 100);
    // Points for killing an enemy of the first level, by how dangerous it is.
    FIELD(int, lowEnemyDeadPoint, 10);
    FIELD(int, normalEnemyDeadPoint, 30);
    FIELD(int, highEnemyDeadPoint, 50);
    FIELD(int, veryHighEnemyDeadPoint, 100);

    int level = 1;           // number of the current loop through all waves
    int enemyDie = 0;        // kills in this run
    int enemyDeadPoint = 0;  // points for all kills in this run
    int Wave() const { return wave; }
    void SetWave(int value);  // also saves the score at checkpoints, and reports the wave to the quests

    int GetTotalRewardPoint() const;                                  // the score of the run so far
    SurvivalScoreSave GetScoreSave() const;                           // wave, score, time and kills, to store as a checkpoint
    int GetEnemyDeadPoint(int enemyLevel, DangerousType type) const;  // enemyLevel counts from 0

    // ---- soul stones
    bool CanShowPanelSoulStone() const { return !soulStoneDatas.empty(); }
    // A stone to offer after this wave; none if all stats have reached their limits.
    std::optional<SoulStoneItemData> GetRandomSoulStone(int atWave) const;
    // Adds the stone. If canRefresh is false, call RefreshSoulStone after the last one.
    void SelectSoulStone(const SoulStoneItemData& item, bool canRefresh);
    void RefreshSoulStone();  // applies the chosen soul stones to the fighting hero
    const CustomStatItemData* GetSoulStoneStack(CustomStatKeyType key) const;
    std::string GetStackText(CustomStatKeyType key) const;  // the sum of the chosen stones for this stat; "0" if there are none

    // ---- skipping waves: once in a run, for watching a video
    void OnClickSkipSurvival(Action<bool> callback = {});  // offers the video; calls back, with true, only after a skip
    // The wave that the player must reach for the next skip. With canCheckMax: the wave to which a skip leads now, plus
    // SurvivalWaveSkipOffset, which SkipTarget subtracts again.
    int GetNextWaveSkip(bool canCheckMax) const;
    bool CanSkip() const;
    void SkipToWave(int target);

    void OnCreate(Hook) override;
    void OnStart(Hook) override;
    void OnDisable(Hook) override;

private:
    void OnUnitDead(const Hit& hit);
    void OnPlayerSkill();
    void HandleOnSkip(int target, const Action<bool>& callback);
    void Pause(bool isPause);
    int CalculateScore(int atWave, int killPoints, double seconds) const;
    int SkipTarget() const;
    bool IsGain(const SurvivalScoreSave& checkpoint, int target) const;

    int wave = 0;
    bool canSkip = true;
    std::vector<CustomStatItemData> soulStones;     // the sum of the chosen stones, for each stat
    std::vector<SoulStoneStatData> soulStoneDatas;  // the stats that are still offered
};
