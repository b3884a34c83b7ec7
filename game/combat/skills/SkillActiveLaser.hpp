#pragma once
#include "game/combat/skills/DamageField.hpp"
#include "game/combat/skills/ISkillActive.hpp"

// A laser from a point on the unit. It damages the player's hero at a fixed interval while the hero stands in it.
struct COMPONENT_BASE(SkillActiveLaser, ISkillActive) {
    FIELD(Ref<const IEffect>, effect);     // the visible beam, such as Effect/Laser
    FIELD(Ref<const IBullet>, boxBullet);  // the hit volume, such as Bullet/Laser
    FIELD(Vector2, BoxBulletSize, 8, 1);   // size of the beam and of the hit volume
    FIELD(Ref<SceneObject>, startPosition);
    FIELD(float, timeDelayLaser, 0.25f);  // seconds between two hits
    float timeLaser = 0;                  // "time" in the skill's row

    bool IsUsable() const override;
    void OnTriggerEvent(AnimationEventType eventType) override;  // "skill" fires the laser, "move_back" pushes the unit

    void OnCreate(Hook) override { laser = Object().Add<DamageField>(); }
    void OnSetData(Hook) override { timeLaser = GetValue(CustomStatKeyType::time); }
    void OnCancel(Hook) override;

protected:
    virtual void ActiveDamageLaser();  // deals one hit

private:
    void Fire();
    Routine IEFollow();

    Ref<DamageField> laser;
    Routine follow;
};
