/*
 * While the boss is paralyzed, the player is offered a button, and a click on it plays the hero's
 * special skill with this boss as the victim. The button is set up for the length of the start
 * animation plus timeParalyze, and goes away when the paralysis ends or the click is accepted.
 */
#include "game/enemies/ParalyzeBoss.hpp"

#include "engine/core/Templates.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/enemies/BaseEnemy.hpp"
#include "game/enemies/ButtonSpecial.hpp"
#include "game/heroes/HeroSkillSpecial.hpp"

REGISTER(ParalyzeBoss);

void ParalyzeBoss::HandleOnParalyze(bool isParalyze) {
    // This comes first in both cases, so a second paralysis replaces the old button and does not
    // add another.
    HideButton();
    const auto* button = isParalyze ? Templates::Load<ButtonSpecial>("UI/ButtonSpecial") : nullptr;
    if (!button) return;
    buttonSpecial = Templates::Spawn(*button, *Object().Parent());
    buttonSpecial->button->OnClick += {this, &ParalyzeBoss::HandleOnClickButtonSpecial};
    buttonSpecial->Init(*unit, unit->GetAnimationTime(paralyze_start) + timeParalyze);
}
void ParalyzeBoss::HideButton() {
    if (buttonSpecial) buttonSpecial->Object().Destroy();
}

void ParalyzeBoss::HandleOnClickButtonSpecial() {
    auto battle = BattleManager::Instance();
    auto* hero = battle ? battle->player.As<BaseHero>() : nullptr;
    ISkillActive* finisher = hero ? hero->GetSkillActiveID(HeroSkillSpecial::skillId) : nullptr;
    // The state is checked again at the click. A refused click leaves the button in place.
    if (!IsParalyze() || !finisher || hero->isDead) return;
    HideButton();
    static_cast<HeroSkillSpecial*>(finisher)->victim = *unit;
    hero->ResetAnimationState();
    hero->PlaySkillSpecial(HeroSkillSpecial::skillId, {});
    ParalyzeSpecial(hero->IsHeroMelee() ? paralyze_special_hurt_1 : paralyze_special_hurt);
}
