#include "engine/text/TextRenderer.hpp"
#include "engine/tween/Tween.hpp"
#include "game/combat/effects/IEffect.hpp"

// Shows what a skill costs (effectData.value) as a number that rises and fades.
struct COMPONENT(UseManaEffect, IEffect) {
    PART(TextRenderer, mana);

    void OnSetData(Hook) override {
        mana->SetText(fmt::format("-{:.7g}", effectData.value));
        mana->color.a = 1;
    }
    void OnApply(Hook) override {
        Tween::Move(Object(), Object().LocalPosition() + Vector2(0, 0.1f), 0.6f).After(0.1f);
        Tween::To(*mana, &Visual::color, mana->color.WithAlpha(0), 0.5f).After(0.3f);
    }
};
