/*
 * Drives a result screen from its first data to the player's way out. OnSetData fills it once
 * through the subclass's Fill, OnEnable plays the celebration that reveals the buttons, and both
 * buttons log a click before leaving.
 */
#include "game/modes/ModeVictoryPanel.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/config/liveops/QuestGoToType.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/analytics/GameAnalytics.hpp"

void ModeVictoryPanel::OnCreate(Hook) {
    buttonMainMenu->OnClick += {this, &ModeVictoryPanel::HandleOnMainMenu};
    buttonMode->OnClick += {this, &ModeVictoryPanel::HandleOnMode};
}

// Hiding the screen cancels the delay after which its buttons appear. Showing it again restarts that delay, if needed.
void ModeVictoryPanel::OnEnable(Hook) {
    // Celebrates on the first showing, and again if the screen was hidden before its buttons had
    // appeared.
    if (!isFilled || !goButtons->IsActiveSelf()) Celebrate(*goButtons);
}

void ModeVictoryPanel::OnSetData(Hook) {
    Ref<BattleManager> battle = BattleManager::Instance();
    // The exchange stands last so that a call without data or battle leaves the flag unset and a
    // later call can still fill the screen.
    if (!data || !battle || std::exchange(isFilled, true)) return;
    splashHero->SetData(battle->GetUnitMVP());
    textTime->SetText(BattleSceneManager::Instance()->GetTime());
    Fill();
}

void ModeVictoryPanel::LogClick(const char* name) const { GameAnalytics::ButtonClick(Category(), name); }

void ModeVictoryPanel::HandleOnMainMenu() {
    LogClick(AnalyticsConstants::main_menu);
    ToMenu();
}

void ModeVictoryPanel::HandleOnMode() {
    LogClick(Category());
    // Any mode but the tower leads to the daily dungeon.
    ToMenu(BattleStartData::Instance().gameMode == GameMode::Tower ? QuestGoToType::Tower : QuestGoToType::DailyDungeon);
}
