#include "game/battle/map/ListSpawnEnemy.hpp"

#include "game/battle/map/EnemyTimeDelayUtillity.hpp"
#include "game/battle/map/MapController.hpp"

REGISTER(ListSpawnEnemy);

void ListSpawnEnemy::OnInit(Hook) { InvokeRepeating(&ListSpawnEnemy::IUpdateDecreaseTime, 3, 3); }

// While no enemy of this wave is alive, makes the next enemy come sooner.
void ListSpawnEnemy::IUpdateDecreaseTime() {
    if (numberEnemyAlive < 1) EnemyTimeDelayUtillity::Instance()->DecreaseTime();
}

void ListSpawnEnemy::Begin() {
    MapController::Instance()->StartWave();
    BaseListSpawn::Begin();
}
