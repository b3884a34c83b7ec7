// Whole screens with stand-in texts. They are no part of the game: they show the kit in use.
#pragma once
#include "tools/bake-interface/Screen.hpp"

void DrawMenu(Screen& screen);
void DrawGear(Screen& screen);
void DrawBattle(Screen& screen);
void DrawReward(Screen& screen);
