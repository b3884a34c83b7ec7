/*
 * Gives the hero a lasting effect that carries the block chance as its value, instead of handling
 * each hit here.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"

// Physical hits on the hero may be blocked.
struct COMPONENT(SetDivine15100, BaseSetEquipment) {
    FIELD(float, percentActiveSkill, 0.05f);
    FIELD(Ref<const IEffect>, physicalDamageImmortalEffect);

    void Init(BaseHero& hero) override {
        BaseSetEquipment::Init(hero);
        // Keeps a repeated Init from adding a second copy of the effect.
        if (!IsActiveSkill || hero.HasEffect(physicalDamageImmortalEffect->effectType)) return;
        GamePlayUtility::GetAndInitEffect(*physicalDamageImmortalEffect,
                                          {.victim = hero, .duration = 9999, .value = percentActiveSkill});
    }
};
