// How a battle loads and begins. Its end is in BattleManagerEnd.cpp.
#include "game/battle/BattleManager.hpp"

#include "engine/app/WindowInput.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/core/Templates.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattlePaths.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/TutorialManager.hpp"
#include "game/battle/arena/ArenaManager.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/constants/PathConstants.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/sound/SoundType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/heroes/sets/SetEquipments.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

REGISTER(BattleManager);

static BattleStartData& Start() { return BattleStartData::Instance(); }

void BattleManager::OnEnable(Hook) {
    if (Ref<EventDispatcher> bus = EventDispatcher::Instance())
        bus->RegisterListener(EventID::FadeInComplete, {this, &BattleManager::HandleOnFadeInComplete});
}
void BattleManager::OnDisable(Hook) {
    Sound::Stop(SoundKind::Effect, 0.5);  // battle sounds must not carry over into the menu
    isComplete = isEnded = true;          // lets AutoSaveData save again; during a battle it only saves what is urgent
    PlayerSave().SaveData();              // quests and the like also count when the player has left the battle
    if (Ref<EventDispatcher> bus = EventDispatcher::Instance())
        bus->RemoveListener(EventID::FadeInComplete, {this, &BattleManager::HandleOnFadeInComplete});
    // Ends the slow motion of a finished battle, in case the player has left during it.
    GameSetup::SetTimeScale(1);
}

void BattleManager::OnStart(Hook) {
    GameSetup::SetTimeScale(1);
    GameData::Instance().hideCheat = nullptr;
    GameData::Instance().ChangeSoulStone({}, Start().Heroes());
    GameData::Instance().hasShowAdsPlayGame = false;
    isPlayingTutorial = !TutorialManager::IsComplete();
    BattleEventManager::OnUnitSpawn += {this, &BattleManager::HandleOnUnitSpawn};
    BattleEventManager::OnUnitDead += {this, &BattleManager::HandleOnUnitDead};
    if (isPlayingTutorial)
        BattleEventManager::OnStartWave += {this, [](BattleManager&, int wave) { GameAnalytics::TutorialStep(wave); }};

    // If the map cannot be loaded, leaves the battle before BeginMode charges for it.
    if (!LoadEnvironment() || !CreateMapGD() || !MapController::Instance()) return LeaveWithoutMap();
    isPlaying = isInitComplete = true;
    heldBy.Add(*this);
    Sound::PlayMusic(MapController::Instance()->music.ToText());
    BattleEventManager::OnStartGame(Start().gameMode);
    BeginMode();
    LogStart();

    MapController& map = *MapController::Instance();
    map.Init();
    if (Ref<CameraController> camera = CameraController::Instance()) camera->UpdateBoundCamera(map.offset, map.size);
    ChangeHero(FirstHero(), map.HeroSpawnPosition(), false);
    if (!player) return LeaveWithoutMap();
    player->SetFlipCharacter(map.isLeftHero);
    player->childDirection->SetActive(false);  // hides the hero until the loading screen has faded
    if (Start().gameMode == GameMode::Arena && ArenaManager::Instance()) ArenaManager::Instance()->Init();
    if (!PanelLoading::Instance()) return HandleOnFadeInComplete();
    GameSetup::SetIsPause(true, *this);  // pauses the battle while the loading screen hides it
}

void BattleManager::LeaveWithoutMap() {
    Log::Error("[Battle] Need MapController");
    isComplete = isEnded = true;
    if (!PanelLoading::Instance()) return;
    PanelLoading::Instance()->LoadScene("MenuScene",
                                        [] { MenuManager::Instance()->ShowPopupInfo(GameLocalize::GetText("common/error")); });
}

// ---- the start of each mode

void BattleManager::BeginMode() {
    using enum QuestTagetType;
    switch (Start().gameMode) {
        case GameMode::Campaign:
            if (isPlayingTutorial) break;
            DailyQuestManger::Instance().TriggerQuest(PlayCampaign, 1, true);
            WeeklyQuestManger::Instance().TriggerQuest(PlayCampaign, 1, true);
            break;
        case GameMode::DailyDungeon:
            dungeonData = &Start().GetDailyDungeonData();
            BaseQuestManager::TriggerQuest(PlayDailyDungeon, 1, true);
            break;
        case GameMode::Survival:
            PlayerSave().EventOnlineRoamingData().survivalUserData.UseStamina();
            PlayerSave().EventOnlineRoamingData().SaveData(false, true);
            BaseQuestManager::TriggerQuest(PlaySurvival, 1, true);
            break;
        case GameMode::Arena:
            DataUtility::AddSpentData(BaseItem(1, ItemType::ArenaStamina), "arena_battle", true);
            PlayerSave().CurrencyRoammingData().SaveData(false, true);
            ArenaService::Instance().StartBattle();
            BaseQuestManager::TriggerQuest(PlayArena, 1, true);
            break;
        default: break;
    }
}

void BattleManager::LogStart() {
    int64_t battleId = Start().analyticsBattleId = GameSetup::Time().NowInMiniSeconds();
    GameAnalytics::LevelStart(Start().gameMode, battleId);
    for (UnitType hero : Start().Heroes()) {
        UnitUserData& record = PlayerSave().UnitRoamingData().GetUnit(hero)->RefreshEquipments();
        GameAnalytics::BattleInfo(battleId, int(hero), record.level, record.equipments, record.skillSelects);
    }
    PlayerSave().AnalyticsRoamingData().AddNumberPlay(Start().CalculateStageId());
}

// ---- the map: scenery, and what happens in it

bool BattleManager::Place(const std::string& path, const std::string& pathAbove) {
    const SceneObject* found = Templates::Load(path);
    const SceneObject* above = pathAbove.empty() ? nullptr : Templates::Load(pathAbove);
    SceneObject& parent = *Object().Parent();
    if (found) Templates::Copy(*found, above ? Templates::Copy(*above, parent) : parent);
    return found;
}

bool BattleManager::LoadEnvironment() {
    if (Scenes::Active() != "BattleScene") return true;  // a map's own scene was started, which contains the scenery
    const std::string& mapTest = GameData::Instance().mapTest;
    if (GameSetup::IsTest() && !mapTest.empty()) {
        auto stage = BattleStartData::ParseStageName(mapTest);
        if (stage) return Place(BattleStartData::GetEnvironment(stage->first, stage->second, CampaignType::Normal));
        return Scenes::Add(mapTest);
    }
    if (isPlayingTutorial) return Scenes::Add("Map_Tut") != nullptr;
    bool isCampaign = Start().gameMode == GameMode::Campaign;
    return Place(BattlePaths::Environment(), isCampaign ? BattleStartData::GetLight(Start().MapID(), Start().ChapterMode()) : "");
}

bool BattleManager::CreateMapGD() {
    if (MapController::Instance()) return true;  // the scenery already contains the map
    if (Place(BattlePaths::Map())) return true;
    bool isStage = Start().gameMode == GameMode::Campaign && Start().campaignType == CampaignType::Normal;
    return isStage && Place(PathConstants::CampaignGD(0, 0, ChapterMode::Normal, CampaignType::Normal));
}

// ---- when the loading screen fades

void BattleManager::HandleOnFadeInComplete() {
    if (!player) return;
    GameSetup::SetIsPause(false, *this);
    if (Start().gameMode != GameMode::Arena) SetActiveInputController(true, *this);
    if (PanelLoading::Instance()) PanelLoading::Instance()->FadeOut(1, {this, &BattleManager::ShowHero});
    else ShowHero();
}
void BattleManager::ShowHero() {
    if (!player) return;
    player->childDirection->SetActive(true);
    Delay(0.05, {this, &BattleManager::BeginHero});
}
void BattleManager::BeginHero() {
    if (!player) return;
    player->Init();
    OnHeroAppear(*player);
}

// ---- heroes

UnitType BattleManager::FirstHero() const {
    if (Start().gameMode == GameMode::EquipmentTrial) return DataUtility::GetUnit(GameData::Instance().weaponEquipmentTrial);
    if (Start().gameMode == GameMode::TryHero) return GameData::Instance().unitTryHero;
    return PlayerSave().CampaignRoamingData().primaryHero;
}

std::shared_ptr<CalculateUnitData> BattleManager::NumbersOf(UnitType unitType) const {
    GameData& data = GameData::Instance();
    if (isPlayingTutorial) return data.GetCalculateUnitTutorial(unitType, BaseData::Instance().CampaignData().levelHeroTutorial);
    if (Start().gameMode == GameMode::TryHero)
        return data.GetCalculateUnitTutorial(unitType, ConfigConstants::Instance().LevelUnitInModeTryHero);
    if (Start().gameMode == GameMode::EquipmentTrial) return data.GetCalculateUnitEquipmentTrial();
    return data.GetCalculateUnit(unitType);
}

// Restores the health and cooldowns of a hero who has waited while the other one fought.
static void Restore(DynamicUnit& hero, const BattleSubUnitData& left) {
    hero.SetHealth(left.health);
    int i = 0;
    for (ISkill& skill : hero.Skills()) {
        if (size_t(i) >= left.timeEndCooldowns.size()) break;
        const BattleUnitSkillCooldownData& cooldown = left.timeEndCooldowns[size_t(i++)];
        if (!skill.isReady) continue;  // skips locked passive skills: the end of a cooldown would unlock them
        skill.SetCurrentStack(cooldown.stack);
        skill.CalculateStack(cooldown.endCooldown);
        // If the skill has gained a charge while the hero waited, its next cooldown has begun. Setting the old one again would
        // add another charge.
        if (skill.currentCoolDownStack == cooldown.stack) skill.SetCooldown(float(cooldown.endCooldown - Clock::now));
    }
}
static BattleSubUnitData Leave(const DynamicUnit& hero) {
    BattleSubUnitData left{hero.unitType, hero.Health(), {}, true};
    for (ISkill& skill : hero.Skills()) left.timeEndCooldowns.push_back({skill.timeEndCooldown, skill.currentCoolDownStack});
    return left;
}

// Puts a hero who has just entered the battle into the idle or falling animation.
static void SupportRevive(DynamicUnit& hero) {
    if (auto* known = dynamic_cast<BaseHero*>(&hero)) known->SupportRevive();
}

void BattleManager::ChangeHero(UnitType unitType, Vector2 position, bool isImmortal) {
    std::shared_ptr<CalculateUnitData> numbers = NumbersOf(unitType);
    DynamicUnit* hero = numbers ? UnitManager::Instance()->SpawnUnit(TeamType::Ally, numbers, position) : nullptr;
    if (!hero) return;
    if (Start().gameMode == GameMode::TryHero) {
        hero->SetData(numbers, true);
        hero->Init();
    }
    if (subUnitData.unitType == unitType && subUnitData.canSetStats) Restore(*hero, subUnitData);
    if (isImmortal) hero->SetIsImmortal(true, 1);
    hero->CalculateCooldown();

    if (player) subUnitData = Leave(*player);
    else {
        const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
        subUnitData = {unitType == campaign.primaryHero ? campaign.secondaryHero : campaign.primaryHero, 1, {}, false};
    }
    player = hero;
    hero->SetOrderLayer(3);  // draws the hero in front of enemies and other heroes
    hero->OnTakeDamage += {this, &BattleManager::HandleOnTakeDamage};
    if (!heroes.Contains(*hero)) heroes.Add(*hero);
    if (Ref<CameraController> camera = CameraController::Instance()) camera->Init(*hero);
    BattleEventManager::OnPlayerChangeHero(*hero);
    Delay(2.5, {*hero, [](DynamicUnit& hero) { SupportRevive(hero); }});
    if (SetEquipments* sets = GetSetEquipments(); sets && player.As<BaseHero>()) sets->Init(*player.As<BaseHero>());
}

bool BattleManager::IsPlayer(const DynamicUnit* unit) {
    Ref<BattleManager> battle = Instance();
    return unit && battle && battle->player == unit;
}

SetEquipments* BattleManager::GetSetEquipments() const {
    SceneObject* holder = Object().Find("setEquipments");
    return holder ? holder->Get<SetEquipments>() : nullptr;
}

void BattleManager::ChangeHeroUI(bool isImmortal) {
    if (!player || !subUnitData.IsAlive()) return;
    isChangingHero = true;
    Delay(0.1, {this, &BattleManager::EndChangingHero});
    Ref<DynamicUnit> old = player;
    old->RemoveAllEffectDebuff();
    ChangeHero(subUnitData.unitType, old->Position(), isImmortal);
    if (player == old) return;
    old->SetOrderLayer(-1);
    if (auto* hero = player.As<BaseHero>()) hero->OnChangeHeroHandle();
    player->SetFlipCharacter(old->IsLeft());
    player->UpdateShowShadow();
    Delay(0.1, {*player, [](DynamicUnit& hero) { SupportRevive(hero); }});
    // A dead hero disappears after the death animation.
    Delay(old->isDead ? 3 : 0, {*old, [](DynamicUnit& gone) { gone.SetActive(false); }});
    Start().RequipmentTrigger(StageRequimentType::ChangeHero, 1);
}

// ---- while the battle runs

// timePlaying stops while the player cannot act. A dungeon's time limit is checked in every tick, so that it still holds after a
// revive.
void BattleManager::OnUpdate(Hook hook) {
    if (!isShowHUD) UpdateControls({}, false);    // shows the controls again if what had hidden them was destroyed
    if (!WindowInput::hasPlayer) OnResume(hook);  // opens the pause menu if it could not open when the player was interrupted
    if (!isShowHUD || isComplete) return;
    timePlaying += Clock::delta;
    if (dungeonData && timePlaying >= dungeonData->timeLimitation) CompleteDailyDungeon(true);
}

void BattleManager::SetActiveInputController(bool isActive, Component& by, Action<> complete, bool force) {
    if (isActive) heldBy.Remove(by);
    else if (!heldBy.Contains(by)) heldBy.Add(by);
    UpdateControls(complete, force);
}
void BattleManager::UpdateControls(const Action<>& complete, bool force) {
    bool isIn = heldBy.IsEmpty() && (isShowHUD || !isComplete);
    if (std::exchange(isShowHUD, isIn) == isIn) return complete();
    GameSound::PlaySound(isIn ? SoundType::HUDIn : SoundType::HUDOut);
    if (OnActiveInputController) OnActiveInputController(isIn, force, complete);
    else complete();
}

// Stops a unit's AI and attack, but spares entrance and standby: CancelAttack would replace their animation by the idle one.
void BattleManager::StopEnemy(DynamicUnit& unit) {
    unit.SetCanAI(false);
    if (!unit.IsAnimTag(AnimationTagType::appear)) unit.CancelAttack(true);
}
void BattleManager::SetCanPlayEnemy(bool canAI) {
    canPlayEnemy = canAI;
    for (DynamicUnit& enemy : UnitManager::Instance()->GetEnemies()) {
        if (canAI) enemy.SetCanAI(true);
        else StopEnemy(enemy);
    }
}

void BattleManager::OnResume(Hook) {
    Ref<MenuManager> menu = MenuManager::Instance();
    if (!isComplete && isShowHUD && menu && menu->IsShowingMainMenu()) DataUtility::ShowPopupPause(true);
}

// ---- blood

static const IEffect* Draw(const std::vector<Ref<const IEffect>>& all) {
    return all.empty() ? nullptr : all[size_t(CosmeticRandom::Below(int(all.size())))].Get();
}
const IEffect* BattleManager::GetBloodEffect() const { return Draw(bloodEffects); }
const IEffect* BattleManager::GetBloodGroundEffect() const { return Draw(bloodGroundEffects); }
