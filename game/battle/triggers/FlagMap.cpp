#include "game/battle/triggers/FlagMap.hpp"

#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/combat/units/HitboxCollision.hpp"
#include "game/core/sound/GameSound.hpp"

REGISTER(FlagMap);

void FlagMap::OnEnable(Hook) {
    isSpent = false;
    if (auto* skeleton = Object().GetInChildren<SkeletonAnimation>()) animDefault1 = skeleton->animation;
}

bool FlagMap::CanTrigger(Collider& other) const { return other.Get<HitboxCollision>() || IsShotOfPlayer(other); }

void FlagMap::TriggerEnter() {
    isSpent = isLoop;
    if (auto* skeleton = Object().GetInChildren<SkeletonAnimation>()) {
        skeleton->SetAnimation(0, nameAnimationOntriger, false);
        if (!isLoop) skeleton->AddAnimation(0, animDefault1, true);
    }
    StruckProp::TriggerEnter();
}
void FlagMap::PlaySound() { GameSound::PlaySound(audioClip); }
