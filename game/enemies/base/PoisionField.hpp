// A box of poison on the ground that calls `onTick` at a fixed interval while the player's hero stands in it. Skills add it
// to their own object and deal the damage themselves.
#pragma once
#include "game/combat/bullets/IBullet.hpp"
#include "game/combat/effects/IEffect.hpp"
#include "game/combat/skills/ISkillActive.hpp"

struct COMPONENT_BASE(PoisionField, Component) {
    struct Settings {
        Ref<const IEffect> effect;
        Ref<const IBullet> boxBullet;
        Vector2 size;
        float duration = 0;
        float period = 0;  // the first call comes one period after the hero enters
        Action<> onTick;
    };
    void Trigger(ISkillActive& skill, Vector2 position, Settings settings);
    void End();

private:
    void HandleOnPoisionEnter(IBullet& box, DynamicUnit* victim);
    void HandleOnPoisionExit(IBullet& box, DynamicUnit* victim);
    void SetActiveDamage();

    Ref<ISkillActive> skill;
    Settings settings;
    Ref<DynamicUnit> onInPoision;  // the hero inside the field
    bool isPlayingPoisionSkill = false;
};
