#include "game/combat/bullets/ArrowBullet.hpp"

// Sticks in the wall or ground that it hits, and then calls onEnter with a null unit. It passes through units.
struct COMPONENT(SwordBullet, ArrowBullet) {
    int Scenery() const override { return isStuck ? 0 : LayerConstants::ObstacleMask | LayerConstants::GroundMask; }
    void HitScenery() override {
        isStuck = true;
        speed = 0;
        bulletData.onEnter(*this, nullptr);
        HandleOnFinish();
    }
    void HandleOnEnter(Collider&) override {}

private:
    bool isStuck = false;
};
