// The main menu: the hub that lies beneath all screens. A full screen switches it off.
#pragma once
#include "game/core/SceneSingleton.hpp"

COMPONENT_BASE(MenuSceneManager, SceneSingleton<MenuSceneManager>) {
    static inline bool HasVictoryBattle = false;  // a campaign battle was won since the menu was last seen
};
