#pragma once
#include "game/combat/skills/ISkill.hpp"

// A skill that reacts to its unit's events.
//     struct COMPONENT(ZediviSkillPassive5, ISkillPassive) {
//         void OnReady() override { unit->OnKill += {this, &ZediviSkillPassive5::OnKillHandle}; }
//         void OnKillHandle() { if (CanAct()) unit->SetHealth(unit->Health() + GetValue(CustomStatKeyType::health)); }
//     };
struct COMPONENT_BASE(ISkillPassive, ISkill) {
    bool IsPassive() const final { return true; }
    bool GetCanSkill() const override { return isReady; }
    bool CanAct() const;  // whether the skill is ready, and the unit not silenced

    void OnInit(Hook) override;

protected:
    virtual void OnReady() {}  // called when the unit has spawned with this skill unlocked: subscribe to events here
    void IECooldownAvaiable() override { isReady = true; }
};
