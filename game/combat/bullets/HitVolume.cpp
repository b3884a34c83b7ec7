#include "game/combat/bullets/HitVolume.hpp"

#include "game/combat/GamePlayUtility.hpp"

void HitVolume::OnInit(Hook) {
    Object().SetRotation(0);
    if (bulletData.timeTrigger > 0) Invoke(&HitVolume::Dispose, bulletData.timeTrigger);
}
void HitVolume::OnLateUpdate(Hook) {
    if (bulletData.effectPositionType != EffectPositionType::None && Attacker())
        SetPosition(GamePlayUtility::GetEffectPosition(*Attacker(), bulletData.effectPositionType));
}
