// The six amounts of a radar chart, each from 0 to 10.
#pragma once
#include <algorithm>
#include <array>

#include "engine/core/Action.hpp"

class Stats {
public:
    enum class Type { Attack, Defence, Speed, Mana, Health, Crit };
    static constexpr int STAT_MIN = 0, STAT_MAX = 10, count = 6;

    Action<> OnStatsChanged;  // after every change, also one that the limits undo

    Stats(int attack, int defence, int speed, int mana, int health, int crit)
        : amounts{attack, defence, speed, mana, health, crit} {
        for (int& amount : amounts) amount = std::clamp(amount, STAT_MIN, STAT_MAX);
    }

    int GetStatAmount(Type type) const { return amounts[IndexOf(type)]; }
    float GetStatAmountNormalized(Type type) const { return float(GetStatAmount(type)) / STAT_MAX; }
    void SetStatAmount(Type type, int amount) {
        amounts[IndexOf(type)] = std::clamp(amount, STAT_MIN, STAT_MAX);
        OnStatsChanged();
    }
    void IncreaseStatAmount(Type type) { SetStatAmount(type, GetStatAmount(type) + 1); }
    void DecreaseStatAmount(Type type) { SetStatAmount(type, GetStatAmount(type) - 1); }

private:
    static size_t IndexOf(Type type) { return size_t(type) < count ? size_t(type) : 0; }

    std::array<int, count> amounts;
};
