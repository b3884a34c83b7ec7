// A component that exists once in a scene: MenuManager::Instance()->ShowPanel(...). Instance() finds it, and never creates one.
//     struct COMPONENT_BASE(MenuManager, SceneSingleton<MenuManager>) { ... };
#pragma once
#include "engine/core/World.hpp"

template <class T> class SceneSingleton : public Component {
public:
    // The registered instance, or else the first active one in the scene; may be null.
    static Ref<T> Instance() {
        if (!instance) instance = World::Find<T>();
        return instance;
    }
    static void SetInstance(T& one) { instance = one; }
    static bool IsValidInstance() { return bool(instance); }  // does not search the scene

    void OnCreate(Hook) override { instance = static_cast<T&>(*this); }

private:
    static inline Ref<T> instance;
};
template <class T> Component* BaseOf(ClassTag<SceneSingleton<T>>);
