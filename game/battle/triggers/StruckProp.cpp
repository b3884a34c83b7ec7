/*
 * Turns a collider that enters the zone into the prop's reaction. The subclass decides through
 * CanTrigger, for which the two tests here are building blocks; TriggerEnter then switches the
 * objects and plays the sound after a delay. Setting isSpent is left to subclasses: until one
 * does, each accepted hit triggers the prop again.
 */
#include "game/battle/triggers/StruckProp.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/combat/units/HitboxCollision.hpp"
#include "game/core/sound/GameSound.hpp"

constexpr float seenWithin = 20;

void StruckProp::OnCreate(Hook) { zone->OnTriggerEnter += {this, &StruckProp::HandleOnTriggerEnter}; }

void StruckProp::HandleOnTriggerEnter(Collider& other) {
    if (!isSpent && CanTrigger(other)) TriggerEnter();
}

bool StruckProp::IsShotOfPlayer(Collider& other) {
    auto* shot = other.Object().GetInParents<IBullet>();
    return shot && shot->IsBulletAlly();
}

bool StruckProp::IsStruckByPlayer(Collider& other, bool alsoCharged) const {
    Ref<BattleManager> battle = BattleManager::Instance();
    // The distance is measured from the player's hero, even if another ally strikes. Exactly 20
    // still counts.
    if (!battle || !battle->player || (battle->player->Position() - Position()).Length() > seenWithin) return false;
    if (IsShotOfPlayer(other)) return true;
    // Only a collider with a HitboxCollision can be a strike, so an ally who merely walks in does
    // not count.
    auto* unit = other.Get<HitboxCollision>() ? other.Object().GetInParents<DynamicUnit>() : nullptr;
    if (!unit || unit->teamType != TeamType::Ally) return false;
    AnimationType stroke = unit->AnimationTypeCurrent();
    return GamePlayUtility::IsAnimationComboAttack(stroke) || (alsoCharged && stroke == AnimationType::attack_charge);
}

static void SwitchUntilMissing(const std::vector<Ref<SceneObject>>& objects, bool isActive) {
    for (const Ref<SceneObject>& each : objects) {
        // The first missing entry ends the loop: of {a, null, b}, only a is switched.
        if (!each) return;
        each->SetActive(isActive);
    }
}

void StruckProp::TriggerEnter() {
    SwitchUntilMissing(goFx, true);
    SwitchUntilMissing(goObject, false);
    Delay(timeDelaySound, {this, &StruckProp::PlaySound});
}
void StruckProp::PlaySound() { GameSound::PlaySound(audioClip, 1, Position()); }
