// Tells the screens that show a season of the arena or survival when it ends. The time is in the season's record.
#pragma once
#include "engine/core/Action.hpp"
#include "game/config/liveops/EventOnlineType.hpp"

class SeasonEnd : public Living {
public:
    explicit SeasonEnd(EventOnlineType season) : season(season) {}
    Action<> OnEnd;  // raised once for each season, a few seconds after the next one has begun on the server

    void Await(int64_t timeNextSeason);  // raises OnEnd when that time has come; call it before the record stores that time
    bool HasPassed() const;              // whether the next season has begun; false before its time is known

private:
    int64_t Time() const;
    void Watch();
    EventOnlineType season;
    bool isWatched = false;
};
