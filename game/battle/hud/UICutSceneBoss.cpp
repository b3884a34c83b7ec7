#include "game/battle/hud/UICutSceneBoss.hpp"

#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/widgets/UIEffectPanelSlide.hpp"

REGISTER(UICutSceneBoss);

static DynamicUnit* Boss() {
    Refs<DynamicUnit> bosses = UnitManager::Instance()->GetEnemyClass(UnitClassType::Boss);
    return bosses.IsEmpty() ? nullptr : &bosses[0];
}

void UICutSceneBoss::OnCreate(Hook) {
    buttonSkip->OnClick += {this, &UICutSceneBoss::HandleOnSkip};
    Get<UIEffectPanelSlide>()->ShowOut({}, true);
}

void UICutSceneBoss::ShowCutSceneBossStart(std::vector<CameraData> shots) {
    buttonSkip->SetActive(true);
    playing = Play(std::move(shots), true);
}
void UICutSceneBoss::TriggerCamera(std::vector<CameraData> shots, bool showButtonSkip) {
    buttonSkip->SetActive(showButtonSkip);
    playing = Play(std::move(shots), false);
}

Routine UICutSceneBoss::Play(std::vector<CameraData> shots, bool isBoss) {
    textName->SetText("");
    BattleManager::Instance()->SetActiveInputController(false, *this);
    BattleManager::Instance()->SetCanPlayEnemy(false);
    Get<UIEffectPanelSlide>()->ShowIn();
    for (const CameraData& shot : shots) {
        if (shot.orthoSize > 0)
            CameraController::Instance()->SetDataAndActiveCameraBoss(true, shot.orthoSize, shot.localPosition);
        if (isBoss && &shot == &shots.back()) ShowName();
        co_await Seconds(shot.timeDelayShowNearCamera);
    }
    CameraController::Instance()->SetDataAndActiveCameraBoss(false);
    co_await Seconds(timeGlide);  // lets the camera return to the hero before the player can act
    End(false);
}

// Shows the boss's name: large at first, it shrinks to its normal size like a stamp that hits the paper.
void UICutSceneBoss::ShowName() {
    DynamicUnit* boss = Boss();
    if (!boss) return;
    textName->SetText(GameLocalize::GetNameBoss(boss->unitType));
    auto& widget = *textName->Get<Widget>();
    widget.opacity = 0;
    Tween::To(widget, &Widget::opacity, 1, 0.2f);
    textName->Object().SetLocalScale({2.2f, 2.2f});
    Tween::Scale(textName->Object(), {1, 1}, 0.25f).Ease(EaseType::InQuad);
}

void UICutSceneBoss::HandleOnSkip() {
    playing.Stop();
    skipping = Skip();
}
Routine UICutSceneBoss::Skip() {
    buttonSkip->SetActive(false);
    PanelLoading::Instance()->FadeIn(timeInBGSkip);
    co_await RealSeconds(timeInBGSkip);
    playing.Stop();  // another cutscene may have begun while the screen turned black
    End(true);
    PanelLoading::Instance()->FadeOut(timeOutBGSkip);
}

void UICutSceneBoss::End(bool force) {
    buttonSkip->SetActive(false);
    CameraController::Instance()->SetDataAndActiveCameraBoss(false);
    Get<UIEffectPanelSlide>()->ShowOut({}, force);
    Ref<BattleManager> battle = BattleManager::Instance();
    battle->SetCanPlayEnemy(true);
    // Without a boss, the boss bar keeps its value, since it may show the health of a mini-boss.
    if (Boss()) BattleSceneManager::Instance()->bossHealth->SetValue(0, false);
    battle->SetActiveInputController(true, *this, {this, &UICutSceneBoss::ShowHealthBoss}, force);
}

// Fills the boss bar, which End() has emptied.
void UICutSceneBoss::ShowHealthBoss() {
    if (DynamicUnit* boss = Boss()) BattleEventManager::UpdateHealthEnemy(*boss);
}
