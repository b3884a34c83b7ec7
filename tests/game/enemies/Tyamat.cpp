/*
 * Checks one boss through scripted fights: a table of blows first, then the conditions under which
 * its skills may be used, and effects that outlive the step that caused them. Health share and the
 * hero's position are set by hand, and the outcome text or the boss's state is read afterwards.
 * Timed cases depend on the waits adding up, so their steps cannot be reordered.
 */
#include "game/enemies/base/ParalyzeEnemy.hpp"
#include "tests/support/HeroFight.hpp"

TEST_CASE("Tyamat's blows") {
    HeroFight::Check("Enemy/2008_Tyamat",
                     {
                         {"attack; hit 0", "100 Physic ComboNormal may crit, knock KnockBack_Normal 30"},
                         {"skill 0; hit 0", "100 Magic Skill_0, knock KnockUp_Normal 70, effect BurnEffect 3.1"},
                         {"skill 1; hit 0", "100 Physic Skill_1, knock Knock_Curve_Normal -30 52"},
                         {"skill 2; event slide_back", "push -36 44"},
                         {"skill 3; hit 0", "100 Physic Skill_3, knock Knock_Curve_Normal 30 52"},
                         {"skill 4; hit 0", "effect ResistanceEffect 1.5, 100 Magic Skill_4, knock Knock_Curve_Normal 30 52"},
                     });
}

TEST_CASE("Tyamat breathes only when hurt and facing the hero, and strikes backwards only when he is behind") {
    HeroFight fight("Enemy/2008_Tyamat");
    // 0.71 and 0.69 enclose the limit of 0.7 from both sides.
    fight.SetHealthShare(0.71f);
    CHECK(!fight.CanUse(2));
    fight.SetHealthShare(0.69f);
    CHECK(fight.CanUse(2));
    CHECK(!fight.CanUse(1));
    fight.Victim().SetPosition({-2, 0});
    CHECK(!fight.CanUse(2));
    CHECK(fight.CanUse(1));
    fight.Do("skill 1");
    // Starting the backward strike must not turn the boss round, although the hero stands behind
    // it at -2.
    CHECK(!fight.Attacker().IsLeft());
}

TEST_CASE("Tyamat's guarded strike is harder on a burning hero, and its aura goes out with a paralysis") {
    HeroFight fight("Enemy/2008_Tyamat");
    Ref<SceneObject> aura = fight.Attacker().Object().Find("AuraBack");
    // Skill 0 sets the hero alight, and the guarded strike then deals 150 instead of the 100 in
    // the table.
    fight.Take("skill 0; event hold_on; hit 0");
    CHECK(fight.Take("skill 4; hit 0").find("150 Magic Skill_4") != std::string::npos);
    CHECK(aura->IsActive());
    fight.Attacker().Get<ParalyzeEnemy>()->ParalyzeStart();
    CHECK(!aura->IsActive());
}

TEST_CASE("Tyamat's poison field comes a second after the breath and outlasts it") {
    HeroFight fight("Enemy/2008_Tyamat", "time=0.3");
    fight.Victim().SetPosition({5, 0});
    CHECK(fight.Take("skill 2; event skill; wait 0.35").find("100 Magic Skill_2, knock Hit") != std::string::npos);
    fight.Victim().RemoveAllEffect();
    // 0.35 and 0.6 make 0.95 seconds since the breath, just short of the field's start. The next
    // wait carries the time to 1.1, and skill 1 replaces the breath before the field's two hits
    // are counted.
    CHECK(fight.Take("wait 0.6").find("200 Magic") == std::string::npos);
    fight.Take("wait 0.15; skill 1");
    CHECK(fight.Take("wait 0.5") == "200 Magic Skill_2, 200 Magic Skill_2");
    // By now about 7.2 seconds have passed, and the following second must bring nothing at all.
    fight.Take("wait 5.6");
    CHECK(fight.Take("wait 1") == "");
}

TEST_CASE("Tyamat's leap cannot be hit, comes down on the hero, and ends with a cancel") {
    HeroFight fight("Enemy/2008_Tyamat");
    fight.Victim().SetPosition({8, 0});
    fight.Do("skill 3; event hold_on; event skill");
    CHECK(fight.Attacker().Position().x == doctest::Approx(8));
    CHECK(fight.Attacker().IsLayerDie());
    // The leap leaves the boss on the Die layer, so a cancel in the middle has to put it back on
    // the unit layer.
    fight.Attacker().CancelAllSkill();
    CHECK(fight.Attacker().IsLayerUnit());
}
