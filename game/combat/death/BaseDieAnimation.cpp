/*
 * Routes the body's collisions to OnContactEnter, which subclasses override, and dissolves the
 * piece through ChangeColorUnit; without the marker child only the burst is skipped.
 */
#include "game/combat/death/BaseDieAnimation.hpp"

#include "game/combat/animation/ChangeColorUnit.hpp"
#include "game/combat/animation/UnitDisable.hpp"

REGISTER(BaseDieAnimation);

void BaseDieAnimation::OnCreate(Hook) { rig->OnCollisionEnter += {this, &BaseDieAnimation::OnContactEnter}; }

void BaseDieAnimation::PlayUnitDisable() {
    if (const SceneObject* marker = Object().Find("Die_Position_Top")) UnitDisable::ShowEffect(marker->Position(), 1);
    Object().GetOrAdd<ChangeColorUnit>().PlayMaterial();
}
