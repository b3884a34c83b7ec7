#pragma once
#include "engine/physics/Collider.hpp"

struct DynamicUnit;
enum class EffectType : int;

// An area on the ground that a skill leaves behind. Who of the other side stays in it for a second is caught, and comes free when
// he leaves:
//     BurnTrap& trap = Templates::Spawn(*burnTrap);
//     trap.SetPosition(place);
//     trap.Init(*unit, timeBurn, totalDamage());
COMPONENT_BASE(GroundTrap, Component) {
    PART(Collider, zone);

    void Init(DynamicUnit & attacker, float duration, float value);  // it goes by itself, a little after it has ended

    void OnCreate(Hook) override;

protected:
    virtual std::string EffectPath() const = 0;
    virtual EffectType Kind() const = 0;
    virtual float DamageTo(const DynamicUnit& victim) const = 0;  // each second; 0: he is spared
    Ref<DynamicUnit> atker;
    float value = 0;

private:
    struct Inside {
        Ref<DynamicUnit> unit;
        int touches = 0;  // of several colliders
        Routine waiting;
    };
    std::vector<Inside>::iterator Find(const DynamicUnit& unit);
    void HandleOnTriggerEnter(Collider & other);
    void HandleOnTriggerExit(Collider & other);
    void Catch(Ref<DynamicUnit> unit);
    void End() { zone->SetEnabled(false); }
    float duration = 0;
    std::vector<Inside> inside;
};
