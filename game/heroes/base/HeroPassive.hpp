#pragma once
#include "game/combat/skills/ISkillPassive.hpp"
#include "game/heroes/base/BaseHero.hpp"

// Base class of hero passives that react to events. Every Init rebuilds the hero's stats. So a passive that stores its bonus
// must reset it in OnInit, and must not subtract it from the new stats.
struct COMPONENT_BASE(HeroPassive, ISkillPassive) {
    BaseHero& Hero() const { return static_cast<BaseHero&>(*unit); }

protected:
    void ReportStack(int stack) const;  // shows the number in the HUD; 0 hides it
    void AddDamage(float amount) const { unit->SetDamage(unit->Damage() + amount); }
};
