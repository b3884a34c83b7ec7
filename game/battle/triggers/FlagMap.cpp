#include "game/battle/triggers/FlagMap.hpp"

#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/combat/units/HitboxCollision.hpp"
#include "game/core/sound/GameSound.hpp"

REGISTER(FlagMap);

constexpr float seenWithin = 20;

void FlagMap::OnCreate(Hook) { zone->OnTriggerEnter += {this, &FlagMap::HandleOnTriggerEnter}; }
void FlagMap::OnEnable(Hook) {
    isSpent = false;
    if (auto* skeleton = Object().GetInChildren<SkeletonAnimation>()) animDefault1 = skeleton->animation;
}

void FlagMap::HandleOnTriggerEnter(Collider& other) {
    if (isSpent || !CanTrigger(other)) return;
    isSpent = isLoop;
    TriggerEnter();
}
static bool IsShotOfPlayer(Collider& other) {
    auto* shot = other.Object().GetInParents<IBullet>();
    return shot && shot->IsBulletAlly();
}
bool FlagMap::CanTrigger(Collider& other) const { return other.Get<HitboxCollision>() || IsShotOfPlayer(other); }

bool FlagMap::IsStruckByPlayer(Collider& other, bool alsoCharged) const {
    Ref<BattleManager> battle = BattleManager::Instance();
    if (!battle || !battle->player || (battle->player->Position() - Position()).Length() > seenWithin) return false;
    if (IsShotOfPlayer(other)) return true;
    auto* unit = other.Get<HitboxCollision>() ? other.Object().GetInParents<DynamicUnit>() : nullptr;
    if (!unit || unit->teamType != TeamType::Ally) return false;
    AnimationType stroke = unit->AnimationTypeCurrent();
    return GamePlayUtility::IsAnimationComboAttack(stroke) || (alsoCharged && stroke == AnimationType::attack_charge);
}

static void SwitchUntilMissing(const std::vector<Ref<SceneObject>>& objects, bool isActive) {
    for (const Ref<SceneObject>& each : objects) {
        if (!each) return;
        each->SetActive(isActive);
    }
}

void FlagMap::TriggerEnter() {
    if (auto* skeleton = Object().GetInChildren<SkeletonAnimation>()) {
        skeleton->SetAnimation(0, nameAnimationOntriger, false);
        if (!isLoop) skeleton->AddAnimation(0, animDefault1, true);
    }
    SwitchUntilMissing(goFx, true);
    SwitchUntilMissing(goObject, false);
    Delay(timeDelaySound, {this, &FlagMap::PlaySound});
}
void FlagMap::PlaySound() { GameSound::PlaySound(audioClip, 1, Position()); }
