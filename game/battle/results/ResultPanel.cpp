/*
 * Quiets the battle when a result appears, and carries out the ways to leave it. The way to the
 * menu closes the screen and loads the menu scene with a callback that opens the wanted panels
 * there, while a retry prepares the battle data and reloads the current scene. Buttons and keys
 * are switched on and off together, so keys are not taken while the buttons are hidden.
 */
#include "game/battle/results/ResultPanel.hpp"

#include "engine/ui/Canvas.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

void ResultPanel::OnEnable(Hook) {
    if (Ref<UnitManager> units = UnitManager::Instance()) units->DisableAllEnemy();
    if (Ref<BattleManager> battle = BattleManager::Instance()) battle->SetActiveInputController(false, *this, {}, true);
    // The exchange returns the old flag: the first enabling gets false and goes on, and later ones
    // leave the music alone.
    if (std::exchange(isHeard, true)) return;
    Sound::Stop(SoundKind::Music, 0.5);  // the result has a jingle of its own
    Invoke(&ResultPanel::EndTune, timeTune);
}

void ResultPanel::EndTune() { GameSound::PlayMusic("Menu"); }

void ResultPanel::Celebrate(SceneObject& ways) {
    ShowWays(ways, false);
    Delay(ConfigConstants::Instance().TimeDelayShowButtonPanelVictory,
          {this, &ResultPanel::ShowWays, Ref<SceneObject>(ways), true});
}
void ResultPanel::ShowWays(const Ref<SceneObject>& ways, bool isShown) {
    ways->SetActive(isShown);
    Get<Canvas>()->takesKeys = isShown;
}

void ResultPanel::ToMenu(std::vector<PanelType> way) {
    Close();
    Ref<PanelLoading> loading = PanelLoading::Instance();
    // Captures nothing of this screen, which is closed before the menu has loaded. The list of
    // panels travels as an argument, and the callback is bound to the loading screen instead.
    auto open = [](PanelLoading&, std::vector<PanelType>& way) {
        for (PanelType type : way) MenuManager::Instance()->ShowPanel(type, {}, {}, {}, true);
    };
    loading->LoadScene("MenuScene", {loading.Get(), open, way});
}

void ResultPanel::ToMenu(QuestGoToType feature, const std::any& data) {
    Close();
    Ref<PanelLoading> loading = PanelLoading::Instance();
    auto goOn = [](PanelLoading&, QuestGoToType next, const std::any& data) { MenuManager::Instance()->GoToPanel(next, data); };
    loading->LoadScene("MenuScene", {loading.Get(), goOn, feature, data});
}

void ResultPanel::Retry() {
    BattleStartData::Instance().StartBattle();
    Close();
    PanelLoading::Instance()->ReloadScene();
}
void ResultPanel::RetryForStamina(int stamina) {
    if (DataUtility::CanSpentDataShowPopup({stamina, ItemType::Stamina})) Retry();
}
