/*
 * Passes combat texts to the scene's floating texts, with a key that selects the style. Damage,
 * misses and blocks all go through ShowText, which drops the text if there is no manager.
 */
#include "game/combat/health/HUDTextManager.hpp"

#include "game/core/text/GameLocalize.hpp"

REGISTER(HUDTextManager);

void HUDTextManager::ShowText(const std::string& text, Vector2 position, const std::string& keyType) {
    if (auto manager = Instance(); manager && manager->textManager) manager->textManager->Show(text, position, keyType);
}

void HUDTextManager::ShowDamage(int damage, Vector2 position, const std::string& keyType, bool isTaken) {
    auto manager = Instance();
    if (!manager || !manager->textManager) return;
    std::string taken = keyType + "Taken";
    // For the key "Crit", damage taken uses "CritTaken" if that style exists, and otherwise
    // "Crit".
    ShowText(std::to_string(damage), position, isTaken && manager->textManager->styles.contains(taken) ? taken : keyType);
}
void HUDTextManager::ShowMiss(Vector2 position) { ShowText(GameLocalize::GetText("campaign/miss"), position, "Miss"); }
void HUDTextManager::ShowBlock(Vector2 position) { ShowText(GameLocalize::GetText("campaign/block"), position, "Block"); }
