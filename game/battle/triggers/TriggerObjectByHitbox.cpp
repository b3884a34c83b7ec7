#include "game/battle/triggers/StruckProp.hpp"

// A prop that reacts to every shot and every normal strike of the player's team.
struct COMPONENT(TriggerObjectByHitbox, StruckProp) {
    bool CanTrigger(Collider& other) const override { return IsStruckByPlayer(other, false); }
};
