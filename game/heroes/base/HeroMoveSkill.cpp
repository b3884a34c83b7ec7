/*
 * Turns animation events into moves relative to the hero's facing, a negative distance meaning
 * backwards.
 */
#include "game/heroes/base/HeroMoveSkill.hpp"

void HeroMoveSkill::OnTriggerEvent(AnimationEventType event) {
    if (event == AnimationEventType::move) MoveBy(distance, moveSpeed);
    if (event == AnimationEventType::slide_back && distanceBack > 0) MoveBy(-distanceBack, moveSpeedBack);
}
