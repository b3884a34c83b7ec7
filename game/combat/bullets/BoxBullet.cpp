#include "engine/physics/BoxCollider.hpp"
#include "game/combat/bullets/HitVolume.hpp"

struct COMPONENT(BoxBullet, HitVolume) {
    FIELD(bool, startsAtEdge);  // extends to the right of its position, like a beam; otherwise centred

    void OnSetReference(Hook) override { Object().GetOrAdd<BoxCollider>(); }
    void OnSetData(Hook) override {
        BoxCollider& box = *Get<BoxCollider>();
        box.size = bulletData.size;
        if (startsAtEdge) box.offset.x = box.size.x / 2;
    }
};
