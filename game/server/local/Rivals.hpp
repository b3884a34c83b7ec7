// The made-up players who fill the local server's rankings. They are the same in every run, so none of them is stored.
#pragma once
#include <array>

#include "game/server/local/ServerState.hpp"

struct Rival {
    BaseUserServerData profile;  // the profile, without the heroes' data
    std::array<BaseUserServerData::Hero, 2> heroes;
    float strength;  // from 0 to 1

    SeasonResult ArenaResult(int season) const;
    SeasonResult SurvivalResult(int season) const;

    static const std::vector<Rival>& All();  // all rivals; makes those that are still missing
    static bool MakeNext();                  // makes one rival in advance; false when all exist
    static const Rival* Find(int64_t playerId);

private:
    float FormIn(int season) const;
};
