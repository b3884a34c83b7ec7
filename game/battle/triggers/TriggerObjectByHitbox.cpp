#include "game/battle/triggers/StruckProp.hpp"

// Things appear or vanish whenever the player strikes here.
COMPONENT(TriggerObjectByHitbox, StruckProp) {
    bool CanTrigger(Collider & other) const override { return IsStruckByPlayer(other, false); }
};
