#pragma once
#include "engine/text/FloatingTexts.hpp"
#include "game/core/SceneSingleton.hpp"

// Floating combat text. Without a battle scene the calls do nothing.
struct COMPONENT_BASE(HUDTextManager, SceneSingleton<HUDTextManager>) {
    PART(FloatingTexts, textManager);

    static void ShowText(const std::string& text, Vector2 position, const std::string& keyType);
    // isTaken: the player's side takes the damage. The text then has the style keyType + "Taken" if the scene defines it.
    static void ShowDamage(int damage, Vector2 position, const std::string& keyType, bool isTaken);
    static void ShowMiss(Vector2 position);
    static void ShowBlock(Vector2 position);
};
