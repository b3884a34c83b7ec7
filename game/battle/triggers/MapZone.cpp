#include "game/battle/triggers/MapZone.hpp"

#include "game/battle/BattleManager.hpp"

void MapZone::OnCreate(Hook) {
    zone->OnTriggerEnter += {this, &MapZone::HandleOnTriggerEnter};
    zone->OnTriggerExit += {this, &MapZone::HandleOnTriggerExit};
}

// The support ally does not set off zones: dialogs and camera moves are meant for the player's hero.
static DynamicUnit* HeroOf(Collider& other) {
    auto* unit = other.Get<DynamicUnit>();
    if (!unit || unit->teamType != TeamType::Ally || unit->isDead) return nullptr;
    bool isPlayer = BattleManager::Instance() && BattleManager::Instance()->player == unit;  // a tester may hand it to the AI
    return isPlayer || !unit->unitAI ? unit : nullptr;
}
void MapZone::HandleOnTriggerEnter(Collider& other) {
    if (DynamicUnit* hero = HeroOf(other)) Enter(*hero);
}
void MapZone::HandleOnTriggerExit(Collider& other) {
    if (DynamicUnit* hero = HeroOf(other)) Exit(*hero);
}
