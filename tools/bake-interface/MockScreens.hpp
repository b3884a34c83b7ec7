// Whole screens with sample texts, for contact sheets that show the kit in use. They are not part of the game.
#pragma once
#include "tools/bake-interface/Screen.hpp"

void DrawMenu(Screen& screen);
void DrawGear(Screen& screen);
void DrawBattle(Screen& screen);
void DrawReward(Screen& screen);
