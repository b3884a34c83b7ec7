// The Faceless Slave, the lesser demons and the beastmen.
#include <set>

#include "game/battle/map/SpawnEnemyPoint.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/units/IUnitAI.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Duel.hpp"
#include "tests/support/HeroFight.hpp"

// Each row pairs a script, whose steps are split by semicolons and run in order, with the outcome
// text it must give. In the rows for skill 1, throw_away without a hold knocks nobody, and two
// throw_away events after a hold still give one knock, because the first has used up the held
// hero.
TEST_CASE("the Faceless Slave") {
    HeroFight::Check("Enemy/1015_Faceless_Slave",
                     {
                         {"attack; touch", "100 Physic ComboNormal may crit, knock KnockBack_Normal 45"},
                         {"skill 0; hit 0", "100 Physic Skill_0, knock KnockDown 1"},
                         {"skill 1; hit 0; event throw_away", "100 Physic Skill_0"},
                         {"skill 1; event hold_on; hit 0; event hold_off; event throw_away; event throw_away",
                          "100 Physic Skill_0, held, freed, knock Knock_Curve_Normal 60 40"},
                         {"skill 2; hit 0", "100 Physic Skill_0, knock Knock_Curve_Normal 36 46"},
                         {"skill 3; wait 1.1; hit 0", "100 Physic Skill_4, knock Knock_Curve_Normal -30 56"},
                     });
    HeroFight fight("Enemy/1015_Faceless_Slave");
    DynamicUnit& slave = fight.Attacker();
    // doctest scales the tolerance as epsilon * (1 + the larger value), so 0.1 here allows about
    // 0.24 either way, not 0.14.
    CHECK(slave.MiddlePosition().y == doctest::Approx(1.4).epsilon(0.1));
    CHECK(!slave.HasEffect(EffectType::HealthBar));  // the slave has no health bar, and so no effect icons above it
    CHECK(!fight.CanUse(2));
    // The hero's new place serves two checks: it opens skill 2, which is closed from where the
    // fight starts, and it is where skill 3 must bring the slave down.
    fight.Victim().SetPosition({-6, 0});
    CHECK(fight.CanUse(2));
    fight.Do("skill 3; wait 1.1");
    CHECK(slave.Position().x == doctest::Approx(-6));
    // Skill 3 leaves the slave on the Die layer even after it has landed. It returns to the unit
    // layer with the can_take_damage event, so an animation without that event would keep it
    // there.
    CHECK(slave.IsLayerDie());
    fight.Do("event can_take_damage");
    CHECK(slave.IsLayerUnit());
}

TEST_CASE("the Demon Wing spends its dive only on arrival, and a cancelled dive gives its AI back") {
    HeroFight fight("Enemy/1016_Demon_Wing", "move_speed=9; cooldown=9");
    DynamicUnit& wing = fight.Attacker();
    CHECK(fight.Take("attack; event attack; shot").find("100 Magic Range may crit") != std::string::npos);
    fight.Victim().SetPosition({6, 0});
    CHECK(fight.Take("play idle; skill 0; wait 0.09").find("at 9") != std::string::npos);
    // The dive is already under way, yet the skill still counts as usable, because its cooldown
    // has not begun. The arrival subcase shows the same question answered with no once the wing
    // has arrived.
    CHECK(fight.CanUse(0));
    CHECK(!wing.CanKnockout());
    // doctest runs the whole case again for each subcase, so both start from a dive in progress,
    // and the two checks at the end must hold after either.
    SUBCASE("arrival") {
        CHECK(fight.Take("arrive; wait 0.1; hit 0") == "100 Physic Skill_0");
        CHECK(!fight.CanUse(0));
        fight.Do("wait 1.1");
        // One arrival does not end the skill: 1.2 s after it the AI is still withheld. The second
        // arrival, back at a height of 1.6, is what returns it.
        CHECK(!wing.unitAI->canAI);
        fight.Do("arrive");
        CHECK(wing.Position().y == doctest::Approx(1.6));
    }
    SUBCASE("cancel") { wing.CancelAllSkill(); }
    CHECK(wing.unitAI->canAI);
    CHECK(wing.CanKnockout());
}

TEST_CASE("the Adze's death explosion happens once, and hurts only while it dies") {
    HeroFight fight("Enemy/1022_Adze");
    CHECK(fight.Take("play die; event exploder").starts_with("effect AdzeExplosion"));
    // Comparing the whole text matters here: a second explosion would put another effect in front
    // of the damage. The shot still hurts because the die animation is playing, and the next check
    // shows that it stops doing so in idle.
    CHECK(fight.Take("event exploder; shot") == "150 Magic Skill_0 may crit, knock Knock_Curve_Normal 30 46");
    CHECK(fight.Take("play idle; shot").empty());
}

TEST_CASE("the Adze's charge") {
    // The second hit adds nothing to the outcome, so one charge catches and stuns its victim once.
    HeroFight::Check("Enemy/1022_Adze", {{"skill 0; hit 0; hit 0", "move 5 0 at 5, play skill_end, held, effect StunEffect 1"}});
    HeroFight fight("Enemy/1022_Adze");
    fight.SetHealthShare(0.16f);
    CHECK(!fight.CanUse(0));
    // The limit itself counts: 0.15 of full health opens the charge, 0.16 does not.
    fight.SetHealthShare(0.15f);
    CHECK(fight.CanUse(0));
    // A charge that arrives without touching anybody ends in skill_stop, while one that hits goes
    // on to skill_end, as in the row above.
    fight.Do("skill 0; arrive");
    CHECK(fight.Attacker().IsAnimation(AnimationType::skill_stop));
    fight.Attacker().SetPosition({0, 0});
    CHECK(fight.Take("skill 0; hit 0; event exploder; shot").ends_with("100 Magic Skill_0, knock Knock_Curve_Normal 36 54"));
    // Exploding at the end of the charge costs the Adze its life and deactivates its object at
    // once, without a killing blow.
    CHECK(fight.Attacker().isDead);
    CHECK(!fight.Attacker().IsActive());
}

TEST_CASE("the Evil Eye") {
    HeroFight fight("Enemy/1023_Evil_Eye");
    fight.Attacker().Get<BaseEnemy>()->rate_do_get_hurt = 101;
    // The event launches the orb and no more. Its damage appears with the separate shot step,
    // which makes the bullet hit.
    CHECK(fight.Take("attack; event attack").starts_with("shot EvilEyeOrb"));
    CHECK(fight.Take("shot").starts_with("80 Magic ComboNormal may crit, knock Hit"));
}

TEST_CASE("straight shots are level on the ground and 45 degrees down in the air, one for each event of the archer's attack") {
    for (bool isInAir : {false, true}) {
        HeroFight fight("Enemy/1019_Beastman_Archer");
        fight.Attacker().SetRange(5);
        if (isInAir) fight.Do("air");
        // With a range of 5 the aim is (5, 0) on the ground and (5, -5) in the air, where equal
        // parts give the 45 degrees. The text is expected twice because attack and foot_step each
        // launch an arrow.
        std::string shot = isInAir ? "shot BeastmanArrow 5 -5, " : "shot BeastmanArrow 5 0, ";
        CHECK(fight.Take("attack; event attack; event foot_step; shot") == shot + shot + "100 Physic Range may crit");
    }
}

TEST_CASE("the Beastman Archer leaps back from a near hero") {
    HeroFight fight("Enemy/1019_Beastman_Archer");
    CHECK(fight.CanUse(0));
    fight.Victim().SetPosition({2, 0});
    CHECK(!fight.CanUse(0));
    // A script starts a skill without asking CanUse, so the leap can be tested here although the
    // check above has just found it closed.
    CHECK(fight.Take("skill 0; event move_back") == "push -34 52");
    CHECK(fight.Take("event skill; shot").ends_with("100 Physic Skill_0, knock KnockBack_Normal 36"));
}

// The first two rows differ by a touch: cancel_anim does nothing after a miss, but after a hit it
// leads on to attack_1, whose own blow knocks the hero away.
TEST_CASE("the Beastman Sword") {
    HeroFight::Check(
        "Enemy/1018_Beastman_Sword",
        {
            {"attack; event cancel_anim", ""},
            {"attack; touch; event cancel_anim; event attack_3; touch",
             "100 Physic ComboNormal may crit, play attack_1, 100 Physic ComboNormal may crit, knock Knock_Curve_Normal 26 42"},
            {"skill 0; hit 0", "100 Physic Skill_0, knock KnockDown 10"},
        });
    HeroFight fight("Enemy/1018_Beastman_Sword");
    CHECK(!fight.CanUse(0));
    // The distance is the same as in the check that passes below. A height difference of 0.2 is
    // enough to close the skill.
    fight.Victim().SetPosition({5, 0.2f});
    CHECK(!fight.CanUse(0));
    fight.Victim().SetPosition({5, 0});
    CHECK(fight.CanUse(0));
    fight.Do("skill 0");
    // The hero walks on to 9 after the skill has begun, but the charge still ends at 5, so its
    // goal is fixed at the start.
    fight.Victim().SetPosition({9, 0});
    fight.Do("event move; wait 0.8");
    CHECK(fight.Attacker().Position().x == doctest::Approx(5));
}

TEST_CASE("the Blind Acolyte") {
    HeroFight fight("Enemy/1020_Blind_Acolyte", "stun_time=2");
    CHECK(fight.Take("attack; event attack; shot").find("Magic Range may crit") != std::string::npos);
    CHECK(fight.Take("skill 1; event skill; shot").find("100 Magic Skill_0, effect StunEffect 2") != std::string::npos);
    CHECK(!fight.CanUse(0));
    fight.SetHealthShare(0.5f);
    CHECK(fight.CanUse(0));
    fight.Do("skill 0; wait 1.1");
    CHECK(fight.Attacker().Position().x == doctest::Approx(-7));  // both sides have equal room, so the unit goes to the left
    CHECK(!fight.CanUse(0));
}

TEST_CASE("a Demon Wing in standby gets its AI when it is woken") {
    for (auto [type, pose] :
         {std::pair(AppearType::Type_2, AnimationType::appear_standby), {AppearType::Type_3, AnimationType::appear_standby_1}}) {
        Duel duel(UnitType::Demon_Wing);
        SpawnEnemyPoint& point = SceneObject::Make("Point").Add<SpawnEnemyPoint>();
        point.appearType = type;
        // The point hands its appearType to the unit as it is spawned, so the type has to be set
        // before this call.
        DynamicUnit& wing = *UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Demon_Wing, {15, 0}, {0, &point});
        // Two seconds pass with the pose unchanged, which shows that the wing does not wake by
        // itself in that time. SetAppearEnd is what wakes it.
        duel.Run(2);
        CHECK(wing.IsAnimation(pose));
        CHECK(!wing.unitAI->canAI);
        wing.Get<BaseEnemy>()->SetAppearEnd();
        CHECK(duel.RunUntil([&] { return wing.unitAI->canAI && wing.canTakeDamage; }, 5));
    }
}

TEST_CASE("Faceless Slaves alternate between draw orders 0 and 1, for 120 s") {
    Battle battle({});
    auto spawn = [] {
        DynamicUnit* slave = UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Faceless_Slave, {10, 1});
        slave->unitAI->SetEnabled(false);
        return slave->unitAnimation->animator;
    };
    // The declarators are evaluated from left to right, so the slaves are spawned in the order of
    // their names.
    auto first = spawn(), second = spawn(), third = spawn();
    // Which of the two gets 1 is left open. The sets prove that they differ, and the third slave
    // that the orders repeat after two.
    CHECK(std::set{first->order, second->order} == std::set{0, 1});
    CHECK(third->order == first->order);
    auto front = first->order == 1 ? first : second;
    World::Run(3);
    battle->player->SetIsImmortal(true, 200);
    // The waits add up to 119 s here and to 121 s after the next one, so the change of order must
    // fall between them.
    World::Run(116);
    CHECK(front->order == 1);
    World::Run(2);
    CHECK(front->order == 0);
}
