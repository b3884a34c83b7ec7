// The bounds of players' names: of the one that the player chooses, and of those that the game server sends.
#pragma once
#include <string>

struct PlayerName {
    static constexpr int shortest = 4, longest = 18;  // in UTF-16 units: a character of four bytes is two of them
    static int Length(std::string_view name);
    static std::string Tidy(std::string_view name);  // without control characters, and cut to the longest
};
