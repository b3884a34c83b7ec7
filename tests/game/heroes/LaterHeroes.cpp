// Leonard, Zizovu and Aasmund with their real animations.
#include "game/combat/skills/ISkillActive.hpp"
#include "game/heroes/base/HeroSkillSpecial.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/HeroBench.hpp"

// A total of 300 means that both damage values of the skill landed, 100 + 200, and 100 means that
// only the first one counts. A missed or doubled hit shifts the sum by far more than the 3 percent
// allowed.
TEST_CASE("every skill of the later heroes lands all its hits on a goblin in reach, and ends") {
    // Expected damage of each skill. The first damage value in a skill's row is set to 100, the second to 200.
    const std::map<UnitType, std::array<float, 8>> totals = {
        {UnitType::Leonard, {100, 100, 300, 100, 300, 300, 100, 300}},
        {UnitType::Zizovu, {100, 100, 100, 300, 300, 300, 100, 300}},
        {UnitType::Aasmund, {100, 100, 100, 100, 100, 100, 100, 100}},
    };
    for (const auto& [type, damages] : totals)
        for (int id = 0; id < 8; id++) {
            INFO(NameOf(type) << " skill " << id);
            HeroBench bench(type, -1, {{"stun_time", 1}, {"range", 8}});
            bench.hero.PlaySkill(*bench.hero.GetSkillActiveID(id), {});
            CHECK(bench.LossWithin(3.5) == doctest::Approx(damages[size_t(id)]).epsilon(0.03));
            CHECK(NameOf(bench.hero.AnimationTypeCurrent()) == "idle");
            // A skill may move the hero to another layer, so he has to be back on the unit layer
            // when it is over.
            CHECK(bench.hero.IsLayerUnit());
        }
}

TEST_CASE("whoever is struck down lies on the ground, whatever skill he used last") {
    for (UnitType type : {UnitType::Zedivi, UnitType::Davadezu, UnitType::Zizovu, UnitType::Aasmund}) {
        HeroBench bench(type);
        for (ISkillActive& skill : bench.hero.SkillsActive()) {
            INFO(NameOf(type) << " skill " << skill.id);
            // The last skill is only noted here, not played, so a high position below can come
            // only from the knock.
            bench.hero.skillActiveLast = skill;
            bench.hero.DoKnockBase(bench.foe, {}, KnockoutType::KnockDown, 10);
            // The highest point within two seconds is kept, because a short hop would be over by
            // the end.
            float highest = 0;
            for (double end = Clock::now + 2; Clock::now < end; World::Tick())
                highest = std::max(highest, bench.hero.Position().y);
            CHECK(highest < 0.2f);
        }
    }
}

// Four quick taps should give the whole combo: 4 * 90 + 120 = 480 for Leonard, 3 * 95 + 170 = 455
// for Zizovu and 3 * 135 + 220 = 625 for Aasmund.
TEST_CASE("the later heroes' combos chain and land, and their finishers strike once") {
    for (auto [type, combo] :
         {std::pair(UnitType::Leonard, 4 * 90 + 120), {UnitType::Zizovu, 3 * 95 + 170}, {UnitType::Aasmund, 3 * 135 + 220}}) {
        INFO(NameOf(type));
        HeroBench bench(type);
        bench.hero.SetBaseStat(StatType::AttackSpeed, 5.4f);
        bench.hero.SetAttackSpeed(5.4f);
        float before = bench.foe.Health();
        for (int tap = 0; tap < 4; tap++) {
            bench.hero.DoHoldAttack();
            bench.hero.OnControlAttackDown();
            bench.hero.OnControlAttackUp();
            World::Run(0.1);
        }
        World::Run(3);
        CHECK(before - bench.foe.Health() == doctest::Approx(combo).epsilon(0.01));

        // The finisher needs a victim, which is set by hand here. A loss of exactly 100 shows that
        // it struck once.
        bench.hero.GetSkillActiveID(HeroSkillSpecial::skillId)->Get<HeroSkillSpecial>()->victim = bench.foe;
        bench.hero.PlaySkillSpecial(HeroSkillSpecial::skillId, {});
        CHECK(bench.LossWithin(3) == 100);
    }
}

TEST_CASE("the scripted player beats the Goblin King with each hero") {
    for (UnitType type : {UnitType::Zedivi, UnitType::Davadezu, UnitType::Leonard, UnitType::Zizovu, UnitType::Aasmund}) {
        INFO(NameOf(type));
        bool isWon = false;
        // One win in eight seeds is enough, and the loop stops at the first.
        for (unsigned seed = 1; seed <= 8 && !isWon; seed++) {
            Battle battle({.stage = 14, .won = 14, .seed = seed, .hero = type});
            REQUIRE(battle->player->unitType == type);
            // With an AI on the hero, the win would not be the script's.
            CHECK(!battle->player->unitAI);
            isWon = battle.Play(180) == "Win";
        }
        CHECK(isWon);
    }
}
