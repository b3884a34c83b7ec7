#pragma once
#include "game/combat/skills/ISkillActive.hpp"
#include "game/heroes/base/BaseHero.hpp"

// Base class of active hero skills.
struct COMPONENT_BASE(HeroSkill, ISkillActive) {
    BaseHero& Hero() const { return static_cast<BaseHero&>(*unit); }
    virtual DamageType GetDamageType() const { return DamageType::Physic; }

protected:
    using enum AnimationType;
    AnimationType InAir(AnimationType inAir) const { return unit->isGrounded ? type : inAir; }
    void Land(DynamicUnit& victim, float damage, AttackType attackType, int knock);  // damage, then that knock row
    void Hurt(DynamicUnit& victim, float damage, AttackType attackType);             // damage alone
    void RunInto(DynamicUnit& victim, int knock);         // that knock row; who cannot be pushed ends the hero's run
    void Pull(DynamicUnit& victim, float force) const;    // towards the hero
    void PushDown(DynamicUnit& victim, int knock) const;  // with the force of that knock row
    void ShowAbove(const Ref<const IEffect>& effect, const DynamicUnit& at) const;  // a metre above its middle
    void Bounce(float time);                                     // the hero drifts upwards, without gravity for that long
    void PlayOnGround(Vector2 position, Action<> onBegun = {});  // for PlaySkill: in the air the hero drops first
    static constexpr float stride = 1;                           // metres a tick, as wide as the zones that begin a wave
    Routine Rush(Vector2 goal);                                  // almost at once, but the hero touches the zones on the way
    float Way() const;  // metres that the current animation moves the hero: Units/NAME.timing, or skillMoveRange
};
