#pragma once
#include "game/config/shop/EventGachaType.hpp"
#include "game/records/liveops/EventHero4UserData.hpp"
#include "game/records/modes/ArenaUserData.hpp"
#include "game/records/modes/SurvivalUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"
#include "game/records/shop/EventRateUpUserData.hpp"
#include "game/records/shop/LeonardBundleUserData.hpp"

// The season of the quest pass. Progress stands with the quests and the passes.
class EventQuestBattlePass : public BaseEventOnlineUserData {
public:
    KEYED("10", std::vector<BaseItem>, owed);  // reached in a season that has ended, and not claimed

    bool HandOver();  // grants and shows it; false when there is nothing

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
    EventRateUpUserData* GetEventGachaOpen();     // the first; null when none is open
    EventRateUpUserData* GetEventGachaOpenMax();  // the one that stays longest
    EventRateUpUserData& GetRateUpOffers();       // those of the open one; without any, of the first
    bool CanShowNotiGachaEvent();

    void RefreshData() override;
};
