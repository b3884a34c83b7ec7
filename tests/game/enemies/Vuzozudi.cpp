/*
 * Checks a boss with two forms, the sorcerer and the demon that may rise when he dies. Scripted
 * fights cover the blows of both, and the sorcerer's volleys are counted from the outcome text.
 * The case of his death needs a started game and looks the summoned units up in the UnitManager,
 * once per game mode. The demon's fire is checked in a Duel, where time runs and no hit is forced.
 */
#include "game/battle/BattleStartData.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "tests/support/Duel.hpp"
#include "tests/support/HeroFight.hpp"
#include "tests/support/StartedGame.hpp"

static const char *const sorcerer = "Enemy/2002_Vuzozudi_Human", *const demonForm = "Enemy/2003_Vuzozudi_Demon";

TEST_CASE("Vuzozudi, the sorcerer") {
    // The detect event does nothing by itself; after hit 0 has landed it leads on to skill_0_1 and
    // its further blows. The stun_time=2 passed at the end is the 2 of the StunEffect.
    HeroFight::Check(sorcerer,
                     {
                         {"attack; hit 1; hit 2",
                          "100 Physic ComboNormal may crit, 100 Physic ComboNormal may crit, knock Knock_Curve_Normal 34 44"},
                         {"skill 0; event detect", ""},
                         {"skill 0; hit 0; event detect; hit 0; hit 1",
                          "100 Physic Skill_0, effect StunEffect 2, play skill_0_1, 100 Physic Skill_0, 100 Physic Skill_0, "
                          "knock Knock_Curve_Normal 36 50"},
                         {"skill 1; event slide_back", "move -3.5 0 at 25"},
                     },
                     "stun_time=2");
    HeroFight fight(sorcerer);
    CHECK(fight.Take("skill 1; event skill_1").starts_with("shot VuzozudiBlast"));
    CHECK(fight.Take("shot").starts_with("100 Magic Skill_1, knock Knock_Curve_Normal 30 40"));
}

TEST_CASE("Vuzozudi's volleys widen, and he ends on the ground") {
    HeroFight fight(sorcerer);
    fight.Victim().SetLayer(LayerConstants::Die);  // lets the blasts pass through the hero, so that all can be counted
    fight.Take("skill 3; wait 0.1");
    // The number of blasts expected at each event, in order. The waits in between carry the skill
    // from one volley to the next.
    for (int blasts : {3, 5, 7, 7}) {
        fight.Take("wait 0.3; wait 0.72");
        std::string outcome = fight.Take("event skill_3");
        // In this animation the blasts do not all come with the event, so the outcomes of another
        // 0.7 seconds are added before counting.
        if (fight.Attacker().IsAnimation(AnimationType::skill_3_4))
            for (int i = 0; i < 7; i++) outcome += fight.Take("wait 0.1");
        int count = 0;
        // Each search begins one character past the last find; otherwise it would find the same
        // shot for ever.
        for (size_t at = outcome.find("shot "); at != outcome.npos; at = outcome.find("shot ", at + 1)) count++;
        CHECK(count == blasts);
    }
    CHECK(fight.Attacker().Position().y < 0.1f);
}

TEST_CASE("Vuzozudi's eyes die with him, and outside survival mode the demon rises first") {
    for (GameMode mode : {GameMode::Survival, GameMode::Campaign}) {
        // Made anew for each mode, so that no unit of the first pass is found in the second.
        StartedGame game;
        HeroFight fight(sorcerer);
        BattleStartData::Instance().gameMode = mode;
        UnitManager& units = *UnitManager::Instance();
        // At full health the eyes cannot be summoned, at 0.8 they can.
        CHECK(!fight.CanUse(2));
        fight.SetHealthShare(0.8f);
        CHECK(fight.CanUse(2));
        fight.Do("skill 2; event skill_2");
        CHECK(units.GetEnemys(UnitType::Evil_Eye).Count() == 3);
        // Twice the full health of 1,000,000, so the blow surely kills.
        fight.Strike(2000000);
        CHECK(!units.GetEnemy(UnitType::Evil_Eye));
        // Compares two truths: the demon must be there in the campaign and must be missing in
        // survival.
        CHECK(bool(units.GetEnemy(UnitType::Vuzozudi_Demon)) == (mode == GameMode::Campaign));
    }
}

TEST_CASE("Vuzozudi, the demon") {
    // Several skills depend on whether an earlier hit landed. In skill 0, hit 0 seizes the hero
    // and hit 1 then hurts him; without it, back_to_idle ends the skill and hit 1 finds nothing.
    // Skill 4 likewise goes on to its hit 4 after hit 0 but breaks off after hit 3.
    HeroFight::Check(
        demonForm,
        {
            {"attack; hit 1; hit 2", "100 Physic Melee may crit, 150 Physic Melee may crit, knock Knock_Curve_Normal 36 48"},
            {"skill 0; hit 0; hit 1", "held, 100 Physic Skill_0"},
            {"skill 0; event back_to_idle; hit 1", "play idle"},
            {"skill 1; hit 0; wait 1.8; hit 0", "100 Physic Melee, knock Knock_Curve_Normal -30 58"},
            {"skill 2; hit 0; hit 0", "100 Magic Skill_2"},
            {"skill 3; hit 0; wait 0.85; hit 0; hit 0; arrive",
             "move 50 0 at 14, 100 Physic Skill_3, knock Knock_Curve_Normal 30 60, push -24 30"},
            {"skill 4; event move 2; hit 0; event back_to_idle; hit 4",
             "push 18 0, 25 Physic Skill_3, knock Hit, 100 Physic Skill_3, knock Knock_Curve_Normal 40 50"},
            {"skill 4; hit 3; event back_to_idle; hit 4", "25 Physic Skill_3, knock KnockUp_Normal 66, play idle"},
        });
}

TEST_CASE("the demon's fire sets the ground ahead alight") {
    Duel duel(UnitType::Vuzozudi_Demon);
    DynamicUnit& demon = duel.Spawn();
    demon.SetCanAI(false);
    demon.StartSkill(*demon.GetSkillActiveID(2), {});
    // Waits for the effect of the burning ground itself, which tells it from the direct damage of
    // the skill.
    CHECK(duel.RunUntil([&] { return duel.hero.HasEffect(EffectType::BurnTrapEffect); }, 5));
}
