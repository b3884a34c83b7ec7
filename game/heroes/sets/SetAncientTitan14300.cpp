/*
 * Listens to the combo counter and, on a successful roll, puts a timed rooting effect on the unit
 * just hit.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"

// Every tenth hit of a combo may root its victim.
struct COMPONENT(SetAncientTitan14300, BaseSetEquipment) {
    FIELD(float, rootedRate, 0.15f);
    FIELD(float, rootedTime, 1.5f);
    FIELD(Ref<const IEffect>, rootedEffect);

    void HandleOnChangeComboNumber(int count, DynamicUnit& hero, DynamicUnit* victim) override {
        // Zero is excluded explicitly, because 0 % 10 is also 0.
        if (count != 0 && count % 10 == 0 && MathUtility::GetBool(rootedRate) && victim)
            GamePlayUtility::GetAndInitEffect(*rootedEffect, {.attacker = hero, .victim = victim, .duration = rootedTime});
    }
};
