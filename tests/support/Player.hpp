// A new player on an empty device, with the save queue, the event bus and a synced clock that stands at noon.
#pragma once
#include "engine/services/PreferenceStore.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/saving/AutoSaveData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "tests/support/Support.hpp"

inline constexpr int64_t day = 86400;  // seconds

class Player : public Scene {
public:
    static constexpr int64_t noon = 20000 * int64_t(86400) + 43200;

    explicit Player(bool isSynced = true) {
        PreferenceStore::Close();  // a closed store keeps data in memory only
        GameSetup::Time() = TimeManager();
        GameSetup::Time().Setup(noon, isSynced, 86400);
        SceneObject::Make("Application").Add<EventDispatcher>().Object().Add<AutoSaveData>();
        Load();
    }
    ~Player() {
        World::Clear();
        PreferenceStore::Close();
        Load();
        GameSetup::Time() = TimeManager();
    }

    BaseRoamingData* operator->() const { return BaseRoamingData::Instance().get(); }  // gives access to the records
    void Pass(int64_t seconds) {  // moves the game clock on, and refreshes the records if a day begins
        bool isNewDay = seconds > GameSetup::Time().TimeRemainOfDaySeconds();
        GameSetup::Time().AddTimeServer(seconds);
        if (isNewDay) BaseRoamingData::Instance()->RefreshNewDayData();
    }
    void Restart() {  // closes and reopens the game
        World::Pause(true);
        World::Pause(false);
        Load();
    }

private:
    static void Load() {
        PrefsRoamingData::LoadAndSetData();
        BaseRoamingData::LoadAndSetData();
    }
};
