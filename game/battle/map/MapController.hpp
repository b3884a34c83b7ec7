// Gameplay of a battle's map: waves, walls, the hero's starting point, the camera's bounds.
#pragma once
#include "engine/sound/SoundClip.hpp"
#include "game/core/SceneSingleton.hpp"
#include "game/core/constants/UnitType.hpp"

struct BaseListSpawn;
struct DynamicUnit;
struct ListSpawnEnemy;

struct COMPONENT_BASE(MapController, SceneSingleton<MapController>) {
    FIELD(float, delayTimeComplete, 3);  // between the last blow and the result
    FIELD(Vector2, offset, 25, 2);       // middle and size of what the camera may show
    FIELD(Vector2, size, 80, 14);
    FIELD(SoundClip, music);
    FIELD(int, level, 1);                   // of enemies whose point has none of its own
    FIELD(int, levelsPerMode);              // are added for each harder mode, unless the point names its level there
    FIELD(bool, isLeftHero);                // the hero begins facing left
    FIELD(float, upgradeDamageMultiplier);  // enemies are stronger by this share
    FIELD(float, upgradeHealthMultiplier);
    FIELD(float, upgradeArmorMultiplier);
    FIELD(float, upgradeResistanceMultiplier);
    FIELD(float, addReduceCritDamagePercent);
    FIELD(Ref<SceneObject>, goCutsceneTutorial);  // closes the tutorial, in place of the scenery
    FIELD(Ref<SceneObject>, goEnviroment);

    void Init();  // when the battle is ready for enemies
    Vector2 HeroSpawnPosition() const;
    float DelayTimeComplete() const { return isCheatEndGame ? 1 : delayTimeComplete; }
    bool isCheatEndGame = false;

    int GetWaveNumber() const;        // as many have begun
    std::string GetWaveInfo() const;  // "Wave 2/4"
    void StartWave();                 // one more has begun
    Refs<ListSpawnEnemy> spawnEnemies;

private:
    Refs<BaseListSpawn> fights;  // waves and bosses: the battle is won when all are over
    void HandleOnOnUnitSpawn(DynamicUnit& unit);
    void HandleOnLastEnemySpawned();
    void BringBack();
    bool IsWallBetween(float left, float right) const;
    void FindEnds();
    Routine Preload();
    float leftEnd = 0, rightEnd = 0;
};
