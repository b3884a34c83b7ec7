// The end of the current season, as last reported by the game server: a time, and an event for screens that show the season.
#pragma once
#include "engine/core/Action.hpp"

class SeasonEnd : public Living {
public:
    Action<> OnEnd;  // raised once for each season, a few seconds after its end, when the server has the next one

    void Await(int64_t timeNextSeason);  // sets the end of the season, in seconds
    bool HasPassed() const;              // false before the first Await

private:
    void Watch();
    int64_t time = 0;
    bool isWatched = false;
};
