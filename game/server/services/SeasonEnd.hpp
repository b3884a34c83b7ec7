// Tells the screens that show a season of the arena or survival when it ends. The time is in the season's record.
#pragma once
#include "engine/core/Action.hpp"
#include "game/config/liveops/EventOnlineType.hpp"

class SeasonEnd : public Living {
public:
    explicit SeasonEnd(EventOnlineType season) : season(season) {}
    Action<> OnEnd;  // raised once for each season, a few seconds after the next one has begun on the server

    void Await(int64_t timeNextSeason);  // watches for the start of the next season; call it before the record takes that time
    bool HasPassed() const;              // false before the server has told the time

private:
    int64_t Time() const;
    void Watch();
    EventOnlineType season;
    bool isWatched = false;
};
