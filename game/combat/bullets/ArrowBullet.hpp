#pragma once
#include "game/combat/bullets/IBullet.hpp"
#include "game/combat/effects/IEffect.hpp"

// Flies straight to its end point, through walls, and reports the units on its way. Subclasses change the path or what stops it.
struct COMPONENT_BASE(ArrowBullet, IBullet) {
    FIELD(float, speed, 10);
    FIELD(Ref<const IEffect>, impactEffectPrefab);  // shown on each unit that it reports
    FIELD(bool, isShowImpactOnFinsh, true);         // and where it finishes, also when that is on a unit
    FIELD(bool, isAutoRotation, true);
    float timeRemain = 0;  // seconds of flight left; set by Init, and its owner may change it then

    void OnInit(Hook) override;
    void OnUpdate(Hook) override;

protected:
    virtual void Fly();                                               // one tick of its flight
    virtual Vector2 Next(float distance);                             // its position after this tick
    virtual float Reach(float step) const { return step * speedUp; }  // this close to the end it has arrived
    virtual int Scenery() const { return 0; }                         // mask of the layers that stop it
    virtual void HitScenery();                                        // ends it without onFinish
    void MoveBy(Vector2 way);
    void ShowImpactEffect();
    void HandleOnFinish();  // shows the impact, if its template wants that

private:
    bool StopAtScenery(Vector2 way);
    float speedUp = 1.2f;  // widens the arrival test just after the launch
};
