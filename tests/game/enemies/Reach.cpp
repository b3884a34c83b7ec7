// Checks where enemies can hit a hero, and how close they come. UNIT=Archer checks only those with "Archer" in their name.
#include <cstdlib>
#include <set>

#include "engine/physics/ChainCollider.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/map/SpawnEnemyPoint.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "tests/support/Battlefield.hpp"

static bool IsWanted(UnitType type) {
    const char* wanted = std::getenv("UNIT");
    return type >= UnitType::Goblin && (!wanted || NameOf(type).find(wanted) != std::string::npos);
}

namespace {
// An enemy with its real stats, and a hero who stands still whatever hits him.
struct Siege : Battlefield {
    DynamicUnit& hero;
    DynamicUnit& enemy;
    Vector2 place;
    static inline int hits = 0;

    Siege(UnitType type, Vector2 heroPlace, Vector2 enemyPlace, const std::vector<Vector2>& ledge = {})
        : hero(Spawn(UnitType::Zedivi, TeamType::Ally, heroPlace)),
          enemy(*UnitManager::Instance()->SpawnUnit(TeamType::Enemy, type, {enemyPlace.x, 0.05f})),
          place(heroPlace) {
        if (!ledge.empty()) {
            SceneObject& ground = SceneObject::Make("Ledge");
            ground.tag = "Ground";
            ground.layer = LayerConstants::Ground;
            ground.Add<ChainCollider>().points = ledge;
        }
        BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
        battle.SetEnabled(false);
        battle.player = hero;
        enemy.SetDetectRange(30);
        enemy.SetCanAI(false);
        World::Run(2.5);  // until the entrance is over
        enemy.StopMoveAll();
        if (!enemy.isFlyable) enemy.SetPosition(enemyPlace);
        enemy.SetCanAI(true);
        hits = 0;
        hero.OnTakeDamage += [](const Hit&) { hits++; };
    }
    template <class F> bool RunUntil(F isReached, double seconds) {
        for (double end = Clock::now + seconds; !isReached(); World::Run(Clock::tickLength)) {
            if (Clock::now >= end) return false;
            if (hero.isHolding) continue;
            hero.SetPosition(place);
            hero.SetVelocity({});
        }
        return true;
    }
};
}  // namespace

TEST_CASE("no enemy's blows carry it into a hero who stands still") {
    for (UnitType type : ValuesOf<UnitType>()) {
        if (!IsWanted(type)) continue;
        CAPTURE(NameOf(type));
        Siege siege(type, {0, 0.05f}, {2.4f, 0.05f});
        int blows = 0;
        bool wasAttacking = false;
        auto isOver = [&] {
            for (ISkillActive& skill : siege.enemy.SkillsActive()) skill.currentCanSkill = false;
            bool isAttacking = siege.enemy.IsAnimTag(AnimationTagType::attack);
            blows += std::exchange(wasAttacking, isAttacking) && !isAttacking;
            return blows == 10 || siege.enemy.IsRanger();
        };
        siege.RunUntil(isOver, 30);  // may time out: the behemoth needs a run-up before it can strike
        CHECK(std::abs(siege.enemy.Position().x) > 0.9f);
        CHECK((siege.hits > 0 || blows < 5));
    }
}

using Ledge = std::vector<std::pair<float, float>>;

// All ledges and terraces of the campaign, moved so that their middle is at x = 0, with the enemies of their stages.
static std::set<std::pair<UnitType, Ledge>> AllLedges() {
    std::set<std::pair<UnitType, Ledge>> all;
    for (int chapter = 0; chapter < 4; chapter++)
        for (int stage = 0; stage < 15; stage++) {
            std::string name = fmt::format("Map_{}/{{}}_Map_{}_Stage_{}", chapter + 1, chapter + 1, stage + 1);
            auto load = [&](const char* folder, const char* kind) -> const SceneObject& {
                return *Templates::Load(folder + fmt::format(fmt::runtime(name), kind));
            };
            const SceneObject& scenery = load("MapEnvironment/Campaign/", "Enviroment");
            for (ChainCollider& line : scenery.GetAllInChildren<ChainCollider>()) {
                float middle = (line.points.front().x + line.points.back().x) / 2;
                Ledge ledge;
                for (Vector2 point : line.points) ledge.push_back({std::round((point.x - middle) * 10) / 10, point.y});
                if (ledge.size() == 2 && ledge[0].second == 0) continue;  // a line at height 0 is the road, not a ledge
                for (SpawnEnemyPoint& point : load("MapGD/CampaignGD/", "GD").GetAllInChildren<SpawnEnemyPoint>())
                    if (point.enemyType < UnitType::GoblinKing) all.insert({point.enemyType, ledge});
            }
        }
    return all;
}

// Tries each enemy on one ledge; with LEDGES=1, on each kind of ledge that the enemy's stages have.
TEST_CASE("who stands on a ledge or under one hits a hero who stands still, or comes to him") {
    UnitType last = UnitType::None;
    for (const auto& [type, ledge] : AllLedges()) {
        if (!IsWanted(type) || (!std::getenv("LEDGES") && type == last)) continue;
        last = type;
        std::vector<Vector2> line;
        for (auto [x, y] : ledge) line.push_back({x, y});
        float top = std::ranges::max(line, {}, &Vector2::y).y;
        float edge = line.size() > 2 ? line.back().x : 0;  // a terrace is solid: the lower unit stands beside it, not below
        for (bool isHeroAbove : {true, false})
            for (float distance : {0.f, 2.f, 4.f, 7.f}) {
                CAPTURE(NameOf(type));
                CAPTURE(isHeroAbove);
                CAPTURE(distance);
                CAPTURE(ledge.front().first);
                Vector2 above{0, top + 0.05f}, below{edge + distance, 0.05f};
                Siege siege(type, isHeroAbove ? above : below, isHeroAbove ? below : above, line);
                bool isRooted = siege.enemy.MoveSpeed() == 0;  // trees and spiders never move: the maps place them within reach
                CHECK((isRooted || siege.RunUntil([&] { return siege.hits >= 2; }, 30)));
            }
    }
}
