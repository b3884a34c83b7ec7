#include "game/battle/MapZone.hpp"

void MapZone::OnCreate(Hook) {
    zone->OnTriggerEnter += {this, &MapZone::HandleOnTriggerEnter};
    zone->OnTriggerExit += {this, &MapZone::HandleOnTriggerExit};
}

static DynamicUnit* AllyOf(Collider& other) {
    auto* unit = other.Get<DynamicUnit>();
    return unit && unit->teamType == TeamType::Ally && !unit->isDead ? unit : nullptr;
}
void MapZone::HandleOnTriggerEnter(Collider& other) {
    if (DynamicUnit* ally = AllyOf(other)) Enter(*ally);
}
void MapZone::HandleOnTriggerExit(Collider& other) {
    if (DynamicUnit* ally = AllyOf(other)) Exit(*ally);
}
