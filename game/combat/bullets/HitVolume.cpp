/*
 * Starts stationary hit areas and ends them by a timer; Burst fills in the bullet data that OnInit
 * reads.
 */
#include "game/combat/bullets/HitVolume.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

void HitVolume::OnInit(Hook) {
    // The base hook has already turned the bullet towards endPosition; this sets it level again,
    // so a box keeps its axes.
    TurnTo({1, 0});
    if (bulletData.timeTrigger > 0) Invoke(&HitVolume::Dispose, bulletData.timeTrigger);
}

void HitVolume::Burst(const Ref<const IBullet>& volume, DynamicUnit& attacker, Vector2 place, float size, int ticks,
                      Action<IBullet&, DynamicUnit*> onEnter) {
    if (!volume) return;
    // Zero ticks would give timeTrigger 0, which sets no timer, and the volume would stay until
    // Dispose.
    GamePlayUtility::GetAndInitBullet(*volume,
                                      {.attacker = attacker,
                                       .startPosition = place,
                                       .onEnter = std::move(onEnter),
                                       .size = {size, size},
                                       .timeTrigger = float(ticks * Clock::tickLength)});
}
