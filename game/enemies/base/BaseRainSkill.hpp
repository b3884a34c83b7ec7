// Base class of skills that drop bullets around the hero for two seconds after the event "skill".
#pragma once
#include "game/combat/bullets/HitGroundBullet.hpp"
#include "game/combat/skills/ISkillActive.hpp"

struct COMPONENT_BASE(BaseRainSkill, ISkillActive) {
    FIELD(Ref<const HitGroundBullet>, myBullet);
    FIELD(float, heigh, 5);   // world height at which the drops start
    FIELD(float, ofset, 10);  // half the width of the rain

    virtual int minRain() const { return 8; }
    virtual int maxRain() const { return 12; }                                   // maximum number of drops, exclusive
    virtual void HandleOnBulletTrigger(IBullet& bullet, DynamicUnit* unit) = 0;  // unit is null when the drop hits the ground

    void OnTriggerEvent(AnimationEventType event) override;
    void OnCancel(Hook) override { lastDrop.Stop(); }  // cancels only the drop that was scheduled last; the others still fall

protected:
    void DropBullets();

private:
    void PlayBullet();
    Routine lastDrop;
};
