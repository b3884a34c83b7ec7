/*
 * Keeps the battle HUD in step with the fight. OnCreate hooks the handlers up to the events for
 * heroes, boss, waves, passive skills and language, while OnUpdate polls the clock, the kill count
 * and the conditions for pausing. `hero` is the unit whose stats are being listened to. The
 * passive skill items and the reports for the star goals read it, so it has to be set before they
 * are refreshed. The stage text is rebuilt as a whole by ShowStageInfo, whichever event asks for
 * it.
 */
#include "game/battle/hud/BattleSceneManager.hpp"

#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/arena/ArenaManager.hpp"
#include "game/battle/hud/UIBattlePassiveSkillItem.hpp"
#include "game/battle/hud/UIInputController.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/devtools/UICheat.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/server/services/ServerSurvivalUserData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/widgets/UIEffectPanelSlide.hpp"

REGISTER(BattleSceneManager);

void BattleSceneManager::OnCreate(Hook) {
    pause->OnClick += {this, &BattleSceneManager::HandleOnPause};
    time->SetActive(BattleStartData::Instance().gameMode != GameMode::Survival);
    buttonStats->SetActive(GameSetup::IsTest());
    // Looks up the player at the click, so the popup shows the hero who is fighting then and not
    // the one present when the HUD was created.
    buttonStats->OnClick +=
        [] { MenuManager::Instance()->ShowPanel(PanelType::PopupHeroDetails, BattleManager::Instance()->player); };
    BattleEventManager::OnHealthBossChange += {this, &BattleSceneManager::HandleOnHealthBossChange};
    BattleEventManager::OnPlayerChangeHero += {this, &BattleSceneManager::HandleOnHeroAppear};
    BattleEventManager::OnUnitSpawn += {this, [](BattleSceneManager& self, DynamicUnit& unit) {
                                            if (GamePlayUtility::IsHero(unit.unitType))
                                                unit.OnTakeDamage += {&*self.getHit, &UIGetHit::ShowGetHit};
                                        }};
    BattleEventManager::OnStartWave += {this, &BattleSceneManager::ShowStageInfo};
    MenuManager::Instance()->OnEscapeKey += {this, &BattleSceneManager::HandleOnEscape};
    auto battle = BattleManager::Instance();
    battle->OnHeroAppear += {this, &BattleSceneManager::HandleOnHeroAppear};
    battle->OnHeroAppear += {this, &BattleSceneManager::ShowTitle};
    battle->OnRevive += {this, &BattleSceneManager::ShowSub};
    battle->OnActiveInputController += {this, &BattleSceneManager::HandleOnActiveInputController};
    battle->OnPassiveSkillChange += {this, &BattleSceneManager::HandleOnBattlePassiveSkill};
    EventDispatcher::Instance()->RegisterListener(EventID::OnChangeLanguage, {this, &BattleSceneManager::HandleOnChangeLanguage});
    // The side controls start slid out, with no callback. HandleOnActiveInputController brings
    // them in.
    Get<UIEffectPanelSlide>()->ShowOut({}, true);
    // The rest of this method runs only if the HUD may be hidden, so setup that other battles need
    // must stand above this line.
    if (!PlayerSave().AnalyticsRoamingData().canHideBattleUI) return;
    Get<Widget>()->opacity = 0;  // hides the HUD, for recording videos of the game
    GameSetup::Instance()->SetShowLog(false);
    if (UICheat::IsValidInstance()) UICheat::Instance()->HideAll();
}

void BattleSceneManager::HandleOnActiveInputController(bool isActive, bool force, const Action<>& complete) {
    // The joystick is switched before the slide starts, while `complete` is left to the slide in
    // both directions.
    Get<UIInputController>()->joystick->SetCanDrag(isActive);
    auto* sides = Get<UIEffectPanelSlide>();
    if (isActive) sides->ShowIn(complete, force);
    else sides->ShowOut(complete, force);
}

// ---- the heroes, and the boss

void BattleSceneManager::HandleOnHeroAppear(DynamicUnit& next) {
    // Lets go of the previous hero first. Otherwise a hero who waits would still report stat
    // changes, and one who appears again would be listened to twice. With no previous hero, this
    // is the start of the battle.
    if (hero) hero->OnStatChange -= {this, &BattleSceneManager::HandleOnOnStatChange};
    else ShowSub();
    hero = next;
    next.OnStatChange += {this, &BattleSceneManager::HandleOnOnStatChange};
    player->SetData(next, PlayerSave().SettingRoammingData().UserName());
    next.OnTakeDamage += {&*getHit, &UIGetHit::ShowGetHit};
    ShowPassiveSkills();
    Get<UIInputController>()->InitHero(next);
    // Reports once without waiting for a stat change, so that a hero who enters with little health
    // counts for the goal at once.
    ReportHealth();
}

// Shows the other hero, who waits, with full health. Called at the start of the battle, and after a revive.
void BattleSceneManager::ShowSub() {
    bool isAlone = BattleStartData::Instance().IsTrial();
    // Health is passed as a fraction here, so 1 stands for 100%. In a trial, None takes the place
    // of the second hero.
    player->SetSub(isAlone ? UnitType::None : BattleManager::Instance()->subUnitData.unitType, 1);
}

// For the star goal that limits the hits taken, counts a hit only if it takes the health below its lowest value in this battle.
// Ignores healing, and all damage after the end of the battle.
void BattleSceneManager::HandleOnOnStatChange(DynamicUnit& unit, StatType statType, float oldValue, float newValue) {
    if (statType != StatType::Health || BattleManager::Instance()->isComplete) return;
    // 0 means that no health has been noted yet. A fall to 0 leaves the same value, so the next
    // change after it starts again from the maximum.
    if (healthPlayerOld <= 0) healthPlayerOld = unit.MaxHealth();
    // With 1000 as maximum, a hit from 1000 to 800 counts and sets the mark to 800. Healing to 900
    // and a hit to 850 do not count, but a hit from 850 to 700 does. Including oldValue rules out
    // healing while the mark is still above the current health: 500 to 600 is not below 500.
    if (newValue < std::min(oldValue, healthPlayerOld)) {
        healthPlayerOld = newValue;
        BattleStartData::Instance().RequipmentTrigger(StageRequimentType::NotReceiveMoreThanHit, 1);
    }
    // Outside the condition above, since this goal follows the current percentage, also after
    // healing.
    ReportHealth();
}
void BattleSceneManager::ReportHealth() const {
    // The fraction is cut off, not rounded: 29.9% is reported as 29. Needs `hero`, so it may only
    // run after HandleOnHeroAppear has set it.
    BattleStartData::Instance().RequipmentTrigger(StageRequimentType::HPNeverLower, int(hero->HealthPercent() * 100));
}

void BattleSceneManager::SetEnemy(DynamicUnit& enemy, UnitType benched, float healthPercentBenched) {
    const RankedPlayer& opponent = GameData::Instance().arenaEnemyData;
    battleArena->SetActive(true);
    // The opponent's data can be empty. The fighter is then shown without a name.
    battleArena->SetData(enemy, opponent ? opponent->name : "");
    battleArena->SetSub(benched, healthPercentBenched);
}

void BattleSceneManager::HandleOnHealthBossChange(DynamicUnit* unit) {
    // Remembered so that HandleOnChangeLanguage can translate the name while the boss is on
    // screen.
    bossShown = unit;
    boss->SetActive(unit);
    // Has to run before the return below: with null, the icons unsubscribe from the old boss and
    // are all hidden.
    bossEffects->SetData(unit);
    if (!unit) return;
    bossName->SetText(GameLocalize::GetNameBoss(unit->unitType));
    bossHealth->SetValue(unit->HealthPercent());
}

// ---- progress of the battle

void BattleSceneManager::OnUpdate(Hook) {
    auto battle = BattleManager::Instance();
    getHit->isInDanger = player->IsInDanger() && battle->isShowHUD && !battle->isComplete;
    bool canPause = !battle->isComplete && !battle->isPlayingTutorial;
    // Compares first, so that SetActive is called only when the state changes and not in each
    // frame.
    if (pause->Object().IsActiveSelf() != canPause) pause->SetActive(canPause);
    int second = SecondsPlayed(), kills = battle->numberEnemyKilled;
    // shownSecond starts at -1, so the first frame writes the time even at second 0. After that
    // the text is built only when the whole second changes.
    if (std::exchange(shownSecond, second) != second) time->SetText(GetTime());
    // The new count is stored before the call, because ShowStageInfo reads shownKills and not the
    // manager's count.
    if (std::exchange(shownKills, kills) != kills) ShowStageInfo();
}

int BattleSceneManager::SecondsPlayed() {
    // The arena has its own clock, but it is used only once its manager exists. Until then the
    // battle's clock stands in.
    bool isArena = BattleStartData::Instance().gameMode == GameMode::Arena && ArenaManager::Instance();
    return int(isArena ? ArenaManager::Instance()->timePlaying : BattleManager::Instance()->timePlaying);
}

// The battle time, or the time left where there is a limit. In the arena, it never shows more than TimeBattleArenaFake seconds,
// so that it stands still during the opening screen.
std::string BattleSceneManager::GetTime() const {
    const BattleManager& battle = *BattleManager::Instance();
    const ConfigConstants& constants = ConfigConstants::Instance();
    int seconds = SecondsPlayed();
    if (battle.dungeonData) seconds = int(battle.dungeonData->timeLimitation) - seconds;
    // For instance, with a limit of 90 and a cap of 60, the display stays at 60 for the first 30
    // seconds played. At 40 seconds played it shows 50.
    if (BattleStartData::Instance().gameMode == GameMode::Arena)
        seconds = std::min(constants.timeBattleArena - seconds, constants.TimeBattleArenaFake);
    // Once the limit has passed, the display stays at 00:00 instead of turning negative. 125
    // seconds appear as 02:05.
    seconds = std::max(seconds, 0);
    return fmt::format("{:02}:{:02}", seconds / 60, seconds % 60);
}

void BattleSceneManager::ShowStageInfo() {
    BattleStartData& start = BattleStartData::Instance();
    Ref<MapController> map = MapController::Instance();
    std::string text;
    switch (start.gameMode) {
        case GameMode::DailyDungeon:
            text = GameLocalize::GetCurrentDailyDungeon() + "\n" +
                GameLocalize::GetTextFormat("daily_dungeon/enemy_kill", {shownKills});
            dailyDungeonBattle->SetActive(true);
            dailyDungeonBattle->SetData(shownKills);
            break;
        case GameMode::Survival:  // UIBattleSurvival shows the wave instead
        case GameMode::Arena: break;
        default:
            // In these modes the title and the wave have separate labels. The wave is left empty
            // while there is no map.
            text = GamePlayUtility::GetStageName(start.gameMode, start.MapID(), start.GetStage(),
                                                 BattleManager::Instance()->isPlayingTutorial, start.campaignType);
            textWave->SetText(map ? map->GetWaveInfo() : "");
    }
    textStageInfo->SetText(text);
    textStageInfo->SetActive(!text.empty());  // without a title, as in a trial, the wave takes its place
}

void BattleSceneManager::HandleOnChangeLanguage() {
    ShowStageInfo();
    // The stage text is rebuilt from its keys above, but the boss name is otherwise written only
    // when the boss's health event arrives.
    if (bossShown) bossName->SetText(GameLocalize::GetNameBoss(bossShown->unitType));
}

void BattleSceneManager::ShowTitle() {
    const BattleStartData& start = BattleStartData::Instance();
    std::string title = GamePlayUtility::GetStageName(start.gameMode, start.MapID(), start.GetStage(), false, start.campaignType);
    // The tutorial gets no large title, yet the stage text below is still refreshed for it.
    if (!BattleManager::Instance()->isPlayingTutorial && !title.empty()) battleTitle->SetData(title, true);
    ShowStageInfo();
}

// ---- the white veil

void BattleSceneManager::SetActiveBlind(float time, float timeFade) {
    Tween::To(*UIBlind, &Widget::opacity, 1, timeFade);
    // The wait starts together with the fade to white, so `time` includes that fade. With time 2
    // and timeFade 0.5, the screen is fully white from 0.5 to 2 seconds and clear again at 2.5.
    blinded = EndBlind(time, timeFade);
}
Routine BattleSceneManager::EndBlind(float seconds, float timeFade) {
    co_await Seconds(seconds);  // game time, since a pause also stops the attack that whitens the screen
    SetDeactiveBlind(timeFade);
}
void BattleSceneManager::SetDeactiveBlind(float timeFade) { Tween::To(*UIBlind, &Widget::opacity, 0, timeFade); }

// ---- passive skills

void BattleSceneManager::HandleOnBattlePassiveSkill(const BattlePassiveSkillData& data) {
    // Drops entries whose unit is gone, so that the list does not grow with units from earlier in
    // the battle.
    std::erase_if(passiveSkillDatas, [&](const BattlePassiveSkillData& each) { return !each.unit; });
    auto same = std::find_if(passiveSkillDatas.begin(), passiveSkillDatas.end(), [&](const BattlePassiveSkillData& each) {
        return each.unit == data.unit && each.skillId == data.skillId;
    });
    // Unit and skill together form the key, so a new step replaces the old entry and keeps its
    // position. An ended skill, with stack 0, stays in the list too and is passed on to its item.
    if (same == passiveSkillDatas.end()) passiveSkillDatas.push_back(data);
    else *same = data;
    ShowPassiveSkills();
}
void BattleSceneManager::ShowPassiveSkills() {
    std::vector<BattlePassiveSkillData> own;
    // The list also holds skills of other units. Filtering here lets a hero's skills reappear when
    // that hero returns.
    for (const BattlePassiveSkillData& each : passiveSkillDatas)
        if (each.unit && each.unit == hero) own.push_back(each);
    // Fits the list to the items in the scene. With four items and two skills, the last two
    // receive empty data, which replaces what they showed before; skills beyond the fourth would
    // be left out.
    own.resize(passiveSkills->Children().size());
    for (size_t i = 0; i < own.size(); i++) passiveSkills->Child(int(i))->Get<UIBattlePassiveSkillItem>()->SetData(own[i]);
}

// ---- pauses

void BattleSceneManager::HandleOnPause() { DataUtility::ShowPopupPause(false); }

// The back key opens the pause screen, or closes the top screen if that allows it. It never closes the offer to revive.
void BattleSceneManager::HandleOnEscape() {
    Ref<MenuManager> menu = MenuManager::Instance();
    Ref<IBasePanel> top = menu->GetPanelTop();
    if (Ref<BattleManager> battle = BattleManager::Instance(); !top && battle->isShowHUD && !battle->isComplete)
        DataUtility::ShowPopupPause(false);
    // `top` was read before the pause popup could open, so the key press that opens the popup does
    // not close it again.
    if (top && top->panelType != PanelType::PopupRevive) menu->CloseTopPanel(false, {}, true);
}
