/*
 * Starts status effects and settles conflicts between them through the victim's events. Init first
 * raises the effect check, in which handlers may clear canApply, and then announces the accepted
 * effect, so that a running one of the same kind disposes of itself. The base Init comes last,
 * when the older effect has already been told to end.
 */
#include "game/combat/effects/DynamicEffect.hpp"

#include "game/battle/BattleEventManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// The victim and its running effects may refuse the new effect. If accepted, it first ends the effect that it replaces.
void DynamicEffect::Init() {
    DynamicUnit& victim = *effectData.victim;
    canApply = true;
    victim.InvokeOnEffectCheck(*this);
    canApply = canApply && CheckCanApply();
    if (!canApply) return Dispose();

    victim.OnEffectCheck += {this, &DynamicEffect::HandleOnEffectCheck};
    victim.InvokeOnEffectAdded(*this);
    victim.OnEffectAdded += {this, &DynamicEffect::HandleOnEffectAdded};
    victim.OnDead += {this, &IEffect::Dispose};
    // A buff on an allied hero also ends when the player changes hero.
    if (IsBuff() && GamePlayUtility::IsHero(victim.unitType) && victim.teamType == TeamType::Ally)
        BattleEventManager::OnPlayerChangeHero += {this, &IEffect::Dispose};
    IEffect::Init();
}

bool DynamicEffect::CheckCanApply() const {
    const DynamicUnit& victim = *effectData.victim;
    // Hard controls do not overlap: one is refused while another holds the victim. Immunity blocks
    // only those that are not buffs.
    if (IsHardControl() && (victim.IsHardControlStatus() || (!IsBuff() && victim.Immune()))) return false;
    if (effectData.duration <= 0) Log::Warning("[Effect] Duration = 0: {}", Name());
    return effectData.duration > 0 && victim.IsValidTarget();
}

static bool IsSameKind(const DynamicEffect& running, const DynamicEffect& next) {
    return running.effectType == next.effectType && running.Name() == next.Name() && !running.isStack;
}
void DynamicEffect::HandleOnEffectCheck(DynamicUnit&, DynamicEffect& effect) {
    // A running effect with 3 seconds left refuses a new one of 2 seconds. With equal times the
    // new one is accepted and replaces it.
    if (IsSameKind(*this, effect) && DurationRemain() > effect.effectData.duration) effect.canApply = false;
}
void DynamicEffect::HandleOnEffectAdded(DynamicUnit&, DynamicEffect& effect) {
    if (&effect != this && IsSameKind(*this, effect)) Dispose();
}

// Scales the effect to its victim: effect sprites are drawn for a unit 1.8 m tall.
void DynamicEffect::OnApply(Hook) {
    // A victim 3.6 m tall doubles the scale; below 0.9 m the factor stays at 0.5, so the effect
    // remains visible on small units.
    float height = effectData.victim->GetCapsuleColliderSize().y * effectData.victim->Size();
    Object().SetLocalScale(Object().LocalScale() * std::max(height / 1.8f, 0.5f));
}
void DynamicEffect::OnRevoke(Hook) {
    if (DynamicUnit* victim = Victim()) victim->InvokeOnEffectRemove(*this);
}
void DynamicEffect::OnLateUpdate(Hook) { UpdatePosition(); }
