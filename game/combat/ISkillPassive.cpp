/*
 * Recalculates the cooldown before it looks at isReady, and bars a ready skill from acting while
 * its unit is silenced.
 */
#include "game/combat/ISkillPassive.hpp"

#include "game/combat/DynamicUnit.hpp"

void ISkillPassive::OnInit(Hook) {
    CalculateCooldown();
    if (isReady) OnReady();
}
bool ISkillPassive::CanAct() const { return isReady && !unit->IsStatus(StatusType::Silent); }
