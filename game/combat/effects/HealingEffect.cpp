#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/StatEffect.hpp"
#include "game/combat/health/HUDTextManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// Adds health at once; less on a victim with grievous wounds.
struct COMPONENT(HealingEffect, StatEffect) {
    FIELD(Ref<const IEffect>, picture);  // the animation; a separate effect, because it lasts longer than the healing
    FIELD(float, timePicture, 0.8f);

    HealingEffect() { statType = StatType::Health; }

    void OnSetData(Hook) override {
        effectData.canRestoreValueChange = false;
        DynamicUnit& victim = *effectData.victim;
        if (DynamicEffect* wound = victim.FindEffect(EffectType::GrievousWounds))
            effectData.value *= wound->effectData.value / 100;
        if (effectData.value >= 1)
            HUDTextManager::ShowText(fmt::format("+{:.0f}", std::trunc(effectData.value)), victim.MiddlePosition(), "LifeSteal");
    }
    void OnApply(Hook) override {
        if (picture)
            GamePlayUtility::GetAndInitEffect(*picture, {.duration = timePicture, .position = effectData.victim->Position()});
    }
};
