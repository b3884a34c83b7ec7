#include "game/battle/triggers/FlagMap.hpp"

// Opens when it is struck, once.
COMPONENT(DoorMap, FlagMap) {
    CHILD(Collider, boxCollission);  // holds who stands before it

    DoorMap() { isLoop = true; }
    void PlaySound() override { StruckProp::PlaySound(); }
    void TriggerEnter() override {
        FlagMap::TriggerEnter();
        boxCollission->SetActive(false);
    }
};
