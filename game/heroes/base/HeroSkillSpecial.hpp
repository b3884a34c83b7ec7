#pragma once
#include "game/heroes/base/HeroSkill.hpp"

// The boss finisher of every hero, started by BaseHero::PlaySkillSpecial. A melee hero runs up to the boss and uses hit
// boxes; the others hit from where they stand, at the event "attack_special".
struct COMPONENT_BASE(HeroSkillSpecial, HeroSkill) {
    static constexpr int skillId = 2000;
    Ref<DynamicUnit> victim;  // the boss of the last finisher
    DynamicUnit* Victim();    // the last victim if still alive, else the first living boss of ConfigConstants::BossTypes

    void PlaySkill(Vector2 position) override;
    void OnTriggerEvent(AnimationEventType event) override;
    void OnHitBox(DynamicUnit& touched) override;

private:
    void Strike(DynamicUnit& boss);
};
