/*
 * Feeds enemies text steps such as an attack, an animation event or a hit, and compares the text
 * that comes back: pushes, damage, knocks, effects and shots. The tables start from a step string
 * and state its whole outcome, while the cases after them keep a fight open, move or flip the hero
 * between steps and read state off both units. The last case uses a Duel instead, where no events
 * are forced: it starts a skill, lets the battle run and waits for a condition within a time
 * limit.
 */
#include "tests/support/Duel.hpp"
#include "tests/support/HeroFight.hpp"

TEST_CASE("the blows of the rot's servants and their company") {
    HeroFight::Check("Enemy/1044_Rot_Servant_Halberdier", {{"attack; event back_to_idle", "play idle"}});
    // The range=11 given as the last argument comes back as the 11 in the dart's outcome.
    HeroFight::Check("Enemy/1045_Rot_Servant_Slingshot",
                     {{"skill 1; event skill_1; shot",
                       "shot RotDart 11 0, 100 Magic Skill_1, knock KnockBack_Normal 30, effect RotSplat 0.4"}},
                     "range=11");
    HeroFight::Check("Enemy/1047_Cannon_Covenant",
                     {
                         {"attack; hit 0", "100 Physic ComboNormal may crit, effect CannonBlow 0.4"},
                         {"skill 0; hit 0", "100 Physic Skill_0, knock KnockBack_Normal 30"},
                         {"skill 1; event skill; shot",
                          "shot CannonBall 30 0, 100 Physic Skill_1, knock Knock_Curve_Normal 30 52, effect FireBurst 0.6"},
                         {"event slide_back", "push -400 0"},
                     });
    HeroFight::Check("Enemy/1048_Petinent_Spectre", {{"skill 0; hit 0", "100 Magic Skill_0"}});
    HeroFight::Check("Enemy/1017_Asylum_Demon",
                     {
                         {"attack; event move; hit 0", "push 7 0, 100 Physic ComboNormal may crit"},
                         {"attack; hit 1", "100 Physic ComboNormal may crit, knock KnockBack_Normal 30"},
                         {"skill 1; hit 0", "100 Magic Skill_1, effect PoisonEffect 3.1"},
                         {"skill 2; hit 0; hit 0", "100 Physic Skill_2, knock KnockBack_Normal 30, play skill_2_1, push 10 0"},
                         {"skill 3; hit 0", "100 Physic Skill_3, knock KnockUp_Normal 70"},
                         {"skill 4; hit 0", "100 Physic Skill_4, knock Knock_Curve_Normal 30 52"},
                     });
}

TEST_CASE("the slinger's curved shot and the witchtree's bolts") {
    {
        HeroFight slinger("Enemy/1045_Rot_Servant_Slingshot");
        // Comparing the start alone leaves open whatever the outcome adds after these words.
        CHECK(slinger.Take("skill 0; event move").starts_with("shot RotSpore 11 -1"));
        CHECK(slinger.Take("shot").starts_with("100 Physic Skill_0 may crit"));
    }
    HeroFight tree("Enemy/1046_Witchtree");
    CHECK(!tree.Attacker().CanMove());
    tree.Victim().SetPosition({30, 0});
    CHECK(tree.Take("attack; event foot_step").starts_with("shot WitchtreeBolt"));
    CHECK(tree.Take("shot").starts_with("100 Magic Range may crit"));
    // Clears what the bolt may have left on the hero before the next skill is tried.
    tree.Victim().RemoveAllEffect();
    // Its result is dropped on purpose: Take hands over what has gathered so far, so the next call
    // reports the shot alone.
    tree.Take("skill 0; event skill");
    CHECK(tree.Take("shot").starts_with("100 Magic Skill_0"));
    CHECK(tree.Take("wait 8").find("Skill_0") == std::string::npos);  // the thorns last two seconds only
    tree.Attacker().SetRange(5);
    tree.Do("air");
    CHECK(tree.Take("attack; event attack") == "shot WitchtreeBolt 4.97 -5.52");
}

TEST_CASE("the spectre appears behind the hero and rages at a third of its health") {
    HeroFight fight("Enemy/1048_Petinent_Spectre");
    DynamicUnit& spectre = fight.Attacker();
    // The hero now faces left, so behind him means a larger x: the spectre comes out at 2.5 and
    // has to look left to see him.
    fight.Victim().SetFlipCharacter(true);
    fight.Do("skill 0; event hold_on; event skill");
    CHECK(spectre.Position().x == doctest::Approx(2.5));
    CHECK(spectre.IsLeft());
    CHECK(spectre.IsLayerUnit());
    float speed = spectre.MoveFastSpeed(), pace = spectre.AttackAnimationSpeedPercent();
    // From a full health of 1,000,000 this leaves 400,000, still above a third, so the speed must
    // not change yet.
    fight.Strike(600000);
    CHECK(spectre.MoveFastSpeed() == speed);
    // Brings the health to 300,000, below a third; the further blow of 1 makes sure the speed is
    // read after a hit taken in that state.
    fight.Strike(100000);
    fight.Strike(1);
    CHECK(spectre.MoveFastSpeed() == doctest::Approx(speed + 3));
    fight.Do("wait 1.5; attack; hit 0; hit 1");
    CHECK(spectre.AttackAnimationSpeedPercent() == doctest::Approx(pace + 1.5f));
    // A quarter of a second of idling must take the whole 1.5 off again, hence the exact
    // comparison with the first pace.
    fight.Do("play idle; wait 0.25");
    CHECK(spectre.AttackAnimationSpeedPercent() == pace);
}

TEST_CASE("the asylum demon pulls a hero out of the air, and pounces harder on a poisoned one") {
    HeroFight fight("Enemy/1017_Asylum_Demon");
    CHECK(!fight.CanUse(1));
    CHECK(fight.CanUse(3));
    fight.Victim().SetPosition({1, 2.5f});
    CHECK(!fight.CanUse(3));
    // On the ground the same two hits deal damage and lead to skill_2_1, as the table above shows.
    // Against a hero in the air they deal none and lead to skill_2_2, whose hit 1 brings the
    // damage and throws him down.
    CHECK(fight.Take("skill 2; hit 0; hit 0") == "knock Hit, play skill_2_2");
    CHECK(fight.Take("hit 1") == "100 Physic Skill_2, knock KnockDown 10");
    CHECK(fight.Victim().Position().y < 0.1f);
    // Poisons the hero first, which raises the pounce from the 100 of the table to 170.
    fight.Take("skill 1; hit 0");
    CHECK(fight.Take("skill 4; hit 0").starts_with("170 Physic Skill_4"));
}

TEST_CASE("the asylum demon's pounce lands on the hero and leaves a pool that poisons him; so does its rain") {
    Duel duel(UnitType::Asylum_Demon);
    DynamicUnit& demon = duel.Spawn(6);
    // Without its own decisions the demon does just what the test starts.
    demon.SetCanAI(false);
    demon.StartSkill(*demon.GetSkillActiveID(4), {});
    CHECK(duel.RunUntil([&] { return demon.Position().y > 2; }, 1.5));
    CHECK(duel.RunUntil([&] { return duel.hits > 0; }, 1));
    auto isPoisoned = [&] { return duel.hero.HasEffect(EffectType::Poison); };
    duel.Run(1.5);
    duel.hero.SetPosition({11, 0});
    CHECK(duel.RunUntil(isPoisoned, 2));
    // Long enough for the poison to wear off. This has to be a REQUIRE: with a hero still poisoned
    // the loop below would be skipped and the final check would pass without any rain.
    duel.Run(12);
    REQUIRE(!isPoisoned());
    // One cast may miss him, so up to ten are tried, with four seconds for each to take effect;
    // the loop ends at the first poisoning.
    for (int cast = 0; cast < 10 && !isPoisoned(); cast++) {
        demon.StartSkill(*demon.GetSkillActiveID(0), {});
        duel.RunUntil(isPoisoned, 4);
    }
    CHECK(isPoisoned());
}
