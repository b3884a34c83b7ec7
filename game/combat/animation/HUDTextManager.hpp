#pragma once
#include "engine/text/FloatingTexts.hpp"
#include "game/core/SceneSingleton.hpp"

// The numbers and words that leap up in a battle. Outside one nothing shows them.
COMPONENT_BASE(HUDTextManager, SceneSingleton<HUDTextManager>) {
    PART(FloatingTexts, textManager);

    static void ShowText(const std::string& text, Vector2 position, const std::string& keyType);
    static void ShowMiss(Vector2 position) { ShowText("miss", position, "Miss"); }
    static void ShowBlock(Vector2 position) { ShowText("block", position, "Block"); }
};
