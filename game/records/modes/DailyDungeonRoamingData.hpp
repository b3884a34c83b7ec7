// Open difficulties and daily entries of the daily dungeons.
#pragma once
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/modes/DailyDungeonLevel.hpp"
#include "game/config/modes/DailyDungeonType.hpp"
#include "game/records/Flag.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"

struct DailyDungeonUserData {
    KEYED("00", DailyDungeonType, dungeonType);
    KEYED("01", std::vector<Flag>, levelComplete, 5);  // whether each DailyDungeonLevel is open
    KEYED("02", int, numberKey);                       // entries left today, free or bought
    KEYED("03", int64_t, timeKey);                     // time when the next day's entries are due
    KEYED("04", int, numberKeyPaid);                   // entries that can still be bought today, with a video or gems

    void RefreshData();
    void Refill();  // restores the entries for a new day
    // Whether the difficulty is open. Opens it for good if the position and the player's account level are high enough.
    bool CanActiveLevel(const CampaignRoamingData::Position& position, DailyDungeonLevel dungeonLevel);
    void CheckActiveLevel(const CampaignRoamingData::Position& position);  // calls CanActiveLevel for each difficulty
    int GetLevelMaxCanActive() const;  // the hardest open difficulty, Hard at most; -1 if none is open
    void UseKeyOrKeyPad();             // takes away one of today's entries
    void AddKey();                     // call it when an additional entry was bought
    bool CanShowNoti() const { return levelComplete[0] && (numberKey > 0 || numberKeyPaid > 0); }
};

class DailyDungeonRoamingData : public RoamingData<DailyDungeonRoamingData> {
public:
    KEYED("00", std::vector<std::shared_ptr<DailyDungeonUserData>>, dungeons);

    DailyDungeonUserData& GetOrCreateDungeons(DailyDungeonType type);
    void OpenLevels();  // opens the difficulties that the player has reached
    void CheatKey();    // refills the entries of all dungeons, for developers; does not save
    void Repair() override;
    void RefreshData() override;
};
