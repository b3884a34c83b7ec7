/*
 * Brings in its enemies one after another: Begin starts the wave and the boss music and waits for
 * the first enemy's delay, and once triggered, each death of an enemy that is not neutral calls
 * the next.
 */
#include "game/battle/ListSpawnEnemyBoss.hpp"

#include "game/battle/MapController.hpp"
#include "game/combat/DynamicUnit.hpp"
#include "game/core/GameSound.hpp"

REGISTER(ListSpawnEnemyBoss);

void ListSpawnEnemyBoss::Begin() {
    MapController::Instance()->StartWave();
    GameSound::PlayMusic("Boss");
    GameSound::PlaySoundByPath("Audio/Common/SFX_Boss");
    if (standing.IsEmpty() && !enemies.IsEmpty()) Delay(enemies[0].delayTime, {this, &ListSpawnEnemyBoss::SpawnNext});
}

void ListSpawnEnemyBoss::HandleOnEnemyDead(bool isNeutral) {
    if (isTriger && !isNeutral) SpawnNext();
    BaseListSpawn::HandleOnEnemyDead(isNeutral);
}

void ListSpawnEnemyBoss::SpawnNext() {
    if (enemies.IsEmpty()) return;
    SpawnEnemyPoint& next = enemies[0];
    enemies.Remove(next);
    // Appears where the first standing enemy is, or at its own point if none stands.
    SpawnEnemy(next, standing.IsEmpty() ? next.Position() : standing[0].Position());
}
