#include "tests/support/HeroFight.hpp"

TEST_CASE("The rider bites within melee reach, thrusts beyond it, and jumps as its skill starts") {
    HeroFight fight("Enemy/1004_Rider");
    for (auto [x, animation] : {std::pair(1.f, AnimationType::attack_2), std::pair(4.f, AnimationType::attack_1)}) {
        fight.Victim().SetPosition({x, 0});
        fight.Take("attack");
        CHECK(fight.Attacker().IsAnimation(animation));
    }
    CHECK(fight.Take("skill 0").ends_with(" at 10"));
}

TEST_CASE("The spider keeps its animation in every state, and is silent once dead") {
    HeroFight fight("Enemy/1003_Spider");
    CHECK(fight.Take("attack; event attack_range").starts_with("shot SpiderShot"));
    fight.Strike(1e7f);
    CHECK(fight.Attacker().IsAnimation(AnimationType::idle));
    CHECK(fight.Take("event attack_range").find("shot") == std::string::npos);
}

TEST_CASE("The second demon dies in two halves") {
    HeroFight fight("Enemy/1007_Demo2");
    fight.Strike(1e7f);
    CHECK(fight.Attacker().IsAnimation(AnimationType::die_idle_bottom));
    CHECK(fight.Take("touch").find("effect Demo2Upper") != std::string::npos);
}
