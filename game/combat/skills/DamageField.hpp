#pragma once
#include "game/combat/bullets/IBullet.hpp"
#include "game/combat/effects/IEffect.hpp"

struct ISkillActive;

// A laser, a pool of poison: a box that calls `onTick` at a fixed interval while the player's hero is in it. A skill adds one to
// its own object, and deals the damage itself.
struct COMPONENT_BASE(DamageField, Component) {
    struct Settings {
        Ref<const IEffect> effect;  // its picture
        Ref<const IBullet> boxBullet;
        Vector2 size;
        float duration = 0;
        float period = 0;  // the first call comes one period after the hero enters
        Action<> onTick;
    };
    void Trigger(ISkillActive& skill, Vector2 position, Settings settings);
    void End();  // makes the field harmless; its picture stays

    Ref<IEffect> picture;
    Ref<IBullet> box;

private:
    void HandleOnEnter(IBullet& box, DynamicUnit* victim);
    void HandleOnExit(IBullet& box, DynamicUnit* victim);
    void Tick();

    Ref<ISkillActive> skill;
    Settings settings;
    Ref<DynamicUnit> inside;  // the hero, while he is in the box
    bool isHarmful = false;
};
