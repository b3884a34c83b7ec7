#include "engine/core/SceneObject.hpp"
#include "game/core/IPoolItem.hpp"

// Its object goes back to where it came from some time after it was switched on.
COMPONENT(DespawnToPool, Component) {
    FIELD(float, time);
    FIELD(bool, isForced);  // even if it is switched off meanwhile; else the time begins anew

    void OnEnable(Hook) override { Invoke(&DespawnToPool::Despawn, time); }
    void OnDisable(Hook) override {
        if (!isForced) CancelInvoke(&DespawnToPool::Despawn);
    }

private:
    void Despawn() {
        if (auto* item = Object().Get<IPoolItem>()) item->PushToPool();
        Object().Destroy();  // what no pool has made
    }
};
