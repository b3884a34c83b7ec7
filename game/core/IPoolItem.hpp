#pragma once

// An object created by an IPoolObject. PushToPool ends its use.
class IPoolItem {
public:
    virtual void PushToPool() = 0;
    bool IsPushToPool = false;  // whether its use has ended

protected:
    ~IPoolItem() = default;
};
