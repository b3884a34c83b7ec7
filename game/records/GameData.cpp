/*
 * Derives from the save what battles and screens need: the furthest campaign stage, calculated
 * units, the power of the chosen heroes and the equipment for trial battles. Init subscribes to
 * hero and configuration events, whose handlers keep cached units and the trial set current.
 * Trigger passes progress on to quests, passes and offers. Calculated units are cached by type and
 * level; tutorial and trial units are built apart, on records of their own. The inventory's filter
 * and its highlighted items are kept here as well.
 */
#include "game/records/GameData.hpp"

#include <algorithm>

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/LinkingTable.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/NewComerDailyQuest.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventEquipmentTrialRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/services/ArenaService.hpp"

void GameData::SetArenaEnemyData(std::shared_ptr<ServerSurvivalUserData> enemy) {
    arenaEnemyData = std::move(enemy);
    // Clearing the enemy with null keeps the last NearestEnemyId.
    if (arenaEnemyData) ArenaService::Instance().NearestEnemyId = arenaEnemyData->playerId;
}

// ---- events

void GameData::Init() {
    Ref<EventDispatcher> bus = EventDispatcher::Instance();
    // Registers once per dispatcher: a repeated call with the same one would add the listeners
    // twice, while a new dispatcher needs them again.
    if (!bus || bus == dispatcher) return;
    dispatcher = bus;
    bus->RegisterListener(EventID::ChangeEquipmentHero, {this, &GameData::HandleOnChangeEquipmentHero});
    bus->RegisterListener(EventID::ChangeLevelHero, {this, &GameData::HandleOnChangeHero});
    bus->RegisterListener(EventID::ChangeLevelPassiveHero, {this, &GameData::HandleOnChangeHero});
    bus->RegisterListener(EventID::OnRemoteConfigComplete, {this, &GameData::HandleOnRemoteConfigComplete});
    Trigger();
    UpdateEquipmentTrial();
}

void GameData::HandleOnChangeHero(Component*, const std::any& unitType) {
    // The event must carry a UnitType; with other content any_cast throws.
    if (auto unit = GetCalculateUnit(std::any_cast<UnitType>(unitType))) unit->RefreshStats();
}
void GameData::HandleOnChangeEquipmentHero(Component* sender, const std::any& unitType) {
    // The stats are refreshed first, so that the achievement check comes after the new equipment
    // has counted.
    HandleOnChangeHero(sender, unitType);
    AchievementManager::Instance().CheckUpdateCharacterPower();
}
void GameData::HandleOnRemoteConfigComplete() {
    UpdateEquipmentTrial();
    PostEvent(nullptr, EventID::RefreshBadge);
}

// ---- progress

static int MaxStageComplete(int chapter, ChapterMode mode) {
    return PlayerSave().CampaignRoamingData().GetOrCreateMap(chapter).GetOrCreateChapterMode(mode).GetMaxStageComplete();
}

void GameData::UpdateCampaignMax() {
    // These values remain if no stage has been completed.
    chapterMax = stageMax = 0;
    chapterModeMax = ChapterMode::Normal;
    // The search goes from the hardest mode down and from the last open chapter back, so the first
    // hit is the furthest progress. A stage completed in chapter 0 on Hard therefore outranks one
    // in chapter 5 on Normal.
    for (ChapterMode mode : {ChapterMode::Nightmare, ChapterMode::Hard, ChapterMode::Normal})
        for (int chapter = GameSetup::OpenChapters() - 1; chapter >= 0; chapter--)
            if (int stage = MaxStageComplete(chapter, mode); stage >= 0) {
                chapterMax = chapter;
                chapterModeMax = mode;
                stageMax = stage;
                return;
            }
}

bool GameData::CanActiveDailyDungeon(DailyDungeonType dungeonType, DailyDungeonLevel dungeonLevel) const {
    DailyDungeonUserData& dungeon = PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(dungeonType);
    return dungeon.CanActiveLevel({chapterMax, chapterModeMax, stageMax}, dungeonLevel);
}

// Each of the first four chapters has a pass, with a level for each difficulty.
static void UpdateCampaignPasses(int chapterMax, ChapterMode chapterModeMax) {
    for (int mode = 0; mode <= int(chapterModeMax); mode++) {
        // In modes below the furthest one, chapters count up to the open ones, in the furthest
        // only up to chapterMax. With chapterMax 1 in mode 1 and at least four open chapters, mode
        // 0 updates chapters 0 to 3, and mode 1 updates 0 and 1.
        int furthest = mode < int(chapterModeMax) ? GameSetup::OpenChapters() : chapterMax;
        for (int chapter = 0; chapter <= std::min(furthest, 3); chapter++) {
            // Relies on the campaign passes having consecutive values from Campaign1 on.
            BattlePassType pass = BattlePassType(int(BattlePassType::Campaign1) + chapter);
            PlayerSave().ShopRoamingData().GetBattlePass(pass).GetLevel(mode).UpdatePoint(
                mode, MaxStageComplete(chapter, ChapterMode(mode)));
        }
    }
}

void GameData::Trigger() {
    // Must come first: the quest position and the campaign passes below read the three maxima that
    // it sets.
    UpdateCampaignMax();
    // Packs the progress into one number that grows with mode, then chapter, then stage: mode 1,
    // chapter 2, stage 5 gives 10205. Chapter and stage must stay below 100 to keep that order.
    int position = int(chapterModeMax) * 10000 + chapterMax * 100 + stageMax;
    BaseQuestManager::NewComerDailyQuest().TriggerNewComerQuest(QuestTagetType::ClearCampaign, position, true);
    int floor = PlayerSave().TowerRoamingData().floorAvailable;
    BaseQuestManager::TriggerQuest(QuestTagetType::ClearTowerUpToFloor, floor, true);
    BaseQuestManager::TriggerQuest(QuestTagetType::TowerClearWave, floor, true);

    ShopRoamingData& shop = PlayerSave().ShopRoamingData();
    UpdateCampaignPasses(chapterMax, chapterModeMax);
    // The account pass has no points of its own; the account level is copied into it.
    shop.GetBattlePass(BattlePassType::Account).GetCurrentLevel().point = PlayerSave().AccountRoamingData().level;
    // Starts a special offer for players who have played for a while without buying anything.
    if (shop.productIdsPurchase.empty() && DataUtility::IsUnlock_0_14() && !shop.IsActiveNonpayUser() &&
        shop.IsEndTimeFeatured_1_2())
        for (int id : {0, 1}) shop.GetNonpayUser(id).SetActiveFeatured();
    BaseQuestManager::TriggerQuestCompleteDailyQuest();
    shop.CheckAndActiveReforgeBundle();
}

// ---- stats of units

std::shared_ptr<CalculateUnitData> GameData::GetCalculateUnit(UnitType unitType, int level) {
    std::shared_ptr<UnitUserData> record;
    if (GamePlayUtility::IsHero(unitType)) {
        record = PlayerSave().UnitRoamingData().GetUnit(unitType);
        // For a hero the saved level replaces the argument, so after a level-up the lookup uses
        // another key and builds a new unit.
        level = record->level;
    }
    // Creates an empty entry if there is none. The reference lets the last line fill that entry,
    // or replace an outdated unit in it.
    std::shared_ptr<CalculateUnitData>& unit = units[{unitType, level}];
    // After a restore, a cached hero still refers to the replaced save, and must be created again.
    if (unit && (!record || &unit->UserData() == record.get())) return unit;
    UnitTable* table = BaseData::Instance().UnitData(unitType);
    if (!table) return nullptr;
    // Units that are not heroes have no record in the save and get one made from type and level.
    if (!record) record = std::make_shared<UnitUserData>(unitType, level);
    return unit = std::make_shared<CalculateUnitData>(table->unitData, std::move(record));
}

// Builds a new unit on a new record at each call, bypassing the cache, so that the given level
// holds even for a hero and the saved one stays untouched.
std::shared_ptr<CalculateUnitData> GameData::GetCalculateUnitTutorial(UnitType unitType, int level) {
    UnitTable* table = BaseData::Instance().UnitData(unitType);
    return table ? std::make_shared<CalculateUnitData>(table->unitData, std::make_shared<UnitUserData>(unitType, level))
                 : nullptr;
}

void GameData::ClearCacheHero() {
    // Other units can stay, since their records come from type and level and not from the save.
    std::erase_if(units, [](const auto& entry) { return GamePlayUtility::IsHero(entry.first.first); });
}

void GameData::ChangeSoulStone(const std::vector<CustomStatItemData>& soulStones, const std::vector<UnitType>& heroes) {
    // Changes the cached units themselves, so later callers of GetCalculateUnit see the stones,
    // too.
    for (UnitType hero : heroes)
        if (auto unit = GetCalculateUnit(hero)) unit->SetSoulStones(soulStones);
}

// Adds up the two chosen heroes, counting 0 for an empty place or a hero without a table. The sum
// is also written to lastPower, so the call changes the save's data.
int GameData::GetPower() {
    const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    int power = 0;
    for (UnitType hero : {campaign.primaryHero, campaign.secondaryHero})
        if (auto unit = hero == UnitType::None ? nullptr : GetCalculateUnit(hero)) power += unit->GetPower();
    PlayerSave().AccountRoamingData().lastPower = power;
    return power;
}

std::vector<LinkingStateData> GameData::GetOrCreateLinkingStat() const {
    auto primary = PlayerSave().CampaignRoamingData().UnitPrimary(),
         secondary = PlayerSave().CampaignRoamingData().UnitSecondary();
    // Linking stats need a pair; with one hero there are none.
    if (!primary || !secondary) return {};
    return BaseData::Instance().LinkingData().GetReached(*primary, *secondary);
}

// ---- trial battles with an event's equipment set

void GameData::UpdateEquipmentTrial() {
    // Without such an event the previous set stays selected.
    if (const EventRateUpUserData* event = PlayerSave().EventOnlineRoamingData().GetEventGachaOpenMax())
        setIdEquipmentTrial = event->GetSetId();
}
EquipmentTrialUserData& GameData::EquipmentTrial() const {
    return PlayerSave().EventEquipmentTrialRoamingData().GetEquipmentTrial(setIdEquipmentTrial);
}

// Builds one piece of the set for each slot, at the highest level. The result is shorter than six
// if the set has nothing for a slot.
static AccessoryItems WholeSet(int setId, WeaponType weapon) {
    using enum EquipmentType;
    AccessoryItems pieces;
    for (EquipmentType slot : {Weapon, Amulet, Armor, Boots, Helm, Rings}) {
        BaseEquipments kinds = BaseData::Instance().AccessoryData().GetSetEquipments(setId, slot);
        // Only the weapon must match the wanted type; other slots take the first kind listed.
        auto kind = std::ranges::find_if(kinds, [&](auto& kind) { return slot != Weapon || kind->weaponType == weapon; });
        if (kind == kinds.end()) continue;
        pieces.push_back(std::make_shared<AccessoryItem>(**kind));
        pieces.back()->SetLevel(ConfigConstants::Instance().MaxLevelEquipment);
    }
    return pieces;
}

std::shared_ptr<CalculateUnitData> GameData::GetCalculateUnitEquipmentTrial() const {
    // The weapon chosen for the trial decides which hero fights.
    UnitType hero = DataUtility::GetUnit(weaponEquipmentTrial);
    UnitTable* table = BaseData::Instance().UnitData(hero);
    if (!table) return nullptr;
    UnitData& data = table->unitData;
    // The configured level is capped by what the hero can reach: 80 configured with a maximum of
    // 60 gives 60.
    int level = std::min(ConfigConstants::Instance().LevelUnitInModeEquipmentTrial, data.GetMaxLevel());
    // A record of its own, so that the maximum skills and lent equipment set below never reach the
    // player's saved hero.
    auto record = std::make_shared<UnitUserData>(hero, level);
    for (const auto& skill : data.skillsData.skills) record->GetActiveSkill(skill->id).level = skill->levelMax;
    for (const auto& skill : data.passiveSkillsData.skills) record->GetPassiveSkill(skill->id).level = skill->levelMax;
    record->skillSelects = DataUtility::GetHeroSkillActiveDefault(hero);
    record->equipments = WholeSet(setIdEquipmentTrial, weaponEquipmentTrial);
    return std::make_shared<CalculateUnitData>(data, record, record->equipments);
}

// ---- the inventory's filter, and new items

bool GameData::IsSortAll(const AccessoryItem& item) const {
    // An item is shown only if its grade, type and promotion are all switched on. The values serve
    // as indexes, so each must lie within its array.
    return sortRarity[size_t(item.GradeType())] && sortEquipmentType[size_t(item.EquipmentType())] &&
        sortPromote[size_t(item.mainStats.promote)];
}
// Leaves the promotion filter as it is; ResetSort switches that on as well.
void GameData::SetSort(bool isShown) {
    sortRarity.fill(isShown);
    sortEquipmentType.fill(isShown);
}
void GameData::ResetSort() {
    SetSort(true);
    sortPromote.fill(true);
}
bool GameData::IsSelectAllSort() const {
    // Promotion is not considered, so the result can be true while that filter still hides items.
    return !std::ranges::count(sortRarity, false) && !std::ranges::count(sortEquipmentType, false);
}

bool GameData::IsHightItem(const BaseItem& item) const {
    // Compares with IsSame instead of by address, so another object for the same item also counts
    // as highlighted.
    return std::ranges::any_of(lightItems, [&](const BaseItem& light) { return light.IsSame(item); });
}
void GameData::ClearLightItems() {
    lightItems.clear();
    // Called after the list is emptied, so that listeners asking IsHightItem already get false.
    OnClearLightItems();
}
