/*
 * Stores a cooldown as an absolute end time, with one scheduled call for that moment. Changing the
 * end time reschedules the call and raises OnCooldownChange; what the end of a cooldown means is
 * left to the subclass. SetData must come before any use of GetValue, which reads the stored row.
 */
#include "game/combat/skills/ISkill.hpp"

#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/units/SkillData.hpp"

void ISkill::SetData(SkillItemData& skillData, int level) {
    skillItemData = &skillData;
    this->level = level;
    isReady = true;
    RunHook(Hook::SetData);
}
void ISkill::OnSetData(Hook) {
    cooldownInit = cooldown = GetValue(CustomStatKeyType::cooldown);
    // A skill has at least one charge, even if its row says 0.
    coolDownMaxStack = std::max(int(GetValue(CustomStatKeyType::cooldown_max_stack)), 1);
}
void ISkill::Init() { RunHook(Hook::Init); }

float ISkill::GetValue(CustomStatKeyType key) const { return skillItemData->GetValue(key, level); }

// ---- cooldown

void ISkill::SetCooldown(float time) {
    timeEndCooldown = Clock::now + std::max(time, 0.f);
    if (IsPassive()) isReady = false;
    Schedule();
    Notify();
}
void ISkill::ReduceCooldown(float time) {
    timeEndCooldown -= time;
    Schedule();
    Notify();
}
void ISkill::Schedule() {  // ends the cooldown at once if its time is already over
    CancelIECooldownAvaiable();
    Invoke(&ISkill::EndCooldown, TimeRemain());
}

// Starts from cooldownInit, so repeated calls do not add up: 10 s with a reduction of 0.2 gives 8
// s each time.
void ISkill::CalculateCooldown() { cooldown = (1 - unit->CooldownReduction()) * cooldownInit; }

void ISkill::SetCurrentStack(int stack) {
    currentCoolDownStack = std::min(stack, coolDownMaxStack);
    Notify();
}

void ISkill::CalculateStack(double timeEndLastStack) {
    // Besides skipping skills that have nothing to refill, this keeps a cooldown of 0 out of the
    // division below.
    if (coolDownMaxStack < 2 || currentCoolDownStack >= coolDownMaxStack || cooldown <= 0) return;
    double earned = (Clock::now - timeEndLastStack) / cooldown;
    if (earned <= 0) return Notify();
    // With a cooldown of 10 s and 25 s passed, earned is 2.5, 1.5 and 0.5, so the loop runs three
    // times: for the charges due 25, 15 and 5 s ago.
    for (; earned > 0; earned--) SetCooldown(0);
}

void ISkill::Notify() { OnCooldownChange({id, TimeRemain(), cooldown, timeEndCooldown, currentCoolDownStack}); }
