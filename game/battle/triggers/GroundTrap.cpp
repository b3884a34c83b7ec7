#include "game/battle/triggers/GroundTrap.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/units/DynamicUnit.hpp"

void GroundTrap::OnCreate(Hook) {
    zone->OnTriggerEnter += {this, &GroundTrap::HandleOnTriggerEnter};
    zone->OnTriggerExit += {this, &GroundTrap::HandleOnTriggerExit};
}

void GroundTrap::Init(DynamicUnit& attacker, float duration, float value) {
    atker = attacker;
    this->duration = duration;
    this->value = value;
    SetActive(true);
    Invoke(&GroundTrap::End, duration);
    Delay(duration + 2, {Object(), &SceneObject::Destroy});
}

std::vector<GroundTrap::Inside>::iterator GroundTrap::Find(const DynamicUnit& unit) {
    return std::find_if(inside.begin(), inside.end(), [&](const Inside& each) { return each.unit == &unit; });
}

void GroundTrap::HandleOnTriggerEnter(Collider& other) {
    auto* unit = other.Get<DynamicUnit>();
    if (!unit || !atker || unit->teamType == atker->teamType) return;
    auto known = Find(*unit);
    if (known != inside.end()) known->touches++;
    else inside.push_back({unit, 1, Delay(1, {this, &GroundTrap::Catch, Ref<DynamicUnit>(unit)})});
}

void GroundTrap::HandleOnTriggerExit(Collider& other) {
    auto* unit = other.Get<DynamicUnit>();
    auto known = unit ? Find(*unit) : inside.end();
    if (known == inside.end() || --known->touches > 0) return;
    known->waiting.Stop();
    inside.erase(known);
    unit->RemoveEffects(Kind());
}

void GroundTrap::Catch(Ref<DynamicUnit> unit) {
    float damage = unit && unit->IsValidTarget() ? DamageTo(*unit) : 0;
    if (damage > 0)
        GamePlayUtility::GetAndInitEffect(EffectPath(),
                                          {.attacker = atker, .victim = unit, .duration = duration, .damage = damage});
}
