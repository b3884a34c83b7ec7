// Several players at once, each with random numbers of their own.
#pragma once
#include <array>
#include <functional>
#include <vector>

#include "tests/support/CareerPlayer.hpp"

constexpr int lastDay = 60, allStages = 3 * CareerPlayer::stagesOfMode;

// A fight for a stage or a floor that was new to the player.
struct Try {
    int number;  // of the stage; floors are numbered after all stages
    int level;   // of the enemies
    int power;   // of the player
    bool hasWon;
};

struct Career {
    uint64_t seed;
    struct Day {
        CareerPlayer::Standing stand;
        CareerPlayer::Evening evening;
    };
    std::array<Day, lastDay> days;
    int tryCount = 0;
    std::array<Try, 10'000> tries;
};

double Middle(std::vector<double> values);  // the median

// Plays the careers side by side, each in a process of its own.
std::vector<Career> PlayCareers(int count, const std::function<void(Career&)>& play);

void PlayFreely(Career& career);      // wins as much as possible each day
void PlayBySchedule(Career& career);  // wins what is due each day, and finds out against how strong enemies that is possible

void SetStrength(const std::vector<Career>& careers);  // by the fights of scheduled players; writes the sheets
void PrintWeeks(const std::vector<Career>& careers);
bool Judge(const std::vector<Career>& careers);  // prints how far each aim is met; false if one is missed
