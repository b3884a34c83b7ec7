// Cache of the running game; nothing of it is stored.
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
class CustomStatItemData;
class LinkingStateData;
struct Component;
struct EquipmentTrialUserData;
struct EventDispatcher;
struct ServerSurvivalUserData;
enum class DailyDungeonLevel : int;
enum class DailyDungeonType : int;

class GameData : public Singleton<GameData> {
public:
    static inline std::string mapTest;      // the map that a test build opens at once: "Map_3_Stage_12"
    UnitType gearUnitType{};                // whom the player dresses
    std::shared_ptr<BaseItem> hideCheat;    // what the hidden chest of the running battle held; victory brings it
    UnitType unitTryHero = UnitType::None;  // who is tried out
    std::shared_ptr<ServerSurvivalUserData> arenaEnemyData;  // the opponent chosen last; see SetArenaEnemyData
    bool hasShowAdsPlayGame = false;                         // a video paid for the next battle

    void SetArenaEnemyData(std::shared_ptr<ServerSurvivalUserData> enemy);  // also tells the arena service

    void Init();     // begins to listen to what happens to heroes
    void Trigger();  // tells quests, passes and offers how far the player has come. Saves nothing itself.

    // ---- the furthest stage that was won, in the hardest mode
    int chapterMax = 0;
    ChapterMode chapterModeMax{};
    int stageMax = 0;
    void UpdateCampaignMax();
    bool CanActiveDailyDungeon(DailyDungeonType dungeonType, DailyDungeonLevel dungeonLevel) const;

    // ---- the numbers of units, worked out once. None for a unit without a table.
    // A hero is the player's own, at his own level.
    std::shared_ptr<CalculateUnitData> GetCalculateUnit(UnitType unitType, int level = -1);
    std::shared_ptr<CalculateUnitData> GetCalculateUnitTutorial(UnitType unitType,
                                                                int level);  // not cached; wears the player's equipment
    void ChangeSoulStone(const std::vector<CustomStatItemData>& soulStones, const std::vector<UnitType>& heroes);
    int GetPower();                                                // of the two heroes who go into battle
    std::vector<LinkingStateData> GetOrCreateLinkingStat() const;  // what these two give each other
    void ClearCache() { units.clear(); }
    void ClearCacheHero();  // what heroes wear or have learnt has changed

    // ---- the trial of a great set: everything that can be reached, with a weapon that the player chooses
    WeaponType weaponEquipmentTrial = WeaponType::None;
    int setIdEquipmentTrial = 0;
    void UpdateEquipmentTrial();
    EquipmentTrialUserData& EquipmentTrial() const;
    std::shared_ptr<CalculateUnitData> GetCalculateUnitEquipmentTrial() const;

    // ---- what the inventory shows, by grade, slot and stars
    std::array<bool, 6> sortRarity, sortPromote;
    std::array<bool, 7> sortEquipmentType;
    bool IsSortAll(const AccessoryItem& item) const;
    void ResetSort();
    void SelectAllSort() { SetSort(true); }
    void UnselectAllSort() { SetSort(false); }
    bool IsSelectAllSort() const;  // stars aside
    bool IsFiltering() const { return !IsSelectAllSort() || std::ranges::count(sortPromote, false) > 0; }

    // ---- what stands out in lists, because it has just been won. Views that show it listen for the end.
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

    std::map<std::pair<UnitType, int>, std::shared_ptr<CalculateUnitData>> units;  // by type and level
    std::vector<BaseItem> lightItems;
    Ref<EventDispatcher> dispatcher;  // that it listens to
};
