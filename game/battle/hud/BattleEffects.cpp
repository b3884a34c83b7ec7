// Icons above an enemy for the lasting effects on it.
#include "game/battle/hud/UIBattleEffects.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

struct COMPONENT(BattleEffects, DynamicEffect) {
    CHILD(UIBattleEffects, goAll);

    void OnApply(Hook) override {
        Object().SetLocalScale({1, 1});
        goAll->SetData(Victim());
        effectData.victim->OnEffectChange += {this, &BattleEffects::Refresh};
    }

    // Places the icons at the enemy's health bar. Hides them when the enemy is upside down and the bar hangs below it.
    void UpdatePosition() override {
        DynamicUnit* victim = Victim();
        if (!victim) return Dispose();
        if (IEffect* bar = victim->healthBarFx.Get()) SetPosition(bar->Position());
        goAll->SetActive(Position().y > victim->Position().y);
    }

private:
    // Shows the icons in a row. An even number is centred; an odd number begins in the middle and goes on to the right.
    void Refresh() {
        std::vector<SceneObject*> shown;
        for (SceneObject* sign : goAll->Object().Children())
            if (sign->IsActiveSelf()) shown.push_back(sign);
        for (size_t i = 0; i < shown.size(); i++) {
            float x = shown.size() % 2 == 1 ? 0.5f + 0.45f * float(i)
                : i % 2 == 0                ? 0.75f + 0.45f * float(i)
                                            : 0.25f - 0.45f * float(i - 1);
            shown[i]->SetLocalPosition({x, 0});
        }
    }
};
