/*
 * Collects the skills below the unit, hands them their data and readiness in SetData, and starts
 * them in Init. SetData has to come first, because a passive subscribes in Init only if it is
 * ready by then. The order of skillsActive is a priority: SkillActiveReady returns the first one
 * that can be used.
 */
#include "game/combat/skills/UnitSkill.hpp"

#include "engine/core/Random.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/DynamicUnit.hpp"

REGISTER(UnitSkill);

void UnitSkill::OnCreate(Hook) {
    skills = Object().GetAllInChildren<ISkill>();
    skillsActive = Object().GetAllInChildren<ISkillActive>();
    skillsPassive = Object().GetAllInChildren<ISkillPassive>();
}

static void Shuffle(Refs<ISkillActive>& skills) {
    std::vector<Ref<ISkillActive>> order;
    // Inserts at a random one of size + 1 places, so that every order is possible: the third skill
    // can land at 0, 1 or 2.
    for (ISkillActive& skill : skills) order.insert(order.begin() + Random::Below(int(order.size()) + 1), skill);
    skills.Clear();
    for (const Ref<ISkillActive>& skill : order) skills.Add(*skill);
}

void UnitSkill::SetData(CalculateUnitData& data, bool isForceLevel) {
    if (GamePlayUtility::IsEnemy(data.unitType)) Shuffle(skillsActive);
    for (ISkillActive& skill : skillsActive) {
        skill.SetData(data.SkillsData().GetSkillData(skill.id), data.GetSkillLevel(skill.id));
        // isForceLevel skips the unlock check for active skills only; passives below still need
        // theirs.
        skill.isReady = isForceLevel || data.CanSkillActive(skill.id);
    }
    for (ISkillPassive& skill : skillsPassive) {
        skill.SetData(data.PassiveSkillsData().GetSkillData(skill.id), data.GetPassiveSkillLevel(skill.id));
        skill.isReady = data.CanSkillPassive(skill.id);
    }
}
void UnitSkill::Init() {
    for (ISkill& skill : skills) skill.Init();
}

ISkillActive* UnitSkill::SkillActiveReady() const {
    for (ISkillActive& skill : skillsActive)
        if (skill.GetCanSkill()) return &skill;
    return nullptr;
}
ISkill* UnitSkill::FindSkill(int id) const {
    for (ISkill& skill : skills)
        if (skill.id == id) return &skill;
    return nullptr;
}
void UnitSkill::RefreshCoolDownSkillActive() {
    for (ISkillActive& skill : skillsActive) skill.CalculateCooldown();
}
void UnitSkill::SetDisableAllSkillActive() {
    // isReady stays as it is, so the skill remains unlocked.
    for (ISkillActive& skill : skillsActive) skill.currentCanSkill = false;
}
