#pragma once
#include "game/combat/skills/ISkill.hpp"

// A skill that acts by itself, when the unit's events call for it.
//     COMPONENT(ZediviSkillPassive5, ISkillPassive) {
//         void OnReady() override { unit->OnKill += {this, &ZediviSkillPassive5::OnKillHandle}; }
//         void OnKillHandle() { if (CanAct()) unit->SetHealth(unit->Health() + GetValue(CustomStatKeyType::health)); }
//     };
COMPONENT_BASE(ISkillPassive, ISkill) {
    bool IsPassive() const final { return true; }
    bool CanAct() const;  // ready, and the unit is not silenced

    void OnInit(Hook) override;

protected:
    virtual void OnReady() {}  // the unit begins a life and has unlocked the skill: the place to listen to its events
    void IECooldownAvaiable() override { isReady = true; }
};
