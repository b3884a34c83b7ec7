/*
 * Ties the button to the paralysis: ParalyzeStart shows it, and the end of the paralysis, an
 * accepted click or disabling the component destroys it. A click is ignored unless the boss is
 * still paralysed and a living hero has the finisher; then the hero's skill and the boss's
 * matching reaction start together.
 */
#include "game/enemies/base/ParalyzeBoss.hpp"

#include "engine/core/Templates.hpp"
#include "game/enemies/base/BaseEnemy.hpp"
#include "game/enemies/base/ButtonSpecial.hpp"
#include "game/heroes/base/HeroSkillSpecial.hpp"

REGISTER(ParalyzeBoss);

void ParalyzeBoss::ParalyzeStart() {
    ParalyzeEnemy::ParalyzeStart();
    // The base class refuses a dead boss, for which no button may appear.
    if (!IsParalyze()) return;
    if (DynamicUnit* hero = unit->Player()) hero->ResetAnimationState();
    SetAciveSpecialButton(true);
}

void ParalyzeBoss::HandleOnParalyze(bool isParalyze) {
    if (!isParalyze) SetAciveSpecialButton(false);
}

void ParalyzeBoss::SetAciveSpecialButton(bool isActive) {
    if (!isActive && buttonSpecial) buttonSpecial->Object().Destroy();
    const auto* button = isActive && !buttonSpecial ? Templates::Load<ButtonSpecial>("UI/Battle/ButtonSpecial") : nullptr;
    if (!button) return;
    buttonSpecial = Templates::Spawn(*button, *Object().Parent());
    buttonSpecial->button->OnClick += {this, &ParalyzeBoss::HandleOnClickButtonSpecial};
    // Covers the fall and the kneeling, not the rise: a fall of 1 s and timeParalyze 5 give 6 s.
    buttonSpecial->Init(*unit, unit->GetAnimationTime(paralyze_start) + timeParalyze);
}

void ParalyzeBoss::HandleOnClickButtonSpecial() {
    auto* hero = dynamic_cast<BaseHero*>(unit->Player());
    if (!IsParalyze() || !hero || !hero->GetSkillActiveID(HeroSkillSpecial::skillId) || hero->isDead) return;
    SetAciveSpecialButton(false);
    hero->ResetAnimationState();
    hero->PlaySkillSpecial(HeroSkillSpecial::skillId, {});
    ParalyzeSpecial(hero->IsHeroMelee() ? paralyze_special_hurt_1 : paralyze_special_hurt);
}
