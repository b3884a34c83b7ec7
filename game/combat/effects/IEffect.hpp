// What shows or happens for a while on a unit or at a place: stuns, burns, blood, explosions, bars. Each kind is a template;
// GamePlayUtility::GetAndInitEffect applies one.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/sound/SoundClip.hpp"
#include "game/combat/effects/EffectData.hpp"
#include "game/combat/effects/EffectPositionType.hpp"
#include "game/combat/effects/EffectType.hpp"
#include "game/combat/effects/SourceEffectType.hpp"
#include "game/core/IPoolItem.hpp"

COMPONENT_BASE(IEffect, Component, IPoolItem) {
    // ---- settings of its template
    FIELD(EffectType, effectType);
    FIELD(EffectPositionType, effectPositionType, EffectPositionType::Mid);
    FIELD(float, effectDuration, 2);
    FIELD(SoundClip, clip);

    // ---- its life. Classes write their part as hooks, which run after those of their base:
    //   OnSetData   effectData is there, its duration as short as bosses and arenas make it
    //   OnApply     it begins
    //   OnRevoke    it ends, if it has begun: undo what OnApply did
    virtual void SetData(const EffectData& data) final;
    virtual void Init();           // begins it; a status effect asks its victim first
    virtual void Dispose() final;  // ends it, whoever calls; nothing the second time
    void PushToPool() override;

    // ---- what a class says about itself
    virtual bool IsBuff() const { return true; }
    virtual bool IsHardControl() const { return false; }  // takes away all control of the victim
    virtual bool ApplyOnArena() const { return false; }   // lasts half as long there
    virtual void UpdatePosition();

    EffectData effectData;
    DynamicUnit* Victim() const;
    DynamicUnit* Attacker() const;
    float DurationRemain() const { return std::max(float(timeEnd - Clock::now), 0.f); }
    bool canApply = true;  // set to false by who refuses it
    bool IsRunning() const { return isRunning; }
    SourceEffectType sourceEffectType = SourceEffectType::None;

    void OnSetData(Hook) override;
    void OnApply(Hook) override;

private:
    bool isRunning = false, isDispose = false;
    double timeEnd = 0;
};
