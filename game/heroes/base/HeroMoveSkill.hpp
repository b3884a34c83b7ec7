#pragma once
#include "game/heroes/base/HeroSkill.hpp"

// A hero skill whose animation moves the hero: forwards at the event "move", backwards at "slide_back".
struct COMPONENT_BASE(HeroMoveSkill, HeroSkill) {
    FIELD(float, distance);
    FIELD(float, moveSpeed, 12);
    FIELD(float, distanceBack);  // 0: the skill ignores "slide_back"
    FIELD(float, moveSpeedBack, 8);

    void OnTriggerEvent(AnimationEventType event) override;
};
