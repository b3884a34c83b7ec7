#include "game/battle/triggers/FlagMap.hpp"

// Things appear or vanish when the player strikes here.
COMPONENT(TriggerObjectByHitbox, FlagMap) {
    bool CanTrigger(Collider & other) const override { return IsStruckByPlayer(other, false); }
};
