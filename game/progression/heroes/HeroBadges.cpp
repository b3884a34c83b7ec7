// The red dots for new skins and skills.
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"

BADGE_RULES(ZediviSkin, AasmundSkin, PlayerSave().UnitRoamingData().GetUnit(UnitType(index))->showNotiSkin);

// Locked heroes have records too, but their first skill is no news.
static bool HasNewSkill(const UnitUserData& hero) { return hero.isUnlocked && hero.activeNewSkill; }
BADGE_RULES(ZediviSkill, AasmundSkill, HasNewSkill(*PlayerSave().UnitRoamingData().GetUnit(UnitType(index))));
