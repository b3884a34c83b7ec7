#pragma once
#include "engine/physics/Collider.hpp"

struct DynamicUnit;
enum class EffectType : int;

// An area on the ground that a skill leaves behind. A unit of the other team that has been in it for a second gets its effect,
// and loses it on leaving:
//     BurnTrap& trap = Templates::Spawn(*burnTrap);
//     trap.SetPosition(place);
//     trap.Init(*unit, timeBurn, totalDamage());
struct COMPONENT_BASE(GroundTrap, Component) {
    PART(Collider, zone);

    void Init(DynamicUnit& attacker, float duration, float value);  // the trap destroys itself shortly after `duration` seconds

    void OnCreate(Hook) override;

protected:
    virtual std::string EffectPath() const = 0;
    virtual EffectType Kind() const = 0;
    virtual float DamageTo(const DynamicUnit& victim) const = 0;  // damage per second; 0: no effect
    Ref<DynamicUnit> atker;
    float value = 0;

private:
    struct Inside {
        Ref<DynamicUnit> unit;
        int touches = 0;  // number of the unit's colliders inside
        Routine waiting;
    };
    std::vector<Inside>::iterator Find(const DynamicUnit& unit);
    void HandleOnTriggerEnter(Collider& other);
    void HandleOnTriggerExit(Collider& other);
    void Catch(Ref<DynamicUnit> unit);
    void End() { zone->SetEnabled(false); }
    float duration = 0;
    std::vector<Inside> inside;
};
