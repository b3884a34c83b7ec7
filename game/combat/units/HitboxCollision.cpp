/*
 * Passes the bounding box's trigger contacts on to the listeners: units through OnTrigger,
 * obstacles through OnTriggerObstacle, and a unit tagged Obstacle through both.
 */
#include "game/combat/units/HitboxCollision.hpp"

#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/constants/TagConstants.hpp"

REGISTER(HitboxCollision);

void HitboxCollision::OnCreate(Hook) { boundingBox->OnTriggerEnter += {this, &HitboxCollision::HandleOnTriggerEnter}; }

void HitboxCollision::HandleOnTriggerEnter(Collider& other) {
    if (auto* unit = other.Get<DynamicUnit>()) OnTrigger(*unit, other);
    if (other.Object().tag == TagConstants::Obstacle) OnTriggerObstacle(other);
}
