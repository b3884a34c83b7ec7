#pragma once
#include "game/config/shop/EventGachaType.hpp"
#include "game/records/liveops/EventHero4UserData.hpp"
#include "game/records/modes/ArenaUserData.hpp"
#include "game/records/modes/SurvivalUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"
#include "game/records/shop/EventRateUpUserData.hpp"
#include "game/records/shop/LeonardBundleUserData.hpp"

// The season of the quest pass. Its progress is stored in the records of quests and passes.
class EventQuestBattlePass : public BaseEventOnlineUserData {
public:
    KEYED("10", std::vector<BaseItem>, owed);  // unclaimed rewards of past seasons

    bool HandOver();  // grants and shows the owed rewards; false if there are none

protected:
    void ResetData(const SurvivalConfigData*) override;
    void PayRewards() override;
    std::string GetProgress() override;
    void SetProgress(const std::string& text) override;
};

// All timed events.
class EventOnlineRoamingData : public RoamingData<EventOnlineRoamingData> {
public:
    KEYED("00", EventRateUpUserData, eventRateUpRoamingData);
    KEYED("01", SurvivalUserData, survivalUserData);
    KEYED("02", ArenaUserData, arenaUserData);
    KEYED("03", LeonardBundleUserData, leonardBundleUserData);
    KEYED("04", EventRateUpUserData, eventGachaVuzozudiRoamingData);
    KEYED("05", EventHero4UserData, eventHero4UserData);
    KEYED("06", ::EventQuestBattlePass, eventQuestBattlePass);
    KEYED("07", EventRateUpUserData, eventGachaDevazaveRoamingData);

    BaseEventOnlineUserData* GetEventData(EventOnlineType type);  // null for None
    EventRateUpUserData* GetEventData(EventGachaType type);

    std::vector<EventRateUpUserData*> GetEventGachaOpens();
    EventRateUpUserData* GetEventGachaOpen();     // the first open one; null if none is open
    EventRateUpUserData* GetEventGachaOpenMax();  // the one that ends last
    EventRateUpUserData& GetRateUpOffers();       // offers of the open event, or of the first one if none is open
    bool CanShowNotiGachaEvent();

    void RefreshData() override;
};
