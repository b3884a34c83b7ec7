#include "game/battle/triggers/FlagMap.hpp"

// A door that opens when it is hit.
struct COMPONENT(DoorMap, FlagMap) {
    CHILD(Collider, boxCollission);  // blocks the way until it opens

    DoorMap() { isLoop = true; }
    void PlaySound() override { StruckProp::PlaySound(); }
    void TriggerEnter() override {
        FlagMap::TriggerEnter();
        boxCollission->SetActive(false);
    }
};
