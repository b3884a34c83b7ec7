#pragma once
#include "game/heroes/base/HeroSkill.hpp"

// The boss finisher, which every hero carries; BaseHero::PlaySkillSpecial starts it. The melee hero runs up to the boss and hits
// with hit boxes, the others hit from where they stand at the event "attack_special".
COMPONENT_BASE(HeroSkillSpecial, HeroSkill) {
    static constexpr int skillId = 2000;
    Ref<DynamicUnit> victim;  // the boss whose button was tapped, unless a boss of higher priority is alive

    void PlaySkill(Vector2 position) override;
    void OnTriggerEvent(AnimationEventType event) override;
    void OnHitBox(DynamicUnit & touched) override;

private:
    void Strike(DynamicUnit & boss);
};
