/*
 * Subscribes to the zone's trigger events and passes them on to Enter and Exit, but only for a
 * unit that BattleManager::IsPlayer accepts.
 */
#include "game/battle/triggers/MapZone.hpp"

#include "game/battle/BattleManager.hpp"

void MapZone::OnCreate(Hook) {
    zone->OnTriggerEnter += {this, &MapZone::HandleOnTriggerEnter};
    zone->OnTriggerExit += {this, &MapZone::HandleOnTriggerExit};
}

void MapZone::HandleOnTriggerEnter(Collider& other) {
    if (auto* unit = other.Get<DynamicUnit>(); BattleManager::IsPlayer(unit)) Enter(*unit);
}
void MapZone::HandleOnTriggerExit(Collider& other) {
    if (auto* unit = other.Get<DynamicUnit>(); BattleManager::IsPlayer(unit)) Exit(*unit);
}
