#pragma once
#include "game/combat/bullets/IBullet.hpp"
#include "game/combat/effects/IEffect.hpp"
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
    void PlaySkill(Vector2 position) override;
    void OnTriggerEvent(AnimationEventType eventType) override;  // "skill" fires the laser, "move_back" pushes the unit

    void OnSetData(Hook) override { timeLaser = GetValue(CustomStatKeyType::time); }
    void OnCancel(Hook) override;

protected:
    virtual void ActiveDamageLaser();  // deals one hit

    bool isPlayingSkill = false;  // stays true until just after the end of the hit volume, or until the skill is cancelled
    Ref<DynamicUnit> inLaser;     // the hero inside the laser

private:
    void Fire();
    void End();
    void HandleOnLaserEnter(IBullet& box, DynamicUnit* victim);
    void HandleOnLaserExit(IBullet& box, DynamicUnit* victim);
    void SetActiveDamage();
    Routine IEFollow();

    Ref<IBullet> box;
    Ref<IEffect> beam;
    Routine follow;
};
