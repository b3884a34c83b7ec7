/*
 * Checks three vampires, partly by exact outcome and partly by counting. Scripted fights cover
 * shots and the drain, whose ticks are worked out from the health regained; traits that depend on
 * chance are sampled many times and held to wide bounds.
 */
#include "tests/support/HeroFight.hpp"

TEST_CASE("the vampires' blows") {
    HeroFight::Check("Enemy/1026_Vampire_Fighter",
                     {{"attack; event move; event back_to_idle", "push 10 0, play idle"},
                      {"skill 0; event move; hit 0", "push 30 0, 100 Physic Skill_0, knock KnockBack_Normal 30"}});
    HeroFight::Check("Enemy/1027_Vampire_Crossbowman", {{"skill 0; event move_back", "push -36 50"}});
}

TEST_CASE("the crossbowman fires at each event, and twice in his second attack") {
    HeroFight fight("Enemy/1027_Vampire_Crossbowman");
    fight.Attacker().SetRange(10);
    CHECK(fight.Take("play attack_1; event foot_step") == "shot VampireBolt 10 0");
    CHECK(fight.Take("shot").starts_with("70 Physic Range may crit"));
    fight.Victim().SetPosition({-5, 0});
    // The second bolt needs no event of its own: it is absent after 0.15 seconds and present by
    // 0.25.
    CHECK(fight.Take("wait 0.15").find("shot") == std::string::npos);
    CHECK(fight.Take("wait 0.1").find("shot VampireBolt") != std::string::npos);
    fight.Victim().SetPosition({3, 0});
    CHECK(fight.Take("air; skill 0; event skill; shot").starts_with("shot VampireCurvedBolt 10 -10, 100 Physic Skill_0"));
}

TEST_CASE("the darkmage drains three times, unless he is thrown or the hero is out of reach") {
    // Returns how many drains took place. Health starts at 500,000 and each drain gives back 100,
    // so 500,300 at the end means three.
    auto drains = [](auto disturb) {
        HeroFight fight("Enemy/1028_Vampire_Darkmage");
        fight.SetHealthShare(0.5f);
        fight.Victim().SetPosition({30, 0});
        fight.Do("skill 0; event skill_0; shot");
        // Runs after the shot has landed, which is why even the interrupted cases still count one
        // drain.
        disturb(fight);
        fight.Do("wait 4");
        return (fight.Attacker().Health() - 500000) / 100;
    };
    CHECK(drains([](HeroFight&) {}) == 3);
    // A light Hit does not break the drain, while the hard throw in the next check does.
    CHECK(drains([](HeroFight& fight) { fight.Attacker().DoKnockByType(fight.Victim(), KnockoutType::Hit); }) == 3);
    CHECK(drains([](HeroFight& fight) { fight.Attacker().DoKnockByType(fight.Victim(), KnockoutType::Knock_Curve_Hard); }) == 1);
    CHECK(drains([](HeroFight& fight) { fight.Victim().SetImmortal(true); }) == 1);
    CHECK(drains([](HeroFight& fight) { fight.Victim().unitType = UnitType::Dummy; }) == 1);
}

TEST_CASE("some vampire fighters notice the hero only at six metres") {
    Battlefield field;
    int shortSighted = 0;
    for (int i = 0; i < 40; i++)
        shortSighted += field.Spawn(UnitType::Vampire_Fighter, TeamType::Enemy, {0, 0}).DetectRange() == 6;
    // The range is drawn by chance for each fighter, so anything from 9 to 31 out of 40 passes;
    // all or none would fail.
    CHECK(shortSighted > 8);
    CHECK(shortSighted < 32);
}

TEST_CASE("about three in ten of the crossbowman's attacks are double shots") {
    HeroFight fight("Enemy/1027_Vampire_Crossbowman");
    int doubles = 0;
    for (int i = 0; i < 1000; i++) {
        fight.Do("play attack");
        doubles += fight.Attacker().IsAnimation(AnimationType::attack_1);
    }
    // Accepts 244 to 342 double shots in a thousand attacks.
    CHECK(std::abs(doubles - 293) < 50);
}
