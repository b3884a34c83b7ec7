// Checks that the game lasts: that a player who pays nothing has about two hours of fights each evening, and always something new
// to win. The test plays until the campaign is won on Normal; CAREER=n plays until n stages are won, SEED=n with other random
// numbers. For two months of several players see balance/Main.cpp.
#include <cstdlib>

#include <fmt/format.h>

#include "engine/core/Random.hpp"
#include "game/config/AccountTable.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/liveops/DailyQuestTable.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/IAPRoammingData.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/CareerPlayer.hpp"

namespace {
// Limits in minutes for each evening of any player; "balance check" is stricter with the middle of eight.
constexpr double shortestEvening = 65, longestEvening = 190;

int Chosen(const char* variable, int usual) {
    const char* chosen = std::getenv(variable);
    return chosen ? std::atoi(chosen) : usual;
}
}  // namespace

TEST_CASE("A player who pays nothing wins the campaign, day after day") {
    constexpr int longestWait = 3;  // days that one stage or floor may take
    CareerPlayer player(Chosen("CAREER", CareerPlayer::stagesOfMode));
    Random::Seed(uint64_t(Chosen("SEED", 1)));
    int waitedForStage = 0, waitedForFloor = 0;
    for (int day = 1; !player.IsDone(); day++) {
        CareerPlayer::Standing before = player.Stand();
        player.PlayDay();
        CareerPlayer::Standing now = player.Stand();
        const CareerPlayer::Evening& evening = player.evening;
        fmt::print(
            "day {}: {} fights in {:.0f} minutes; lost at first {} of {} stages, {} of {} floors; now stage {}, floor {}, "
            "power {}, account {}\n",
            day, evening.fights, evening.seconds / 60, evening.campaign.lost, evening.campaign.count, evening.tower.lost,
            evening.tower.count, now.stages, now.floors, now.power, now.account);
        INFO("day ", day);
        CHECK(evening.seconds > shortestEvening * 60);
        CHECK(evening.seconds < longestEvening * 60);
        waitedForStage = now.stages == before.stages ? waitedForStage + 1 : 0;
        REQUIRE(waitedForStage <= longestWait);
        waitedForFloor = now.floors == before.floors && now.floors < CareerPlayer::floors ? waitedForFloor + 1 : 0;
        CHECK(waitedForFloor <= longestWait);
        REQUIRE(Menu::FindNegativeAmount() == "");
        REQUIRE(PlayerSave().IAPRoammingData().productIDs.empty());
    }
}

// ---- the same weeks, computed

// What "balance check" prints: the player's power in thousands and account level on each of these days.
struct Strength {
    double day, power, account;  // the account's level counts from 0
};
static constexpr Strength measured[] = {{1, 40, 6},    {3, 59, 14},   {7, 78, 26},   {14, 119, 42}, {20, 148, 46},
                                        {30, 185, 52}, {40, 204, 58}, {50, 226, 63}, {60, 244, 68}};

static Strength StrengthOn(double day) {
    const Strength* next = std::ranges::find_if(measured + 1, std::end(measured) - 1, [&](auto& each) { return each.day > day; });
    const Strength& last = next[-1];
    double share = (day - last.day) / (next->day - last.day);
    return {day, std::lerp(last.power, next->power, share), std::lerp(last.account, next->account, share)};
}

static int StaminaOf(const BaseItems& items) {
    int sum = 0;
    for (const auto& item : items) sum += item->type == ItemType::Stamina ? item->quantity : 0;
    return sum;
}

TEST_CASE("For sixty days, the stamina lasts for the evening") {
    constexpr int days = 60;
    constexpr double evening = 7200, secondsOfFight = 85;  // in seconds; a fight includes the way to the next one
    constexpr double otherModes = 40;                      // minutes in the modes that cost no stamina
    int gifts = 0, won = 0;
    for (const auto& quest : BaseData::Instance().DailyQuestData().quests) gifts += StaminaOf(quest->levels.at(0).itemRewards);
    for (const BaseItems& chest : BaseData::Instance().DailyQuestData().chests) gifts += StaminaOf(chest);
    for (int day = 1; day <= days; day++) {
        CAPTURE(day);
        Strength now = StrengthOn(day), before = StrengthOn(std::max(1, day - 1));
        while (won < 3 * CareerPlayer::stagesOfMode - 1 && CareerPlayer::StageOf(won).recPower <= now.power * 1000) won++;
        int bar = BaseData::Instance().AccountData().GetLevel(int(now.account))->maximumStamina;
        double refills = 1 + now.account - before.account;  // each new account level fills up the stamina
        double stamina = bar * refills + evening / double(ConfigConstants::Instance().TimeCooldowStamina) + gifts;
        double fights = stamina / CareerPlayer::StageOf(won).stamina, minutes = fights * secondsOfFight / 60 + otherModes;
        if (day % 10 == 0) fmt::print("day {}: {:.0f} fights for stamina, {:.0f} minutes, stage {}\n", day, fights, minutes, won);
        CHECK(minutes > shortestEvening);
        CHECK(minutes < longestEvening);
    }
}

TEST_CASE("A chapter's last boss beats a player who has skipped the chapter before it") {
    for (int chapter = 0; chapter < CareerPlayer::chapters; chapter++) {
        CAPTURE(chapter);
        int losses = 0;
        for (unsigned seed = 1; seed <= 3 && losses < 2; seed++) {
            Battle battle({.chapter = chapter,
                           .stage = Battle::stagesOfChapter - 1,
                           .won = std::max(0, chapter - 1) * Battle::stagesOfChapter,
                           .seed = seed});
            losses += battle.Play(240) != "Win";
        }
        CHECK(losses == 2);
    }
}
