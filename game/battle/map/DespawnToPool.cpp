#include "engine/core/SceneObject.hpp"
#include "game/core/IPoolItem.hpp"

// Removes its object from the scene some time after it was switched on.
struct COMPONENT(DespawnToPool, Component) {
    FIELD(float, time);
    FIELD(bool, isForced);  // the time runs on while the object is switched off; otherwise it starts anew with each OnEnable

    void OnEnable(Hook) override { Invoke(&DespawnToPool::Despawn, time); }
    void OnDisable(Hook) override {
        if (!isForced) CancelInvoke(&DespawnToPool::Despawn);
    }

private:
    void Despawn() {
        auto* item = Object().Get<IPoolItem>();
        if (item) item->PushToPool();
        else Object().Destroy();
    }
};

// Removes its object from the scene as soon as it is switched off.
struct COMPONENT(DespawnToPoolDisable, Component) {
    void OnDisable(Hook) override {
        auto* item = Object().Get<IPoolItem>();
        if (!item) Object().Destroy();
        else if (!item->IsPushToPool) item->PushToPool();
    }
};
