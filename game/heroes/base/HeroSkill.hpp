#pragma once
#include "game/combat/skills/ISkillActive.hpp"
#include "game/heroes/base/BaseHero.hpp"

// A skill of a hero: it may begin in the air.
COMPONENT_BASE(HeroSkill, ISkillActive) {
    BaseHero& Hero() const { return static_cast<BaseHero&>(*unit); }
    virtual DamageType GetDamageType() const { return DamageType::Physic; }

protected:
    using enum AnimationType;
    AnimationType InAir(AnimationType inAir) const { return unit->isGrounded ? type : inAir; }
    void Land(DynamicUnit & victim, float damage, AttackType attackType, int knock);
    float Way() const;  // how far the animation that plays now carries him
    // Hangs in the air while it strikes; the event "cancel_anim" lets go.
    void HoverWhileStriking() { Hero().Hover(unit->AnimationTimeCurrent()); }
};
