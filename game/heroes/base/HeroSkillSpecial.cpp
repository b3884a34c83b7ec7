#include "game/heroes/base/HeroSkillSpecial.hpp"

REGISTER(HeroSkillSpecial);

static constexpr float standOff = 2, rushSpeed = 100;

void HeroSkillSpecial::PlaySkill(Vector2 position) {
    if (DynamicUnit* boss = victim.Get()) {
        bool isLeft = boss->Position().x < unit->Position().x;
        unit->lookDirection = isLeft ? -1 : 1;
        unit->SetFlipCharacter(isLeft);
    }
    ISkillActive::PlaySkill(position);
}

void HeroSkillSpecial::OnTriggerEvent(AnimationEventType event) {
    DynamicUnit* boss = victim.Get();
    if (!boss) return;
    if (event == AnimationEventType::move && Hero().IsHeroMelee()) {
        float x = boss->HeadPosition().x - standOff * unit->Direction().x;
        unit->DoMoveSkill({x, unit->Position().y}, rushSpeed);
    }
    if (event == AnimationEventType::attack_special && !Hero().IsHeroMelee()) Strike(*boss);
}

void HeroSkillSpecial::OnHitBox(DynamicUnit& touched) {
    if (Hero().IsHeroMelee()) Strike(touched);
}
void HeroSkillSpecial::Strike(DynamicUnit& boss) {
    boss.TakeDamage({totalDamage(), DamageType::Pure, AttackType::Skill_0, unit});
}
