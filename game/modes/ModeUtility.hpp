// Helpers that the screens of several modes share.
#pragma once
#include <string>

enum class GameMode : int;

namespace ModeUtility {
void EnterBattle(GameMode gameMode);          // closes all screens and loads the battle that BattleStartData describes
void LeaveBattle();                           // returns to the page from which the mode was entered, such as the tower's
void CountFirstShow(const std::string& key);  // records that the player has seen the screen
}  // namespace ModeUtility
