#include "game/server/services/SeasonEnd.hpp"

#include "engine/services/Later.hpp"
#include "game/core/GameSetup.hpp"

void SeasonEnd::Await(int64_t timeNextSeason) {
    bool isNext = isWatched && HasPassed() && time != timeNextSeason;  // the next season was fetched before Watch ended
    time = timeNextSeason;
    if (isNext) OnEnd();
    if (!std::exchange(isWatched, true)) Watch();
}

bool SeasonEnd::HasPassed() const { return time > 0 && time < GameSetup::Time().NowInSeconds(); }

// Checks every second, since the device may sleep and the clock may be changed.
void SeasonEnd::Watch() {
    constexpr int64_t margin = 5;
    isWatched = GameSetup::Time().NowInSeconds() < time + margin;
    if (isWatched) CallLater(1, {this, &SeasonEnd::Watch});
    else OnEnd();
}
