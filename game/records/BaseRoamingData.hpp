// The root of the player's save. All features access their state through it:
//     BaseRoamingData::Instance()->AccountRoamingData().level
// Include the header of the record that you use.
#pragma once
#include <array>

#include "game/records/saving/ISaveRoamingData.hpp"

// All records, in the order in which they are refreshed and saved, with their keys in the save. Never reuse a retired key.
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
    static void SetInstance(std::shared_ptr<BaseRoamingData> root);  // in a running game, call AnotherSave::Adopt instead
    static void LoadAndSetData();
    static void ClearData();  // erases all stored data, including PrefsRoamingData, and starts a new save

    // Each record is created, with its defaults, on first access.
#define X(key, Name) \
    ::Name& Name() { return *static_cast<::Name*>(GetRecord(Place::Name).Self()); }
    PLAYER_RECORDS(X)
#undef X

    void RefreshData();
    void RefreshNewDayData();                        // resets all daily values; GameDay calls it when a day begins
    void SaveData();                                 // queues all records for saving
    void StoreData();                                // writes all records now, in one transaction
    void DisableSaveData(bool alsoOfDevice = true);  // stops saving; alsoOfDevice: stops saving PrefsRoamingData, too

    std::string GetDataJson() const;                                                 // the whole save, for backups
    static std::shared_ptr<BaseRoamingData> ParseDataJson(const std::string& text);  // null if the text contains no save
    BaseUserServerData GetServerUserData();  // the part that the game server and other players see

    bool isDataLoaded = false;  // set by SetInstance; until then, RefreshNewDayData does nothing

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

// The current root. Do not keep the reference: a restore replaces the root.
inline BaseRoamingData& PlayerSave() { return *BaseRoamingData::Instance(); }
