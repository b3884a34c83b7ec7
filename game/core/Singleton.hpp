// A plain class that exists once: GameData::Instance(). Made on first use, never released.
#pragma once
#include "engine/core/Life.hpp"

template <class T> class Singleton : public Living {
public:
    static T& Instance() {
        static T& instance = *new T;
        return instance;
    }
};
