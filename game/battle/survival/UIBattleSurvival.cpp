// The survival part of the HUD: wave, time and kills, and the buttons for the soul stones and the wave skip.
#include "engine/ui/Aim.hpp"
#include "engine/ui/Button.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/hud/UIInputController.hpp"
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/GameSetup.hpp"
#include "game/ui/MenuManager.hpp"

struct COMPONENT(UIBattleSurvival, Component) {
    CHILD(Label, textSurvivalWave);
    CHILD(Label, textSurvivalTime);
    CHILD(Label, textSurvivalKilled);
    CHILD(Label, textHighKilled);
    CHILD(Button, buttonSoulStone);
    CHILD(Button, buttonSkip);

    void OnCreate(Hook) override {
        buttonSoulStone->OnClick += {this, &UIBattleSurvival::ShowSoulStones};
        buttonSkip->OnClick += {this, &UIBattleSurvival::OfferSkip};
        Input::OnKey += {this, &UIBattleSurvival::HandleOnKey};
    }
    void OnStart(Hook) override {
        constexpr double firstOffer = 2;
        if (BattleStartData::Instance().gameMode != GameMode::Survival) return SetActive(false);
        Delay(firstOffer, {this, &UIBattleSurvival::OfferSkip});
    }
    void OnUpdate(Hook) override {
        Ref<SurvivalManager> run = SurvivalManager::Instance();
        if (!run) return;
        std::array now{run->Wave(), run->enemyDie, int(BattleManager::Instance()->timePlaying)};
        if (std::exchange(shown, now) == now) return;
        textSurvivalWave->SetText(Line("wave_battle", run->Wave()));
        textSurvivalTime->SetText(
            Line("time_played", DataUtility::ChangeColor(BattleSceneManager::Instance()->GetTime(), "2CC04B")));
        SetEnemyKillSurvival(run->enemyDie);
    }

private:
    static std::string Line(const char* key, const auto& value) {
        return fmt::format("{} {}", GameLocalize::GetTextTab(key, "survival"), value);
    }
    void SetEnemyKillSurvival(int count) {
        int64_t& best = BattleStartData::Instance().highestKilled;
        best = std::max<int64_t>(best, count);
        std::string score = GameSetup::IsTest() ? fmt::format("( {})", SurvivalManager::Instance()->GetTotalRewardPoint()) : "";
        textSurvivalKilled->SetText(Line("killed", count) + score);
        textHighKilled->SetText(Line("highest_killed", best));
    }
    void HandleOnKey(Key key, bool isDown) {
        if (!isDown || !IsActive() || !UIInputController::CanSteer()) return;
        if (key == Key::Extra1) Aim::Release(*buttonSoulStone, {}, true);
        if (key == Key::Extra2) Aim::Release(*buttonSkip, {}, true);
    }
    static bool IsRunning() { return SurvivalManager::Instance() && !BattleManager::Instance()->isComplete; }
    void ShowSoulStones() {
        if (IsRunning()) MenuManager::Instance()->ShowPanel(PanelType::PanelSoulStoneInfo);
    }
    // Offers the wave skip, or tells from which wave on it is possible.
    void OfferSkip() {
        if (IsRunning()) SurvivalManager::Instance()->OnClickSkipSurvival();
    }

    std::array<int, 3> shown{-1, -1, -1};
};
