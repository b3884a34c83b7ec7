// The red dots for new skins and skills. Those of a hero have the type of the first hero's dot plus the hero's number.
#include "game/core/GameSetup.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"

static UnitUserData& Hero(int number) { return *PlayerSave().UnitRoamingData().GetUnit(UnitType(number)); }
// Ignores locked heroes. They have records, too, in which the first skill counts as new.
static bool HasNewSkill(const UnitUserData& hero) { return hero.isUnlocked && hero.activeNewSkill; }

constexpr int lastHero = 9;  // BadgeType has room for ten heroes
AT_START(UIBaseBadge::AddRules(BadgeType::ZediviSkin, BadgeType(int(BadgeType::ZediviSkin) + lastHero),
                               [](int hero) { return Hero(hero).showNotiSkin; }));
AT_START(UIBaseBadge::AddRules(BadgeType::ZediviSkill, BadgeType(int(BadgeType::ZediviSkill) + lastHero),
                               [](int hero) { return HasNewSkill(Hero(hero)); }));

// Makes the dot beside it stand for all heroes on offer.
struct COMPONENT(HeroBadges, Component) {
    FIELD(BadgeType, first);  // the type of the first hero's dot
    PART(UIBaseBadge, badge);

    void OnCreate(Hook) override {
        for (UnitType hero : GameSetup::Instance()->unlockHeroes) badge->badgeTypes.push_back(BadgeType(int(first) + int(hero)));
    }
};
