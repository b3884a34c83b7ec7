/*
 * Runs one group's fight from the trigger zone to the last death that counts. OnInit collects the
 * walls and spawn points and spawns the standby units; a trigger then closes walls and queues
 * spawns and wake-ups in EnemyTimeDelayUtillity. Deaths lower the counters, and CheckClear opens
 * the way and raises onLastEnemySpawned when no enemy remains. OnInit has to run first, since the
 * lists and counters come from it.
 */
#include "game/battle/map/BaseListSpawn.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/battle/map/EnemyTimeDelayUtillity.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/sound/SoundType.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

void BaseListSpawn::OnInit(Hook) {
    bounds = Object().GetAllInChildren<MapBound>();
    for (MapBound& wall : bounds)
        if (wall.boundType == MapBoundType::TriggerCollider) wall.Trigger += {this, &BaseListSpawn::HandleOnBoundTrigger};
    // Forced, so these walls vanish without animation, sound or fade. HideWhenClear walls keep the
    // state they have in the scene.
    for (MapBoundType type : {MapBoundType::ShowWhenClear, MapBoundType::ShowWhenTrigger, MapBoundType::BlockPort})
        SetWalls(type, false, true);

    for (SpawnEnemyPoint& point : Object().GetAllInChildren<SpawnEnemyPoint>()) {
        // Counted before the spawn, because SpawnEnemy takes the point off again if no unit comes.
        numberEnemyRemain += Counts(point);
        if (!point.IsStandby()) {
            enemies.Add(point);
        } else if (DynamicUnit* unit = SpawnEnemy(point, point.Position())) {
            unit->SetFlipCharacter(point.isLeft);
            standing.Add(*unit);
        }
    }
}

void BaseListSpawn::SetWalls(MapBoundType type, bool isActive, bool force) {
    for (MapBound& wall : bounds)
        if (wall.boundType == type) wall.SetState(isActive, force);
}

bool BaseListSpawn::HasWall(MapBoundType type) const {
    for (const MapBound& wall : bounds)
        if (wall.boundType == type) return true;
    return false;
}

// ---- the fight begins

void BaseListSpawn::HandleOnBoundTrigger() {
    // exchange returns the old value, so the first entry passes, and BeginsAgain is asked only
    // from the second entry on.
    if (std::exchange(isTriger, true) && !BeginsAgain()) return;
    Begin();
    SetWalls(MapBoundType::ShowWhenTrigger, true);
    SetWalls(MapBoundType::BlockPort, true);
    if (HasWall(MapBoundType::BlockPort)) GameSound::PlaySound(SoundType::BlockPort);
    if (HasWall(MapBoundType::ZoomWhenTrigger) && CameraController::Instance()) CameraController::Instance()->ZoomCamera(10);
    // Ends the fight at once if no enemy has to die, for example with neutral spawn points only;
    // otherwise the walls just closed would stay shut.
    CheckClear();
}

void BaseListSpawn::WakeAfterDelay(DynamicUnit& unit) {
    EnemyTimeDelayUtillity::Instance()->AddData(unit.spawnData->delayTime, {this, &BaseListSpawn::Wake, Ref<DynamicUnit>(unit)});
}
void BaseListSpawn::Wake(Ref<DynamicUnit> unit) {
    if (auto* enemy = unit.As<BaseEnemy>()) enemy->SetAppearEnd();
}

// All delays count from the trigger, not from each other: delays of 2 and 5 seconds are due 2 and
// 5 seconds after it.
void BaseListSpawn::Begin() {
    for (SpawnEnemyPoint& point : enemies)
        EnemyTimeDelayUtillity::Instance()->AddData(point.delayTime,
                                                    {this, &BaseListSpawn::SpawnPoint, Ref<SpawnEnemyPoint>(point)});
    for (DynamicUnit& unit : standing) {
        unit.SetCanTakeDamage(true);  // allows a hit to wake the unit early
        WakeAfterDelay(unit);
    }
}

void BaseListSpawn::SpawnPoint(Ref<SpawnEnemyPoint> point) {
    const BattleManager& battle = *BattleManager::Instance();
    // Checked after the delay, as the battle may have ended in the meantime.
    if (!battle.isEnded && !battle.IsLastEnemyDead()) SpawnEnemy(*point, point->Position());
}

DynamicUnit* BaseListSpawn::SpawnEnemy(const SpawnEnemyPoint& point, Vector2 position) {
    int level = point.GetLevel(BattleStartData::Instance().GetIndexLevel());
    DynamicUnit* unit = UnitManager::Instance()->SpawnUnit(TeamType::Enemy, point.enemyType, position, {level, &point});
    // Must come before the check of unit, since a failed spawn is booked as a death:
    // numberEnemyAlive goes from 0 to 1 and back, and numberEnemyRemain from 3 to 2.
    numberEnemyAlive += Counts(point);
    if (unit) unit->OnDead += {this, &BaseListSpawn::HandleOnEnemyDead, Counts(point)};
    else HandleOnEnemyDead(Counts(point));  // a failed spawn must not block the wave
    return unit;
}

// ---- the fight ends

void BaseListSpawn::HandleOnEnemyDead(bool counts) {
    // As a number, counts is 1 or 0, so neutral enemies change neither counter.
    numberEnemyRemain -= counts;
    numberEnemyAlive -= counts;
    CheckClear();
}

void BaseListSpawn::CheckClear() {
    // Standby units that die before the trigger lower the counters but cannot end the fight.
    if (!isTriger || isCleared || numberEnemyRemain > 0) return;
    isCleared = true;
    SetWalls(MapBoundType::HideWhenClear, false);
    SetWalls(MapBoundType::ShowWhenClear, true);
    SetWalls(MapBoundType::BlockPort, false);
    onLastEnemySpawned();
}
