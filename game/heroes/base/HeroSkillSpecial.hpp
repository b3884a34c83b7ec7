#pragma once
#include "game/heroes/base/HeroSkill.hpp"

// The finisher, with which every hero ends a paralysed boss: BaseHero::PlaySkillSpecial. Who fights with a blade goes there.
COMPONENT_BASE(HeroSkillSpecial, HeroSkill) {
    static constexpr int skillId = 2000;
    Ref<DynamicUnit> victim;  // the boss whose button was tapped

    void PlaySkill(Vector2 position) override;
    void OnTriggerEvent(AnimationEventType event) override;
    void OnHitBox(DynamicUnit & touched) override;

private:
    void Strike(DynamicUnit & boss);
};
