/*
 * Starts the dissolve material on a prop and adds a burst when a position is given or a marker
 * found.
 */
#include "game/combat/animation/PlayUnitDisable.hpp"

#include "game/combat/animation/UnitDisable.hpp"

REGISTER(PlayUnitDisable);

void PlayUnitDisable::ShowFX() {
    if (const SceneObject* marker = Object().Find("transformDisableFX")) ShowFX(marker->Position());
    else PlayMaterial();
}
void PlayUnitDisable::ShowFX(Vector2 position) {
    UnitDisable::ShowEffect(position, 1);
    PlayMaterial();
}
