#pragma once
#include "game/combat/bullets/IBullet.hpp"
#include "game/combat/effects/IEffect.hpp"

// Flies straight to its end point, through walls, and reports the units on its way. Subclasses change the path or what stops it.
struct COMPONENT_BASE(ArrowBullet, IBullet) {
    FIELD(float, speed, 10);
    FIELD(Ref<const IEffect>, impactEffectPrefab);  // shown on each reported unit
    FIELD(bool, isShowImpactOnFinsh, true);         // also shown where the bullet ends: twice in all if it ends at a unit
    FIELD(bool, isAutoRotation, true);
    float timeRemain = 0;  // seconds of flight left; set by Init, after which the owner may change it

    void OnInit(Hook) override;
    void OnUpdate(Hook) override;

protected:
    virtual void Fly();                                               // one tick of the flight
    virtual Vector2 Next(float distance);                             // the position after this tick
    virtual float Reach(float step) const { return step * speedUp; }  // at this distance from its end, the bullet has arrived
    virtual int Scenery() const { return 0; }                         // mask of the layers that stop the bullet
    virtual void HitScenery();                                        // ends the bullet without onFinish
    void MoveBy(Vector2 way);
    void ShowImpactEffect();
    void HandleOnFinish();  // shows the impact effect if the template asks for it

private:
    bool StopAtScenery(Vector2 way);
    float speedUp = 1.2f;  // factor of Reach; falls to 1 within 0.2 seconds
};
