/*
 * Passes a text on to the current instance's FloatingTexts; without an instance the call does
 * nothing.
 */
#include "game/combat/animation/HUDTextManager.hpp"

REGISTER(HUDTextManager);

void HUDTextManager::ShowText(const std::string& text, Vector2 position, const std::string& keyType) {
    if (auto manager = Instance(); manager && manager->textManager) manager->textManager->Show(text, position, keyType);
}
