#include "game/battle/BattleSceneManager.hpp"

#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/UIInputController.hpp"
#include "game/combat/DynamicUnit.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/TimeManager.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/UIEffectPanelSlide.hpp"

REGISTER(BattleSceneManager);

void BattleSceneManager::OnCreate(Hook) {
    pause->OnClick += {this, &BattleSceneManager::HandleOnPause};
    BattleEventManager::OnHealthBossChange += {this, &BattleSceneManager::HandleOnHealthBossChange};
    BattleEventManager::OnPlayerChangeHero += {this, &BattleSceneManager::HandleOnHeroAppear};
    MenuManager::Instance()->OnEscapeKey += {this, &BattleSceneManager::HandleOnEscape};
    auto battle = BattleManager::Instance();
    battle->OnHeroAppear += {this, &BattleSceneManager::HandleOnHeroAppear};
    battle->OnActiveInputController += {this, &BattleSceneManager::HandleOnActiveInputController};
    Get<UIEffectPanelSlide>()->ShowOut({}, true);
}

void BattleSceneManager::HandleOnActiveInputController(bool isActive, bool force, const Action<>& complete) {
    auto* sides = Get<UIEffectPanelSlide>();
    if (isActive) sides->ShowIn(complete, force);
    else sides->ShowOut(complete, force);
}

void BattleSceneManager::HandleOnHeroAppear(DynamicUnit& next) {
    hero = next;
    face->SetSprite(BaseData::Instance().GetIconHeroCircel(next.unitType));
    name->SetText(NameOf(next.unitType));
    Get<UIInputController>()->InitHero(next);
    ShowHealth();
}

void BattleSceneManager::HandleOnHealthBossChange(DynamicUnit* unit) {
    bossUnit = unit;
    boss->SetActive(unit);
    if (!unit) return;
    bossName->SetText(GameLocalize::GetNameBoss(unit->unitType));
    bossHealth->SetValue(unit->HealthPercent());
}

std::string BattleSceneManager::GetTime() const {
    return TimeManager::FormatSecondsToMMSS(int64_t(BattleManager::Instance()->timePlaying));
}

void BattleSceneManager::OnUpdate(Hook) {
    ShowHealth();
    int second = int(BattleManager::Instance()->timePlaying);
    if (std::exchange(shownSecond, second) != second) time->SetText(GetTime());
}

void BattleSceneManager::ShowHealth() {
    if (!hero || hero->Health() == shownHealth) return;
    shownHealth = hero->Health();
    health->SetValue(hero->HealthPercent());
    healthText->SetText(std::to_string(int(std::ceil(std::max(0.f, shownHealth)))));
}

void BattleSceneManager::HandleOnPause() { DataUtility::ShowPopupPause(true); }

// The key closes the pause it has opened. Results are left by their buttons.
void BattleSceneManager::HandleOnEscape() {
    Ref<MenuManager> menu = MenuManager::Instance();
    Ref<IBasePanel> top = menu->GetPanelTop();
    if (!top && BattleManager::Instance()->isShowHUD) DataUtility::ShowPopupPause(false);
    if (top && top->panelType == PanelType::PopupPause) menu->CloseTopPanel(false, {}, true);
}
