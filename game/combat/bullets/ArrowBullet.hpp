#pragma once
#include "game/combat/bullets/IBullet.hpp"
#include "game/combat/effects/IEffect.hpp"

// Flies straight to its end and reports whom it meets on the way, even through walls. Others change the way or stop there.
COMPONENT_BASE(ArrowBullet, IBullet) {
    FIELD(float, speed, 10);
    FIELD(Ref<const IEffect>, impactEffectPrefab);  // on whom it meets,
    FIELD(bool, isShowImpactOnFinsh, true);         // and where it ends
    FIELD(bool, isAutoRotation, true);

    void OnInit(Hook) override;
    void OnUpdate(Hook) override;

protected:
    virtual Vector2 End() const { return bulletData.endPosition; }
    virtual Vector2 Next(float distance);                   // where this tick takes it
    virtual float Reach(float step) const { return step; }  // so near to its end it has arrived
    virtual int Scenery() const { return 0; }               // the layers that stop it
    virtual void HitScenery();                              // ends it, and calls nobody back
    virtual void Arrive();                                  // it is there, or has flown long enough
    void ShowImpactEffect();
    float timeRemain = 0;
};
