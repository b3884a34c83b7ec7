// Checks that the campaign is neither too hard nor too easy. CAREER=n plays until n stages are won: 120 for Hard, 180 for
// Nightmare. DAYS=30 plays for that many days.
#include <cstdlib>
#include <set>

#include <fmt/format.h>

#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/shop/IAPRoammingData.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/CareerPlayer.hpp"

TEST_CASE("A player who pays nothing wins the campaign, day after day") {
    constexpr int longestWait = 3;
    const char *stages = std::getenv("CAREER"), *days = std::getenv("DAYS");
    CareerPlayer player(stages ? std::atoi(stages) : CareerPlayer::stagesOfMode);
    int day = 0;
    for (int waited = 0; !player.IsDone() || day < (days ? std::atoi(days) : 0); day++) {
        CareerPlayer::Standing before = player.Stand();
        int coins = player.coins.earned, gems = player.gems.earned, replays = player.replays;
        player.PlayDay();
        CareerPlayer::Standing now = player.Stand();
        if (std::set{1, 3, 7, 14, 30}.contains(day + 1) || std::getenv("REPORT"))
            fmt::print(
                "day {}: {} stages won and {} replayed, {} coins and {} gems earned. Now {} stages, {} stars, floor {}, "
                "{} heroes with {} levels, power {}, survival to wave {} in {:.1f} minutes\n",
                day + 1, now.stages - before.stages, player.replays - replays, player.coins.earned - coins,
                player.gems.earned - gems, now.stages, now.stars, now.floors, now.heroes, now.levels, now.power, now.wave,
                player.secondsInSurvival / 60);
        CHECK_MESSAGE(now.IsBeyond(before), "no step forward on day ", day + 1);
        waited = now.stages == before.stages && !player.IsDone() ? waited + 1 : 0;
        REQUIRE_MESSAGE(waited < longestWait, fmt::format("stuck on day {} with {} stages won", day + 1, before.stages));
        REQUIRE(Menu::FindNegativeAmount() == "");
        REQUIRE(PlayerSave().IAPRoammingData().transactionIds.empty());
    }
    fmt::print("{} stages won in {} days, with {:.1f} hours of battle\n", player.StagesWon(), day, player.secondsInBattle / 3600);
}

TEST_CASE("A chapter's last boss beats a player who has skipped the chapter before it") {
    for (int chapter = 0; chapter < CareerPlayer::chapters; chapter++) {
        CAPTURE(chapter);
        Battle battle({.chapter = chapter,
                       .stage = Battle::stagesOfChapter - 1,
                       .won = std::max(0, chapter - 1) * Battle::stagesOfChapter});
        CHECK(battle.Play(240) != "Win");
    }
}
