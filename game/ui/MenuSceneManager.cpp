/*
 * Registers the main menu's component, which adds no methods of its own.
 */
#include "game/ui/MenuSceneManager.hpp"

REGISTER(MenuSceneManager);
