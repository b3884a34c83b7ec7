// Creates copies of templates, switched off: place them, set their data, then activate them. Copying takes microseconds, so
// objects are not recycled, and no state is left over from an earlier use.
//     struct COMPONENT(EffectPool, IPoolObject<EffectPool, IEffect>) {};
#pragma once
#include "engine/core/Templates.hpp"
#include "game/core/IPoolItem.hpp"
#include "game/core/SceneSingleton.hpp"

template <class A, class T> class IPoolObject : public SceneSingleton<A> {
public:
    FIELD(std::string, path);  // the folder of its templates, with the closing "/"

    T& Spawn(const T& from) { return Templates::Spawn(from, this->Object()); }
    T* Spawn(const std::string& name) {
        const T* from = Templates::Load<T>(path + name);
        return from ? &Spawn(*from) : nullptr;
    }
    void PreLoad(const std::string& name) { Templates::Load(path + name); }
    void Despawn(T& item) {
        item.IsPushToPool = true;
        item.Object().Destroy();
    }
};
template <class A, class T> SceneSingleton<A>* BaseOf(ClassTag<IPoolObject<A, T>>);
