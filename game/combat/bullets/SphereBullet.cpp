/*
 * Gives the bullet a circle collider if it lacks one, and sizes it from the bullet data.
 */
#include "game/combat/bullets/SphereBullet.hpp"

#include "engine/physics/CircleCollider.hpp"

REGISTER(SphereBullet);

void SphereBullet::OnSetReference(Hook) { Object().GetOrAdd<CircleCollider>(); }
void SphereBullet::OnSetData(Hook) { Get<CircleCollider>()->radius = bulletData.size.x; }
