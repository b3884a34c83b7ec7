// State and caches of the running game that are not saved.
#pragma once
#include <any>
#include <array>

#include "engine/core/Action.hpp"

#include "game/config/modes/ChapterMode.hpp"
#include "game/core/Singleton.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/WeaponType.hpp"

class AccessoryItem;
class CalculateUnitData;
class Component;
class CustomStatItemData;
class LinkingStateData;
struct EquipmentTrialUserData;
struct EventDispatcher;
struct ServerSurvivalUserData;
enum class DailyDungeonLevel : int;
enum class DailyDungeonType : int;

class GameData : public Singleton<GameData> {
public:
    static inline std::string mapTest;      // the map that a test build opens directly: "Map_3_Stage_12"
    UnitType gearUnitType{};                // the hero shown on the equipment screen
    std::shared_ptr<BaseItem> hideCheat;    // the item from the hidden chest of the running battle; granted on victory
    UnitType unitTryHero = UnitType::None;  // the hero of a trial battle
    std::shared_ptr<ServerSurvivalUserData> arenaEnemyData;  // the chosen arena opponent; set it with SetArenaEnemyData
    bool hasShowAdsPlayGame = false;                         // the player has watched a video to enter the next battle

    void SetArenaEnemyData(std::shared_ptr<ServerSurvivalUserData> enemy);  // also sets ArenaService::NearestEnemyId

    void Init();     // subscribes to the events that report changed heroes
    void Trigger();  // reports the player's progress to quests, passes and offers

    // ---- the furthest stage won, on the hardest difficulty played
    int chapterMax = 0;
    ChapterMode chapterModeMax{};
    int stageMax = 0;
    void UpdateCampaignMax();
    bool CanActiveDailyDungeon(DailyDungeonType dungeonType, DailyDungeonLevel dungeonLevel) const;

    // ---- stats of units, cached; null for a unit without a table
    // For a hero, `level` is ignored: the result has the level and equipment of the player's hero.
    std::shared_ptr<CalculateUnitData> GetCalculateUnit(UnitType unitType, int level = -1);
    // A hero at the given level, for the tutorial. It has the equipment of the player's hero, and is not cached.
    std::shared_ptr<CalculateUnitData> GetCalculateUnitTutorial(UnitType unitType, int level);
    // Replaces the bonuses that these heroes get from the soul stones of a survival run.
    void ChangeSoulStone(const std::vector<CustomStatItemData>& soulStones, const std::vector<UnitType>& heroes);
    int GetPower();                                                // power of the two heroes chosen for battle
    std::vector<LinkingStateData> GetOrCreateLinkingStat() const;  // bonuses that the two chosen heroes give each other
    void ClearCache() { units.clear(); }
    void ClearCacheHero();  // call it after a change to a hero's equipment or skills

    // ---- trial battles with an event's equipment set: hero, skills and pieces have their highest levels
    WeaponType weaponEquipmentTrial = WeaponType::None;
    int setIdEquipmentTrial = 0;
    void UpdateEquipmentTrial();
    EquipmentTrialUserData& EquipmentTrial() const;
    std::shared_ptr<CalculateUnitData> GetCalculateUnitEquipmentTrial() const;

    // ---- the inventory's filter, by grade, slot and stars
    std::array<bool, 6> sortRarity, sortPromote;
    std::array<bool, 7> sortEquipmentType;
    bool IsSortAll(const AccessoryItem& item) const;  // whether the filter shows the item
    void ResetSort();
    void SelectAllSort() { SetSort(true); }
    void UnselectAllSort() { SetSort(false); }
    bool IsSelectAllSort() const;  // whether all grades and slots are selected; stars do not matter
    bool IsFiltering() const { return !IsSelectAllSort() || std::ranges::count(sortPromote, false) > 0; }

    // ---- new items, which lists highlight. Views that show them subscribe to OnClearLightItems.
    void SetHighItem(const BaseItem& item) { lightItems.push_back(item); }
    bool IsHightItem(const BaseItem& item) const;
    void ClearLightItems();
    Action<> OnClearLightItems;

    GameData() { ResetSort(); }

private:
    void HandleOnChangeHero(Component* sender, const std::any& unitType);
    void HandleOnChangeEquipmentHero(Component* sender, const std::any& unitType);
    void HandleOnRemoteConfigComplete();
    void SetSort(bool isShown);

    std::map<std::pair<UnitType, int>, std::shared_ptr<CalculateUnitData>> units;  // cached units, by type and level
    std::vector<BaseItem> lightItems;
    Ref<EventDispatcher> dispatcher;  // the dispatcher to which Init has subscribed
};
