#pragma once
#include "game/combat/bullets/IBullet.hpp"
#include "game/combat/effects/IEffect.hpp"

// Flies straight to its end point, through walls, and reports the units on its way. Subclasses change the path or what stops it.
COMPONENT_BASE(ArrowBullet, IBullet) {
    FIELD(float, speed, 10);
    FIELD(Ref<const IEffect>, impactEffectPrefab);  // shown on each unit that it reports
    FIELD(bool, isShowImpactOnFinsh, true);         // and where it ends
    FIELD(bool, isAutoRotation, true);
    float timeRemain = 0;  // seconds of flight left; set by Init, and its owner may change it then

    void OnInit(Hook) override;
    void OnUpdate(Hook) override;

protected:
    virtual Vector2 End() const { return bulletData.endPosition; }
    virtual Vector2 Next(float distance);                             // its position after this tick
    virtual float Reach(float step) const { return step * speedUp; }  // this close to the end it has arrived
    virtual int Scenery() const { return 0; }                         // mask of the layers that stop it
    virtual void HitScenery();                                        // ends it without onFinish
    virtual void Arrive();                                            // at the end point, or out of time
    void ShowImpactEffect();

private:
    bool StopAtScenery(Vector2 way);
    float speedUp = 1.2f;  // widens the arrival test just after the launch
};
