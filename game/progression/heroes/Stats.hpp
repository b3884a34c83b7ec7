// The six values of a radar chart, each from 0 to 10.
#pragma once
#include <algorithm>
#include <array>

#include "engine/core/Action.hpp"

class Stats {
public:
    // The order must match the constructor's parameters, and count the number of values, because
    // IndexOf uses the value itself as the index into stats.
    enum class Type { Attack, Defence, Speed, Mana, Health, Crit };
    static constexpr int STAT_MIN = 0, STAT_MAX = 10, count = 6;

    class SingleStat {
    public:
        SingleStat(int statAmount) { SetStatAmount(statAmount); }
        // Limits instead of rejecting: 13 is stored as 10 and -2 as 0.
        void SetStatAmount(int amount) { stat = std::clamp(amount, STAT_MIN, STAT_MAX); }
        int GetStatAmount() const { return stat; }
        // The cast comes before the division, so 7 gives 0.7; dividing the integers would give 0
        // for everything below 10.
        float GetStatAmountNormalized() const { return float(stat) / STAT_MAX; }

    private:
        int stat = 0;
    };

    Action<> OnStatsChanged;  // raised after every SetStatAmount, even if the limits undo the change

    Stats(int attack, int defence, int speed, int mana, int health, int crit)
        : stats{attack, defence, speed, mana, health, crit} {}

    SingleStat& GetSingleStat(Type type) { return stats[IndexOf(type)]; }  // changing the result does not raise OnStatsChanged
    int GetStatAmount(Type type) const { return stats[IndexOf(type)].GetStatAmount(); }
    float GetStatAmountNormalized(Type type) const { return stats[IndexOf(type)].GetStatAmountNormalized(); }
    void SetStatAmount(Type type, int amount) {
        GetSingleStat(type).SetStatAmount(amount);
        OnStatsChanged();
    }
    void IncreaseStatAmount(Type type) { SetStatAmount(type, GetStatAmount(type) + 1); }
    void DecreaseStatAmount(Type type) { SetStatAmount(type, GetStatAmount(type) - 1); }

private:
    // A value outside the enum falls back to index 0, Attack, so stats is never read past its end.
    // A negative value becomes a huge size_t and takes the same way.
    static size_t IndexOf(Type type) { return size_t(type) < count ? size_t(type) : 0; }

    std::array<SingleStat, count> stats;
};
