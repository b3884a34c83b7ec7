// Runs an arena battle: spawns and switches the opponent's heroes, keeps the time limit and decides the result. It is part of the
// arena's map.
#pragma once
#include "game/core/SceneSingleton.hpp"
#include "game/heroes/ai/RankDifficultyData.hpp"
#include "game/heroes/sets/SetEquipments.hpp"

class UnitUserData;
struct BaseHero;
struct Hit;
enum class BattleResultType : int;
enum class UnitType : int;

struct COMPONENT_BASE(ArenaManager, SceneSingleton<ArenaManager>) {
    FIELD(Vector2, positionAI);                               // where the opponent enters
    FIELD(std::vector<RankDifficultyData>, difficultyDatas);  // one for each ArenaServerRankType
    CHILD(SetEquipments, setEquipments);                      // the opponent's set bonuses

    std::vector<std::shared_ptr<UnitUserData>> unitDatas;  // the opponent's one or two heroes
    Ref<BaseHero> unit;                                    // the opponent's fighting hero
    float timePlaying = 0;                                 // whole seconds since the battle began, in real time

    void Init();  // call it when the player's hero has been placed
    void Play();  // call it when the opening screen is over
    void OnComplete(BattleResultType result);
    bool AIChangeHero(bool force, bool isImmortal);  // force: ignores the wait between switches; isImmortal: for one second
    // Health of the opponent's waiting hero, from 0 to 1; 0 if there is none.
    float GetHealthPercentUnitSub() const { return unitDatas.size() > 1 ? healthPercentUnit[1 - active] : 0; }
    std::shared_ptr<UnitUserData> GetUnit(UnitType unitType) const;
    void CheatOnHitEnemy();  // for developers: leaves the opponent's hero with 1 health

    void OnStart(Hook) override;
    void OnDisable(Hook) override { CancelInvoke(); }

private:
    void StartClock();
    void StepClock();
    void SpawnUnit(size_t index, Vector2 position);
    void ShowEnemy() const;
    void OnUnitDead(const Hit& hit);

    size_t active = 0;  // index of the fighting hero
    std::array<float, 2> healthPercentUnit{1, 1};
    double timeCountDowChangeHero = 0;  // game time from which the opponent may switch heroes again
    int64_t timeStartSeconds = 0;
};
