#pragma once

// What a pool hands out. An item gives itself back once, with PushToPool.
class IPoolItem {
public:
    virtual void PushToPool() = 0;
    bool IsPushToPool = false;  // it has gone back: nothing more may be done with it

protected:
    ~IPoolItem() = default;
};
