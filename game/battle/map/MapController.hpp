// The gameplay part of a battle's map: waves, walls, the hero's starting point, the camera's bounds.
#pragma once
#include "engine/sound/SoundClip.hpp"
#include "game/core/SceneSingleton.hpp"
#include "game/core/constants/UnitType.hpp"

struct BaseListSpawn;
struct DynamicUnit;
struct ListSpawnEnemy;

struct COMPONENT_BASE(MapController, SceneSingleton<MapController>) {
    FIELD(float, delayTimeComplete, 3);  // seconds between the last blow and the result
    FIELD(Vector2, offset, 25, 2);       // middle of the area that the camera may show, in metres
    FIELD(Vector2, size, 80, 14);        // width and height of that area
    FIELD(SoundClip, music);
    FIELD(int, level, 1);     // level of the enemies whose spawn point sets none; the campaign's stages have their own
    FIELD(bool, isLeftHero);  // the hero begins facing left
    FIELD(float, upgradeDamageMultiplier);  // 0.1 raises the damage of enemies by 10 %; the next three fields work alike
    FIELD(float, upgradeHealthMultiplier);
    FIELD(float, upgradeArmorMultiplier);
    FIELD(float, upgradeResistanceMultiplier);
    FIELD(float, addReduceCritDamagePercent);
    FIELD(Ref<SceneObject>, goCutsceneTutorial);  // replaces the scenery at the end of the tutorial
    FIELD(Ref<SceneObject>, goEnviroment);

    void Init();  // called when the battle is ready for enemies
    Vector2 HeroSpawnPosition() const;
    float DelayTimeComplete() const { return isCheatEndGame ? 1 : delayTimeComplete; }
    bool isCheatEndGame = false;  // a developer has ended the battle

    int GetWaveNumber() const;          // number of waves that have begun
    std::string GetWaveInfo() const;    // such as "Wave 2/4"
    void StartWave();                   // reports that another wave has begun
    Refs<ListSpawnEnemy> spawnEnemies;  // the waves

private:
    Refs<BaseListSpawn> fights;  // waves and boss fights. The battle is won when all are over
    void HandleOnOnUnitSpawn(DynamicUnit& unit);
    void HandleOnLastEnemySpawned();
    void BringBack();
    void FindEnds();
    Routine Preload();
    float leftEnd = 0, rightEnd = 0;
};
