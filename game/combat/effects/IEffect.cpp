/*
 * Runs the life of an effect from its data to its return to the pool. SetData stores the data and
 * lets the hooks adjust it; Init then starts the effect, or disposes of it if the duration is not
 * above 0. SetData has to come before Init, which reads the adjusted duration. OnApply schedules
 * Dispose itself, so a started effect ends without a further call.
 */
#include "game/combat/effects/IEffect.hpp"

#include "game/battle/BattleStartData.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/BaseEffect.hpp"
#include "game/combat/effects/EffectPool.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/sound/GameSound.hpp"

REGISTER(BaseEffect);

DynamicUnit* IEffect::Victim() const { return effectData.victim.Get(); }
DynamicUnit* IEffect::Attacker() const { return effectData.attacker.Get(); }

void IEffect::SetData(const EffectData& data) {
    effectData = data;
    RunHook(Hook::SetData);
}
void IEffect::OnSetData(Hook) {
    DynamicUnit* victim = Victim();
    if (victim && !IsBuff() && (victim->IsBoss() || victim->IsMiniBoss())) effectData.duration /= 2;
    // Both halvings can apply: a debuff of 4 seconds with ApplyOnArena lasts 1 second on a boss in
    // the arena.
    if (ApplyOnArena() && BattleStartData::Instance().gameMode == GameMode::Arena) effectData.duration /= 2;
}

void IEffect::Init() {
    if (effectData.duration > 0) return RunHook(Hook::Apply);
    Log::Error("[Effect] Duration: {}", effectData.duration);
    Dispose();
}
void IEffect::OnApply(Hook) {
    isRunning = true;
    timeEnd = Clock::now + effectData.duration;
    Invoke(&IEffect::Dispose, effectData.duration);
    if (effectData.isLeft) Object().SetLocalScale(Object().LocalScale() * Vector2(-1, 1));
    UpdatePosition();
    SetActive(true);
    if (clip) GameSound::PlaySound(clip, 1, Position());
}

void IEffect::Dispose() {
    if (std::exchange(isDispose, true)) return;
    CancelInvoke(&IEffect::Dispose);
    // Revoke runs only after OnApply has set isRunning, so an effect that never started has
    // nothing undone.
    if (std::exchange(isRunning, false)) RunHook(Hook::Revoke);
    PushToPool();
}
void IEffect::PushToPool() {
    if (auto pool = EffectPool::Instance()) pool->Despawn(*this);
}

void IEffect::UpdatePosition() {
    if (DynamicUnit* victim = Victim()) SetPosition(GamePlayUtility::GetEffectPosition(*victim, effectPositionType));
    else if (effectData.position) SetPosition(*effectData.position);
}
