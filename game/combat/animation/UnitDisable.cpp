/*
 * Places the burst under the scene root, independent of what dissolves. The frames
 * "Effects/Dissolve" must exist, because value() throws without them.
 */
#include "game/combat/animation/UnitDisable.hpp"

#include "game/combat/animation/PlayEffectByFrame.hpp"

void UnitDisable::ShowEffect(Vector2 position, float size) {
    SceneObject& burst = PlayEffectByFrame::SpawnObject(SpriteFrames::FromText("Effects/Dissolve").value(), SceneObject::Root());
    burst.SetPosition(position);
    burst.SetLocalScale({size, size});
}
