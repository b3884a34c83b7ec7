#pragma once

// An object created by an IPoolObject. PushToPool gives it back to the pool, which destroys it.
class IPoolItem {
public:
    virtual void PushToPool() = 0;
    bool IsPushToPool = false;  // whether it was given back

protected:
    ~IPoolItem() = default;
};
