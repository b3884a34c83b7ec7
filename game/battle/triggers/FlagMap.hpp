#pragma once
#include "game/battle/triggers/StruckProp.hpp"

// An object on the map that plays an animation when anybody hits it. Without a skeleton it only does what StruckProp does.
struct COMPONENT_BASE(FlagMap, StruckProp) {
    FIELD(std::string, nameAnimationOntriger);
    FIELD(bool, isLoop);  // despite its name: reacts only once, and keeps its last pose; false: returns to its idle animation

    void OnEnable(Hook) override;

protected:
    bool CanTrigger(Collider& other) const override;
    void TriggerEnter() override;
    void PlaySound() override;  // plays the sound equally loud from any distance

private:
    std::string animDefault1;
};
