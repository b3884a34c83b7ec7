// Something that lasts for a time on a unit or at a position: a stun, a burn, blood, an explosion, a health bar. Each kind is a
// template; GamePlayUtility::GetAndInitEffect starts one.
#pragma once
#include <algorithm>

#include "engine/core/SceneObject.hpp"
#include "engine/sound/SoundClip.hpp"
#include "game/combat/effects/EffectData.hpp"
#include "game/combat/effects/EffectPositionType.hpp"
#include "game/combat/effects/SourceEffectType.hpp"
#include "game/config/units/EffectType.hpp"
#include "game/core/IPoolItem.hpp"

struct COMPONENT_BASE(IEffect, Component, IPoolItem) {
    // ---- template settings
    FIELD(EffectType, effectType);
    FIELD(EffectPositionType, effectPositionType, EffectPositionType::Mid);
    FIELD(float, effectDuration, 2);
    FIELD(SoundClip, clip);

    // ---- life cycle. Subclasses write hooks, which run after those of their base:
    //   OnSetData   effectData is set; its duration is already halved for debuffs on bosses, and in the arena (ApplyOnArena)
    //   OnApply     the effect starts
    //   OnRevoke    the effect ends after it has started: undo what OnApply did
    virtual void SetData(const EffectData& data) final;
    virtual void Init();           // starts the effect; the victim may refuse a status effect
    virtual void Dispose() final;  // ends the effect; a second call does nothing
    void PushToPool() override;

    // ---- classification
    virtual bool IsBuff() const { return true; }
    virtual bool IsHardControl() const { return false; }  // whether stunned and immune victims refuse it
    virtual bool ApplyOnArena() const { return false; }   // whether the effect lasts only half as long in the arena
    virtual void UpdatePosition();

    EffectData effectData;
    DynamicUnit* Victim() const;
    DynamicUnit* Attacker() const;
    float DurationRemain() const { return std::max(float(timeEnd - Clock::now), 0.f); }
    bool canApply = true;  // a listener of OnEffectCheck clears it to refuse the effect
    bool IsRunning() const { return isRunning; }
    SourceEffectType sourceEffectType = SourceEffectType::None;

    void OnSetData(Hook) override;
    void OnApply(Hook) override;

private:
    bool isRunning = false, isDispose = false;
    double timeEnd = 0;
};
