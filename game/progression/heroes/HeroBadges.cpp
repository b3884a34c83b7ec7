// The red dots of heroes who have a new skin or a new skill.
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"

BADGE_RULES(ZediviSkin, AasmundSkin, PlayerSave().UnitRoamingData().GetUnit(UnitType(index))->showNotiSkin);

// Heroes whom the player does not have get records, too; their first skill is no news to him.
static bool HasNewSkill(const UnitUserData& hero) { return hero.isUnlocked && hero.activeNewSkill; }
BADGE_RULES(ZediviSkill, AasmundSkill, HasNewSkill(*PlayerSave().UnitRoamingData().GetUnit(UnitType(index))));
