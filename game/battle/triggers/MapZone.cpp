#include "game/battle/triggers/MapZone.hpp"

#include "game/combat/GamePlayUtility.hpp"

void MapZone::OnCreate(Hook) {
    zone->OnTriggerEnter += {this, &MapZone::HandleOnTriggerEnter};
    zone->OnTriggerExit += {this, &MapZone::HandleOnTriggerExit};
}

DynamicUnit* MapZone::VisitorOf(Collider& other) const {
    auto* unit = other.Get<DynamicUnit>();
    if (!unit) return nullptr;
    Visitor wanted = ReactsTo();
    bool needsAlly = wanted == Visitor::Ally || wanted == Visitor::AllyHero;
    bool needsHero = wanted == Visitor::Hero || wanted == Visitor::AllyHero;
    if (needsAlly && unit->teamType != TeamType::Ally) return nullptr;
    return needsHero && !GamePlayUtility::IsHero(unit->unitType) ? nullptr : unit;
}
void MapZone::HandleOnTriggerEnter(Collider& other) {
    if (DynamicUnit* unit = VisitorOf(other)) Enter(*unit);
}
void MapZone::HandleOnTriggerExit(Collider& other) {
    if (DynamicUnit* unit = VisitorOf(other)) Exit(*unit);
}
