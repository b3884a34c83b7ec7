#pragma once
#include "engine/core/Type.hpp"
#include "game/config/liveops/EventOnlineType.hpp"

class SurvivalConfigData;
struct UITimeRemain;

// A timed event: when it runs, and which edition or season of it. Times are seconds. Classes that derive from it keep what
// the player has done there; their numbers begin at "10".
class BaseEventOnlineUserData {
public:
    KEYED("00", int64_t, startTime);  // negative: the flag alone decides
    KEYED("01", int64_t, endTime);
    KEYED("02", bool, isOpenEvent);
    KEYED("03", EventOnlineType, eventType);  // None until remote configuration has told of it
    KEYED("04", int, seasonId);
    using Progress = std::map<int, std::string>;
    KEYED("05", Progress, pastProgress);  // by edition: one that ended by a wrong clock comes back
    int64_t timeNextSeason = 0;           // of arena and survival
    bool isSyncData = false;              // remote configuration told of it in this run

    virtual ~BaseEventOnlineUserData() = default;
    bool IsOpen() const;
    int64_t TimeRemain() const;  // may be negative
    int64_t TimeResetSeason() const;
    int64_t SetTimeRemain(UITimeRemain& remain) const;  // counts down to the end, then to the next season; answers the seconds
    int GetSetId() const;                               // the set of equipment that belongs to it

    void SetData(const BaseEventOnlineUserData& item);             // as remote configuration tells it; the caller saves
    virtual void SetDataServer(const SurvivalConfigData& config);  // as the game server does
    virtual void RefreshData() {}                                  // a new day
    static void SaveData(bool canSaveCloud);                       // with all other events

protected:
    // A new edition or season begins: what counted for the old one goes. From remote configuration there is no config.
    virtual void ResetData(const SurvivalConfigData*) {}
    virtual void PayRewards() {}  // before that: what was reached, and nobody has been paid for
    // What the player has paid for or worked for in an edition, as a text.
    virtual std::string GetProgress() { return {}; }
    virtual void SetProgress(const std::string&) {}

private:
    void Reset(const SurvivalConfigData* config);
    void BeginEdition(int edition);
};
