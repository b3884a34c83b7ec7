// Checks that the game lasts: that a player who pays nothing has about two hours of fights each evening, which are neither too
// hard nor too easy. By default the test plays until the campaign is won on Normal, and computes the weeks after that. CAREER=n
// plays until n stages are won: 120 for Hard, 180 for Nightmare. DAYS=60 plays for that many days, which takes about ten
// minutes. SEED=n plays with other random numbers.
#include <cstdlib>
#include <numeric>

#include <fmt/format.h>

#include "engine/core/Random.hpp"
#include "game/config/AccountTable.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/liveops/DailyQuestTable.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/IAPRoammingData.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/CareerPlayer.hpp"

namespace {
constexpr int longestWait = 3;                                // days that one stage on Normal, or one floor, may take
constexpr double shortestEvening = 75, longestEvening = 190;  // limits in minutes

int Chosen(const char* variable, int usual) {
    const char* chosen = std::getenv(variable);
    return chosen ? std::atoi(chosen) : usual;
}

// What the player did on all days together.
struct Weeks {
    CareerPlayer::Tries stages, floors;
    std::vector<int> waves;     // the wave reached in survival each day
    int idle = 0, cleared = 0;  // days without anything new, and days on which the hardest open dungeon was no challenge

    void Add(const CareerPlayer::Evening& evening, bool isIdle) {
        constexpr int allEnemies = 50;
        stages += evening.campaign;
        floors += evening.tower;
        waves.push_back(evening.wave);
        idle += isIdle;
        cleared += evening.kills == allEnemies;
    }
    void Check() const {
        constexpr int fortnight = 14;
        auto sum = [&](size_t end) {
            return std::accumulate(waves.begin() + long(end) - fortnight, waves.begin() + long(end), 0);
        };
        for (size_t day = 2 * fortnight; day <= waves.size(); day += fortnight)
            CHECK_MESSAGE(sum(day) > sum(day - fortnight), "survival went no further in the two weeks before day ", day);
        int days = int(waves.size()), tries = stages.count + floors.count, lost = stages.lost + floors.lost;
        CHECK(idle <= days / 12);
        CHECK(cleared <= days / 6);
        if (days > 1) CHECK(lost >= tries / 8);  // not after one evening: the first is easy on purpose
        CHECK(lost <= tries * 3 / 8);
    }
};
}  // namespace

TEST_CASE("A player who pays nothing wins the campaign, day after day") {
    int days = Chosen("DAYS", 0), day = 0, waitedForStage = 0, waitedForFloor = 0;
    CareerPlayer player(Chosen("CAREER", days ? CareerPlayer::stagesOfMode * 3 : CareerPlayer::stagesOfMode));
    Weeks weeks;
    bool wasIdle = false;
    Random::Seed(uint64_t(Chosen("SEED", 1)));
    for (; days ? day < days : !player.IsDone(); day++) {
        CareerPlayer::Standing before = player.Stand();
        int coins = player.coins.earned, gems = player.gems.earned;
        player.PlayDay();
        CareerPlayer::Standing now = player.Stand();
        const CareerPlayer::Evening& evening = player.evening;
        fmt::print(
            "day {}: {} fights in {:.0f} minutes; lost at first {} of {} stages, {} of {} floors; fell on Hard {} of 50; wave "
            "{}; "
            "won {} stages, {} stars, {} floors, {} coins, {} gems; now stage {}, floor {}, power {}, account {}\n",
            day + 1, evening.fights, evening.seconds / 60, evening.campaign.lost, evening.campaign.count, evening.tower.lost,
            evening.tower.count, evening.kills, evening.wave, now.stages - before.stages, now.stars - before.stars,
            now.floors - before.floors, player.coins.earned - coins, player.gems.earned - gems, now.stages, now.floors, now.power,
            now.account);
        INFO("day ", day + 1);
        bool isIdle = !now.IsBeyond(before);
        CHECK_MESSAGE(!(isIdle && wasIdle), "nothing new for two days");
        wasIdle = isIdle;
        CHECK(evening.seconds > shortestEvening * 60);
        CHECK(evening.seconds < longestEvening * 60);
        waitedForStage = now.stages == before.stages && now.stages < CareerPlayer::stagesOfMode ? waitedForStage + 1 : 0;
        REQUIRE(waitedForStage < longestWait);
        waitedForFloor = now.floors == before.floors && now.floors < CareerPlayer::floors ? waitedForFloor + 1 : 0;
        CHECK(waitedForFloor <= longestWait);
        weeks.Add(evening, isIdle);
        REQUIRE(Menu::FindNegativeAmount() == "");
        REQUIRE(PlayerSave().IAPRoammingData().transactionIds.empty());
    }
    fmt::print("{} stages won in {} days. Lost at first: {} of {} stages, {} of {} floors\n", player.StagesWon(), day,
               weeks.stages.lost, weeks.stages.count, weeks.floors.lost, weeks.floors.count);
    weeks.Check();
}

// ---- the same weeks, computed

// Averages of two runs with DAYS=60: the player's power in thousands and account level on each of these days.
struct Strength {
    double day, power, account;  // the account's level counts from 0
};
static constexpr Strength measured[] = {{1, 47, 2},    {3, 63, 5},    {7, 99, 9},    {14, 120, 17}, {20, 130, 22},
                                        {30, 175, 31}, {40, 218, 38}, {50, 255, 45}, {60, 287, 51}};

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

TEST_CASE("For sixty days, the stamina lasts for the evening, and there is a stage that the player has not won") {
    constexpr int days = 60;
    constexpr double evening = 7200, secondsOfFight = 85;  // in seconds; a fight includes the way to the next one
    constexpr double otherModes = 40;                      // minutes in the modes that cost no stamina
    int gifts = 0, won = 0;
    for (const auto& quest : BaseData::Instance().DailyQuestData().quests) gifts += StaminaOf(quest->levels.at(0).itemRewards);
    for (const BaseItems& chest : BaseData::Instance().DailyQuestData().chests) gifts += StaminaOf(chest);
    for (int day = 1; day <= days; day++) {
        CAPTURE(day);
        Strength now = StrengthOn(day), before = StrengthOn(std::max(1, day - 1));
        while (won < 3 * CareerPlayer::stagesOfMode && CareerPlayer::StageOf(won).recPower <= now.power * 1000) won++;
        CHECK(won < 3 * CareerPlayer::stagesOfMode);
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
