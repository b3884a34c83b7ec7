#pragma once
#include "game/combat/bullets/IBullet.hpp"
#include "game/combat/effects/IEffect.hpp"
#include "game/combat/skills/ISkillActive.hpp"

// A beam from an anchor of its unit. It damages the player's hero at a fixed interval while he stands in it.
struct COMPONENT_BASE(SkillActiveLaser, ISkillActive) {
    FIELD(Ref<const IEffect>, effect);     // the picture, e.g. Effect/Laser
    FIELD(Ref<const IBullet>, boxBullet);  // the hit volume, e.g. Bullet/Laser
    FIELD(Vector2, BoxBulletSize, 8, 1);   // sizes both
    FIELD(Ref<SceneObject>, startPosition);
    FIELD(float, timeDelayLaser, 0.25f);  // between two hits
    float timeLaser = 0;                  // "time" of the row

    bool IsUsable() const override;
    void PlaySkill(Vector2 position) override;
    void OnTriggerEvent(AnimationEventType eventType) override;  // "skill" fires it, "move_back" pushes the unit

    void OnSetData(Hook) override { timeLaser = GetValue(CustomStatKeyType::time); }
    void OnCancel(Hook) override;

protected:
    virtual void ActiveDamageLaser();  // one hit

    bool isPlayingSkill = false;  // until just after the volume has ended, or a cancel
    Ref<DynamicUnit> inLaser;     // the hero who stands in it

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
