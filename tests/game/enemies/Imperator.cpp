/*
 * The boss is tested from single blows up to whole skills that depend on distance, timing and the
 * hero's state. HeroFight plays scripted steps and reports their outcome as text, while Duel runs
 * the battle in simulated time and counts hits. Where a skill is started by hand in a Duel, the
 * boss's AI is switched off first, so that no other attack disturbs the count. Several checks rely
 * on where an earlier step left the hero or the boss.
 */
#include "game/battle/map/SpawnEnemyPoint.hpp"
#include "game/combat/animation/PlayUnitDisable.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "tests/support/Duel.hpp"
#include "tests/support/HeroFight.hpp"

static const char* const imperatorPath = "Enemy/2001_Darirav_The_Vicious_Imperator";

TEST_CASE("The Imperator's combo and skills") {
    HeroFight::Check(
        imperatorPath,
        {
            {"attack; event move_attack_1; touch", "push 24 0, 100 Physic ComboNormal may crit, knock KnockBack_Normal 1"},
            {"attack; event attack_1; event move_attack_2; touch",
             "push 26 0, 100 Physic ComboNormal may crit, knock KnockBack_Normal 1"},
            {"attack; event attack_2; touch", "100 Physic ComboNormal may crit"},
            {"attack; event attack_2; event hold_on; touch", "100 Physic ComboNormal may crit, held"},
            {"attack; event attack_3; touch", "170 Physic ComboNormal may crit, knock Knock_Curve_Normal 1"},
            {"skill 0", "push -46 55"},
            {"skill 1; hit 0; hit 1", "100 Physic Skill_1, knock Hit, 100 Physic Skill_1, knock KnockUp_Normal 62"},
            {"skill 2; event move_skill_3; touch", "push 26 0, 100 Physic Skill_1"},
            {"skill 2; event attack_1; event hold_on; touch", "100 Physic Skill_1, held"},
            {"skill 2; event attack_2; touch", "100 Physic Skill_1, knock Knock_Curve_Normal 1"},
            {"skill 3; touch", "100 Physic Skill_1, knock KnockBack_Normal 55"},
            {"skill 4; touch", "100 Physic Skill_1, knock KnockDown 1"},
        });
}

TEST_CASE("The Imperator chooses skills by where the hero stands, and dashes to set distances") {
    HeroFight fight(imperatorPath);
    DynamicUnit& boss = fight.Attacker();
    // Returns the usable skill numbers as one string, so "346" means skills 3, 4 and 6. It also
    // moves the hero and leaves him there, which the dashes below rely on.
    auto usableAt = [&](float x) {
        fight.Victim().SetPosition({x, 0});
        std::string ids;
        for (int id = 0; id < 7; id++)
            if (fight.CanUse(id)) ids += std::to_string(id);
        return ids;
    };
    CHECK(usableAt(1) == "12346");  // skill 5 is missing, since this map has no spikes
    // Behind the boss, skill 0 joins the others; at a distance of 20, skills 1 and 2 drop out.
    CHECK(usableAt(-1) == "012346");
    CHECK(usableAt(20) == "346");
    boss.CancelAttack(true);
    CHECK(boss.TargetIsValid());
    fight.Take("skill 6; wait 1.1");
    CHECK(boss.Position().x == doctest::Approx(6.5 - 2).epsilon(0.01));
    // The hero still stands at 20 from the last usableAt call, and this dash stops 4 units short
    // of him, at 16.
    fight.Take("skill 4; event move_skill_5; wait 1.1");
    CHECK(boss.Position().x == doctest::Approx(20 - 4).epsilon(0.01));
}

TEST_CASE("The Imperator's grab is repeated once, and only on a hero who is still close") {
    // The two places lie on either side of the 2 units that decide about a second grab: at 1 it is
    // repeated, at 2.5 it is not.
    for (float x : {1.f, 2.5f}) {
        HeroFight fight(imperatorPath);
        fight.Take("skill 2");
        fight.Victim().isHolding = true;  // makes sure that the slam follows, which is otherwise random
        fight.Victim().SetPosition({x, 0});
        fight.Take("wait 1.5");
        CHECK(fight.Attacker().IsAnimation(AnimationType::skill_3_2));
        fight.Take("wait 0.6");
        CHECK(fight.Attacker().IsAnimation(AnimationType::skill_3) == (x < 2));
        // Even the close hero must not be grabbed a third time, so the grab animation has to be
        // gone two seconds later.
        fight.Take("wait 2");
        CHECK(!fight.Attacker().IsAnimation(AnimationType::skill_3));
    }
}

TEST_CASE("A hero whom the Imperator has grabbed gets his control back, however the grab ends") {
    for (bool isSkill : {false, true})
        for (std::string ending : {"hit", "miss", "stun"}) {
            CAPTURE(isSkill);
            CAPTURE(ending);
            Duel duel(UnitType::Darirav_The_Vicious_Imperator);
            DynamicUnit& boss = duel.Spawn();
            boss.SetCanAI(false);
            boss.CancelAllSkill();
            duel.Run(4);
            // With the AI off, the target is set by hand. The hero is then placed 1.7 units in
            // front of the boss, whichever way it faces.
            boss.target = duel.hero;
            duel.hero.SetPosition(boss.GetCustomUnitPosition(1.7f, 0));
            duel.hits = 0;
            if (isSkill) boss.StartSkill(*boss.GetSkillActiveID(2), {});
            else boss.Attack();
            REQUIRE(duel.RunUntil([&] { return duel.hero.isHolding; }, 2));
            // The stun comes while the hero is held, so the hold has to be released although the
            // grab never reaches its normal end.
            if (ending == "stun") boss.SetAnimation(AnimationType::stun);
            REQUIRE(duel.RunUntil([&] { return !duel.hero.isHolding; }, 1));
            if (ending == "miss") duel.hero.SetPosition(boss.GetCustomUnitPosition(-5, 0));
            CHECK(duel.RunUntil([&] { return duel.hero.CanMove(); }, 4));
            // The skill lands 1 hit and the combo 3 before the closing blow, which adds one only
            // if the hero is neither moved away nor freed by the stun: 2 and 4 for "hit", 1 and 3
            // otherwise.
            CHECK(duel.hits == (isSkill ? 1 : 3) + (ending == "hit"));
        }
}

TEST_CASE("The blood spikes erupt three times where the hero stood at the warning") {
    for (bool dodges : {false, true}) {
        Duel duel(UnitType::Darirav_The_Vicious_Imperator);
        DynamicUnit& boss = duel.Spawn(10);
        boss.SetCanAI(false);
        duel.Run(3);
        for (const char* bound : {"Min", "Max"})
            SceneObject::Root().Find("Darirav_The_Vicious_Imperator")->Find(bound)->SetPosition({24, 0});
        duel.hero.SetPosition({3, 0});
        duel.hits = 0;
        boss.StartSkill(*boss.GetSkillActiveID(5), {});
        duel.Run(1.2);
        // Stepping aside after the first warning avoids that eruption only. The hero then stays at
        // 6, where the next two warnings find him, so 2 of 3 hit.
        if (dodges) duel.hero.SetPosition({6, 0});
        duel.Run(10);
        CHECK(duel.hits == (dodges ? 2 : 3));
    }
}

TEST_CASE("The Imperator has a throne only when he waits in standby") {
    for (AppearType type : {AppearType::Type_1, AppearType::Type_2}) {
        Duel duel(UnitType::Darirav_The_Vicious_Imperator);
        SpawnEnemyPoint& point = SceneObject::Make("Point").Add<SpawnEnemyPoint>();
        point.appearType = type;
        UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Darirav_The_Vicious_Imperator, {9, 0}, {0, &point});
        auto* throne = duel.battle->Object().GetInChildren<PlayUnitDisable>();
        // The throne must exist for Type_2 and be absent for Type_1. The mirrored scale is checked
        // only where there is a throne to read it from.
        REQUIRE(bool(throne) == (type == AppearType::Type_2));
        if (throne) CHECK(throne->Object().LocalScale().x == -1);
    }
}
