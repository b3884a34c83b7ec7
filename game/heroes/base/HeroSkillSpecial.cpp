/*
 * Faces the boss at the start of the finisher, then looks it up again at each event, since it may
 * have died in between. Without a boss the animation still plays, but its events do nothing. Both
 * kinds of hero end in Strike.
 */
#include "game/heroes/base/HeroSkillSpecial.hpp"

#include "game/combat/units/UnitManager.hpp"
#include "game/config/ConfigConstants.hpp"

REGISTER(HeroSkillSpecial);

static constexpr float standOff = 2, rushSpeed = 100;

DynamicUnit* HeroSkillSpecial::Victim() {
    if (victim && !victim->isDead) return victim.Get();
    victim = nullptr;
    auto units = UnitManager::Instance();
    for (UnitType type : ConfigConstants::Instance().BossTypes)
        if (!victim && units) victim = units->GetEnemy(type);
    return victim.Get();
}

void HeroSkillSpecial::PlaySkill(Vector2 position) {
    if (DynamicUnit* boss = Victim()) {
        bool isLeft = boss->Position().x < unit->Position().x;
        unit->lookDirection = isLeft ? -1 : 1;
        unit->SetFlipCharacter(isLeft);
    }
    ISkillActive::PlaySkill(position);
}

void HeroSkillSpecial::OnTriggerEvent(AnimationEventType event) {
    DynamicUnit* boss = Victim();
    if (!boss) return;
    if (event == AnimationEventType::move && Hero().IsHeroMelee()) {
        // With the boss's head at x = 10, a hero facing right stops at 8, and one facing left at
        // 12. A hero already at 9 facing right therefore runs backwards.
        float x = boss->HeadPosition().x - standOff * unit->Direction().x;
        // Face the boss again on arrival: after a rush backwards the hit boxes would miss.
        MoveComplete faceBoss{this, [](HeroSkillSpecial& self, bool isLeft) { self.unit->SetFlipCharacter(isLeft); },
                              unit->IsLeft()};
        // Must follow the creation of faceBoss, which has stored the side to return to.
        unit->SetFlipCharacter(x < unit->Position().x);
        // If the move is not started, the hero is turned back here instead of on arrival.
        if (!unit->DoMoveSkill({x, unit->Position().y}, rushSpeed, faceBoss)) faceBoss(unit->Position(), false);
    }
    if (event == AnimationEventType::attack_special && !Hero().IsHeroMelee()) Strike(*boss);
}

void HeroSkillSpecial::OnHitBox(DynamicUnit& touched) {
    // Strikes whatever unit the hit box touches, without comparing it with Victim().
    if (Hero().IsHeroMelee()) Strike(touched);
}
void HeroSkillSpecial::Strike(DynamicUnit& boss) {
    boss.TakeDamage({totalDamage(), DamageType::Pure, AttackType::Skill_0, unit});
}
