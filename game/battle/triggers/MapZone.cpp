#include "game/battle/triggers/MapZone.hpp"

void MapZone::OnCreate(Hook) {
    zone->OnTriggerEnter += {this, &MapZone::HandleOnTriggerEnter};
    zone->OnTriggerExit += {this, &MapZone::HandleOnTriggerExit};
}

// No ally who plays by himself: what he walks into is not for the player's eyes.
static DynamicUnit* HeroOf(Collider& other) {
    auto* unit = other.Get<DynamicUnit>();
    return unit && unit->teamType == TeamType::Ally && !unit->isDead && !unit->unitAI ? unit : nullptr;
}
void MapZone::HandleOnTriggerEnter(Collider& other) {
    if (DynamicUnit* hero = HeroOf(other)) Enter(*hero);
}
void MapZone::HandleOnTriggerExit(Collider& other) {
    if (DynamicUnit* hero = HeroOf(other)) Exit(*hero);
}
