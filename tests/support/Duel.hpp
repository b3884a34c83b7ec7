// A real battle on an empty map, between the player's hero, who neither dies nor does damage, and enemies with their real
// stats. The map's walls are at 0 and 26. A template MapGD/Bosses/<UnitType>, if there is one, is added to the map.
//     Duel duel(UnitType::Hoblin);
//     DynamicUnit& hoblin = duel.Spawn();
//     CHECK(duel.RunUntil([&] { return duel.hits > 0; }, 20));
#pragma once
#include "game/combat/units/DynamicUnit.hpp"
#include "tests/support/Battle.hpp"

class Duel {
public:
    explicit Duel(UnitType type, unsigned seed = 1);

    DynamicUnit& Spawn(float distance = 4);  // puts the hero at 11 and the enemy at 11 + distance, and awaits its entrance
    void Tick();
    void Run(double seconds);
    template <class F> bool RunUntil(F isReached, double seconds) {  // returns false on a time-out
        for (double end = Clock::now + seconds; !isReached(); Tick())
            if (Clock::now >= end) return false;
        return true;
    }
    void HitTo(DynamicUnit& enemy, float share);  // one hit by the hero leaves the enemy this share of its full health

    Battle battle;
    DynamicUnit& hero;
    static inline int hits = 0;  // number of hits that the hero has taken

private:
    UnitType type;
};
