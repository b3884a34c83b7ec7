#include "game/battle/triggers/StruckProp.hpp"

// Shows and hides its objects whenever the player hits it.
struct COMPONENT(TriggerObjectByHitbox, StruckProp) {
    bool CanTrigger(Collider& other) const override { return IsStruckByPlayer(other, false); }
};
