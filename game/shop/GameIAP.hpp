#pragma once
#include "game/core/Singleton.hpp"

// Purchases for real money.
class GameIAP : public Singleton<GameIAP> {
public:
    void Init();
};
