#pragma once
#include "game/heroes/base/HeroSkill.hpp"

// The boss finisher, which every hero carries; BaseHero::PlaySkillSpecial starts it. The melee hero runs up to the boss and hits
// with hit boxes, the others hit from where they stand at the event "attack_special".
struct COMPONENT_BASE(HeroSkillSpecial, HeroSkill) {
    static constexpr int skillId = 2000;
    Ref<DynamicUnit> victim;  // the boss whom it has struck before
    DynamicUnit* Victim();    // that one while he lives, then the first living boss in the order of the constants

    void PlaySkill(Vector2 position) override;
    void OnTriggerEvent(AnimationEventType event) override;
    void OnHitBox(DynamicUnit& touched) override;

private:
    void StepBack();
    void Strike(DynamicUnit& boss);
};
