/*
 * Tests the behemoth's skills in two settings. HeroFight feeds it a short script of steps and
 * returns what happened as text, which suits exact damage, pushes and usage rules. Duel puts it
 * into a running battle and steps time until a condition holds or a limit runs out, which suits
 * skills that depend on movement and timing.
 */
#include "game/combat/units/IUnitAI.hpp"
#include "game/enemies/base/BaseRainSkill.hpp"
#include "tests/support/Duel.hpp"
#include "tests/support/HeroFight.hpp"

static const char* const behemothPath = "Enemy/2006_Ancient_Behemoth";

TEST_CASE("the behemoth's blows") {
    // Each row pairs the steps to play with the exact news they must produce. In the row of skill
    // 2, hit 0 is sent twice, around the dash, yet damage is reported once.
    HeroFight::Check(behemothPath,
                     {
                         {"attack; event move; hit 0", "push 128 0, 100 Physic ComboNormal may crit, knock KnockBack_Normal 40"},
                         {"attack; hit 1", "100 Physic ComboNormal may crit, knock Knock_Curve_Normal 26 50"},
                         {"skill 1; hit 0", "100 Physic Skill_1, knock Knock_Curve_Normal 34 40"},
                         {"skill 2; hit 0; play dash; hit 0", "100 Physic Skill_2, knock KnockUp_Normal 56"},
                         {"skill 3; hit 0", "100 Physic Skill_3, knock KnockUp_Normal 44"},
                     });
}

TEST_CASE("what the behemoth may use depends on the hero's place and its own health") {
    struct Row {
        float heroX, health;
        bool charge, stamp, tail, laser;
    };
    // A hero 4 away, ahead or behind, allows just the stamp. At 6 ahead the charge and the laser
    // are allowed, at 6 behind just the tail.
    for (Row row : {Row{4, 0.7f, false, true, false, false},
                    {6, 0.69f, true, false, false, true},
                    {-4, 0.5f, false, true, false, false},
                    {-6, 0.5f, false, false, true, false}}) {
        INFO(row.heroX);
        HeroFight fight(behemothPath);
        fight.Victim().SetPosition({row.heroX, 0});
        fight.SetHealthShare(row.health);
        fight.Attacker().readyToAttack = true;
        CHECK(fight.Attacker().CanAttack() == row.charge);
        CHECK(fight.CanUse(1) == row.stamp);
        CHECK(fight.CanUse(3) == row.tail);
        CHECK(fight.CanUse(4) == row.laser);
    }
}

TEST_CASE("the behemoth's rain has 8 to 11 crystals, and a cancel stops only one") {
    for (int stopped : {0, 1}) {
        HeroFight fight(behemothPath);
        fight.Do("skill 0; event skill");
        if (stopped) fight.Attacker().CancelAllSkill();
        int crystals = 0;
        // 130 steps of 0.017 s cover about 2.2 s of rain.
        for (int step = 0; step < 130; step++) {
            std::string news = fight.Take("wait 0.017");
            // One step can report several shots, so the search resumes one character past each
            // match.
            for (size_t at = 0; (at = news.find("shot BehemothCrystal 0 -40", at)) != news.npos; at++) crystals++;
        }
        // The cancel moves the bounds from 8 to 11 down to 7 to 10, so the other crystals must
        // still fall.
        CHECK(crystals >= 8 - stopped);
        CHECK(crystals <= 11 - stopped);
    }
}

TEST_CASE("after its rain the behemoth has the reach of its charge again") {
    Duel duel(UnitType::Ancient_Behemoth);
    DynamicUnit& behemoth = duel.Spawn(7);
    behemoth.unitAI->SetEnabled(false);
    behemoth.target = duel.hero;
    behemoth.StartSkill(*behemoth.GetSkillActiveID(0), {});
    CHECK(duel.RunUntil([&] { return behemoth.attackType == AttackType::Melee; }, 4));
}

TEST_CASE("the burrowed behemoth cannot be hit, and breaks out below the hero") {
    Duel duel(UnitType::Ancient_Behemoth);
    DynamicUnit& behemoth = duel.Spawn(12);
    behemoth.target = duel.hero;
    behemoth.StartSkill(*behemoth.GetSkillActiveID(2), {});
    REQUIRE(duel.RunUntil([&] { return behemoth.IsAnimation(AnimationType::skill_2_1); }, 2));
    // During skill_2_1 it is on the layer of the dead; skill_2_2 has to bring it back to the unit
    // layer, or it could not be hit any more.
    CHECK(behemoth.IsLayerDie());
    REQUIRE(duel.RunUntil([&] { return behemoth.IsAnimation(AnimationType::skill_2_2); }, 2.6));
    CHECK(behemoth.IsLayerUnit());
    // It was spawned at 12, so a distance below 0.5 shows that it travelled to the hero while
    // burrowed.
    CHECK(behemoth.DistanceTarget() < 0.5f);
    CHECK(duel.RunUntil([&] { return duel.hero.lastAttackType == AttackType::Skill_2; }, 1));
}

TEST_CASE("the behemoth's tail reaches a hero far behind it") {
    Duel duel(UnitType::Ancient_Behemoth);
    DynamicUnit& behemoth = duel.Spawn();
    behemoth.SetCanAI(false);
    duel.hero.SetPosition(behemoth.GetCustomUnitPosition(-8, 0));
    behemoth.StartSkill(*behemoth.GetSkillActiveID(3), {});
    CHECK(duel.RunUntil([&] { return duel.hero.lastAttackType == AttackType::Skill_3; }, 2));
}

TEST_CASE("a falling crystal of the behemoth hits the hero below it") {
    Duel duel(UnitType::Ancient_Behemoth);
    DynamicUnit& behemoth = duel.Spawn(10);
    behemoth.SetCanAI(false);
    behemoth.Object().GetInChildren<BaseRainSkill>()->ofset = 0;
    behemoth.StartSkill(*behemoth.GetSkillActiveID(0), {});
    // Counting hits as well rules out a match with the value lastAttackType has before the first
    // hit.
    CHECK(duel.RunUntil([&] { return duel.hits > 0 && duel.hero.lastAttackType == AttackType::Skill_0; }, 5));
}
