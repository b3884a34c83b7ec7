/*
 * Groups of enemies and single entrances are played out in a seeded or default battle, and the
 * tests count hits or watch animations while simulated time advances. Ambush covers the fights: it
 * lines enemies up beside a hero, counts the hits he takes and refills his health on each of its
 * own ticks. The entrance tests instead pass a spawn point to SpawnUnit, which carries the kind of
 * entrance to play. Counters used by event handlers are static, so they must be reset before each
 * measurement.
 */
#include "game/battle/map/SpawnEnemyPoint.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Fight.hpp"

namespace {
// Enemies with their real stats attack a hero who stands still and cannot die.
struct Ambush {
    Battle battle;
    DynamicUnit& hero = *battle->player;
    // Static so that the handler without captures can reach it. All ambushes share it and the
    // constructor clears it, so two alive at once would mix their counts.
    static inline int hits;

    Ambush(std::initializer_list<UnitType> kinds, unsigned seed) : battle({.stage = 1, .seed = seed}) {
        // Enemies stand one unit apart from 5 onwards, in the order given: three kinds end up 5, 6
        // and 7 units to the right of the hero.
        float distance = 5;
        for (UnitType kind : kinds)
            UnitManager::Instance()->SpawnUnit(TeamType::Enemy, kind, hero.Position() + Vector2(distance++, 0))->SetActive(true);
        hits = 0;
        hero.OnTakeDamage += [](const Hit&) { hits++; };
    }
    Refs<DynamicUnit> Enemies() const { return UnitManager::Instance()->GetEnemies(); }
    // The refill comes before the tick so that damage never adds up over time. Tests that call
    // World::Run directly go without it.
    void Tick() {
        hero.SetHealth(hero.MaxHealth());
        World::Run(Clock::tickLength);
    }
};
}  // namespace

TEST_CASE("Whoever stands still is struck, again and again, by every kind of enemy") {
    for (UnitType kind : {UnitType::Goblin, UnitType::Hoblin, UnitType::Shaman, UnitType::Spider, UnitType::Rider,
                          UnitType::Witchdoctor, UnitType::GoblinKing})
        for (unsigned seed = 1; seed <= 3; seed++) {
            CAPTURE(NameOf(kind));
            CAPTURE(seed);
            Ambush ambush({kind}, seed);
            // The count starts again for the second 1200 ticks, so an enemy that strikes early and
            // then stalls still fails.
            for (int half = 0; half < 2; half++) {
                ambush.hits = 0;
                for (int tick = 0; tick < 20 * 60; tick++) ambush.Tick();
                CHECK(ambush.hits > 0);  // one hit is enough, since spiders often miss
            }
        }
}

TEST_CASE("Who comes out of smoke does nothing before he is seen, and can be struck from then on") {
    int hidden = 0;
    for (unsigned seed = 1; seed <= 4; seed++) {
        CAPTURE(seed);
        Ambush ambush({UnitType::Witchdoctor, UnitType::Hoblin, UnitType::GoblinKing}, seed);
        for (int tick = 0; tick < 120; tick++) {
            ambush.Tick();
            for (DynamicUnit& enemy : ambush.Enemies()) {
                // Enemies in an appear animation are exempt; for the rest, being visible and being
                // vulnerable must change in the same tick.
                if (enemy.IsAnimTag(AnimationTagType::appear)) continue;
                hidden += !enemy.canShowUnit;
                CHECK(enemy.canTakeDamage == enemy.canShowUnit);
                if (!enemy.canShowUnit) CHECK(enemy.IsAnimTag(AnimationTagType::idle));
            }
        }
    }
    // Without a hidden enemy seen at least once, the checks above would pass without having tested
    // anything.
    CHECK(hidden > 0);
}

TEST_CASE("An enemy in reach attacks when it is ready, whatever the others do") {
    Ambush ambush({UnitType::Goblin, UnitType::Goblin, UnitType::Goblin, UnitType::Goblin}, 1);
    for (int tick = 0; tick < 6 * 60; tick++) ambush.Tick();
    // The pause of 3 seconds lets running attacks end. All four goblins are then put on one spot
    // within reach, and each must be attacking 0.1 seconds later, so none waits for its turn.
    ambush.battle->SetCanPlayEnemy(false);
    World::Run(3);
    for (DynamicUnit& enemy : ambush.Enemies()) enemy.SetPosition(ambush.hero.Position() + Vector2(0.5f, 0));
    ambush.battle->SetCanPlayEnemy(true);
    World::Run(0.1);
    for (DynamicUnit& enemy : ambush.Enemies()) CHECK(enemy.IsAttacking());
}

TEST_CASE("The end of a smoke entrance leaves the animation that a summon has begun") {
    Battle battle({.stage = 1});
    SpawnEnemyPoint& point = SceneObject::Make("Point").Add<SpawnEnemyPoint>();
    point.appearType = AppearType::Type_1;
    DynamicUnit& summon = *UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Hoblin, {5, 0}, {0, &point});
    // The animation is replaced before the first tick, while the entrance is still pending. Its
    // end must make the unit vulnerable but must not reset the animation.
    summon.SetAnimation(AnimationType::skill_0);
    World::Run(0.55);
    CHECK(summon.IsAnimation(AnimationType::skill_0));
    CHECK(summon.canTakeDamage);
}

TEST_CASE("An entrance ends once, with its animation or where that says so, and nothing can hit the enemy before") {
    struct {
        UnitType type;
        AppearType entrance;
        AnimationType during;
        bool canBeHit;  // whether the enemy can be hit from the moment it appears
    } cases[] = {
        {UnitType::GoblinKing, AppearType::Type_4, AnimationType::appear_type_4, false},
        {UnitType::Vuzozudi_Demon, AppearType::Random, AnimationType::appear, false},
        {UnitType::Hoblin, AppearType::Type_3, AnimationType::move_fast, true},
    };
    for (auto& each : cases) {
        CAPTURE(NameOf(each.type));
        Battle battle({.stage = 1});
        SpawnEnemyPoint& point = SceneObject::Make("Point").Add<SpawnEnemyPoint>();
        point.appearType = each.entrance;
        static int ends;
        ends = 0;
        DynamicUnit& enemy = *UnitManager::Instance()->SpawnUnit(TeamType::Enemy, each.type, {12, 0}, {0, &point});
        // The handler is added after the spawn, so an end raised inside SpawnUnit would go
        // uncounted and the final check for exactly one would fail.
        enemy.OnAppearEnd += [](DynamicUnit&) { ends++; };
        World::Run(0.1);
        // The second animation is accepted as well, since an entrance of type 4 may already have
        // moved on to its next part after 0.1 seconds.
        bool isEntering = enemy.IsAnimation(each.during) || enemy.IsAnimation(AnimationType::appear_type_4_1);
        CHECK(isEntering);
        CHECK(enemy.canTakeDamage == each.canBeHit);
        CHECK(ends == 0);
        World::Run(6);
        CHECK(enemy.canTakeDamage);
        CHECK(ends == 1);
    }
}

TEST_CASE("Who leaps in flies up and to the left, however heavy, and does nothing before the landing") {
    for (UnitType type : {UnitType::Hoblin, UnitType::Crawler}) {
        CAPTURE(NameOf(type));
        Battle battle({.stage = 1});
        SpawnEnemyPoint& point = SceneObject::Make("Point").Add<SpawnEnemyPoint>();
        point.appearType = AppearType::Type_3;
        Vector2 start = battle->player->Position() + Vector2(4, 0);
        DynamicUnit& enemy = *UnitManager::Instance()->SpawnUnit(TeamType::Enemy, type, start, {0, &point});
        float top = start.y;
        for (int tick = 0; tick < 22; tick++) {
            World::Tick();
            // The highest point is kept because the enemy may already be coming down again when
            // the 22 ticks are over.
            top = std::max(top, enemy.Position().y);
            CHECK(enemy.IsAnimation(AnimationType::move_fast));
        }
        CHECK(top > start.y + 0.5f);
        CHECK(enemy.Position().x < start.x - 2);
    }
}

TEST_CASE("Of a crowd that explodes at once, only five explosions are seen") {
    Battle battle({.stage = 1});
    for (int i = 0; i < 7; i++)
        UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Vampire_Fighter,
                                           battle->player->Position() + Vector2(5, 0));
    World::Run(1);
    for (DynamicUnit& enemy : UnitManager::Instance()->GetEnemies()) {
        enemy.SetAnimation(AnimationType::sleep);
        // No time passes between these deaths, so all seven count as simultaneous: five raise the
        // counter and two go without an explosion. Three seconds later the counter is back at 0.
        enemy.TakeDamage({1e9f, DamageType::Pure, AttackType::Melee, *battle->player});
        CHECK(!enemy.IsActive());
    }
    CHECK(battle->bloodExplodeCount == 5);
    World::Run(3);
    CHECK(battle->bloodExplodeCount == 0);
}

TEST_CASE("The Goblin King's spikes come once, after two seconds, wherever the hero stands then") {
    for (bool isCancelled : {false, true}) {
        Ambush ambush({UnitType::GoblinKing}, 1);
        DynamicUnit& king = ambush.Enemies()[0];
        // With enemy play off, the king adds no blows of his own choice, and each hit counted
        // below comes from the skill started by hand.
        ambush.battle->SetCanPlayEnemy(false);
        World::Run(3);
        king.SetHealth(king.MaxHealth() / 10);
        king.StartSkill(*king.GetSkillActiveID(0), {});
        World::Run(1.9);
        if (isCancelled) king.CancelAllSkill();
        // The hero moves 0.1 seconds before the spikes are due, so they hit only if they aim at
        // his place then. They also come when the skill was cancelled just before.
        ambush.hero.SetPosition(king.Position() - Vector2(isCancelled ? 6.f : 3.f, 0));
        CHECK(ambush.hits == 0);
        World::Run(0.4);
        CHECK(ambush.hits == 1);
        World::Run(3);
        CHECK(ambush.hits == (isCancelled ? 1 : 2));  // unless cancelled, the skill ends with a blow at this distance
    }
}

TEST_CASE("The witch doctor's fire burns as its skill row says") {
    // The row's burn time is overridden with 7, and the burn effect of 7.1 in the outcome shows
    // that this value is used.
    Fight::Check("Enemy/1008_Witchdoctor",
                 {{"ignite_time=7; event spawn_skill; shot", "effect WitchFire 3, shot Sphere, effect BurnEffect 7.1"}});
}
