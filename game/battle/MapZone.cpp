#include "game/battle/MapZone.hpp"

void MapZone::OnCreate(Hook) {
    zone->OnTriggerEnter += {this, &MapZone::HandleOnTriggerEnter};
    zone->OnTriggerExit += {this, &MapZone::HandleOnTriggerExit};
}

// Not one who plays by himself: what he walks into is not for the player's eyes.
static DynamicUnit* AllyOf(Collider& other) {
    auto* unit = other.Get<DynamicUnit>();
    return unit && unit->teamType == TeamType::Ally && !unit->isDead && !unit->unitAI ? unit : nullptr;
}
void MapZone::HandleOnTriggerEnter(Collider& other) {
    if (DynamicUnit* ally = AllyOf(other)) Enter(*ally);
}
void MapZone::HandleOnTriggerExit(Collider& other) {
    if (DynamicUnit* ally = AllyOf(other)) Exit(*ally);
}
