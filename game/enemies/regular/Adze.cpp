/*
 * Runs an enemy that bursts either in its death animation or at the end of a charge. Both ways
 * test and set the same flag, isExplose, so whichever comes first rules out the other. The charge
 * turns into skill_end at the first hit, holds the hero there, and on the exploder event releases
 * him, bursts and kills its own unit.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/HitVolume.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/enemies/base/HeldUnits.hpp"
#include "game/enemies/base/NormalEnemy.hpp"

// Explodes once: when it dies, or at the end of its charge.
struct COMPONENT(Adze, NormalEnemy) {
    FIELD(float, explosionDamagePercent);
    FIELD(float, explosion_range);
    FIELD(Ref<const IEffect>, exploseVFX);
    FIELD(Ref<const IBullet>, exploseBox);
    bool isExplose = false;

    void PlayDieEffect() override {}
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        NormalEnemy::HandleOnAnimationEvent(type, event);
        // The exchange stands last, so the flag is only set when the event and the animation fit
        // and the burst really follows.
        if (event != AnimationEventType::exploder || !IsAnimation(die) || std::exchange(isExplose, true)) return;
        GamePlayUtility::GetAndInitEffect(*exploseVFX, {.position = MiddlePosition()});
        HitVolume::Burst(exploseBox, *this, MiddlePosition(), explosion_range, 5, {this, &Adze::HandleOnEnter});
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) {
        if (!victim || !IsAnimation(die)) return;
        // With explosionDamagePercent 200 and Damage 30, a victim takes 60.
        victim->TakeDamage({Damage() * explosionDamagePercent / 100, DamageType::Magic, AttackType::Skill_0, this, true});
        DoKnockByData(*victim, 0);
    }
};

// At low health the Adze charges, clings to the hero and explodes.
struct COMPONENT(AdzeSkill0, ISkillActive) {
    OWNER(Adze, adze);
    // A fraction of the maximum health: with 200 health the charge is usable at 30 or less.
    FIELD(float, hpTrigger, 0.15f);
    FIELD(float, distance, 5);
    FIELD(float, speed, 5);
    FIELD(float, explosion_range);
    FIELD(Ref<const IEffect>, exploseVFX);
    FIELD(Ref<const IBullet>, exploseBox);
    FIELD(Ref<const IEffect>, stunEffect);
    HeldUnits held;

    bool CanIdle() const override { return false; }
    bool IsUsable() const override { return unit->Health() <= hpTrigger * unit->MaxHealth(); }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        unit->DoMoveSkill(unit->GetCustomUnitPosition(distance, 0), speed, {this, &AdzeSkill0::HandleOnArrive});
    }
    void HandleOnArrive(Vector2, bool isComplete) {
        // A charge that is cut short by a hit goes on with skill_end instead, which skill_stop
        // must not replace.
        if (isComplete) unit->SetAnimation(AnimationType::skill_stop);
    }
    void OnHitBox(DynamicUnit& victim) override {
        // The first hit only ends the charge. Holding and stunning need a further hit during
        // skill_end, since one call runs just one branch.
        if (unit->IsAnimation(AnimationType::skill)) {
            unit->StopMoveSkill();
            unit->SetAnimation({AnimationType::skill_end, false, false});
        } else if (unit->IsAnimation(AnimationType::skill_end)) {
            if (Player()) held.Grab(*Player(), {.transformHolding = unit->Object(), .animationType = AnimationType::stun});
            GamePlayUtility::GetAndInitEffect(*stunEffect, {.victim = victim, .duration = unit->AnimationTimeCurrent()});
        }
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::exploder || !unit->IsAnimation(AnimationType::skill_end)) return;
        // Set before DoDead, so an exploder event in the die animation cannot cause a second
        // burst.
        if (std::exchange(adze->isExplose, true)) return;
        // The hero is held by this unit's object, so he is let go before that object is
        // deactivated.
        held.Release();
        GamePlayUtility::GetAndInitEffect(*exploseVFX, {.position = unit->MiddlePosition()});
        HitVolume::Burst(exploseBox, *unit, unit->MiddlePosition(), explosion_range, 5, {this, &AdzeSkill0::HandleOnEnter});
        unit->DoDead({.damageType = DamageType::Magic, .attackType = AttackType::Skill_0, .attacker = unit, .victim = unit});
        unit->SetActive(false);
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) {
        if (victim) DealBlow(*victim, DamageType::Magic, AttackType::Skill_0);
    }
    // Frees the hero if the skill is broken off before the exploder event.
    void OnCancel(Hook) override { held.Release(); }
};
