#include "game/combat/units/UnitManager.hpp"
#include "tests/support/Battle.hpp"

namespace {
// Enemies with their real numbers come at a hero who stands still and does not die.
struct Ambush {
    Battle battle;
    DynamicUnit& hero = *battle->player;
    static inline int hits;

    Ambush(std::initializer_list<UnitType> kinds, unsigned seed) : battle({.stage = 1, .seed = seed}) {
        float distance = 5;
        for (UnitType kind : kinds)
            UnitManager::Instance()->SpawnUnit(TeamType::Enemy, kind, hero.Position() + Vector2(distance++, 0))->SetActive(true);
        hits = 0;
        hero.OnTakeDamage += [](const Hit&) { hits++; };
    }
    Refs<DynamicUnit> Enemies() const { return UnitManager::Instance()->GetEnemies(); }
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
            for (int half = 0; half < 2; half++) {
                ambush.hits = 0;
                for (int tick = 0; tick < 20 * 60; tick++) ambush.Tick();
                CHECK(ambush.hits > 0);  // spiders often miss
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
                if (enemy.IsAnimTag(AnimationTagType::appear)) continue;
                hidden += !enemy.canShowUnit;
                CHECK(enemy.canTakeDamage == enemy.canShowUnit);
                if (!enemy.canShowUnit) CHECK(enemy.IsAnimTag(AnimationTagType::idle));
            }
        }
    }
    CHECK(hidden > 0);
}

TEST_CASE("A group takes turns, and stands side by side") {
    for (unsigned seed = 1; seed <= 5; seed++) {
        CAPTURE(seed);
        Ambush ambush({UnitType::Goblin, UnitType::Goblin, UnitType::Hoblin, UnitType::Goblin, UnitType::Rider}, seed);
        std::map<DynamicUnit*, int> strokes;
        int together = 0, crowded = 0, resting = 0;
        for (int tick = 0; tick < 30 * 60; tick++) {
            ambush.Tick();
            int striking = 0;
            float last = -100;
            std::vector<float> places;
            for (DynamicUnit& enemy : ambush.Enemies()) {
                bool strikes = enemy.IsAttacking() || enemy.IsSkilling();
                striking += strikes;
                strokes[&enemy] += strikes;
                if (enemy.IsAnimTag(AnimationTagType::idle)) places.push_back(enemy.Position().x);
            }
            std::sort(places.begin(), places.end());
            for (float place : places) {
                resting++;
                crowded += place - last < 0.4f;
                last = place;
            }
            together += striking > 2;
        }
        CHECK(together == 0);
        CHECK(crowded < resting / 20);
        CHECK(strokes.size() == 5);
        for (auto& [enemy, ticks] : strokes) CHECK(ticks > 60);
        CHECK(ambush.hits > 15);
    }
}
