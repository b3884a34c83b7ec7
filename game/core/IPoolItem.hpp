#pragma once

// An object from a pool. It returns itself once, with PushToPool.
class IPoolItem {
public:
    virtual void PushToPool() = 0;
    bool IsPushToPool = false;  // whether it has been returned, and must not be used any more

protected:
    ~IPoolItem() = default;
};
