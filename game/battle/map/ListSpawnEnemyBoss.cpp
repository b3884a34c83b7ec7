#include "game/battle/map/ListSpawnEnemyBoss.hpp"

#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/GameSound.hpp"

REGISTER(ListSpawnEnemyBoss);

void ListSpawnEnemyBoss::Begin() {
    MapController::Instance()->StartWave();
    GameSound::PlayMusic("Boss");
    GameSound::PlaySoundByPath("Audio/Common/SFX_Boss");
    if (standing.IsEmpty() && !enemies.IsEmpty()) Delay(enemies[0].delayTime, {this, &ListSpawnEnemyBoss::SpawnNext});
}

void ListSpawnEnemyBoss::HandleOnEnemyDead(bool isNeutral) {
    if (isTriger && !isNeutral && !enemies.IsEmpty()) {
        if (Ref<BattleSceneManager> hud = BattleSceneManager::Instance())
            hud->battleTitle->SetData(GameLocalize::GetNameBoss(enemies[0].enemyType));
        SpawnNext();
    }
    BaseListSpawn::HandleOnEnemyDead(isNeutral);
}

void ListSpawnEnemyBoss::SpawnNext() {
    SpawnEnemyPoint& next = enemies[0];
    enemies.Remove(next);
    SpawnEnemy(next, standing.IsEmpty() ? next.Position() : standing[0].Position());
}
