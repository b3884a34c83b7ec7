/*
 * The knight's blows are compared with a table of outcomes, and further cases check his block, his
 * turning and his dive. Each fight is steered by scripted steps, with the hero moved by hand to
 * choose the side or distance under test. Strike returns the damage that gets through, so 0 means
 * that the blow was blocked.
 */
#include "engine/physics/Body.hpp"
#include "game/combat/units/IUnitAI.hpp"
#include "tests/support/HeroFight.hpp"

static const char* const vengeance = "Enemy/2004_Knight_Of_Vengeance";

TEST_CASE("the Knight of Vengeance") {
    HeroFight::Check(
        vengeance,
        {
            {"attack; event move 1; hit 1; hit 2",
             "push 20 0, 100 Physic ComboNormal may crit, 100 Physic ComboNormal may crit, knock Knock_Curve_Normal 36 42"},
            {"skill 0; event move; hit 0", "push 30 0, 100 Physic Skill_0, knock KnockBack_Normal 60"},
            {"skill 1; event move; hit 1", "push 22 0, 100 Physic Skill_1"},
            {"skill 2; event move 1; hit 0; event back_to_idle; hit 1",
             "push 12 0, 100 Physic Skill_2, knock KnockUp_Normal 66, 200 Physic Skill_2"},
            {"skill 2; hit 2", "200 Physic Skill_2, knock Knock_Curve_Normal 40 30, knock Knock_Curve_Normal 36 42"},
            {"skill 3; hit 0", "push 26 0, 100 Physic Skill_0, knock Knock_Curve_Normal 42 36"},
        });
}

TEST_CASE("the Knight of Vengeance blocks only normal attacks from the front, while he is not attacking") {
    HeroFight fight(vengeance);
    CHECK(fight.Attacker().MaxHealth() == doctest::Approx(680000));  // health at level 0
    CHECK(fight.Strike(100) == 0);
    CHECK(fight.Strike(100, AttackType::Skill_3) == 100);
    CHECK(fight.Strike(100, AttackType::Burn) == 100);
    fight.Do("attack");
    CHECK(fight.Strike(100) == 100);
    // Going back to idle ends the attack, so the next full hit can only be due to the hero
    // standing behind.
    fight.Do("play idle");
    fight.Victim().SetPosition({-1, 0});
    CHECK(fight.Strike(100) == 100);
}

TEST_CASE("the Knight of Vengeance strikes at a hero behind him, although that cuts his turn short") {
    for (const char* strike : {"attack", "skill 0"}) {
        HeroFight fight(vengeance);
        fight.Victim().SetPosition({-1, 0});
        fight.Attacker().target = fight.Victim();
        fight.Do(strike);
        CHECK(fight.Attacker().IsFaceTarget());
    }
}

TEST_CASE("the Knight of Vengeance dives beyond a distant hero, and gets AI and weight back however that ends") {
    HeroFight fight(vengeance);
    DynamicUnit& knight = fight.Attacker();
    fight.Victim().SetPosition({9.9f, 0});
    // The dive needs distance: it is refused at 9.9 and allowed at 11.
    CHECK(!fight.CanUse(4));
    fight.Victim().SetPosition({11, 0});
    CHECK(fight.CanUse(4));
    CHECK(fight.Take("skill 4; arrive") == "move 0 3 at 20");
    CHECK(!knight.unitAI->canAI);
    // Each subcase runs the whole test case afresh, and the two checks at the end apply to both
    // endings.
    SUBCASE("landing") {
        fight.Do("wait 1.1");
        CHECK(knight.IsAnimation(AnimationType::skill_4_1));
        fight.Do("arrive");
        // The landing is 5 units beyond the hero, who stands at 11.
        CHECK(knight.Position().x == doctest::Approx(16));
    }
    SUBCASE("cancel") { knight.CancelAllSkill(); }
    CHECK(knight.unitAI->canAI);
    CHECK(knight.myRigid->gravityScale == 1);
}
