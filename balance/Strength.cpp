// Fits the enemies' levels and the recommended power to the fights of scheduled players, and writes them into the sheets.
#include <algorithm>
#include <cmath>
#include <numeric>
#include <ranges>

#include <fmt/format.h>

#include "balance/Careers.hpp"
#include "balance/Sheet.hpp"

namespace {
// How much luck decides: enemies whose level is lower by a tenth are beaten three times in four instead of twice.
constexpr double softness = 0.08;

// How often the player should win at the first try: less and less often. The last boss of a chapter takes three tries at most.
double WantedVictories(int number) {
    if (number >= allStages) return 0.55 - 0.45 * (number - allStages) / CareerPlayer::floors;
    bool isLastOfChapter = number % CareerPlayer::stagesOfChapter == CareerPlayer::stagesOfChapter - 1;
    double usual = 0.7 - 0.175 * (number / CareerPlayer::stagesOfMode);
    return isLastOfChapter ? std::max(usual - 0.1, 0.4) : usual;
}

// The level at which a player with this power wins as often as wanted: logistic regression with a known slope.
double FitLevel(const std::vector<Try>& tries, double power, double wanted) {
    auto levelFor = [&](const Try& each) { return std::log(each.level * power / each.power); };  // what it would be for `power`
    auto [lowest, highest] = std::ranges::minmax(tries | std::views::transform(levelFor));
    double least = lowest - softness, most = highest + softness;  // not far from what was tried, even if all fights ended alike
    while (most - least > 0.001) {
        double middle = (least + most) / 2;
        auto expected = [&](double level) { return 1 / (1 + std::exp((level - middle) / softness)); };
        double missing = 0;
        for (const Try& each : tries) missing += each.hasWon - expected(levelFor(each));
        (missing > 0 ? least : most) = middle;
    }
    return std::exp(least - softness * std::log(wanted / (1 - wanted)));
}

// Sets the enemies on the way to each reward of the dungeons on Hard, by all evenings on which the player had the one before it.
void SetDungeons(const std::vector<Career>& careers) {
    constexpr int rewards = CareerPlayer::rewardsOfDungeon;
    constexpr double wanted = 0.25;           // evenings with the reward on its day: most players have had it once by then
    Sheet sheet("DailyDungeonData/Enemies");  // begins with these rewards, dungeon by dungeon
    std::vector<int> days = sheet.Column("#day"), levels = sheet.Column("enemy_level");
    levels.resize(CareerPlayer::dungeons.size() * rewards);
    for (size_t row = 0; row < levels.size(); row++) {
        int before = int(row) % rewards;
        std::vector<Try> tries;
        std::vector<double> powers;  // on the reward's day
        for (const Career& career : careers) {
            powers.push_back(career.days.at(size_t(days[row] - 1)).stand.power);
            for (const Career::Day& day : career.days)
                if (int won = day.evening.rewards[row / rewards]; won >= before)
                    tries.push_back({.level = levels[row], .power = day.stand.power, .hasWon = won > before});
        }
        if (!tries.empty()) levels[row] = int(std::lround(FitLevel(tries, Middle(powers), wanted)));
        if (before > 0) levels[row] = std::max(levels[row], levels[row - 1]);  // never weaker than the ones before
    }
    sheet.Write("enemy_level", levels);
}
}  // namespace

void SetStrength(const std::vector<Career>& careers) {
    Sheet campaign("CampaignData/Power"), tower("TowerData/Floors");
    std::vector<int> days = campaign.Column("#day"), levels = campaign.Column("enemy_level"),
                     powers = campaign.Column("rec_power"), floorLevels = tower.Column("#level");
    std::ranges::copy(tower.Column("#day"), std::back_inserter(days));
    auto isOfFirstDay = [&](int number) { return days[size_t(number)] == 1; };  // this evening is easy, and tuned by hand

    std::vector<std::vector<Try>> tries(allStages + CareerPlayer::floors);
    std::vector<double> arrivals;  // the power with which the players first try each stage and floor
    for (int number = 0; number < int(tries.size()); number++) {
        std::vector<double> firstPowers;
        for (const Career& career : careers) {
            auto isThis = [&](const Try& each) { return each.number == number; };
            auto end = career.tries.begin() + career.tryCount;
            auto first = std::find_if(career.tries.begin(), end, isThis);
            if (first != end) firstPowers.push_back(first->power);
            std::copy_if(first, end, std::back_inserter(tries[size_t(number)]), isThis);
        }
        if (firstPowers.empty()) {
            fmt::print("Nobody has reached number {}\n", number);
            return;
        }
        arrivals.push_back(Middle(firstPowers));
    }

    // The mean of a few neighbours on both sides: players grow evenly, but eight of them arrive with uneven powers.
    auto usualPower = [&](int number) {
        constexpr int most = 6;
        int count = 0;
        auto isNeighbour = [&](int other) {
            return other >= 0 && other < int(arrivals.size()) && (other < allStages) == (number < allStages) &&
                !isOfFirstDay(other);
        };
        while (count < most && isNeighbour(number - count - 1) && isNeighbour(number + count + 1)) count++;
        auto middle = arrivals.begin() + number;
        return std::accumulate(middle - count, middle + count + 1, 0.0) / (2 * count + 1);
    };
    int before = 0;
    for (int number = 0; number < int(tries.size()); number++) {
        double power = isOfFirstDay(number) ? arrivals[size_t(number)] : usualPower(number);
        int level = int(std::lround(FitLevel(tries[size_t(number)], power, WantedVictories(number))));
        if (number >= allStages) {
            if (!isOfFirstDay(number)) floorLevels[size_t(number - allStages)] = level;
            continue;
        }
        constexpr int step = 100;  // powers are round numbers, and rise from stage to stage
        before = powers[size_t(number)] = std::max(before + step, int(power / step) * step);
        if (!isOfFirstDay(number)) levels[size_t(number)] = level;
    }
    campaign.Write("rec_power", powers);
    campaign.Write("enemy_level", levels);
    tower.Write("#level", floorLevels);
    SetDungeons(careers);
}
