/*
 * Checks Leonard's attacks, eight active skills and passives. Fight::Check plays short scripts of
 * animations, events and hits and compares the recorded outcome with the expected text. The other
 * cases use HeroBench, which sets up Leonard with a foe and overrides the values of a skill or
 * passive, so that results come out as round numbers. Rates are set to 1 there to take chance out.
 * Several cases raise events such as OnKill or OnBeginSingleAttack directly instead of playing a
 * whole fight, then let the world run just long enough for the effect to show.
 */
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "tests/support/Fight.hpp"
#include "tests/support/HeroBench.hpp"

TEST_CASE("Leonard's strokes, shots and skills") {
    // The left text holds the steps, parted by semicolons, and the right one what they must cause,
    // in order. In the first dash_attack row two hits give a single 120, so one stroke hurts a
    // victim once. The row after it goes on to get_hurt and a new stroke, which may hurt him
    // again, also once.
    Fight::Check(
        "Hero/0002_Leonard",
        {
            {"play attack; hit 0", "knock KnockBack_Normal 1, 90 Physic ComboNormal may crit, knock Hit"},
            {"play attack_3; hit 0", "knock KnockBack_Normal 1, 120 Physic ComboNormal may crit, knock KnockBack_Normal 40"},
            {"play attack_3; event move_combo", "push 4.6 0"},
            {"play attack_2; event shoot; shot",
             "shot LeonardShot 8 0, 90 Physic ComboNormal may crit, knock Hit, effect LeonardHit 2"},
            {"air; play air_attack; hit 0", "90 Physic ComboAir may crit, knock KnockUp_Normal 30"},
            {"air; play air_attack_3; hit 0; event shoot; shot",
             "shot LeonardShot 8 0, push -18 26, 120 Physic ComboAir may crit, knock KnockDown 10, effect LeonardHit 2, pushed "
             "141.4 -141.4"},
            {"play dash_attack; hit 0; hit 0", "120 Physic ComboNormal may crit, knock KnockBack_Normal 30"},
            {"play dash_attack; hit 0; play get_hurt; play attack_charge; hit 0; hit 0",
             "120 Physic ComboNormal may crit, knock KnockBack_Normal 30, 90 Physic ComboNormal may crit, knock "
             "KnockBack_Normal 24"},
            {"play attack_charge; event attack_charge; shot",
             "shot LeonardShot 8 0, 180 Physic ComboNormal may crit, knock Knock_Curve_Normal 34 44, effect LeonardHit 2"},
            {"air; play air_attack_charge; hit 0", "200 Physic ComboNormal may crit, knock KnockUp_Normal 45"},
            {"skill 0; event move; hit 0",
             "move 1.2 0 at 14, 100 Magic Skill_0, knock KnockBack_Normal 36, effect LeonardImpact 2"},
            {"skill 1; event move 0; event move 1; event move 2; hit 1",
             "move 2 0 at 9, move 0.7 0 at 12, 20 Physic Skill_1, knock KnockUp_Normal 54"},
            {"skill 2; hit 0; event skill_2; hit 0",
             "33.33 Physic Skill_2, knock KnockBack_Normal 16, 50 Physic Skill_2, knock Hit"},
            {"skill 3; hit 1", "10 Magic Skill_3, knock Hit, knock Knock_Curve_Normal 34 40, effect LeonardImpact 2"},
            {"range=5; skill 4; hit 0; event skill_4; shot",
             "20 Physic Skill_4, knock Hit, shot LeonardPierce -10 -0.17, 100 Magic Skill_4, knock KnockBack_Normal 34, effect "
             "LeonardHit 2"},
            {"skill 5", "move 0 0.8 at 6"},
            {"air; skill 5; hit 0", "move 0 1 at 1.43, 12.5 Physic Skill_5, knock KnockUp_Normal 22"},
            {"air; skill 5; event fall; touch", "push 0 -300, 200 Physic Skill_5, pushed 0 -200"},
            {"skill 6; hit 2; event skill_6; hit 0",
             "7.69 Physic Skill_6, knock Hit, knock KnockUp_Normal 50, 7.69 Physic Skill_6, knock KnockDown 120"},
            {"skill 7; hit 0; hit 1",
             "knock Hit, 9.09 Physic Skill_7, effect LeonardImpact 2, knock KnockUp_Normal 60, 200 Physic Skill_7, effect "
             "LeonardImpact 2"},
        });
}

TEST_CASE("each charge of Leonard's lunge has its animation, and a cancelled jump-in never begins") {
    // Three charges let the skill be played three times in a row, and a cooldown of 60 seconds
    // keeps a spent charge from coming back in between.
    HeroBench bench(UnitType::Leonard, -1, {{"cooldown_max_stack", 3}, {"cooldown", 60}});
    for (const char* name : {"skill_0", "skill_0_1", "skill_0_2"}) {
        bench.hero.PlaySkill(*bench.hero.GetSkillActiveID(0), {});
        CHECK(NameOf(bench.hero.AnimationTypeCurrent()) == name);
    }
    bench.hero.PlaySkill(*bench.hero.GetSkillActiveID(5), {});
    // The skill is cancelled in the same tick in which it began. The 0.3 seconds after that give a
    // leftover timer the chance to start skill_5_1, which must not happen.
    bench.hero.CancelAllSkill();
    World::Run(0.3);
    CHECK(!bench.hero.IsAnimation(AnimationType::skill_5_1));
}

TEST_CASE("Leonard turns with the stick while he shoots, but not in a skill that cuts the shot off") {
    HeroBench bench(UnitType::Leonard, -1);
    bench.hero.SetFlipCharacter(false);
    bench.hero.SetAnimation(AnimationType::attack_2);
    // The event that allows turning is sent by hand, as the animation would do during the shot. No
    // event ends the permission before skill 7 starts, so the skill itself has to take it back.
    bench.hero.HandleOnAnimationEvent(AnimationType::attack_2, AnimationEventType::start_rotate);
    bench.hero.SetLookDirection({-1, 0}, true);
    CHECK(bench.hero.IsLeft());
    bench.hero.PlaySkill(*bench.hero.GetSkillActiveID(7), {});
    bench.hero.SetLookDirection({1, 0}, true);
    CHECK(bench.hero.IsLeft());
}

// The bonus strike costs 10, which is the strike alone. The other two cost 110, so the echo adds
// 100.
TEST_CASE("Leonard's echo follows normal and skill hits only") {
    HeroBench bench(UnitType::Leonard, 4, {{"rate", 1}});
    CHECK(bench.Strike(AttackType::ComboNormal, 0.1) == 110);
    CHECK(bench.Strike(AttackType::Skill_6, 0.1) == 110);
    CHECK(bench.Strike(AttackType::Bonus, 0.1) == 10);
}

TEST_CASE("Leonard's kill streak ends at the damage he began with, also after new stats") {
    HeroBench bench(UnitType::Leonard, 5, {{"damage", 10}, {"stack", 2}, {"time", 1}});
    BaseHero& hero = bench.hero;
    // Every kill adds 10 up to two stacks, so the damage goes 110, 120, 120. The kills are 0.7
    // seconds apart and a streak lasts 1 second, so the third check, 2.1 seconds after the first
    // kill, holds only if each kill starts the time anew.
    for (float damage : {110.f, 120.f, 120.f}) {
        hero.OnKill({});
        World::Run(0.7);
        CHECK(hero.Damage() == damage);
    }
    // New stats arrive while the streak still runs. When it ends, the damage must be 100 again:
    // the bonus of 20 may neither stay nor be taken off a second time, which would leave 80.
    hero.RefreshStat();
    hero.OnResetUnitData();
    World::Run(1);
    CHECK(hero.Damage() == 100);
    hero.OnKill({});
    // Setting the hero up again in the middle of a streak must not leave its bonus behind either.
    hero.Init();
    World::Run(2);
    CHECK(hero.Damage() == 100);
}

TEST_CASE("Leonard's guard blocks a hit, unless he is stunned") {
    // With rate 1 the guard works at each hit, so the stun alone makes the difference: 50 health
    // lost and no immortality, against no loss and immortality.
    for (bool isStunned : {false, true}) {
        HeroBench bench(UnitType::Leonard, 6, {{"rate", 1}, {"time", 1}});
        if (isStunned) bench.hero.DoStun(1, nullptr);
        bench.hero.TakeDamage({50, DamageType::Pure, AttackType::Melee, bench.foe});
        CHECK(bench.hero.MaxHealth() - bench.hero.Health() == (isStunned ? 50 : 0));
        CHECK(bench.hero.IsImmortal() == !isStunned);
    }
}

TEST_CASE("Leonard's ghost strikes at every third attack") {
    HeroBench bench(UnitType::Leonard, 7, {{"stack", 3}});
    // The count starts over after the ghost has struck, so the losses repeat as 0, 0, 100.
    for (float loss : {0.f, 0.f, 100.f, 0.f, 0.f, 100.f}) {
        bench.hero.OnBeginSingleAttack(bench.hero, nullptr);
        CHECK(bench.LossWithin(0.3) == loss);
    }
}

TEST_CASE("Leonard's ghost is translucent, also once he has been hit") {
    HeroBench bench(UnitType::Leonard, 7, {{"stack", 1}});
    // The hit comes before the ghost appears, and two seconds let its effects pass, so a colour
    // that the hit left behind would show in the alpha checked below.
    bench.hero.TakeDamage({50, DamageType::Pure, AttackType::Melee, bench.foe});
    World::Run(2);
    bench.hero.OnBeginSingleAttack(bench.hero, nullptr);
    World::Run(0.1);
    // With a stack of 1 the first attack already calls the ghost, and it is looked at after 0.1
    // seconds, while it is still active.
    auto* ghost = bench.hero.Object().Find("Passive7/Ghost")->Get<SkeletonAnimation>();
    CHECK(ghost->Object().IsActive());
    CHECK(ghost->color.a < 0.7f);
}
