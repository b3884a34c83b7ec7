// Spawns, deaths and the end of the battle.
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/battle/hud/UIDialog.hpp"
#include "game/battle/map/EnviromentMapManager.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/battle/map/SpawnUnitData.hpp"
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/TicketType.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// Read anew on each call, because LoadTutorialToStage1 changes gameMode while this battle still
// exists.
static GameMode Mode() { return BattleStartData::Instance().gameMode; }

// ---- spawns and deaths. Neutral units do not count for the victory.

static bool Counts(const DynamicUnit& unit) {
    // Spawn and death both use this one test, so a unit that was not added to numberEnemyRemain is
    // not subtracted either. Its teamType and isNeutral must therefore stay the same while it
    // lives. An enemy without spawnData counts.
    return unit.teamType == TeamType::Enemy && !(unit.spawnData && unit.spawnData->isNeutral);
}

void BattleManager::HandleOnUnitSpawn(DynamicUnit& unit) {
    if (Counts(unit)) numberEnemyRemain++;
    // Neutral enemies get the listeners too: they do not delay the victory, but damage dealt to
    // them still goes into the heroes' totals.
    if (unit.teamType == TeamType::Enemy) {
        unit.OnTakeDamage += {this, &BattleManager::HandleOnDealDamage};
        unit.OnTakeDamage += {this, [](BattleManager&, Ref<DynamicUnit> unit) { BattleEventManager::UpdateHealthEnemy(*unit); },
                              Ref<DynamicUnit>(unit)};
        // A boss of this appear type does not report its health on spawning. Its first report
        // comes with the first damage it takes.
        bool waits = unit.spawnData && unit.spawnData->appearType == AppearType::Type_2;
        if (unit.IsBoss() && !waits) BattleEventManager::UpdateHealthEnemy(unit);
    }
    // Makes SetCanPlayEnemy(false) hold for units that spawn after the call.
    if (!canPlayEnemy) StopEnemy(unit);
}

// Adds the damage to the total of the hero who dealt it. The player may have switched heroes since, for example while an arrow
// was flying.
void BattleManager::HandleOnDealDamage(const Hit& hit) {
    // Damage without an attacker, or from an ally that the player has not controlled, belongs to
    // neither total.
    if (!hit.attacker || !heroes.Contains(*hit.attacker)) return;
    bool isMain = hit.attacker->unitType == PlayerSave().CampaignRoamingData().primaryHero;
    (isMain ? totalDamageMain : totalDamageSub) += hit.healthLost;
}
void BattleManager::HandleOnTakeDamage(const Hit& hit) {
    bool isMain = hit.victim->unitType == PlayerSave().CampaignRoamingData().primaryHero;
    (isMain ? totalTakeDamageMain : totalTakeDamageSub) += hit.healthLost;
}
// A tie goes to the primary hero, so totals of 0 and 0 name him as well. Trials bypass both the
// totals and the saved pair of heroes.
UnitType BattleManager::GetUnitMVP() const {
    if (BattleStartData::Instance().IsTrial()) return FirstHero();
    const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    return totalDamageMain >= totalDamageSub ? campaign.primaryHero : campaign.secondaryHero;
}

void BattleManager::HandleOnUnitDead(const Hit& hit) {
    DynamicUnit& victim = *hit.victim;
    if (victim.teamType == TeamType::Enemy) return HandleOnEnemyDead(victim);
    if (&victim != player.Get()) return;  // the victim is an ally that the AI controls
    // The order of these cases matters. The tutorial and the equipment trial end at once, even if
    // a second hero is alive; in the other modes the waiting hero steps in first. Only when he is
    // dead too does the battle end, and it still counts as won if no enemy is left.
    if (isPlayingTutorial) EndTutorial();
    else if (Mode() == GameMode::EquipmentTrial) OnComplete(BattleResultType::Lose, true);
    else if (subUnitData.IsAlive()) ChangeHeroUI(true);
    else if (!MenuManager::Instance()) return;
    else if (Mode() == GameMode::DailyDungeon) CompleteDailyDungeon(false);
    else OnComplete(IsLastEnemyDead() ? BattleResultType::Win : BattleResultType::Lose, false);
}

void BattleManager::HandleOnEnemyDead(DynamicUnit& enemy) {
    // The kill count freezes once the battle is complete, but numberEnemyRemain keeps falling.
    // CheckWin relies on that after a revive, when enemies may have died during the slow motion.
    if (!isComplete) numberEnemyKilled++;
    if (Counts(enemy)) numberEnemyRemain--;
    if (!UnitManager::Instance()->IsBossNeedShowHealth()) BattleEventManager::OnHealthBossChange(nullptr);
    // Limits the shaking to once per 0.2 seconds: if five enemies die in the same blow, the first
    // one shakes the camera and the other four find the flag cleared.
    if (std::exchange(canShakeUnitDie, false)) {
        if (CameraController::Instance()) CameraController::Instance()->Shake(0);
        Delay(0.2, {this, [](BattleManager& self) { self.canShakeUnitDie = true; }});
    }
    CheckWin();
}

// Called when an enemy dies, when all fights of the map are over, and after a revive.
void BattleManager::CheckWin() {
    if (!IsLastEnemyDead() || isComplete || !MenuManager::Instance()) return;  // without menus there is no result to show
    // Reached only if the boss falls before the hero does. A hero who dies first has set
    // isComplete through EndTutorial, so the check above returns and no tickets are given. The
    // same flag keeps them from being given twice.
    if (isPlayingTutorial) {
        isWon = true;
        BaseItem tickets(int(TicketType::Premium), 10, ItemType::Ticket);
        DataUtility::AddData(tickets, "tutorial_kill_boss", true);
        PlayerSave().CurrencyRoammingData().SaveData(false, true);  // saved at once, since the tutorial cannot be repeated
        if (NotificationManager::Instance()) NotificationManager::Instance()->SetDataReward(tickets);
        EndTutorial();
    } else if (Mode() == GameMode::DailyDungeon) {
        CompleteDailyDungeon(false);
    } else {
        OnComplete(BattleResultType::Win, false);
    }
}

void BattleManager::CompleteDailyDungeon(bool force) {
    const std::vector<int>& steps = dungeonData->enemys;
    // Needs dungeonData and at least one milestone, in ascending order. With milestones 10, 20 and
    // 30, 9 kills lose, 15 win and leave a revive possible, and 30 win with force set, since more
    // kills would earn nothing further.
    bool isEnough = numberEnemyKilled >= steps.front(), isAll = numberEnemyKilled >= steps.back();
    OnComplete(isEnough ? BattleResultType::Win : BattleResultType::Lose, force || isAll);
}

// ---- the end

void BattleManager::OnComplete(BattleResultType type, bool force) {
    // The first result stands: if the hero dies just after the last enemy, his defeat is dropped
    // here. Only DoRevive opens the way for another result, and not after CompleteEnd.
    if (isComplete || isEnded) return;
    isComplete = true;
    isWon = type == BattleResultType::Win;

    const BattleStartData& start = BattleStartData::Instance();
    bool isUnlockStage = Mode() == GameMode::Campaign && start.IsMapUnlockDavadezu();
    // None means that no hero is waiting to be unlocked, so the cutscene has nothing to show.
    bool isUnlocked = PlayerSave().UnitRoamingData().GetUnitAwaited() == UnitType::None;
    bool isLost = type == BattleResultType::Lose;
    slowMotion = SlowDown(isUnlockStage && !isUnlocked && !isLost);

    float delay = MapController::Instance() ? MapController::Instance()->DelayTimeComplete() : 1;
    // A defeat that may still be revived settles after 0.1 seconds, before the slow motion has run
    // its course. On a stage that unlocks a hero, the next test replaces this with 3.
    if (canRevive && isLost) delay = 0.1f;
    // On the stage that unlocks a hero, the map's delay leaves time for the unlocking cutscene. There is none after a
    // defeat, or if the hero is unlocked already: the result then follows after three seconds.
    if (isUnlockStage && (isLost || (type == BattleResultType::Win && isUnlocked))) delay = 3;
    Delay(delay, {this, &BattleManager::Settle, type, force});
}

// Kept in slowMotion so that DoRevive can stop it halfway. The unlocking cutscene starts only
// after normal speed is back, and the battle itself then holds the controls hidden.
Routine BattleManager::SlowDown(bool unlocksHero) {
    GameSetup::SetTimeScale(0.2f);
    co_await Seconds(0.5);
    GameSetup::SetTimeScale(1);
    if (!unlocksHero) co_return;
    SetActiveInputController(false, *this);
    Ref<EnviromentMapManager> scenery = EnviromentMapManager::Instance();
    if (!scenery || !player) co_return;
    player->SetFlipCharacter(false);
    scenery->ShowCutsceneUnlockHero(player->Position());
}

void BattleManager::Settle(BattleResultType type, bool force) {
    // CompleteEnd may have run during the delay or while a dialogue was being waited for.
    if (isEnded) return;
    if (Ref<UIDialog> dialog = UIDialog::Instance(); dialog && dialog->IsShowing()) {  // waits until the dialogue has ended
        Delay(0.2, {this, &BattleManager::Settle, type, force});
        return;
    }
    if (Ref<EnviromentMapManager> scenery = EnviromentMapManager::Instance()) scenery->HideCutsceneUnlockHero();
    // A dungeon offers it after a victory, too, since more kills earn more, but not when the battle would end right after it.
    constexpr float leastTime = 5;  // seconds
    // With a limit of 60 seconds, a dungeon offers the revive up to second 55, whether it was won
    // or lost. Outside dungeons only a defeat qualifies, so a draw goes straight to CompleteEnd.
    bool canGoOn = dungeonData ? !IsLastEnemyDead() && timePlaying + leastTime <= dungeonData->timeLimitation
                               : type == BattleResultType::Lose;
    if (canRevive && !force && Mode() != GameMode::Arena && canGoOn) HoldingRevive(type);
    else CompleteEnd(type);
}

void BattleManager::HoldingRevive(BattleResultType type) {
    // Spent when the offer is made, not when it is accepted. A second defeat after the revive
    // therefore goes directly to CompleteEnd.
    canRevive = false;
    if (Ref<MenuManager> menu = MenuManager::Instance()) menu->ShowPanel(PanelType::PopupRevive, type);
    else CompleteEnd(type);
}

void BattleManager::DoRevive() {
    if (isEnded || !player) return;
    // The popup can open during the slow motion. Stopping the routine also skips its return to
    // normal speed, so the time scale has to be restored here.
    slowMotion.Stop();
    GameSetup::SetTimeScale(1);
    // Cleared before the two calls that depend on it: the controls stay hidden while the battle is
    // complete, and CheckWin returns at once. If the last enemy died after the hero, that call now
    // turns the defeat into a victory.
    isComplete = isWon = false;
    UpdateControls({}, false);
    if (auto* hero = player.As<BaseHero>()) hero->DoRevive();
    player->DoIdle(true);
    // The waiting hero is restored through his stored data, since DoRevive above reaches only the
    // hero in play.
    subUnitData.health = 1;
    subUnitData.canSetStats = false;
    GamePlayUtility::GetAndInitEffect("Effect/ReviveEffect", {.victim = player});
    OnRevive();
    CheckWin();  // the last enemy may have died together with the hero
}

void BattleManager::CompleteEnd(BattleResultType type) {
    // Lets the end run once, however many callers arrive. It can also be reached without
    // OnComplete, so the result flags are set again below.
    if (std::exchange(isEnded, true)) return;
    isComplete = true;
    isWon = type == BattleResultType::Win;
    // Stops allies as well as enemies, so that nobody fights on behind the result screen.
    for (DynamicUnit& unit : UnitManager::Instance()->units) unit.SetCanAI(false);
    BattleEventManager::OnCompleteGame(Mode(), type);
    GameSetup::SetTimeScale(1);
    isPlaying = false;
    // The cast drops the fraction: 59.9 seconds are passed on as 59.
    BattleStartData::Instance().RequipmentTrigger(StageRequimentType::ClearStageLimitTime, int(timePlaying));
    bool isSurvival = Mode() == GameMode::Survival;
    // A survival run that ends in defeat is logged as a win, and its stars are calculated as one.
    // isWon keeps the real result for the screen.
    LogAnalytics(isSurvival && type == BattleResultType::Lose ? BattleResultType::Win : type);
    // A draw shows no screen and loads no scene here, but it is logged and saved like the other
    // results.
    if (type != BattleResultType::Draw) ShowResult();
    PlayerSave().AnalyticsRoamingData().AddTimePLaying();
    PlayerSave().SaveData();
}

// Survival and arena have one screen for both outcomes, which learns the outcome from the isWon
// that ShowResult passes along. For none, ShowResult returns to the menu scene instead, as after a
// won hero trial.
static PanelType ResultScreen(bool isWon) {
    switch (Mode()) {
        case GameMode::Survival: return PanelType::PanelVictorySurvival;
        case GameMode::Arena: return PanelType::PanelVictoryArena;
        case GameMode::TryHero: return isWon ? PanelType::none : PanelType::PanelDefeat;
        case GameMode::Campaign: return isWon ? PanelType::PanelVictory : PanelType::PanelDefeat;
        case GameMode::Tower: return isWon ? PanelType::PanelVictoryTower : PanelType::PanelDefeat;
        case GameMode::DailyDungeon: return isWon ? PanelType::PanelVictoryDailyDungeon : PanelType::PanelDefeat;
        case GameMode::EquipmentTrial: return isWon ? PanelType::PanelVictoryEquipmentTrial : PanelType::PanelDefeat;
    }
    return PanelType::none;
}

void BattleManager::ShowResult() {
    Ref<MenuManager> menu = MenuManager::Instance();
    PanelType screen = ResultScreen(isWon);
    if (!menu) return;
    if (screen != PanelType::none) menu->ShowPanel(screen, isWon);
    else if (PanelLoading::Instance()) PanelLoading::Instance()->LoadScene("MenuScene");
}

void BattleManager::LogAnalytics(BattleResultType type) {
    BattleStartData& start = BattleStartData::Instance();
    int wave = MapController::Instance() ? MapController::Instance()->GetWaveNumber() : 0;
    int kills = numberEnemyKilled;
    // A survival run keeps its own counts, which replace those of the battle and the map.
    if (Ref<SurvivalManager> run = SurvivalManager::Instance()) {
        kills = run->enemyDie;
        wave = run->Wave();
    }
    int rank = Mode() == GameMode::Arena ? int(PlayerSave().EventOnlineRoamingData().arenaUserData.GetLastRank()) : -1;
    GameAnalytics::LevelEnd(Mode(), type, start.CalculateStar(type == BattleResultType::Win), kills, wave, rank,
                            start.analyticsBattleId);
    // The id serves this one event; clearing it keeps a later battle from being logged under it.
    start.analyticsBattleId = -1;
}

// ---- the tutorial ends when its boss or the hero dies

void BattleManager::EndTutorial() {
    // The boss and the hero may die one after the other; only the first death starts the routine.
    if (!std::exchange(isComplete, true)) tutorialEnd = EndTutorialMap1();
}

Routine BattleManager::EndTutorialMap1() {
    SettingRoammingData& settings = PlayerSave().SettingRoammingData();
    // Saved before the first wait, so quitting during the cutscene does not bring the tutorial
    // back. This also holds if the hero lost.
    settings.completeTutorial = true;
    settings.SaveData(false, true);
    co_await Seconds(3);
    GameAnalytics::TutorialComplete();
    Ref<PanelLoading> loading = PanelLoading::Instance();
    Ref<MapController> map = MapController::Instance();
    if (map && map->goCutsceneTutorial && loading) {
        loading->FadeIn(0.3f);
        // Slightly longer than the fade of 0.3 seconds, so the screen is covered before units,
        // controls and scenery are switched.
        co_await RealSeconds(0.35);
        for (DynamicUnit& other : UnitManager::Instance()->units)
            if (player != &other) other.SetActive(false);
        SetActiveInputController(false, *this, {}, true);
        map->goCutsceneTutorial->SetActive(true);
        GameSound::PlayMusic("Moonlight");
        if (map->goEnviroment) map->goEnviroment->SetActive(false);
        loading->FadeOut(0);
        loading->SetActiveButtonSkip(true);
        loading->OnSkipTutorial = {this, &BattleManager::LoadTutorialToStage1};
        float delay = map->DelayTimeComplete();
        co_await Seconds(delay);
    }
    LoadTutorialToStage1();
}

void BattleManager::LoadTutorialToStage1() {
    // After a skip the routine is still waiting for the cutscene to end, and would otherwise load
    // the stage a second time.
    tutorialEnd.Stop();
    BattleStartData& start = BattleStartData::Instance();
    // The start data must describe the new battle before StartBattle and the loading, which come
    // last. Stages count from zero, so 0 is the first.
    start.gameMode = GameMode::Campaign;
    start.campaignType = CampaignType::Normal;
    start.SetStageID(0);
    start.StartBattle();
    if (PanelLoading::Instance()) PanelLoading::Instance()->LoadTutorialToStage1();
}
