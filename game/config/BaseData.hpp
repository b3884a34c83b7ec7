// Access to the game's tables: BaseData::Instance().CampaignData(). Each table is read on first use and stays in memory.
// Include the header of the table that you use.
#pragma once
#include <functional>

#include "engine/core/Type.hpp"
#include "game/core/Singleton.hpp"
#include "game/core/constants/UnitType.hpp"

struct Sprite;
struct TableClass;

// clang-format off
#define GAME_TABLES(X)                                                                                                         \
    X(AccessoryData, AccessoryTable, "Accessory") X(CampaignData, CampaignTable, "CampaignData")                               \
    X(LinkingData, LinkingTable, "LinkingData") X(EnhanceData, EnhanceTable, "EnhanceData") X(StatData, StatTable, "StatData") \
    X(RuneData, RuneTable, "RuneData") X(GachaData, GachaTable, "GachaData") X(RewardsData, RewardsTable, "RewardsData")       \
    X(ShopData, ShopTable, "ShopData") X(GearData, GearTable, "GearData") X(EmailData, EmailTable, "EmailData")                \
    X(AccountData, AccountTable, "AccountData") X(ReforgeData, ReforgeTable, "ReforgeData")                                    \
    X(RefiningData, RefiningTable, "RefiningData") X(AwakenData, AwakenTable, "AwakenData")                                    \
    X(SmeltingData, SmeltingTable, "SmeltingData") X(CheckInData, CheckInTable, "CheckInData")                                 \
    X(ToolMapData, ToolMapTable, "ToolMapData") X(BlacksmithData, BlacksmithTable, "BlacksmithData")                           \
    X(AchivementData, AchivementTable, "AchivementData") X(DailyQuestData, DailyQuestTable, "DailyQuestData")                  \
    X(WeeklyQuestData, WeeklyQuestTable, "WeeklyQuestData") X(TowerData, TowerTable, "TowerData")                              \
    X(AdsData, AdsTable, "AdsData") X(SellItemData, SellItemTable, "SellItemData") X(FeatureData, FeatureTable, "FeatureData") \
    X(DailyDungeonData, DailyDungeonTable, "DailyDungeonData") X(SurvivalData, SurvivalTable, "SurvivalData")                  \
    X(LanguageData, LanguageTable, "LanguageData") X(ArenalData, ArenaTable, "ArenalData")                                     \
    X(RandomEquipmentTypeData, RandomEquipmentTypeTable, "RandomEquipmentTypeData")                                            \
    X(RandomEquipmentData, RandomEquipmentTable, "RandomEquipmentData") X(SkinData, SkinTable, "SkinData")                     \
    X(QuestBattlePassData, QuestBattlePassTable, "QuestBattlePassData") X(NewComerData, NewComerTable, "NewComerData")         \
    X(BossRaidData, BossRaidTable, "BossRaidData")
// clang-format on

#define X(Property, Table, file) class Table;
GAME_TABLES(X)
#undef X
class UnitTable;
class BaseItem;
enum class UnlockFeatureType : int;
enum class EffectType : int;
enum class ItemType : int;
enum class StatType : int;
enum class GradeType : int;

class BaseData : public Singleton<BaseData, Lasts::Always> {
public:
    // Tables ship with the game. When one is missing, the call throws.
#define X(Property, Table, file) \
    Table& Property() { return *static_cast<Table*>(GetTable("Data/" file)); }
    GAME_TABLES(X)
#undef X
    UnitTable* UnitData(UnitType unitType);  // null for a unit without a table

    void RefreshData();  // call it when remote configuration has arrived: refreshes all tables that use it

    // Tables by path; null if the table has another class than asked for. isCache: whether the table stays in memory.
    template <class T> std::shared_ptr<T> GetData(const std::string& path) {  // returns only tables that are loaded
        return std::static_pointer_cast<T>(GetData(path, DataTypeOf<T>::value));
    }
    template <class T> std::shared_ptr<T> GetDataFromResources(const std::string& path, bool isCache) {
        return std::static_pointer_cast<T>(GetDataFromResources(path, DataTypeOf<T>::value, isCache));
    }
    template <class T> std::vector<std::shared_ptr<T>> GetAllDataFromResources(const std::string& path, bool isCache) {
        std::vector<std::shared_ptr<T>> all;
        for (const auto& each : GetAllDataFromResources(path, DataTypeOf<T>::value, isCache))
            all.push_back(std::static_pointer_cast<T>(each));
        return all;
    }
    // References to a table that is replaced or cleared become invalid. Storing null removes the entry.
    template <class T> void SetData(const std::string& path, std::shared_ptr<T> table) {
        SetData(path, DataTypeOf<T>::value, std::move(table));
    }
    void ClearCache();

    // Icons and other sprites. Null when the atlas lacks one.
    const Sprite* GetSpriteAtlas(std::string_view atlasName, std::string_view spriteName) const;
    const Sprite* GetIcon(const BaseItem& item) const;
    const Sprite* GetIconDetail(const BaseItem& item) const;  // the icon depends on the item's quantity
    const Sprite* GetIconAvatar(int index);
    const Sprite* GetUnlockFeatured(UnlockFeatureType feature) const;
    const Sprite* GetEffectIcon(EffectType effect) const;
    const Sprite* GetCountry(const std::string& country) const;
    const Sprite* GetBackgroundShopItem(ItemType item) const;
    const Sprite* GetIconEnemy(UnitType unit) const;
    const Sprite* GetIconBaseHero(UnitType hero, std::string_view nameIcon) const;
    const Sprite* GetIconSkillHero(UnitType hero, int skillIndex) const;
    const Sprite* GetIconSkillHeroBW(UnitType hero, int skillIndex) const;
    const Sprite* GetIconSkillPassiveHero(UnitType hero, int skillIndex) const;
    const Sprite* GetHeroClass(UnitType hero) const { return GetIconBaseHero(hero, "class"); }
    const Sprite* GetIconHero(UnitType hero) const { return GetIconBaseHero(hero, "icon"); }
    const Sprite* GetIconHero2(UnitType hero) const { return GetIconBaseHero(hero, "icon_2"); }
    const Sprite* GetIconHero2BackWhite(UnitType hero) const { return GetIconBaseHero(hero, "icon_2_bw"); }
    const Sprite* GetIconHeroCircel(UnitType hero) const { return GetIconBaseHero(hero, "icon_circle"); }
    const Sprite* GetIconHeroCircelBW(UnitType hero) const { return GetIconBaseHero(hero, "icon_circle_bw"); }
    const Sprite* GetIconHeroDie() const { return GetSpriteAtlas("Heros", "hero_die"); }
    const Sprite* GetBackgroundHero(UnitType hero) const;
    const Sprite* GetBackgroundPassiveHero(UnitType hero) const;
    const Sprite* GetIconStat(StatType stat) const;
    const Sprite* GetGradeBackground(GradeType grade) const;
    const Sprite* GetSkinBorder(GradeType grade) const;

    // Reads one table. Tools and tests replace this function, to read the design sheets instead of the packaged files.
    using Reader = bool (*)(const std::string& path, const DataType& type, void* value);
    static Reader readTable;
    static std::vector<std::string> Paths();            // paths of all tables, including those of units
    std::string GetTableText(const std::string& path);  // the table as JSON text; empty if there is none

private:
    struct Loaded {
        std::shared_ptr<void> table;
        const TableClass* type;
    };
    using Tables = std::vector<std::shared_ptr<void>>;
    std::map<std::pair<std::string, const DataType*>, Tables> folders;
    std::map<std::string, Loaded, std::less<>> tables;
    void* GetTable(std::string_view path);
    const Loaded* Load(std::string_view path);
    std::shared_ptr<void> GetData(const std::string& path, const DataType& type);
    std::shared_ptr<void> GetDataFromResources(const std::string& path, const DataType& type, bool isCache);
    Tables GetAllDataFromResources(const std::string& path, const DataType& type, bool isCache);
    void SetData(const std::string& path, const DataType& type, std::shared_ptr<void> table);
};
