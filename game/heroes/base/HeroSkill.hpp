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
    // Deals damage, and knocks the victim back as described by knockData[knock].
    void DealBlow(DynamicUnit& victim, float damage, AttackType attackType, int knock);
    void Hurt(DynamicUnit& victim, float damage, AttackType attackType);  // deals damage only
    // Knocks the victim back as described by knockData[knock]. A victim that cannot be pushed stops the hero's run.
    void RunInto(DynamicUnit& victim, int knock);
    void Pull(DynamicUnit& victim, float force) const;    // pulls the victim towards the hero
    void PushDown(DynamicUnit& victim, int knock) const;  // pushes the victim down with the force of knockData[knock]
    // Starts an effect on the victim that lasts for the "stun_time" of the skill's row.
    void Stun(DynamicUnit& victim, const Ref<const IEffect>& effect) const;
    void ShowAbove(const Ref<const IEffect>& effect, const DynamicUnit& at) const;  // shows the effect a metre above the unit
    void MoveBy(float metres, float speed) { unit->DoMoveSkill(unit->GetCustomUnitPosition(metres, 0), speed); }  // forwards
    void Bounce(float time);                                     // lets the hero rise a little, and hang in the air for `time`
    void PlayOnGround(Vector2 position, Action<> onBegun = {});  // for PlaySkill: a hero in the air first drops to the ground
    static constexpr float stride = 1;  // metres that Rush moves per tick; more could skip a zone that starts a wave of enemies
    Routine Rush(Vector2 goal);         // moves the hero there within a few ticks, touching all trigger zones on the way
    float Way() const;  // how many metres the current animation moves the hero: from Units/NAME.timing, or skillMoveRange
};
