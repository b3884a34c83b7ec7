#include "game/heroes/base/HeroPassive.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/combat/effects/DynamicEffect.hpp"

// The visual effect of a passive. It follows the unit, and has no influence on its stats.
struct COMPONENT(HeroPassiveEffect, DynamicEffect) {};

void HeroPassive::ReportStack(int stack) const {
    if (auto battle = BattleManager::Instance()) battle->OnPassiveSkillChange({unit, id, stack});
}
