#pragma once
#include "engine/core/Type.hpp"
#include "game/config/liveops/EventOnlineType.hpp"

class SurvivalConfigData;
struct UITimeRemain;

// An event with a start and an end, which can be held several times: each time is an edition, or season, with its own
// `seasonId`. Derived classes store what the player has done in it; their keys begin at "10".
class BaseEventOnlineUserData {
public:
    KEYED("00", int64_t, startTime);  // if negative, isOpenEvent alone decides whether the event is open
    KEYED("01", int64_t, endTime);
    KEYED("02", bool, isOpenEvent);
    KEYED("03", EventOnlineType, eventType);  // None until remote configuration has arrived
    KEYED("04", int, seasonId);
    using Progress = std::map<int, std::string>;
    KEYED("05", Progress, pastProgress);  // by seasonId; restored if a wrong clock ended an edition early
    int64_t timeNextSeason = 0;           // start of the next season, for arena and survival
    bool isSyncData = false;              // whether remote configuration has arrived in this run

    virtual ~BaseEventOnlineUserData() = default;
    bool IsOpen() const;
    bool IsOver() const;              // whether the event has ended; false until remote configuration has arrived in this run
    int64_t TimeRemain() const;       // seconds until the end; may be negative
    int64_t TimeResetSeason() const;  // seconds until the next season starts
    // Makes `remain` count down to the event's end, or after that to the next season. Returns the seconds left.
    int64_t SetTimeRemain(UITimeRemain& remain) const;
    int GetSetId() const;  // the event's equipment set

    void SetData(const BaseEventOnlineUserData& item);             // applies remote configuration; does not save
    virtual void SetDataServer(const SurvivalConfigData& config);  // applies the game server's configuration
    virtual void RefreshData() {}                                  // called each day, for gacha events, arena and survival
    static void SaveData(bool canSaveCloud);                       // saves all events

    // Moves rewards that the player has earned and not claimed to EventOnlineRoamingData::unclaimedRewards. Called when the
    // event is over, and before ResetData.
    virtual void PayRewards() {}

protected:
    // Clears the player's progress when a new edition begins. The argument is null if remote configuration starts the edition.
    virtual void ResetData(const SurvivalConfigData*) {}
    // The progress to keep in pastProgress when another edition begins, as text. Empty if the player has done nothing.
    virtual std::string GetProgress() { return {}; }
    virtual void SetProgress(const std::string&) {}

private:
    void BeginEdition(int edition, const SurvivalConfigData* config);
};
