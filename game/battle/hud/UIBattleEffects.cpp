/*
 * Shows a fighter's lasting effects by switching icons on and off whenever the effects change or
 * the fighter dies.
 */
#include "game/battle/hud/UIBattleEffects.hpp"

#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(UIBattleEffects);

void UIBattleEffects::SetData(DynamicUnit* next) {
    if (unit == next) return;
    // Unsubscribes before the swap, so that the old fighter no longer triggers a refresh.
    if (unit) {
        unit->OnEffectChange.Remove(*this);
        unit->OnDead.Remove(*this);
    }
    unit = next;
    if (unit) {
        unit->OnEffectChange += {this, &UIBattleEffects::Refresh};
        unit->OnDead += {this, &UIBattleEffects::Refresh};
    }
    Refresh();
}

void UIBattleEffects::Refresh() {
    for (SceneObject* sign : Object().Children()) {
        bool isShown = false;
        if (unit && !unit->isDead)
            for (const DynamicEffect& effect : unit->effects) isShown = isShown || NameOf(effect.effectType) == sign->name;
        sign->SetActive(isShown);
    }
}
