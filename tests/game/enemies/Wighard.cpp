/*
 * Checks a boss, his clone and the soldiers of his army. Scripted fights cover blows, the change
 * of phase, the teleports and a shield, with health and positions set by hand. The clone and the
 * throw use a Duel, because they depend on time, on the arena's wall and on both units coming out
 * of their animations. Most of these cases read state in a fixed order, each check relying on the
 * steps before it.
 */
#include "game/combat/units/UnitManager.hpp"
#include "game/enemies/base/ParalyzeEnemy.hpp"
#include "tests/support/Duel.hpp"
#include "tests/support/HeroFight.hpp"

TEST_CASE("Wighard's blows") {
    // The attack type in an outcome need not match the skill's number: skill 1 deals Skill_0
    // damage here. In skill 4 a landed hit 0 keeps the hero held, so back_to_idle is passed over
    // and the later hits follow; without that hit, the same event plays skill_4_1 and the skill
    // event has no outcome.
    HeroFight::Check("Enemy/2009_Wighard",
                     {
                         {"attack; event move 1; hit 1", "push 12 0, 100 Physic ComboNormal may crit, knock KnockBack_Normal 30"},
                         {"skill 0; event move 0; hit 2", "push 25 0, 100 Physic Skill_0, knock Knock_Curve_Normal 30 52"},
                         {"skill 1; hit 0", "100 Magic Skill_0, knock KnockUp_Normal 70"},
                         {"skill 2; hit 1", "100 Physic Skill_2, knock Hit"},
                         {"skill 2; hit 2", "200 Physic Skill_2, knock Knock_Curve_Normal 30 52"},
                         {"skill 4; hit 0; event back_to_idle; hit 1; hit 2", "100 Physic Skill_4, held, 200 Magic Skill_4"},
                         {"skill 4; event back_to_idle; event skill", "play skill_4_1"},
                     });
}

TEST_CASE("Wighard changes phase once, before all other skills") {
    HeroFight fight("Enemy/2009_Wighard");
    DynamicUnit& boss = fight.Attacker();
    // 0.61 and 0.59 enclose the limit of 0.6. Below it skill 5 must be the one offered, whatever
    // else is ready.
    fight.SetHealthShare(0.61f);
    CHECK(boss.GetSkillActiveReady()->id != 5);
    fight.SetHealthShare(0.59f);
    CHECK(boss.GetSkillActiveReady()->id == 5);
    fight.Do("skill 5");
    CHECK(boss.Damage() == 200);
    CHECK(boss.skinName == "skin_phase_2");
    CHECK(boss.IsLayerDie());
    // The boss is on the Die layer during the change and has to be back on the unit layer within
    // three seconds.
    fight.Do("wait 3");
    CHECK(boss.IsLayerUnit());
    // The health is still below the limit, so this shows that the change cannot be had twice.
    CHECK(!fight.CanUse(5));
}

TEST_CASE("Wighard's assault teleports around the hero, and a cancel takes its overlay away") {
    HeroFight fight("Enemy/2009_Wighard");
    DynamicUnit& boss = fight.Attacker();
    auto isShown = [&](const char* state) { return boss.Object().Find(state)->IsActive(); };
    // With the hero at 9 the boss comes out two units before him, at 7, then two units past him,
    // at 11, and at last returns to 0, where he began.
    fight.Victim().SetPosition({9, 0});
    fight.Do("skill 2");
    CHECK(!isShown("Boss_4_skill_2_out"));
    fight.Do("event hud_in; event skill_7_phase1");
    CHECK(boss.Position().x == doctest::Approx(7));
    fight.Do("event skill_7_phase2");
    CHECK(boss.Position().x == doctest::Approx(11));
    fight.Do("event detect");
    CHECK(boss.Position().x == doctest::Approx(0));
    CHECK(isShown("Boss_4_skill_2_in"));
    // The cancel has to swap the two overlay states; otherwise the one for fading in would stay on
    // the screen.
    boss.CancelAllSkill();
    CHECK(!isShown("Boss_4_skill_2_in"));
    CHECK(isShown("Boss_4_skill_2_out"));
}

TEST_CASE("Wighard has one clone at a time, which has no skills and dies with him") {
    Duel duel(UnitType::Wighard);
    DynamicUnit& boss = duel.Spawn();
    boss.SetCanAI(false);
    ISkillActive& summon = *boss.GetSkillActiveID(3);
    // Summons a clone and returns it. The REQUIRE waits for two enemies, the boss and the clone,
    // since the lookup below takes the first of class Normal and needs one to be there.
    auto call = [&] {
        boss.StartSkill(summon, {});
        REQUIRE(duel.RunUntil([] { return UnitManager::Instance()->GetEnemies().Count() == 2; }, 2));
        duel.Run(2);
        return Ref<DynamicUnit>(UnitManager::Instance()->GetEnemyClass(UnitClassType::Normal)[0]);
    };
    Ref<DynamicUnit> clone = call();
    CHECK(clone->Health() == doctest::Approx(boss.MaxHealth() / 4));
    CHECK(!clone->GetSkillActiveReady());
    // The hero is held by the boss, so the clone's going idle must not let him go.
    duel.hero.SetIsHolding(true, {.transformHolding = boss.Object()});
    clone->SetAnimation(AnimationType::idle);
    CHECK(duel.hero.isHolding);
    duel.hero.SetIsHolding(false);
    // At a fifth of its health the clone is not paralysed; the next hit kills it.
    duel.HitTo(*clone, 0.2f);
    CHECK(!clone->Get<ParalyzeEnemy>()->IsParalyze());
    duel.HitTo(*clone, 0);
    CHECK(clone->IsAnimation(AnimationType::die_1));
    // 9.9 and 0.2 seconds enclose a wait of ten seconds after the clone's death before another can
    // be called.
    duel.Run(9.9);
    CHECK(!clone);
    CHECK(!summon.IsUsable());
    duel.Run(0.2);
    CHECK(summon.IsUsable());
    // The second clone is there to see it fall together with the boss.
    clone = call();
    duel.HitTo(boss, 0);
    CHECK(clone->isDead);
}

TEST_CASE("Wighard throws the held hero behind himself, but never through a wall") {
    // From 11 there is room for the whole throw, from 24 the wall cuts it short.
    for (float heroX : {11.f, 24.f}) {
        Duel duel(UnitType::Wighard);
        DynamicUnit& boss = duel.Spawn();
        boss.SetCanAI(false);
        boss.CancelAllSkill();
        REQUIRE(duel.RunUntil([&] { return duel.hero.CanMove(); }, 3));  // his entrance may take longer than the boss's
        duel.hero.SetPosition({heroX, 0});
        // The boss stands to the right of the hero, so throwing behind himself sends the hero
        // further right, towards the wall.
        boss.SetPosition({heroX + 1.5f, 0});
        boss.StartSkill(*boss.GetSkillActiveID(4), {});
        REQUIRE(duel.RunUntil([&] { return duel.hero.isHolding; }, 1));
        CHECK(duel.hero.IsAnimation(AnimationType::holding));
        duel.Run(1);
        float heldAt = duel.hero.Position().x;
        REQUIRE(duel.RunUntil([&] { return !duel.hero.isHolding; }, 2));
        // The throw covers three units but ends at 26: held at 24, the hero would reach 27 and is
        // stopped at 26. The 0.7 allows for small differences in landing.
        CHECK(std::abs(duel.hero.Position().x - std::min(heldAt + 3, 26.f)) < 0.7f);
        CHECK(duel.RunUntil([&] { return duel.hero.CanMove() && boss.IsAnimation(AnimationType::idle); }, 5));
    }
}

TEST_CASE("Wighard's army") {
    // An attack that has hit is not broken off by back_to_idle; one that has missed is.
    HeroFight::Check(
        "Enemy/1036_Wighard_Fighter",
        {{"attack; event back_to_idle", "play idle"}, {"attack; hit 0; event back_to_idle", "100 Physic ComboNormal may crit"}});
    HeroFight::Check("Enemy/1038_Wighard_Crusader", {{"attack; event move 1; event back_to_idle", "push 11 0"}});
    HeroFight::Check("Enemy/1039_Wighard_Crusader_Emperor",
                     {
                         {"skill 0; event move; hit 0", "push 32 0, 100 Physic Skill_0, knock Knock_Curve_Normal 30 52"},
                         {"skill 1; event move; hit 0", "push 32 0, 100 Physic Skill_1, knock KnockBack_Normal 30"},
                         {"skill 2; hit 2; hit 3", "100 Physic Skill_0, 100 Physic Skill_0, knock Knock_Curve_Normal 30 52"},
                     });
}

TEST_CASE("the Emperor's shield weakens hits from the front and returns a part of normal attacks") {
    HeroFight fight("Enemy/1039_Wighard_Crusader_Emperor", "damage_reduce_percent=0.75");
    // An empty step runs nothing and hands over what the last strike left behind.
    auto returned = [&] { return fight.Take("").find("20 Pure Melee") != std::string::npos; };
    fight.Take("skill 1; event skill");
    // A reduction of 0.75 lets a quarter of the 400 through.
    CHECK(fight.Strike(400) == 100);
    CHECK(returned());
    // A skill is weakened just the same, but nothing of it is returned.
    CHECK(fight.Strike(400, AttackType::Skill_1) == 100);
    CHECK(fight.Take("").find("Pure") == std::string::npos);
    // At -1 the hero stands behind the shield, so the full 400 goes through and nothing comes
    // back.
    fight.Victim().SetPosition({-1, 0});
    CHECK(fight.Strike(400) == 400);
    CHECK(!returned());
    fight.Do("event move");
    CHECK(fight.Strike(400) == 400);
}
