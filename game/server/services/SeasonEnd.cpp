#include "game/server/services/SeasonEnd.hpp"

#include "engine/services/Later.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"

int64_t SeasonEnd::Time() const { return PlayerSave().EventOnlineRoamingData().GetEventData(season)->timeNextSeason; }
bool SeasonEnd::HasPassed() const { return Time() > 0 && Time() < GameSetup::Time().NowInSeconds(); }

void SeasonEnd::Await(int64_t timeNextSeason) {
    // Raises OnEnd here if the season has ended and Watch has not noticed it yet, since Watch will now wait for the next
    // season's end.
    if (isWatched && HasPassed() && timeNextSeason != Time()) OnEnd();
    if (!std::exchange(isWatched, true)) CallLater(1, {this, &SeasonEnd::Watch});
}

// Checks every second, since the device may sleep and the clock may be changed.
void SeasonEnd::Watch() {
    constexpr int64_t margin = 5;
    isWatched = GameSetup::Time().NowInSeconds() < Time() + margin;
    if (isWatched) CallLater(1, {this, &SeasonEnd::Watch});
    else OnEnd();
}
