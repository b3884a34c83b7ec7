// The red dots for new skins and skills.
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"

BADGE_RULES(ZediviSkin, AasmundSkin, PlayerSave().UnitRoamingData().GetUnit(UnitType(index))->showNotiSkin);

// Ignores locked heroes. They have records, too, in which the first skill counts as new.
static bool HasNewSkill(const UnitUserData& hero) { return hero.isUnlocked && hero.activeNewSkill; }
BADGE_RULES(ZediviSkill, AasmundSkill, HasNewSkill(*PlayerSave().UnitRoamingData().GetUnit(UnitType(index))));
