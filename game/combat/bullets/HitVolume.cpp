#include "game/combat/bullets/HitVolume.hpp"

void HitVolume::OnInit(Hook) {
    Object().SetRotation(0);
    if (bulletData.timeTrigger > 0) Invoke(&HitVolume::Dispose, bulletData.timeTrigger);
}
