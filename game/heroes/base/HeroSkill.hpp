#pragma once
#include "game/combat/skills/ISkillActive.hpp"
#include "game/heroes/base/BaseHero.hpp"

// Base class of active hero skills.
COMPONENT_BASE(HeroSkill, ISkillActive) {
    BaseHero& Hero() const { return static_cast<BaseHero&>(*unit); }
    virtual DamageType GetDamageType() const { return DamageType::Physic; }

protected:
    using enum AnimationType;
    AnimationType InAir(AnimationType inAir) const { return unit->isGrounded ? type : inAir; }
    void Land(DynamicUnit & victim, float damage, AttackType attackType, int knock);  // damage, then that knock row
    float Way() const;  // metres that the current animation moves the hero: Units/NAME.timing, or skillMoveRange
    // Gravity is off until the current animation ends or raises "cancel_anim".
    void HoverWhileStriking() { Hero().Hover(unit->AnimationTimeCurrent()); }
};
