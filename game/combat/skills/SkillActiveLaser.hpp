#pragma once
#include "game/combat/bullets/IBullet.hpp"
#include "game/combat/effects/IEffect.hpp"
#include "game/combat/skills/ISkillActive.hpp"

// A beam from a point of its unit, for some time: it hurts the player's hero again and again while he stands in it.
COMPONENT_BASE(SkillActiveLaser, ISkillActive) {
    FIELD(Ref<const IEffect>, effect);     // what is seen of it
    FIELD(Ref<const IBullet>, boxBullet);  // what is felt; both reach to the right of the point
    FIELD(Vector2, BoxBulletSize, 8, 1);
    FIELD(Ref<SceneObject>, startPosition);
    FIELD(float, timeDelayLaser, 0.25f);  // between two hits
    float timeLaser = 0;                  // "time" of the row

    bool IsUsable() const override;
    void OnTriggerEvent(AnimationEventType eventType) override;  // "skill" fires it, "move_back" pushes the unit

    void OnSetData(Hook) override { timeLaser = GetValue(CustomStatKeyType::time); }
    void OnCancel(Hook) override { End(); }

protected:
    virtual void ActiveDamageLaser();

private:
    void Fire();
    void End();
    void HandleOnLaserEnter(IBullet & box, DynamicUnit * victim);
    void HandleOnLaserExit(IBullet & box, DynamicUnit * victim);
    void SetActiveDamage();
    Routine IEFollow();

    Ref<IBullet> box;
    Ref<IEffect> beam;
    Ref<DynamicUnit> inLaser;  // the hero who stands in it
    Routine follow;
};
