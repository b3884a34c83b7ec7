// The one way to the game's tables: BaseData::Instance().CampaignData(). Each is read on first use and kept for the run.
// Include the header of the table that you use.
#pragma once
#include "engine/core/Type.hpp"
#include "game/combat/UnitType.hpp"
#include "game/core/Singleton.hpp"

struct Sprite;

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

class BaseData : public Singleton<BaseData> {
public:
    // Tables ship with the game; without one the call that needs it ends with an error.
#define X(Property, Table, file) \
    Table& Property() { return *static_cast<Table*>(GetTable("Data/" file, #Table)); }
    GAME_TABLES(X)
#undef X
    UnitTable* UnitData(UnitType unitType);  // none for a unit without a table

    void RefreshData();  // applies what remote configuration overrides

    // Where tables come from: their packaged files, unless a tool or a test reads the design sheets themselves.
    using Reader = bool (*)(const std::string& path, std::string_view table, const DataType& type, void* value);
    static Reader readTable;
    static std::vector<std::string> Paths();            // of all tables, those of units included
    std::string GetTableText(const std::string& path);  // as it is packaged; empty when there is none

private:
    struct Loaded {
        std::shared_ptr<void> table;
        const DataType* type;
    };
    std::map<std::string, Loaded, std::less<>> tables;
    void* GetTable(std::string_view path, std::string_view table);
    const Loaded* Load(std::string_view path, std::string_view table);
};

// Makes a table known by its class; one line in its source file.
#define REGISTER_TABLE(Name)                 \
    static const bool is##Name##Registered = \
        RegisterTable(#Name, &DataTypeOf<Name>::value, [] { return std::shared_ptr<void>(std::make_shared<Name>()); })
bool RegisterTable(const char* name, const DataType* type, std::shared_ptr<void> (*make)());
