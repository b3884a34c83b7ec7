/*
 * Tests the attacks and reactions of the Darirav arbalist, swordman, knight and wargs, and of the
 * crawler. Most tests feed HeroFight a script of events, hits and waits and compare the news it
 * returns word for word; an empty text means that nothing was reported. Where the news does not
 * show the result, they read the animation, the effects or the position. Duel is used where the
 * enemy has to act in a running battle.
 */
#include "game/combat/units/IUnitAI.hpp"
#include "game/enemies/base/NormalEnemy.hpp"
#include "tests/support/Duel.hpp"
#include "tests/support/HeroFight.hpp"

TEST_CASE("The arbalist shoots straight ahead, and from the air as far down as it shoots") {
    for (bool isInAir : {false, true}) {
        HeroFight fight("Enemy/1009_Darirav_Arbalist");
        fight.Attacker().SetRange(5);
        if (isInAir) fight.Take("air");
        // With a range of 5 the bolt goes 5 ahead, and from the air 5 down as well, which is a
        // slope of 45 degrees.
        CHECK(fight.Take("event attack; shot") ==
              fmt::format("shot DariravBolt 5 {}, 100 Physic Range may crit", isInAir ? -5 : 0));
    }
}

TEST_CASE("The swordman burns with his torch and follows a hit with a second swing, until he is hit himself") {
    HeroFight fight("Enemy/1010_Darirav_Swordman");
    DynamicUnit& swordman = fight.Attacker();
    swordman.Get<BaseEnemy>()->rate_do_get_hurt = 0;
    CHECK((swordman.DetectRange() == 6 || swordman.DetectRange() == 10));
    // Without a touch, cancel_anim brings no second swing. After the touch below, the same event
    // starts attack_torch_1.
    CHECK(fight.Take("play attack_torch; event move; event cancel_anim") == "move 0.35 0 at 6");
    fight.Take("touch");
    CHECK(fight.Victim().HasEffect(EffectType::Burn));
    CHECK(fight.Take("event cancel_anim") == "play attack_torch_1");
    fight.Take("wait 1.2");
    CHECK(swordman.IsAnimation(AnimationType::idle_torch_ready));
    CHECK(fight.Take("skill 1") == "move 2.2 0 at 9");
    CHECK(swordman.IsAnimation(AnimationType::skill_torch_1));

    // The blow ends the torch stance: from here on the idle pose and skill 1 use their animations
    // without the torch.
    fight.Strike(10);
    CHECK(swordman.IsAnimation(AnimationType::get_hurt_2));
    // Clears the earlier burn, so that it cannot mix into the exact news expected below.
    fight.Victim().RemoveAllEffect();
    fight.Take("wait 1.2");
    CHECK(swordman.IsAnimation(AnimationType::idle));
    CHECK(fight.Take("play attack; touch") == "100 Physic ComboNormal may crit");
    fight.Take("skill 1");
    CHECK(swordman.IsAnimation(AnimationType::skill_1));
}

TEST_CASE("The swordman leaps six metres back from about one in five swings within four metres") {
    HeroFight fight("Enemy/1010_Darirav_Swordman");
    // CanUse(0) is a matter of chance here, so its rate is estimated from 500 calls.
    auto count = [&] {
        int usable = 0;
        for (int i = 0; i < 500; i++) usable += fight.CanUse(0);
        return usable;
    };
    CHECK(count() == 0);
    fight.Victim().SetAnimation(AnimationType::attack);
    // One in five makes 100 expected, with a standard deviation of about 9. A margin of 40 is more
    // than four deviations, so chance alone very rarely fails the test.
    CHECK(std::abs(count() - 100) < 40);
    // At 4.5 the hero is beyond the four metres, and the leap is refused even though he is still
    // swinging.
    fight.Victim().SetPosition({4.5f, 0});
    CHECK(count() == 0);
    fight.Take("skill 0; wait 0.8");
    CHECK(fight.Attacker().Position().x == doctest::Approx(-6).epsilon(0.01));
}

TEST_CASE("The knight's strikes") {
    // The attack type in the news does not follow the skill's number: skill 1 reports Skill_2,
    // while skills 2 and 3 report Skill_0. A second hit 1 in the same use of skill 1 adds no
    // damage.
    HeroFight::Check(
        "Enemy/1011_Darirav_Knight",
        {
            {"skill 0; hit 0", "100 Physic Skill_0, knock KnockBack_Normal 40"},
            {"skill 0; hit 1", "100 Physic Skill_0, knock Knock_Curve_Normal 30 45"},
            {"skill 1; event move 0; hit 0", "move 3.4 0 at 10, knock Hit, pushed 48 0"},
            {"skill 1; event move 1; hit 1; hit 1", "move 0.6 0 at 10, 100 Physic Skill_2, knock Knock_Curve_Normal 32 48"},
            {"skill 2; event move 0; hit 0", "100 Magic Skill_0, knock Hit"},
            {"skill 2; event move 1; hit 1", "move 1.1 0 at 12, knock Hit, 100 Magic Skill_0, pushed 30 0"},
            {"skill 2; hit 2", "200 Magic Skill_0, knock Knock_Curve_Normal 36 52"},
            {"skill 3; hit 0", "100 Physic Skill_0, knock KnockBack_Normal 40"},
        });
    // The skill is refused at first and allowed at exactly 0.5, so the limit itself is included.
    HeroFight fight("Enemy/1011_Darirav_Knight", "health_percent=0.5");
    CHECK(!fight.CanUse(2));
    fight.SetHealthShare(0.5f);
    CHECK(fight.CanUse(2));
}

TEST_CASE("The knight's guard blocks normal attacks from the front, and only a melee hero breaks it") {
    for (AttackType weapon : {AttackType::Melee, AttackType::Range}) {
        HeroFight fight("Enemy/1011_Darirav_Knight", "time=3; damage_reduce_percent=0.9");
        fight.Victim().attackType = weapon;
        CHECK(!fight.CanUse(0));
        fight.Victim().SetAnimation(AnimationType::attack);
        CHECK(fight.CanUse(0));
        CHECK(fight.Attacker().Immune());
        // After 1.1 s the guard is up. Of the three strikes below, the skill attack and the normal
        // attack from behind deal their full 100, and the normal attack from the front deals 0.
        fight.Take("skill 0; wait 1.1");
        CHECK(fight.Strike(100, AttackType::Skill_0) == 100);
        fight.Victim().SetPosition({-1, 0});
        CHECK(fight.Strike(100) == 100);
        fight.Victim().SetPosition({1, 0});
        CHECK(fight.Strike(100) == 0);
        fight.Take("wait 0.6");
        // The blocked strike makes the knight end his guard against a melee hero, while against a
        // ranged one he goes on guarding.
        CHECK(fight.Attacker().IsAnimation(weapon == AttackType::Melee ? AnimationType::skill_1_end
                                                                       : AnimationType::skill_1_loop_2));
        // By now about 5.3 s have passed since the skill began, more than its time of 3, so the
        // guard is over against the ranged hero too.
        fight.Take("wait 3.6");
        CHECK(fight.Strike(100) == 100);
        CHECK(!fight.Attacker().Immune());
    }
}

TEST_CASE("A warg or a crawler gives up an attack that has missed") {
    HeroFight::Check("Enemy/1013_Darirav_Warg", {{"attack; event attack; event back_to_idle", "play idle"}});
    // For the crawler hit 1 decides: after it the attack goes on, whereas hits 0 and 2 do damage
    // but still let back_to_idle end it.
    HeroFight::Check("Enemy/1025_Crawler",
                     {
                         {"attack; event move; event back_to_idle", "push 70 0, play idle"},
                         {"attack; hit 1; event back_to_idle", "100 Physic ComboNormal may crit"},
                         {"attack; hit 0; hit 2; event back_to_idle",
                          "100 Physic ComboNormal may crit, 100 Physic ComboNormal may crit, play idle"},
                     });
    HeroFight fight("Enemy/1013_Darirav_Warg");
    fight.Take("attack; event attack");
    // Many touches are made so that the check for Bleed does not hang on a single one.
    for (int i = 0; i < 40; i++) fight.Take("touch");
    CHECK(fight.Take("event back_to_idle") == "");
    CHECK(fight.Victim().HasEffect(EffectType::Bleed));
}

TEST_CASE("A pounce pins a grounded hero once, and knocks one in the air") {
    // Two touches in one pounce report "held" once, and without a touch the detect event does not
    // lead on to skill_2_1.
    HeroFight::Check(
        "Enemy/1014_Darirav_Dread_Warg",
        {
            {"skill 1; touch; touch; event detect", "100 Physic Skill_2, held, 100 Physic Skill_2, play skill_2_1"},
            {"skill 1; event detect; event over_through", ""},
            {"skill 1; event jump_forward; wait 0.8; event over_through; wait 0.3", "play move_fast_turn, move 2 0 at 5"},
        });
    HeroFight::Check("Enemy/1025_Crawler",
                     {
                         {"skill 0; touch; event detect", "100 Physic Skill_2, held, play skill_0_1"},
                         {"skill 0; event detect; event back_to_idle", "play idle"},
                     });
    HeroFight fight("Enemy/1025_Crawler");
    fight.Victim().isGrounded = false;
    CHECK(fight.Take("skill 0; touch") == "100 Physic Skill_2, knock Knock_Curve_Normal 35 30");
}

TEST_CASE("After a mauling, or when it is cut short, the hero stands up and the beast thinks again") {
    for (UnitType type : {UnitType::Darirav_Dread_Warg, UnitType::Crawler})
        for (bool isCutShort : {false, true}) {
            Duel duel(type);
            DynamicUnit& beast = duel.Spawn();
            // The beast's own AI has to reach and pin the hero within five seconds; no skill is
            // started by hand.
            REQUIRE(duel.RunUntil([&] { return duel.hero.isHolding; }, 5));
            CHECK(!beast.unitAI->canAI);
            if (isCutShort) beast.CancelAllSkill();
            // A limit of 0 means that a cancel must free the hero at once, while a full mauling
            // may take up to 1.6 s.
            CHECK(duel.RunUntil([&] { return !duel.hero.isHolding; }, isCutShort ? 0 : 1.6));
            CHECK(duel.hero.IsAnimation(AnimationType::stand_up));
            CHECK(beast.unitAI->canAI);
        }
}

TEST_CASE("The guarding knight backs away from the melee hero") {
    Duel duel(UnitType::Darirav_Knight);
    DynamicUnit& knight = duel.Spawn();
    knight.SetCanAI(false);
    knight.StartSkill(*knight.GetSkillActiveID(0), {});
    REQUIRE(duel.RunUntil([&] { return knight.IsAnimation(AnimationType::skill_1_loop_3); }, 2));
    float before = knight.Position().x;
    duel.Run(0.5);
    // One metre in half a second is a speed of 2. He moves to the right but still looks left, so
    // he keeps his guard towards the hero.
    CHECK(knight.Position().x - before == doctest::Approx(1).epsilon(0.1));
    CHECK(knight.IsLeft());
}

TEST_CASE("A dead warg is thrown away from the hero") {
    for (float side : {1.f, -1.f}) {
        HeroFight fight("Enemy/1013_Darirav_Warg");
        // Set by hand, so that the test does not depend on the type the warg is loaded with.
        fight.Attacker().Get<NormalEnemy>()->dieType = DieType::Type_2;
        fight.Victim().SetPosition({side, 0});
        fight.Strike(1e7f);
        // A hero at 1 gives -26 and a hero at -1 gives 26, so the throw points away from him on
        // either side.
        CHECK(fight.Attacker().GetVelocity().x == doctest::Approx(-26 * side));
    }
}
