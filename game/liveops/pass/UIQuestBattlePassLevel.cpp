/*
 * Shows the level and the progress within it, both worked out from the total points, and opens the
 * popup that sells levels unless the last level is reached.
 */
#include "game/liveops/pass/UIQuestBattlePassLevel.hpp"

#include "game/liveops/pass/QuestPass.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

REGISTER(UIQuestBattlePassLevel);

void UIQuestBattlePassLevel::Refresh() {
    int perLevel = QuestPass::PointsPerLevel();
    // With 250 points and 100 per level, the level reads 3, the text 50/100, and the bar stands at
    // one half.
    int within = QuestPass::Progress().point % perLevel;
    textLevel->SetText(std::to_string(QuestPass::Level() + 1));
    textProgression->SetText(fmt::format("{}/{}", within, perLevel));
    progression->SetValue(float(within) / float(perLevel), false);
    goLockPurchaseLevel->SetActive(QuestPass::LevelsLeft() == 0);
}

void UIQuestBattlePassLevel::PurchaseLevel() {
    if (QuestPass::LevelsLeft() == 0) return NotificationManager::Instance()->ReachedMaxLevel();
    // OnPopupClosed is passed as the close callback, which lets the owning screen redraw.
    MenuManager::Instance()->ShowPanel(PanelType::PopupQuestBattlePassLevel, {}, {}, OnPopupClosed);
}
