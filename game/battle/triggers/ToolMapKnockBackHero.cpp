#include "game/battle/triggers/MapZone.hpp"

// Throws the hero back, the first time that the zone is entered.
struct COMPONENT(ToolMapKnockBackHero, MapZone) {
    FIELD(Vector2, dir, 1, 0);  // the hero is thrown in the opposite direction
    FIELD(bool, canTriger, true);

protected:
    void Enter(DynamicUnit& hero) override {
        if (std::exchange(canTriger, false)) hero.DoKnockBase(hero, dir * -1, KnockoutType::KnockBack_Hard, 1);
    }
};
