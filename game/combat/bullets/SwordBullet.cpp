#include "game/combat/bullets/ArrowBullet.hpp"

// Sticks where it strikes, and reports the place as nobody. Units do not feel it.
COMPONENT(SwordBullet, ArrowBullet) {
    int Scenery() const override { return isStuck ? 0 : LayerConstants::ObstacleMask | LayerConstants::GroundMask; }
    void HitScenery() override {
        isStuck = true;
        speed = 0;
        bulletData.onEnter(*this, nullptr);
    }
    void HandleOnEnter(Collider&) override {}

private:
    bool isStuck = false;
};
