// A real battle on an empty map: the player's hero, who neither dies nor does damage, and enemies with their real numbers.
// If there is a template MapGD/Bosses/<UnitType>, it is laid over the map, whose walls are at 0 and 26.
//     Duel duel(UnitType::Hoblin);
//     DynamicUnit& hoblin = duel.Spawn();
//     CHECK(duel.RunUntil([&] { return duel.hits > 0; }, 20));
#pragma once
#include "game/combat/units/DynamicUnit.hpp"
#include "tests/support/Battle.hpp"

class Duel {
public:
    explicit Duel(UnitType type, unsigned seed = 1);

    DynamicUnit& Spawn(float distance = 4);  // to the right of the hero, who is put back in the middle; waits for the entrance
    void Tick();
    void Run(double seconds);
    template <class F> bool RunUntil(F isReached, double seconds) {  // false when it took longer
        for (double end = Clock::now + seconds; !isReached(); Tick())
            if (Clock::now >= end) return false;
        return true;
    }
    void HitTo(DynamicUnit& enemy, float share);  // of its health, in one hit of the hero

    Battle battle;
    DynamicUnit& hero;
    static inline int hits = 0;  // that the hero has taken

private:
    UnitType type;
};
