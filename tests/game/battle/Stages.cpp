#include "game/battle/MapController.hpp"
#include "tests/game/battle/Battle.hpp"

TEST_CASE("The first stage is won by who fights") {
    Battle battle({});
    CHECK(battle.Play(180) == "Win");
    CHECK(battle->numberEnemyRemain == 0);
}

TEST_CASE("The same battle is the same tick for tick") {
    auto play = [] {
        Battle battle({});
        std::vector<uint64_t> sums;
        for (int i = 0; i < 1200; i++) battle.Tick(), sums.push_back(battle.Sum());
        return sums;
    };
    CHECK(play() == play());
}
