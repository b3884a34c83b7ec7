#pragma once
#include "game/config/shop/EventGachaType.hpp"
#include "game/records/liveops/EventHero4UserData.hpp"
#include "game/records/liveops/UnclaimedRewards.hpp"
#include "game/records/modes/ArenaUserData.hpp"
#include "game/records/modes/SurvivalUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"
#include "game/records/shop/EventRateUpUserData.hpp"
#include "game/records/shop/LeonardBundleUserData.hpp"

// The season of the quest pass. Its progress is stored in the records of quests and passes.
class EventQuestBattlePass : public BaseEventOnlineUserData {
public:
    KEYED("10", std::vector<BaseItem>, owed);  // only in older saves; EventOnlineRoamingData moves it to unclaimedRewards
    void PayRewards() override;

protected:
    void ResetData(const SurvivalConfigData*) override;
    std::string GetProgress() override;
    void SetProgress(const std::string& text) override;
};

class EventOnlineRoamingData : public RoamingData<EventOnlineRoamingData> {  // the player's part in all events
public:
    KEYED("00", EventRateUpUserData, eventRateUpRoamingData);
    KEYED("01", SurvivalUserData, survivalUserData);
    KEYED("02", ArenaUserData, arenaUserData);
    KEYED("03", LeonardBundleUserData, leonardBundleUserData);
    KEYED("04", EventRateUpUserData, eventGachaVuzozudiRoamingData);
    KEYED("05", EventHero4UserData, eventHero4UserData);
    KEYED("06", ::EventQuestBattlePass, eventQuestBattlePass);
    KEYED("07", EventRateUpUserData, eventGachaDevazaveRoamingData);
    KEYED("08", ::UnclaimedRewards, unclaimedRewards);

    BaseEventOnlineUserData* GetEventData(EventOnlineType type);  // the data of this event; null for None
    EventRateUpUserData* GetEventData(EventGachaType type);

    std::vector<EventRateUpUserData*> GetEventGachaOpens();
    EventRateUpUserData* GetEventGachaOpen();     // the first open gacha event; null if none is open
    EventRateUpUserData* GetEventGachaOpenMax();  // the open gacha event that ends last; null if none is open
    EventRateUpUserData& GetRateUpOffers();       // offers of the open gacha event; if none is open, those of the event RateUp
    bool CanShowNotiGachaEvent();
    // Grants and shows the unclaimed rewards of events, quests and seasons that are over. False if there are none.
    bool HandOverUnclaimed();

    void Repair() override;
    void RefreshData() override;
};
