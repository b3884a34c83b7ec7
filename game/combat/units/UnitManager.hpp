// Spawns the units of a battle and answers queries about them.
//     UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Goblin, {12, 0}, {.level = 3});
#pragma once
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/SceneSingleton.hpp"

struct SpawnEnemyPoint;

struct SpawnOptions {
    int level = 0;                                // counted from 0; ignored for heroes, who have their saved level
    const SpawnEnemyPoint* spawnPoint = nullptr;  // the map's spawn point of this unit, if any
};

struct COMPONENT_BASE(UnitManager, SceneSingleton<UnitManager>) {
    Refs<DynamicUnit> units;  // all units in spawn order; dead units stay until they are deactivated

    // Null, with an error in the log, if there is no template such as "Hero/0000_Zedivi" or "Enemy/1000_Goblin".
    DynamicUnit* SpawnUnit(TeamType teamType, UnitType unitType, Vector2 position, const SpawnOptions& options = {});
    DynamicUnit* SpawnUnit(TeamType teamType, std::shared_ptr<CalculateUnitData> userData, Vector2 position,
                           const SpawnEnemyPoint* spawnPoint = nullptr);
    DynamicUnit* SpawnHero(TeamType teamType, UnitType unitType, Vector2 position) {
        return SpawnUnit(teamType, unitType, position, {.level = -1});
    }
    // A hero controlled by the AI. Without userData it has the stats of the player's own hero.
    DynamicUnit* SpawnHeroAI(UnitType unitType, Vector2 position, std::shared_ptr<CalculateUnitData> userData, TeamType teamType);
    void PreloadUnit(UnitType unitType);
    static std::string GetPath(UnitType unitType);

    void PauseUnit();  // switches off the AI of all units
    void UnpauseUnit();
    void DisableAllEnemy();

    // ---- queries for living units. "Enemy" refers to the type of unit, not to its team.
    Refs<DynamicUnit> GetEnemies() const;
    Refs<DynamicUnit> GetEnemyClass(UnitClassType classType) const;
    DynamicUnit* GetEnemy(UnitType unitType) const;
    Refs<DynamicUnit> GetEnemys(UnitType unitType) const;
    Refs<DynamicUnit> GetHeros() const;   // all units on the player's side
    Refs<DynamicUnit> GetHeroAI() const;  // heroes on the other side
    bool IsBossNeedShowHealth() const;    // whether the HUD has a boss or mini-boss to show on its boss bar

    // ---- queries for valid targets of a class, e.g. FindUnits<BaseEnemy>(TeamType::Enemy); distances are horizontal
    template <class T = DynamicUnit> Refs<T> FindUnits(TeamType teamType) const { return FindAll<T>({}, 0, teamType, false); }
    template <class T = DynamicUnit>
    Refs<T> FindUnits(Vector2 position = {}, float radius = 20, TeamType teamType = TeamType::All) const {
        return FindAll<T>(position, radius, teamType, true);
    }
    template <class T = DynamicUnit>
    Refs<T> FindAll(Vector2 position, float radius, TeamType teamType, bool checkPosition) const {
        Refs<T> found;
        for (DynamicUnit& unit : units) {
            auto* wanted = unit.As<T>();
            if (!wanted || (teamType != TeamType::All && unit.teamType != teamType) || !unit.IsValidTarget()) continue;
            if (!checkPosition || std::abs(unit.Position().x - position.x) <= radius) found.Add(*wanted);
        }
        return found;
    }

    void OnEnable(Hook) override;

private:
    void HandleOnUnitSpawn(DynamicUnit& unit);
    void HandleOnUnitDeSpawn(DynamicUnit& unit);
};
