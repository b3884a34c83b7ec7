/*
 * Hooks the soldier's damage factor into the damage calculation and pushes him by the moveDatas
 * entry for the current strike.
 */
#include "game/enemies/crusade/WighardCrusader.hpp"

REGISTER(WighardCrusader);

void WighardCrusader::OnInit(Hook) { OnCalculateTakeDamage += {this, &WighardCrusader::HandleOnCalculateTakeDamage}; }

void WighardCrusader::HandleOnAnimationEvent(AnimationType type, AnimationEventType event) {
    NormalEnemy::HandleOnAnimationEvent(type, event);
    // at() throws if indexMove has no entry.
    if (type == attack && event == AnimationEventType::move) DoMoveAddForce(moveDatas.at(size_t(indexMove)));
}
