// The made-up players who fill the local server's rankings. They are the same in every run, and nothing of them is stored.
#pragma once
#include <array>

#include "game/server/local/ServerState.hpp"

struct Rival {
    BaseUserServerData profile;  // without hero payloads
    std::array<BaseUserServerData::Hero, 2> heroes;
    float strength;  // from 0 to 1

    SeasonResult ArenaResult(int season) const;
    SeasonResult SurvivalResult(int season) const;

    static const std::vector<Rival>& All();  // made from the tables, as far as they are not yet
    static bool MakeNext();                  // one more of them, ahead of the first ranking; false when there are all
    static const Rival* Find(int64_t playerId);

private:
    float FormIn(int season) const;
};
