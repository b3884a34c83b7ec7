// A component that exists once in a scene: MenuManager::Instance()->ShowPanel(...). It is found, never made.
//     struct COMPONENT_BASE(MenuManager, SceneSingleton<MenuManager>) { ... };
#pragma once
#include "engine/core/World.hpp"

template <class T> class SceneSingleton : public Component {
public:
    // The registered one or else the first active one in play; perhaps none.
    static Ref<T> Instance() {
        if (!instance) instance = World::Find<T>();
        return instance;
    }
    static void SetInstance(T& one) { instance = one; }
    static bool IsValidInstance() { return bool(instance); }  // without looking any up

    void OnCreate(Hook) override { instance = static_cast<T&>(*this); }

private:
    static inline Ref<T> instance;
};
template <class T> Component* BaseOf(ClassTag<SceneSingleton<T>>);
