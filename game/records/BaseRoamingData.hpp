// The root of the player's save. Every feature reaches its state through it:
//     BaseRoamingData::Instance()->AccountRoamingData().level
// Include the header of the record that you use.
#pragma once
#include <array>

#include "game/records/saving/ISaveRoamingData.hpp"

// The records in the order in which they are refreshed and saved, with their names in the whole save. Retired names are
// never used again.
// clang-format off
#define PLAYER_RECORDS(X)                                                                                                    \
    X("01", SettingRoammingData) X("02", AnalyticsRoamingData) X("03", CurrencyRoammingData) X("04", UnitRoamingData)        \
    X("05", IAPRoammingData) X("06", AdsRoamingData) X("07", DailyQuestRoamingData) X("08", AchivementRoamingData)           \
    X("09", GachaRoamingData) X("010", AccountRoamingData) X("011", CampaignRoamingData) X("012", AccessoryRoamingData)      \
    X("013", CheckInRoamingData) X("014", GearRoamingData) X("025", RuneRoamingData) X("016", ShopRoamingData)               \
    X("017", EmailRoamingData) X("018", WeeklyQuestRoamingData) X("019", TowerRoamingData) X("020", DailyDungeonRoamingData) \
    X("022", EventOnlineRoamingData) X("023", EquipmentPieceRoamingData) X("024", EquipmentSelectRoamingData)                \
    X("026", EventEquipmentTrialRoamingData) X("027", SkinRoammingData) X("028", QuestBattlePassRoamingData)                 \
    X("030", NewComerRoamingData) X("032", BossRaidRoamingData)
// clang-format on

#define X(key, Name) class Name;
PLAYER_RECORDS(X)
#undef X
struct BaseUserServerData;

class BaseRoamingData {
public:
    static const std::shared_ptr<BaseRoamingData>& Instance();
    static bool IsValidInstance();
    static void SetInstance(std::shared_ptr<BaseRoamingData> root);  // a restored one, or another player's
    static void LoadAndSetData();
    static void ClearData();  // erases everything stored, that of the device too, and begins anew

    // Each record comes into being, with its defaults, when it is first asked for.
#define X(key, Name) \
    ::Name& Name() { return *static_cast<::Name*>(GetRecord(Place::Name).Self()); }
    PLAYER_RECORDS(X)
#undef X

    void RefreshData();
    void RefreshNewDayData();                        // what a new day resets, once the clock is synced
    void SaveData();                                 // queues every record
    void StoreData();                                // writes every record at once, all or none: after a restore
    void DisableSaveData(bool alsoOfDevice = true);  // this is another player's save: it is never written

    std::string GetDataJson() const;                                                 // the whole save, for backups
    static std::shared_ptr<BaseRoamingData> ParseDataJson(const std::string& text);  // none when it is no save
    BaseUserServerData GetServerUserData();  // how the game server and other players know the player

    bool isDataLoaded = false;

private:
    struct Place {
        enum {
#define X(key, Name) Name,
            PLAYER_RECORDS(X)
#undef X
                Count
        };
    };
    ISaveRoamingData& GetRecord(int place);
    void Repair();
    template <class F> void ForEachRecord(F visit);
    std::array<std::shared_ptr<ISaveRoamingData>, Place::Count> records;
};

// Makes a record known to the root; one line in its source file.
#define REGISTER_RECORD(Name)                \
    static const bool is##Name##Registered = \
        RegisterRecord(#Name, []() -> std::shared_ptr<ISaveRoamingData> { return std::make_shared<Name>(); })
bool RegisterRecord(const char* name, std::shared_ptr<ISaveRoamingData> (*make)());

// Short for the root in use. Do not keep the result: a restore replaces the root.
inline BaseRoamingData& PlayerSave() { return *BaseRoamingData::Instance(); }
