#include "engine/physics/BoxCollider.hpp"
#include "game/combat/bullets/HitVolume.hpp"

COMPONENT(BoxBullet, HitVolume) {
    void OnSetReference(Hook) override { Object().GetOrAdd<BoxCollider>(); }
    void OnSetData(Hook) override { Get<BoxCollider>()->size = bulletData.size; }
};
