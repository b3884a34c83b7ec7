#include "engine/physics/CircleCollider.hpp"
#include "game/combat/bullets/HitVolume.hpp"

COMPONENT(SphereBullet, HitVolume) {
    void OnSetReference(Hook) override { Object().GetOrAdd<CircleCollider>(); }
    void OnSetData(Hook) override { Get<CircleCollider>()->radius = bulletData.size.x; }
};
