// Units that a skill, a grab or a knock moves stay on their side of walls and closed gates, and on the road.
#include <set>

#include "engine/core/Content.hpp"
#include "engine/core/Templates.hpp"
#include "engine/physics/ChainCollider.hpp"
#include "game/battle/map/BaseListSpawn.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/battle/triggers/MapZone.hpp"
#include "game/combat/movement/UnitWalls.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "tests/support/Battle.hpp"

namespace {
// A wall or gate of the campaign, and the side on which the hero fights.
struct Site {
    int chapter = 0, stage = 0;
    std::string wall;  // path of the object in the map
    float x = 0, side = 0;
    friend std::ostream& operator<<(std::ostream& stream, const Site& site) {
        return stream << site.chapter + 1 << "-" << site.stage + 1 << " " << site.wall;
    }
};

bool HasLedgeNear(const Site& site) {
    std::string scenery = BattleStartData::GetEnvironment(site.chapter, site.stage, CampaignType::Normal);
    for (ChainCollider& ground : Templates::Load(scenery)->GetAllInChildren<ChainCollider>())
        for (Vector2 point : ground.points)
            if (point.y > 1 && (point.x - site.x) * site.side > 0 && std::abs(point.x - site.x) < 5) return true;
    return false;
}

// Returns one wall of each kind, with and without a ledge beside it, or with SWEEP=1 all walls of the 60 stages.
std::vector<Site> FindSites() {
    std::vector<Site> sites;
    std::set<std::string> known;
    for (int number = 0; number < Battle::stagesOfMode; number++) {
        Site site{number / Battle::stagesOfChapter, number % Battle::stagesOfChapter};
        const SceneObject& map =
            *Templates::Load(PathConstants::CampaignGD(site.chapter, site.stage, ChapterMode::Normal, CampaignType::Normal));
        for (MapBound& wall : map.GetAllInChildren<MapBound>()) {
            if (wall.Get<Collider>()->isTrigger) continue;
            site.wall = wall.Object().Parent()->name + "/" + wall.Object().name;
            site.x = wall.Position().x;
            site.side = wall.boundType == MapBoundType::BlockPort || site.x < 0 ? 1.f : -1.f;
            std::string kind = fmt::format("{} {} {}", NameOf(wall.boundType), site.side, HasLedgeNear(site));
            if (known.insert(kind).second || std::getenv("SWEEP")) sites.push_back(site);
        }
    }
    return sites;
}

// A battle beside the wall of a site. All gates are closed, and no waves of enemies come.
class Corner {
public:
    explicit Corner(const Site& site, UnitType hero = UnitType::Zedivi)
        : site(site), battle({.chapter = site.chapter, .stage = site.stage, .hero = hero}) {
        for (MapBound& wall : MapController::Instance()->Object().GetAllInChildren<MapBound>()) {
            bool isZone = wall.boundType == MapBoundType::TriggerCollider;
            wall.SetState(!isZone, true);
        }
        for (MapZone& zone : MapController::Instance()->Object().GetAllInChildren<MapZone>()) zone.SetActive(false);
        for (DynamicUnit& enemy : UnitManager::Instance()->GetEnemies()) enemy.SetActive(false);
    }

    Vector2 At(float distance) const { return {site.x + site.side * distance, 0.05f}; }
    // Stops whatever the unit is doing, and puts it `gap` metres from the wall.
    void Put(DynamicUnit& unit, float gap) const {
        constexpr float halfWall = 0.5f;
        unit.CancelAllSkill();
        unit.SetIsHolding(false);
        unit.StopKnockRoutine();
        unit.DoIdle(true);
        unit.SetVelocity({});
        unit.Get<UnitWalls>()->PlaceAt(At(halfWall + unit.GetCapsuleColliderSize().x * unit.Size() / 2 + gap));
    }

    // Lets time pass, and fails if anybody gets past the wall or below the road.
    void Watch(double seconds) {
        for (double end = Clock::now + seconds; Clock::now < end;) {
            World::Run(Clock::tickLength);
            for (DynamicUnit& unit : UnitManager::Instance()->units) {
                unit.SetHealth(unit.MaxHealth());
                Vector2 place = unit.Position();
                bool isOut = (place.x - site.x) * site.side < 0 || place.y < -1;
                if (isOut && lost.insert(unit.unitType).second)
                    FAIL_CHECK(NameOf(unit.unitType) << " at " << place.x << " " << place.y);
            }
        }
    }

    const Site site;
    Battle battle;
    std::set<UnitType> lost;
};

std::vector<UnitType> AllUnits(bool areHeroes) {
    std::vector<UnitType> types;
    for (const std::string& path : Content::List(areHeroes ? "Hero/" : "Enemy/", ".txt"))
        types.push_back(Parse<UnitType>(path.substr(path.find('_') + 1, path.rfind('.') - path.find('_') - 1)).value());
    return types;
}

void Use(Corner& corner, DynamicUnit& attacker, int index) {
    ISkillActive& skill = attacker.SkillsActive()[index];
    INFO(NameOf(attacker.unitType) << ", skill " << skill.id);
    attacker.UpdateFlip(Vector2(corner.site.x, 0));
    attacker.PlaySkill(skill, corner.At(0.6f));
    corner.Watch(std::min(skill.GetTimeOut(), 4.f) + 0.5);
}
}  // namespace

TEST_CASE("No skill of a hero and no knock moves anybody past a wall or a closed gate") {
    std::vector<UnitType> heroes = AllUnits(true), enemies = AllUnits(false);
    std::vector<Site> sites = FindSites();
    for (size_t number = 0; number < std::max(sites.size(), heroes.size()); number++) {
        UnitType type = heroes[number % heroes.size()];
        const Site& site = sites[number % sites.size()];
        INFO(NameOf(type) << " in " << site);
        Corner corner(site, type);
        DynamicUnit& hero = *corner.battle->player;
        for (UnitType enemy : enemies) UnitManager::Instance()->SpawnUnit(TeamType::Enemy, enemy, corner.At(3));
        World::Run(3);       // until the enemies' entrance is over
        auto lineUp = [&] {  // moves all enemies to the wall, including those that they have summoned
            int place = 0;
            for (DynamicUnit& foe : UnitManager::Instance()->GetEnemies()) {
                foe.SetCanAI(false);
                corner.Put(foe, 0.1f * float(place++ % 10));
            }
            corner.Put(hero, 0.2f);
        };
        for (int skill = 0; skill < hero.SkillsActive().Count(); skill++) {
            lineUp();
            Use(corner, hero, skill);
        }
        for (KnockoutType knock : ValuesOf<KnockoutType>()) {
            INFO(NameOf(knock));
            lineUp();
            for (DynamicUnit& foe : UnitManager::Instance()->GetEnemies()) foe.DoKnockByType(hero, knock);
            corner.Watch(1.5);
        }
    }
}

TEST_CASE("No skill of an enemy moves anybody past a wall or a closed gate") {
    std::vector<Site> sites = FindSites();
    std::vector<UnitType> enemies = AllUnits(false);
    size_t kinds = std::min<size_t>(sites.size(), 8);  // of up to eight successive walls, each enemy fights at one
    for (size_t place = 0; place < sites.size(); place++) {
        INFO(sites[place]);
        Corner corner(sites[place]);
        DynamicUnit& hero = *corner.battle->player;
        hero.SetBaseHealth(1e6f);
        for (size_t i = 0; i < enemies.size(); i++) {
            if (i % kinds != place % kinds) continue;
            Ref<DynamicUnit> enemy = UnitManager::Instance()->SpawnUnit(TeamType::Enemy, enemies[i], corner.At(2.4f));
            if (!enemy) continue;
            enemy->SetCanAI(false);
            World::Run(3);
            for (int skill = 0; enemy && skill < enemy->SkillsActive().Count(); skill++) {
                corner.Put(*enemy, 0.6f);
                corner.Put(hero, 0.1f);
                enemy->target = hero;
                Use(corner, *enemy, skill);
            }
            for (DynamicUnit& each : UnitManager::Instance()->GetEnemies()) each.SetActive(false);
        }
    }
}
