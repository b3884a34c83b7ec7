/*
 * Turns a group into a chain of bosses: each death spawns the next point in the list through
 * SpawnNext, while the base class keeps the counters and walls.
 */
#include "game/battle/map/ListSpawnEnemyBoss.hpp"

#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/map/EnemyTimeDelayUtillity.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"

REGISTER(ListSpawnEnemyBoss);

void ListSpawnEnemyBoss::OnInit(Hook) {
    // standing is filled by BaseListSpawn::OnInit, so that has to run before this.
    if (standing.IsEmpty()) return;
    enemySpawned = standing[0];
    positionBoss = enemySpawned->Position();
    for (DynamicUnit& unit : standing) unit.OnDead += {this, &ListSpawnEnemyBoss::HandleOnDead};
}

void ListSpawnEnemyBoss::Begin() {
    MapController::Instance()->StartWave();
    Sound::PlayMusic(music ? music.ToText() : "Audio/Music/Boss");
    GameSound::PlaySoundByPath("Audio/Common/SFX_Boss");
    if (enemySpawned) WakeAfterDelay(*enemySpawned);
    // An empty positionBoss means that there was no standby unit, so no death would start the
    // chain.
    if (!positionBoss && !enemies.IsEmpty())
        EnemyTimeDelayUtillity::Instance()->AddData(enemies[0].delayTime, {this, &ListSpawnEnemyBoss::SpawnNext});
}

void ListSpawnEnemyBoss::HandleOnDead() { EnemyTimeDelayUtillity::Instance()->DecreaseTime(); }

void ListSpawnEnemyBoss::HandleOnEnemyDead(bool counts) {
    SpawnNext();
    BaseListSpawn::HandleOnEnemyDead(counts);
}

void ListSpawnEnemyBoss::SpawnNext() {
    if (enemies.IsEmpty()) return;
    SpawnEnemyPoint& next = enemies[0];
    // Removed before the spawn: a failed spawn counts as a death and calls SpawnNext again, which
    // must find the following point.
    enemies.Remove(next);
    // Once enemySpawned is gone, positionBoss keeps its last value for the bosses that follow.
    if (enemySpawned) positionBoss = enemySpawned->Position();
    SpawnEnemy(next, positionBoss.value_or(next.Position()));
}

DynamicUnit* ListSpawnEnemyBoss::SpawnEnemy(const SpawnEnemyPoint& point, Vector2 position) {
    Ref<BattleSceneManager> hud = BattleSceneManager::Instance();
    if (hud && GamePlayUtility::IsUnitFace2(point.enemyType))
        hud->battleTitle->SetData(GameLocalize::GetNameBoss(point.enemyType));
    return BaseListSpawn::SpawnEnemy(point, position);
}
