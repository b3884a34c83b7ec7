#include "game/battle/FlagMap.hpp"

// Opens when it is struck.
COMPONENT(DoorMap, FlagMap) {
    CHILD(Collider, boxCollission);  // holds who stands before it

    void TriggerEnter() override {
        FlagMap::TriggerEnter();
        boxCollission->SetActive(false);
    }
};
