// The rules for players' names, both for the player's own choice and for names from the game server.
#pragma once
#include <string>

struct PlayerName {
    static constexpr int shortest = 4, longest = 18;  // lengths in UTF-16 units: characters outside the basic plane count twice
    static int Length(std::string_view name);
    static std::string Tidy(std::string_view name);  // removes control characters and cuts to the longest length
};
