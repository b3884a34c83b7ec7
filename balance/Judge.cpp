// Says what the players have experienced, and whether it is within the bounds that make the game last.
#include <algorithm>
#include <limits>

#include <fmt/format.h>

#include "balance/Careers.hpp"

namespace {
double MiddleOf(const std::vector<Career>& careers, const std::function<double(const Career&)>& value) {
    std::vector<double> values;
    for (const Career& career : careers) values.push_back(value(career));
    return Middle(values);
}
}  // namespace

void PrintWeeks(const std::vector<Career>& careers) {
    fmt::print("The middle of {} players:\nday  stages floors  power account minutes  wave\n", careers.size());
    for (size_t day : {1, 2, 3, 5, 7, 10, 14, 17, 20, 25, 30, 35, 40, 45, 50, 55, 60}) {
        auto middle = [&](auto value) {
            return MiddleOf(careers, [&](const Career& each) { return value(each.days[day - 1]); });
        };
        fmt::print("{:3} {:7.0f} {:6.0f} {:6.0f} {:7.0f} {:7.0f} {:5.0f}\n", day,
                   middle([](const Career::Day& each) { return each.stand.stages; }),
                   middle([](const Career::Day& each) { return each.stand.floors; }),
                   middle([](const Career::Day& each) { return each.stand.power; }),
                   middle([](const Career::Day& each) { return each.stand.account; }),
                   middle([](const Career::Day& each) { return each.evening.seconds / 60; }),
                   middle([](const Career::Day& each) { return each.evening.wave; }));
    }
}

namespace {
// The first day on whose evening the value has reached the goal, or the day after the last.
int DayOf(const Career& career, int CareerPlayer::Standing::* field, int goal) {
    // If no day reaches the goal, the iterator stops at the end, 60 past the start, and the result
    // is 61. Judge relies on this: an aim of day 50 or later also accepts a player who never gets
    // there.
    auto reached = std::ranges::find_if(career.days, [&](const Career::Day& each) { return each.stand.*field >= goal; });
    return int(reached - career.days.begin()) + 1;
}

// The longest time without something new, until all of it is won.
int LongestWait(const Career& career, int CareerPlayer::Standing::* field, int all) {
    int longest = 0, wait = 0;
    // The first day has nothing before it to compare with, so the loop starts at the second. It
    // ends once the day before already had everything, as no progress is possible after that.
    for (size_t day = 1; day < career.days.size() && career.days[day - 1].stand.*field < all; day++) {
        // Standings of 5, 5, 5, 6 give waits of 1, 2 and 0, so the longest is 2.
        wait = career.days[day].stand.*field > career.days[day - 1].stand.*field ? 0 : wait + 1;
        longest = std::max(longest, wait);
    }
    return longest;
}

int CountDays(const Career& career, const std::function<bool(const Career::Day& day, const Career::Day& before)>& isCounted) {
    int count = 0;
    // The first day is never counted, since it has no day before it; at most 59 of the 60 days can
    // count.
    for (size_t day = 1; day < career.days.size(); day++) count += isCounted(career.days[day], career.days[day - 1]);
    return count;
}

// Pools the fights of all days before dividing, so an evening with many fights weighs more than
// one with few.
double LostShare(const Career& career) {
    CareerPlayer::Tries tries;
    for (const Career::Day& day : career.days) {
        tries += day.evening.campaign;
        tries += day.evening.tower;
    }
    return double(tries.lost) / tries.count;
}

// How many more waves survival has lasted in the last two weeks than in the two before, for the worst of these times.
int LeastProgress(const Career& career) {
    constexpr size_t fortnight = 14;
    // The end is exclusive: sum(28) adds days[14] to days[27].
    auto sum = [&](size_t end) {
        int waves = 0;
        for (size_t day = end - fortnight; day < end; day++) waves += career.days[day].evening.wave;
        return waves;
    };
    int least = std::numeric_limits<int>::max();
    // With 60 days, end takes the values 28, 42 and 56, so three pairs of fortnights are compared
    // and the last four days are left out.
    for (size_t end = 2 * fortnight; end <= career.days.size(); end += fortnight)
        least = std::min(least, sum(end) - sum(end - fortnight));
    return least;
}

int MostRewards(const Career::Day& day) { return std::ranges::max(day.evening.rewards); }

// The longest time without a dungeon reward that is new to the player. The first week brings several each day.
int LongestWaitInDungeons(const Career& career) {
    // These are indices: the loop covers day 8 to day 55, and its first comparison is with day 7.
    // A wait that began earlier counts only from day 8.
    constexpr size_t first = 7, last = 55;
    int longest = 0, wait = 0;
    for (size_t day = first; day < last; day++) {
        wait = career.days[day].stand.dungeonRewards > career.days[day - 1].stand.dungeonRewards ? 0 : wait + 1;
        longest = std::max(longest, wait);
    }
    return longest;
}

double Shortest(const Career& career) {
    return std::ranges::min(career.days, {}, [](auto& day) { return day.evening.seconds; }).evening.seconds / 60;
}
double Longest(const Career& career) {
    return std::ranges::max(career.days, {}, [](auto& day) { return day.evening.seconds; }).evening.seconds / 60;
}
}  // namespace

// Reduces each career to one number per aim, then tests either every player's number or their
// median against the bounds. Expects at least one career, since there is no median of nothing.
bool Judge(const std::vector<Career>& careers) {
    using Standing = CareerPlayer::Standing;
    constexpr double any = std::numeric_limits<double>::max();
    struct Aim {
        const char* name;
        std::function<double(const Career&)> value;
        double least, most;
        bool isForAll = false;  // holds for each player, not only for the middle one
    };
    // Both bounds are inclusive, so a wait of exactly 3 days still meets an aim of 0 to 3.
    const Aim aims[] = {
        {"days without a new stage", [](auto& each) { return LongestWait(each, &Standing::stages, allStages); }, 0, 3, true},
        {"day on which all stages are won", [](auto& each) { return DayOf(each, &Standing::stages, allStages); }, 50, any, true},
        {"day on which the tower is climbed", [](auto& each) { return DayOf(each, &Standing::floors, CareerPlayer::floors); }, 50,
         any, true},
        {"days without a new floor", [](auto& each) { return LongestWait(each, &Standing::floors, CareerPlayer::floors); }, 0, 3},
        {"evenings without anything new",
         [](auto& each) { return CountDays(each, [](auto& day, auto& before) { return !day.stand.IsBeyond(before.stand); }); }, 0,
         5},
        {"evenings on which a dungeon on Hard is no challenge",
         [](auto& each) {
             // One dungeon with all its rewards won is enough for the evening to count.
             return CountDays(each, [](auto& day, auto&) { return MostRewards(day) == CareerPlayer::rewardsOfDungeon; });
         },
         0, 10},
        {"day from which a dungeon pays more on Hard than on Normal",
         [](auto& each) {
             auto pays = [](auto& day) { return MostRewards(day) >= CareerPlayer::worthwhileRewards; };
             // Without such a day this gives 61, which lies outside 7 to 14 and misses the aim.
             return int(std::ranges::find_if(each.days, pays) - each.days.begin()) + 1;
         },
         7, 14},
        {"days without a new reward in the dungeons", LongestWaitInDungeons, 0, 14},
        {"account level at the end of the Welcome Week", [](auto& each) { return each.days[6].stand.account; }, 40, 44, true},
        {"share of new fights that are lost", LostShare, 0.25, 0.55},
        {"more waves in survival after two weeks", LeastProgress, 1, any},
        {"minutes of the shortest evening", Shortest, 75, any},
        {"minutes of the longest evening", Longest, 0, 190},
    };
    bool isGood = true;
    for (const Aim& aim : aims) {
        auto isMet = [&](double value) { return value >= aim.least && value <= aim.most; };
        // Waits of 2 for seven players and 5 for the eighth have a median of 2, which meets 0 to
        // 3, but an aim for all fails because of the eighth.
        bool holds = aim.isForAll ? std::ranges::all_of(careers, [&](auto& each) { return isMet(aim.value(each)); })
                                  : isMet(MiddleOf(careers, aim.value));
        // Doesn't leave the loop on a miss, so the later aims are still printed.
        isGood &= holds;
        std::string values;
        // Three significant digits can hide a narrow miss: 0.5504 prints as 0.55 and yet exceeds a
        // bound of 0.55.
        for (const Career& career : careers) values += fmt::format(" {:.3g}", aim.value(career));
        fmt::print("{} {}:{}\n", holds ? "ok  " : "BAD ", aim.name, values);
    }
    return isGood;
}
