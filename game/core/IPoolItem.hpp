#pragma once

// An object from a pool. It returns itself once, with PushToPool.
class IPoolItem {
public:
    virtual void PushToPool() = 0;
    bool IsPushToPool = false;  // it has been returned: do not use it any more

protected:
    ~IPoolItem() = default;
};
