#include "engine/core/SceneObject.hpp"

// Destroys its object after a time, or when it is switched off.
struct COMPONENT(DestroyMe, Component) {
    FIELD(float, deathtimer, 10);

    void OnEnable(Hook) override { Delay(deathtimer, {this, &DestroyMe::Despawn}); }
    void OnDisable(Hook) override { Despawn(); }

private:
    void Despawn() { Object().Destroy(); }
};
