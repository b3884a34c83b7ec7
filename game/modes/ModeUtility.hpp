// Helpers that the screens of several modes share.
#pragma once
#include <string>

enum class GameMode : int;

namespace ModeUtility {
void EnterBattle(GameMode gameMode);          // closes all screens and loads the battle that BattleStartData describes
void CountFirstShow(const std::string& key);  // records that the player has seen the screen
}  // namespace ModeUtility
