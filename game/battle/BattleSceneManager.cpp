/*
 * Fills the battle screen with the state of the fight. OnCreate subscribes to battle events, whose
 * handlers write names, level, effects, passive skills and wave text. OnUpdate polls the hero's
 * health and the clock, and rewrites them only when they differ from what is shown. The hero set
 * by HandleOnHeroAppear decides whose health and skills appear. ShowHealth also reports to
 * BattleStartData, so the stars depend on it and not just the display.
 */
#include "game/battle/BattleSceneManager.hpp"

#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/MapController.hpp"
#include "game/battle/UIBattlePassiveSkillItem.hpp"
#include "game/battle/UIInputController.hpp"
#include "game/combat/DynamicUnit.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/EventDispatcher.hpp"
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
    battle->OnHeroAppear += {this, &BattleSceneManager::ShowTitle};
    battle->OnPassiveSkillChange += {this, &BattleSceneManager::HandleOnBattlePassiveSkill};
    BattleEventManager::OnStartWave += {this, &BattleSceneManager::UpdateTextWave};
    EventDispatcher::Instance()->RegisterListener(EventID::OnChangeLanguage, {this, &BattleSceneManager::UpdateTextWave});
    Get<UIEffectPanelSlide>()->ShowOut({}, true);
}

void BattleSceneManager::HandleOnActiveInputController(bool isActive, bool force, const Action<>& complete) {
    auto* sides = Get<UIEffectPanelSlide>();
    if (isActive) sides->ShowIn(complete, force);
    else sides->ShowOut(complete, force);
}

void BattleSceneManager::HandleOnHeroAppear(DynamicUnit& next) {
    // Set first, since ShowPassiveSkills and ShowHealth below read it.
    hero = next;
    face->SetSprite(BaseData::Instance().GetIconHeroCircel(next.unitType));
    name->SetText(NameOf(next.unitType));
    // Levels count from 0 in the code and from 1 on the screen: level 0 is shown as 1.
    textLevelMain->SetText(std::to_string(next.Level() + 1));
    next.OnTakeDamage += {&*getHit, &UIGetHit::ShowGetHit};
    battleEffects->SetData(&next);
    ShowPassiveSkills();
    Get<UIInputController>()->InitHero(next);
    ShowHealth();
}

void BattleSceneManager::HandleOnHealthBossChange(DynamicUnit* unit) {
    bossUnit = unit;
    boss->SetActive(unit);
    bossEffects->SetData(unit);
    // A null unit means that there is no boss to show: the panel is hidden and its effects get
    // null, and the lines below must not be reached.
    if (!unit) return;
    bossName->SetText(GameLocalize::GetNameBoss(unit->unitType));
    bossHealth->SetValue(unit->HealthPercent());
}

std::string BattleSceneManager::GetTime() const {
    return TimeManager::FormatSecondsToMMSS(int64_t(BattleManager::Instance()->timePlaying));
}

void BattleSceneManager::OnUpdate(Hook) {
    ShowHealth();
    auto battle = BattleManager::Instance();
    bool canPause = !battle->isComplete && !battle->isPlayingTutorial;
    if (pause->Object().IsActiveSelf() != canPause) pause->SetActive(canPause);
    int second = int(battle->timePlaying);
    // The text is built once for each whole second; shownSecond starts at -1, so that second 0 is
    // written too.
    if (std::exchange(shownSecond, second) != second) time->SetText(GetTime());
}

// Stars count the hits that take him lower than he was before.
void BattleSceneManager::ShowHealth() {
    // This runs in each frame, so unchanged health ends it here, and the star conditions hear of
    // changes only.
    if (!hero || hero->Health() == shownHealth) return;
    shownHealth = hero->Health();
    BattleStartData& start = BattleStartData::Instance();
    // The mark starts at full health. From 100, a fall to 80 counts as a hit and lowers the mark
    // to 80; healed to 95 and struck down to 85 he adds none, while 79 counts again.
    if (healthPlayerOld <= 0) healthPlayerOld = hero->MaxHealth();
    if (shownHealth < healthPlayerOld) {
        healthPlayerOld = shownHealth;
        start.RequipmentTrigger(StageRequimentType::NotReceiveMoreThanHit, 1);
    }
    start.RequipmentTrigger(StageRequimentType::HPNeverLower, int(hero->HealthPercent() * 100));

    bool isInDanger = getHit->isInDanger = shownHealth > 0 && hero->HealthPercent() < 0.25f;
    health->style = StyleRef<BarStyle>::Find(isInDanger ? "healthLow" : "health");
    health->SetValue(hero->HealthPercent());
    // A living hero does not read as 0: health of 0.4 is cut to 0 and then raised to 1.
    int points = shownHealth > 0 ? std::max(int(shownHealth), 1) : 0;
    healthText->SetText(fmt::format("{}/{}", points, int(hero->MaxHealth())));
}

void BattleSceneManager::UpdateTextWave() {
    Ref<MapController> map = MapController::Instance();
    // Blank before the first wave, and left as it is while there is no map.
    if (map) textWave->SetText(map->GetWaveNumber() > 0 ? map->GetWaveInfo() : "");
}

void BattleSceneManager::ShowTitle() {
    const BattleStartData& start = BattleStartData::Instance();
    UpdateTextWave();
    if (BattleManager::Instance()->isPlayingTutorial) return;
    battleTitle->SetData(
        GamePlayUtility::GetStageName(start.gameMode, start.MapID(), start.GetStage(), false, start.campaignType));
}

void BattleSceneManager::HandleOnBattlePassiveSkill(const BattlePassiveSkillData& data) {
    std::erase_if(passiveSkillDatas, [&](const BattlePassiveSkillData& each) { return !each.unit; });
    auto same = std::find_if(passiveSkillDatas.begin(), passiveSkillDatas.end(), [&](const BattlePassiveSkillData& each) {
        return each.unit == data.unit && each.skillId == data.skillId;
    });
    // Unit and skillId together are the key: a repeated report replaces its entry instead of
    // adding one.
    if (same == passiveSkillDatas.end()) passiveSkillDatas.push_back(data);
    else *same = data;
    ShowPassiveSkills();
}
void BattleSceneManager::ShowPassiveSkills() {
    std::vector<BattlePassiveSkillData> own;
    for (const BattlePassiveSkillData& each : passiveSkillDatas)
        if (each.unit && each.unit == hero) own.push_back(each);
    // Fits the list to the slots: with 1 skill and 3 slots, two empty entries overwrite what
    // another hero left there; skills beyond the last slot are dropped.
    own.resize(passiveSkills->Children().size());
    for (size_t i = 0; i < own.size(); i++) passiveSkills->Child(int(i))->Get<UIBattlePassiveSkillItem>()->SetData(own[i]);
}

void BattleSceneManager::HandleOnPause() { DataUtility::ShowPopupPause(true); }

// The key closes the pause it has opened. Results are left by their buttons.
void BattleSceneManager::HandleOnEscape() {
    Ref<MenuManager> menu = MenuManager::Instance();
    // Read before a pause may open: the second check uses this old top, so a pause opened by this
    // key press is not closed by it at once.
    Ref<IBasePanel> top = menu->GetPanelTop();
    if (Ref<BattleManager> battle = BattleManager::Instance(); !top && battle->isShowHUD && !battle->isComplete)
        DataUtility::ShowPopupPause(false);
    if (top && top->panelType == PanelType::PopupPause) menu->CloseTopPanel(false, {}, true);
}
