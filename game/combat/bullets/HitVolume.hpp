#pragma once
#include "game/combat/bullets/IBullet.hpp"

// A bullet that does not fly: it stays in place for bulletData.timeTrigger seconds, and reports the units that touch it.
struct COMPONENT_BASE(HitVolume, IBullet) {
    // Creates a volume of the template for that many ticks. `size` is the radius of a sphere, or the width and height of a box.
    static void Burst(const Ref<const IBullet>& volume, DynamicUnit& attacker, Vector2 place, float size, int ticks,
                      Action<IBullet&, DynamicUnit*> onEnter);

    void OnInit(Hook) override;
};
