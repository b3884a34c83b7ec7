// Lets it rain around the hero for two seconds, from the event "skill" on.
#pragma once
#include "game/combat/bullets/HitGroundBullet.hpp"
#include "game/combat/skills/ISkillActive.hpp"

COMPONENT_BASE(BaseRainSkill, ISkillActive) {
    FIELD(Ref<const HitGroundBullet>, myBullet);
    FIELD(float, heigh, 5);   // from where it falls
    FIELD(float, ofset, 10);  // how far to both sides of him

    virtual int minRain() const { return 8; }
    virtual int maxRain() const { return 12; }                                     // one more than the most
    virtual void HandleOnBulletTrigger(IBullet & bullet, DynamicUnit * unit) = 0;  // a drop has met him, or the ground

    void OnTriggerEvent(AnimationEventType event) override;

private:
    void PlayBullet();
};
