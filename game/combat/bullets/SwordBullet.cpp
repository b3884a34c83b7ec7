#include "game/combat/bullets/ArrowBullet.hpp"

// A bullet that passes through units and sticks in a wall or the ground. It then calls onEnter with null in place of a unit.
struct COMPONENT(SwordBullet, ArrowBullet) {
    int Scenery() const override { return isStuck ? 0 : LayerConstants::SceneryMask; }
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
