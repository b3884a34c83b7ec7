// Spawns the units of a battle and answers queries about them.
//     UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Goblin, {12, 0}, {.level = 3});
#pragma once
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/SceneSingleton.hpp"

struct SpawnEnemyPoint;

struct SpawnOptions {
    int level = 0;                                // -1: a hero at the player's own level
    const SpawnEnemyPoint* spawnPoint = nullptr;  // of the map
};

COMPONENT_BASE(UnitManager, SceneSingleton<UnitManager>) {
    Refs<DynamicUnit> units;  // in spawn order; dead units stay until they are deactivated

    // None, with an error in the log, when there is no template "Hero/0000_Zedivi" or "Enemy/1000_Goblin".
    DynamicUnit* SpawnUnit(TeamType teamType, UnitType unitType, Vector2 position, const SpawnOptions& options = {});
    DynamicUnit* SpawnUnit(TeamType teamType, std::shared_ptr<CalculateUnitData> userData, Vector2 position,
                           const SpawnEnemyPoint* spawnPoint = nullptr);
    DynamicUnit* SpawnHero(TeamType teamType, UnitType unitType, Vector2 position) {
        return SpawnUnit(teamType, unitType, position, {.level = -1});
    }
    // A hero driven by the AI. Without userData it has the player's own stats.
    DynamicUnit* SpawnHeroAI(UnitType unitType, Vector2 position, std::shared_ptr<CalculateUnitData> userData, TeamType teamType);
    void PreloadUnit(UnitType unitType);
    static std::string GetPath(UnitType unitType);

    void PauseUnit();  // switches off the AI of all units
    void UnpauseUnit();
    void DisableAllEnemy();

    // ---- queries for living units. "Enemy" means the unit type, whatever its team.
    Refs<DynamicUnit> GetEnemies() const;
    Refs<DynamicUnit> GetEnemyClass(UnitClassType classType) const;
    DynamicUnit* GetEnemy(UnitType unitType) const;
    Refs<DynamicUnit> GetEnemys(UnitType unitType) const;
    Refs<DynamicUnit> GetHeros() const;   // the player's side
    Refs<DynamicUnit> GetHeroAI() const;  // heroes on the other side
    bool IsBossNeedShowHealth() const;
    // Calls for each valid target of the team, or of all; with a radius, for those not farther away sideways.
    template <class F> void ForUnits(TeamType teamType, F && visit) const {
        for (DynamicUnit& unit : units)
            if ((teamType == TeamType::All || unit.teamType == teamType) && unit.IsValidTarget()) visit(unit);
    }
    template <class F> void ForUnits(TeamType teamType, Vector2 position, float radius, F&& visit) const {
        ForUnits(teamType, [&](DynamicUnit& unit) {
            if (std::abs(unit.Position().x - position.x) <= radius) visit(unit);
        });
    }

    void OnEnable(Hook) override;

private:
    void HandleOnUnitSpawn(DynamicUnit & unit);
    void HandleOnUnitDeSpawn(DynamicUnit & unit);
};
