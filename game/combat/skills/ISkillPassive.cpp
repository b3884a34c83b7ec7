/*
 * Lets a passive subscribe to events only if isReady was set before Init.
 */
#include "game/combat/skills/ISkillPassive.hpp"

#include "game/combat/units/DynamicUnit.hpp"

void ISkillPassive::OnInit(Hook) {
    CalculateCooldown();
    if (isReady) OnReady();
}
bool ISkillPassive::CanAct() const { return isReady && !unit->IsStatus(StatusType::Silent); }
