/*
 * Checks a hero's strokes, skills and passives. Scripted fights compare outcome text for the
 * strokes and the grab. The passives run on a HeroBench, which takes a number and a set of values,
 * and then look at damage, shield or speed after time has passed or health has changed. Several
 * cases calculate the stats again on purpose, because a bonus must neither be lost nor be counted
 * twice when that happens.
 */
#include "game/combat/skills/ISkillActive.hpp"
#include "tests/support/Fight.hpp"
#include "tests/support/HeroBench.hpp"
#include "tests/support/HeroFight.hpp"

TEST_CASE("Aasmund's strokes and skills") {
    // Damage is measured against a base of 100, so the skills show as shares of it: 33.33 is a
    // third, 16.67 a sixth and 9.09 an eleventh. A step beginning with "air" puts him off the
    // ground first, which the air strokes need.
    Fight::Check(
        "Hero/0004_Aasmund",
        {
            {"play attack; hit 0", "knock KnockBack_Normal 1, 135 Physic ComboNormal may crit, knock Hit"},
            {"play attack_1; hit 0", "knock KnockBack_Normal 1, 67.5 Physic ComboNormal may crit, knock Hit"},
            {"play attack_3; hit 0", "knock KnockBack_Normal 1, 220 Physic ComboNormal may crit, knock Knock_Curve_Normal 20 56"},
            {"play attack_2; event move_combo; event move_combo_back", "push 7 0, push -7 0"},
            {"air; play air_attack; hit 0", "135 Physic ComboAir may crit, knock KnockUp_Normal 32"},
            {"air; play air_attack_2; hit 0", "135 Physic ComboAir may crit, knock KnockUp_Normal 42"},
            {"air; play air_attack_3; hit 0", "220 Physic ComboAir may crit, knock KnockDown 10, pushed 0 -141.4"},
            {"play dash_attack; hit 0", "140 Physic ComboNormal may crit, knock KnockBack_Normal 44"},
            {"play attack_charge; hit 0", "280 Physic ComboNormal may crit, knock KnockBack_Normal 40, pushed 70 0"},
            {"air; play air_attack_charge; hit 0", "220 Physic ComboNormal may crit, knock KnockUp_Normal 45"},
            {"air; skill 0; event bounce; hit 0", "move 0 1 at 1.43, 100 Physic Skill_1, knock KnockUp_Normal 58"},
            {"stun_time=2; skill 1; hit 0; hit 1", "50 Magic Skill_1, knock Hit, 50 Magic Skill_1, effect StunEffect 2"},
            {"skill 2; event move; hit 0; hit 2",
             "move 0.5 0 at 7, push 4 0, 33.33 Magic Skill_1, knock KnockUp_Normal 50, 33.33 Magic Skill_1, knock KnockDown 10, "
             "pushed 0 -180"},
            {"skill 3; hit 0; event skill_3; shot",
             "33.33 Magic Skill_3, knock KnockBack_Normal 18, shot AasmundRoar 20 0, 33.33 Magic Skill_3, knock "
             "Knock_Curve_Normal 32 36"},
            {"skill 4; event move; hit 2", "push 17 0, 33.33 Magic Skill_1, knock Knock_Curve_Normal 34 44, pushed 42 0"},
            {"skill 5; hit 1; hit 0; hit 3", "knock Hit, pushed -44 0, 9.09 Physic Skill_1, knock Hit"},
            {"skill 6; hit 1; hit 0; event hold_off",  // "hold_off" frees the victim only in a battle with a player's hero
             "16.67 Magic Skill_1, knock Hit, pushed -30 0, 16.67 Magic Skill_1, knock Hit, held"},
            {"skill 7; hit 1; hit 2; hit 3; event slide_back",
             "25 Physic Skill_1, knock KnockUp_Normal 64, 25 Physic Skill_1, knock KnockBack_Normal 28, pushed -36 0, move -1 0 "
             "at 7"},
        });
}

TEST_CASE("Aasmund lets go of whom he has grabbed, once") {
    HeroFight fight("Hero/0004_Aasmund");
    fight.Take("skill 6; hit 0");
    // Two events give a single "freed": the second finds nobody left to release.
    CHECK(fight.Take("event hold_off; event hold_off") == "freed");
}

TEST_CASE("Whom Aasmund has grabbed and not thrown comes round by himself") {
    HeroBench bench(UnitType::Aasmund);
    bench.hero.PlaySkill(*bench.hero.GetSkillActiveID(6), {});
    // Runs until the grab lands, for 200 ticks at most; the REQUIRE stops the test if it never
    // does.
    for (int tick = 0; tick < 200 && !bench.foe.isHolding; tick++) World::Tick();
    REQUIRE(bench.foe.isHolding);
    // With the hero switched off nobody can throw or release the foe, so what frees him has to be
    // his own time limit, which lies between 3.8 and 4.2 seconds.
    bench.hero.SetActive(false);
    World::Run(3.8);
    CHECK(!bench.foe.CanMove());
    World::Run(0.4);
    CHECK(bench.foe.CanMove());
}

TEST_CASE("Aasmund's shield refills at its interval") {
    HeroBench bench(UnitType::Aasmund, 4, {{"time", 3}, {"shield", 0.001f}});
    // The shield is not there from the start but comes within the first 1.1 seconds.
    CHECK(bench.hero.Shield() == 0);
    World::Run(1.1);
    CHECK(bench.hero.Shield() == doctest::Approx(1000));
    // A remainder of 5 shows that the refill sets the shield to 1000 and does not add to it.
    bench.hero.SetShield(5);
    World::Run(3);
    CHECK(bench.hero.Shield() == doctest::Approx(1000));
}

TEST_CASE("Aasmund gains damage for each full share of health lost") {
    HeroBench bench(UnitType::Aasmund, 5, {{"health_percent", 0.1f}, {"damage_percent", 0.05f}});
    BaseHero& hero = bench.hero;
    // Each full tenth of health lost adds 5 percent to a base of 100. At 0.95 no tenth is
    // complete, so it stays 100; at 0.7 three make 115; at 0.55 four make 120, the half tenth
    // being dropped. The return to 1 in the middle shows that the bonus goes away again.
    for (auto [health, damage] : {std::pair(0.95f, 100), {0.7f, 115}, {1.f, 100}, {0.55f, 120}}) {
        hero.SetHealth(hero.MaxHealth() * health);
        CHECK(hero.Damage() == doctest::Approx(damage));
    }
    hero.SetData(hero.unitData);  // calculates the stats anew, as a soul stone does in survival
    hero.RefreshStat();
    hero.SetHealth(hero.MaxHealth() * 0.55f);
    hero.OnResetUnitData();
    // Four shares still give 120 after the stats were rebuilt, so the bonus is applied once.
    CHECK(hero.Damage() == doctest::Approx(120));
}

TEST_CASE("Aasmund's damage from armour is capped, and survives new stats") {
    // With 250 armour, steps of 100 give two times 30, capped to 50, so 150. Steps of 200 fit once
    // and give 130. A step of 0 must give no bonus instead of dividing by it.
    for (auto [armor, damage] : {std::pair(100.f, 150), {200.f, 130}, {0.f, 100}}) {
        HeroBench bench(UnitType::Aasmund, 6, {{"armor", armor}, {"damage", 30}, {"max_value", 50}});
        bench.hero.SetArmor(250);
        bench.hero.OnResetUnitData();
        CHECK(bench.hero.Damage() == damage);
    }
    // The same cap for a hero who gets his 250 armour from his level's stats when he is spawned.
    Battlefield field;
    field.NumbersOf(UnitType::Aasmund).levelStats[0].stats[size_t(StatType::Armor)] = 250;
    field.SetValue(UnitType::Aasmund, "armor", 100);
    field.SetValue(UnitType::Aasmund, "damage", 30);
    field.SetValue(UnitType::Aasmund, "max_value", 50);
    DynamicUnit& hero = field.Spawn(UnitType::Aasmund, TeamType::Ally, {0, 0.1f});
    CHECK(hero.Damage() == hero.BaseDamage() + 50);
    // A second Init must leave the bonus at 50, not pile another on top.
    hero.Init();
    CHECK(hero.Damage() == hero.BaseDamage() + 50);
}

TEST_CASE("Aasmund's frenzy comes at full stacks and at the reset, but not too often") {
    HeroBench bench(
        UnitType::Aasmund, 7,
        {{"stack", 2}, {"time", 1}, {"ignite_time", 1.5f}, {"damage_percent", 0.2f}, {"attack_animation_speed", 0.3f}});
    bench.Strike();
    CHECK(bench.hero.Damage() == 100);
    // The second strike fills the stack of 2 and starts the frenzy: a fifth more damage, 0.3
    // attack speed and immunity.
    bench.Strike();
    CHECK(bench.hero.Damage() == doctest::Approx(120));
    CHECK(bench.hero.AttackAnimationSpeedPercent() == doctest::Approx(0.3f));
    CHECK(bench.hero.Immune());
    // After 1.1 seconds the bonus has run out. Two more strikes would fill the stacks again, but
    // so soon after the last frenzy they must not start one.
    World::Run(1.1);
    bench.Strike();
    bench.Strike();
    CHECK(bench.hero.Damage() == doctest::Approx(100));
    // No strike is made here, so the damage rises through the timed reset alone.
    World::Run(3.1);
    CHECK(bench.hero.Damage() == doctest::Approx(120));
}
