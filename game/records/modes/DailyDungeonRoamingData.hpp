#pragma once
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/modes/DailyDungeonLevel.hpp"
#include "game/config/modes/DailyDungeonType.hpp"
#include "game/records/Flag.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"

struct DailyDungeonUserData {
    KEYED("00", DailyDungeonType, dungeonType);
    KEYED("01", std::vector<Flag>, levelComplete, 5);  // which DailyDungeonLevels are open
    KEYED("02", int, numberKey);                       // free entries left today
    KEYED("03", int64_t, timeKey);                     // after it, the next day's are due
    KEYED("04", int, numberKeyPaid);                   // further ones, each for a video or gems

    void RefreshData();
    void Refill();  // to a day's entries
    // Opens the difficulty, for good, when the player has come far enough.
    bool CanActiveLevel(const CampaignRoamingData::Position& position, DailyDungeonLevel dungeonLevel);
    void CheckActiveLevel(const CampaignRoamingData::Position& position);  // the same for every difficulty
    int GetLevelMaxCanActive() const;                                      // up to Hard; -1 when none is open
    void UseKeyOrKeyPad();
    void AddKey();  // a paid entry was paid for
    bool CanShowNoti() const { return levelComplete[0] && (numberKey > 0 || numberKeyPaid > 0); }
};

// The dungeons that pay once a day.
class DailyDungeonRoamingData : public RoamingData<DailyDungeonRoamingData> {
public:
    KEYED("00", std::vector<std::shared_ptr<DailyDungeonUserData>>, dungeons);

    DailyDungeonUserData& GetOrCreateDungeons(DailyDungeonType type);
    void CheatKey();  // for developers: refills the entries of every dungeon; saves nothing
    void Repair() override;
    void RefreshData() override;
};
