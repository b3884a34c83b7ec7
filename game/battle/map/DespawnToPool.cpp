#include "engine/core/SceneObject.hpp"
#include "game/core/IPoolItem.hpp"

// Its object goes back to where it came from some time after it was switched on.
struct COMPONENT(DespawnToPool, Component) {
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

// Its object goes back to its pool as soon as it is switched off.
struct COMPONENT(DespawnToPoolDisable, Component) {
    void OnDisable(Hook) override {
        auto* item = Object().Get<IPoolItem>();
        if (!item) Object().Destroy();
        else if (!item->IsPushToPool) item->PushToPool();
    }
};
