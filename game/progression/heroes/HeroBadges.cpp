// The red dots of heroes who have a new skin or a new skill.
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"

BADGE_RULES(ZediviSkin, AasmundSkin, PlayerSave().UnitRoamingData().GetUnit(UnitType(index))->showNotiSkin);
BADGE_RULES(ZediviSkill, AasmundSkill, PlayerSave().UnitRoamingData().GetUnit(UnitType(index))->activeNewSkill);
