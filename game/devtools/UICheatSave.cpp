// The developer panel's operations on the player's save.
#include "game/config/AccountTable.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/devtools/CheatUtility.hpp"
#include "game/devtools/UICheat.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/RuneType.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/ArenaAchievementManager.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/NewComerDailyQuest.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/AchivementRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/records/saving/AnotherSave.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

// The list comes from GameSetup, so the operations that loop over it need an instance of that.
static const std::vector<UnitType>& OfferedHeroes() { return GameSetup::Instance()->unlockHeroes; }
// Dereferences the result of GetUnit, so it is meant for heroes that have a record.
static UnitUserData& HeroRecord(UnitType hero) { return *PlayerSave().UnitRoamingData().GetUnit(hero); }
static BattlePassUserData& PassRecord(BattlePassType type) { return PlayerSave().ShopRoamingData().GetBattlePass(type); }

static void ReportHeroGrowth() {
    // Cleared first, so that the two checks below can't work from hero values cached before the
    // growth.
    GameData::Instance().ClearCacheHero();
    AchievementManager::Instance().CheckUpdateCharacterLevel();
    AchievementManager::Instance().CheckUpdateCharacterPower();
}

// ---- everything at once

void UICheat::UnlockAll() {
    // The order matters: heroes are granted before AddAll, because its AddLevelHero passes over
    // locked ones, and RefreshPanelMenu is posted last so that the menu is refreshed from the
    // finished state.
    UnlockAllMap();
    GameData::Instance().Trigger();
    for (UnitType hero : OfferedHeroes()) {
        DataUtility::AddData(BaseItem(int(hero), 1, ItemType::Hero), "cheat", true);
        std::vector<int>& selects = HeroRecord(hero).skillSelects;
        // Emptied first because the loop appends: the list ends with exactly four entries, the
        // default choices for slots 0 to 3.
        selects.clear();
        for (int slot = 0; slot < 4; slot++) selects.push_back(DataUtility::GetHeroSkillActiveIndexDefault(hero, slot));
    }
    AddAll();
    PlayerSave().RefreshData();
    PlayerSave().CampaignRoamingData().SaveData(false, true);
    SkipTutorial();
    PostEvent(this, EventID::RefreshPanelMenu);
}

void UICheat::UnlockAllMap() {
    CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    // Missing maps and modes are created on the way. The stage loop includes its upper bound, so a
    // MaxStageInMode of 9 completes ten stages, 0 to 9, in each mode. Saving waits until all are
    // done.
    for (int map = 0; map < GameSetup::OpenChapters(); map++)
        for (ChapterMode mode : ValuesOf<ChapterMode>())
            for (int id = 0; id <= ConfigConstants::Instance().MaxStageInMode; id++) {
                StageUserData& stage = campaign.GetOrCreateMap(map).GetOrCreateChapterMode(mode).GetStage(id);
                stage.isComplete = true;
                stage.CompleteQuests(true, true);
                stage.AddStar(3);
            }
    campaign.SaveData(false, false);
}

void UICheat::AddAll() {
    AddLevelHero(40);
    // Runs after AddLevelHero so that the account takes the raised level: if the first hero goes
    // from 5 to 45, the account is set to 45 too.
    PlayerSave().AccountRoamingData().SetLevel(HeroRecord(ConfigConstants::FirstHero).level);
    PlayerSave().AccountRoamingData().SaveData(false, false);

    BaseItems pack;
    auto add = [&](ItemType type, int quantity, int id = 0, int branch = 0) {
        pack.push_back(std::make_shared<BaseItem>(id, quantity, type, 0, branch));
    };
    add(ItemType::Gem, 5000);
    add(ItemType::Coin, 50000);
    add(ItemType::Stamina, 100);
    // Ids 0 to 2 are separate tickets, so this adds 300 in all.
    for (int id = 0; id <= 2; id++) add(ItemType::Ticket, 100, id);
    add(ItemType::TowerKey, 100);
    add(ItemType::MagicDust, 1000);
    for (const auto& definition : BaseData::Instance().AccessoryData().equipments) pack.push_back(definition);
    for (int id = 0; id <= 5; id++) add(ItemType::EnhancementStones, 100, id);
    // Runes are told apart by branch, not by id, so the enum value goes into the last argument.
    for (RuneType rune : DataUtility::EnumToList<RuneType>()) add(ItemType::Rune, 1, 0, int(rune));
    DataUtility::AddData(pack, "test", true);
    content->SetActive(false);
}

void UICheat::SkipTutorial() {
    PlayerSave().SettingRoammingData().completeTutorial = true;
    PlayerSave().SettingRoammingData().SaveData(false, true);
}

// ---- heroes and equipment

void UICheat::UnlockHeros() {
    for (UnitType hero : OfferedHeroes()) PlayerSave().UnitRoamingData().UnlockUnit(hero);
    PlayerSave().UnitRoamingData().SaveData(false, false);
}

void UICheat::AddLevelHero(int level) {
    // Heroes still locked keep their level. The new level goes through SetLevel instead of being
    // written to the record directly.
    for (UnitType hero : OfferedHeroes())
        if (UnitUserData& record = HeroRecord(hero); record.isUnlocked) record.SetLevel(record.level + level);
    ReportHeroGrowth();
}

void UICheat::AddExp() {
    // Each hero receives as much experience as GetExpNextLevel reports for it at that moment,
    // converted to int.
    for (UnitType hero : OfferedHeroes()) HeroRecord(hero).AddExp(int(HeroRecord(hero).GetExpNextLevel()));
    ReportHeroGrowth();
}

void UICheat::AddLevelAccount() {
    AccountRoamingData& account = PlayerSave().AccountRoamingData();
    // The cap is the table's last index, counted from 0: with 60 rows, 57 + 5 stops at 59, while
    // 50 becomes 55.
    account.SetLevel(std::min(account.level + 5, int(BaseData::Instance().AccountData().levels.size()) - 1));
    // The account pass takes its points from the account level, so this has to follow SetLevel.
    PassRecord(BattlePassType::Account).GetCurrentLevel().point = account.level;
    account.SaveData(false, false);
}

void UICheat::AddLevelSkill() {
    // Adds 10 levels but stops at the row's maximum: with a maximum of 30, level 5 becomes 15 and
    // level 25 becomes 30. The skill is taken by reference, so the change lands in the object
    // passed in.
    auto raise = [](UnitSkillItemData& skill, const SkillItemData& row) {
        skill.level = std::min(skill.level + 10, row.levelMax);
    };
    for (UnitType hero : PlayerSave().UnitRoamingData().GetUnitUnlock()) {
        UnitUserData& record = HeroRecord(hero);
        UnitData* table = record.GetLocalData();
        // A hero without a local table is passed over, as the maximum levels come from there. One
        // slot number serves both the active and the passive skill, each with its own unlock
        // check.
        for (int slot = 0; table && slot < ConfigConstants::Instance().MaxSkillActive; slot++) {
            if (record.IsSkillActiveUnlocked(slot)) raise(record.GetActiveSkill(slot), table->skillsData.GetSkillData(slot));
            if (record.IsSkillPassiveUnlocked(slot))
                raise(record.GetPassiveSkill(slot), table->passiveSkillsData.GetSkillData(slot));
        }
    }
    GameData::Instance().ClearCacheHero();
}

void UICheat::AddLevelEquipment() {
    // Raises only pieces worn by unlocked heroes. The hero cache is dropped afterwards, so that
    // values built from the old levels aren't used again.
    for (UnitType hero : PlayerSave().UnitRoamingData().GetUnitUnlock())
        for (const auto& piece : PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(hero)) piece->SetLevel(piece->level + 5);
    GameData::Instance().ClearCacheHero();
}

void UICheat::ClearEquipment() {
    PlayerSave().AccessoryRoamingData().RemoveallAccessory();
    PlayerSave().AccessoryRoamingData().SaveData(false, false);
}

// ---- modes, passes and quests

void UICheat::AddNumberGacha() {
    GachaRoamingData& gacha = PlayerSave().GachaRoamingData();
    gacha.normalTicket += 50;
    gacha.premiumTicket += 50;
    gacha.SaveData(false, false);
}

void UICheat::AddFloors(int floors) {
    // Shared by both tower buttons, which pass 1 and 10.
    PlayerSave().TowerRoamingData().floorAvailable += floors;
    PlayerSave().TowerRoamingData().SaveData(false, false);
}

void UICheat::AddKeyDungeon() {
    PlayerSave().DailyDungeonRoamingData().CheatKey();
    PlayerSave().DailyDungeonRoamingData().SaveData(false, false);
}

void UICheat::AddSuvivalStamina() { PlayerSave().EventOnlineRoamingData().survivalUserData.CheatAddStamina(); }

void UICheat::AddBattlePassPoint() {
    // The points go to whichever level each pass is on now.
    for (BattlePassType type : ValuesOf<BattlePassType>()) PassRecord(type).GetCurrentLevel().point += 3;
    PlayerSave().ShopRoamingData().SaveData(false, false);
}
void UICheat::AddPointHeroPath() {
    // Writes to level 0 of the Hero4 pass, not to the current level as the other two point
    // operations do.
    PassRecord(BattlePassType::Hero4).GetLevel(0).point += 100;
    PlayerSave().ShopRoamingData().SaveData(false, false);
}
void UICheat::AddPointQuestBattlePass() {
    PassRecord(BattlePassType::Quests).GetCurrentLevel().AddPoint(900, true);
    PlayerSave().ShopRoamingData().SaveData(false, false);
}

void UICheat::CompleteDailyQuest() {
    DailyQuestManger::Instance().ChestCompleteDailyQuest();
    WeeklyQuestManger::Instance().ChestCompleteQuest();
    SurvivalQuestManager::Instance().ChestCompleteQuest();
    ArenaAchievementManager::Instance().ChestCompleteQuest();
    BaseQuestManager::NewComerDailyQuest().ChestCompleteQuest();
}

void UICheat::NextDay() {
    BaseRoamingData& save = PlayerSave();
    // These records are moved on one by one before CheatUtility::NextDay, a call the resource
    // page's button makes as well.
    save.CurrencyRoammingData().ResetTowerTime();
    save.EventOnlineRoamingData().arenaUserData.CheatNextDay();
    save.TowerRoamingData().ChestNextDay();
    // A pack type for which no active card is returned is skipped.
    for (MonthlyPackType type : ValuesOf<MonthlyPackType>())
        if (auto card = save.ShopRoamingData().GetMonthlyPackActives(type)) card->CheatNextDay();
    CheatUtility::NextDay();
}

// ---- wiping

void UICheat::CleanAchievement() { PlayerSave().AchivementRoamingData().CleanData(); }
void UICheat::CleanCampaign() { PlayerSave().CampaignRoamingData().CheatCleanCampaign(); }

void UICheat::OnlyCleanData() {
    AnotherSave::Wipe(true);
    // The flag is cleared after the wipe and then stored, so the wipe can't undo it. PlayerSave()
    // is asked for again instead of being held across the wipe.
    PlayerSave().SettingRoammingData().completeTutorial = false;
    PlayerSave().StoreData();
}
void UICheat::CleanData() { AnotherSave::Wipe(); }
void UICheat::CleanDataSkipTut() { AnotherSave::Wipe(true); }
