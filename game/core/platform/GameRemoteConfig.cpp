/*
 * Fetches the remote values, makes them readable, and then brings the data that depends on them up
 * to date. Init and ReloadDataAsync lead to FetchDataAsync, whose answer arrives in HandleFetched;
 * a success continues to LoadDataComplete. The flag canRemote decides whether GetText gives out
 * anything, and an empty text makes GetValue return the caller's default.
 */
#include "game/core/platform/GameRemoteConfig.hpp"

#include "engine/services/RemoteConfiguration.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/platform/VersionUpdateRemoteConfig.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/server/services/EventService.hpp"

void GameRemoteConfig::Init(bool available) {
    remoteAvailable = available;
    ReloadDataAsync();
}

void GameRemoteConfig::ReloadDataAsync() {
    canRemote = false;
    FetchDataAsync();
}

void GameRemoteConfig::FetchDataAsync() {
    if (!remoteAvailable) return;
    Log::Info("[RemoteConfig] Fetching data...");
    RemoteConfiguration::Fetch({this, &GameRemoteConfig::HandleFetched});
}

void GameRemoteConfig::HandleFetched(RemoteFetch result) {
    Log::Info("{}",
              result == RemoteFetch::Failed || result == RemoteFetch::Throttled ? "Fetch encountered an error."
                                                                                : "Fetch completed successfully!");
    // Any result but success returns here and leaves canRemote as it was: false after
    // ReloadDataAsync, but possibly still true after FetchDataAsync alone.
    switch (result) {
        case RemoteFetch::Succeeded: break;
        case RemoteFetch::Failed: return Log::Info("Fetch failed for unknown reason");
        case RemoteFetch::Throttled: return Log::Info("Fetch throttled until {}", RemoteConfiguration::throttledUntil);
        case RemoteFetch::Pending: return Log::Info("Latest Fetch call still pending.");
    }
    RemoteConfiguration::Activate();
    Log::Info("Remote data loaded and ready (last fetch time {}).", RemoteConfiguration::lastFetchTime);
    // Must be set before LoadDataComplete, which itself reads a value through GetValue.
    canRemote = true;
    Ref<GameSetup> setup = GameSetup::Instance();
    isEditor = setup && setup->buildSetup.isTest && setup->canRemoteConfigEditor;
    // Cleared first, so that no key of an earlier load remains.
    mapEditor.clear();
    if (isEditor) FromContent(setup->buildSetup.remoteConfig, mapEditor);
    LoadDataComplete();
}

std::string GameRemoteConfig::GetText(const std::string& key) const {
    if (!canRemote) return {};
    if (!isEditor) return RemoteConfiguration::Text(key);
    auto found = mapEditor.find(key);
    if (found != mapEditor.end()) return found->second;
    Log::Error("[RemoteConfig] The packaged configuration has no key \"{}\"", key);
    return {};
}

void GameRemoteConfig::LoadDataComplete() {
    EventService::Instance().Init();
    BaseData::Instance().RefreshData();
    // The default is a null pointer, so without this key the stored version numbers stay
    // unchanged.
    if (auto version = GetValue<std::shared_ptr<VersionUpdateRemoteConfig>>("new_version_update", nullptr)) {
        SettingRoammingData& settings = PlayerSave().SettingRoammingData();
        // Compared before the assignments below overwrite the old numbers. With 5 stored and 6
        // fetched, isNew is true and the settings are saved; with 6 and 6 nothing is written.
        bool isNew = settings.gameVersionUpdate != version->VersionUpdateGame ||
            settings.featureVersionUpdate != version->VersionUpdateFeature;
        settings.gameVersionUpdate = version->VersionUpdateGame;
        settings.featureVersionUpdate = version->VersionUpdateFeature;
        if (isNew) settings.SaveData(false, false);
    }
    PlayerSave().RefreshData();
    EventService::FetchSeasons();
    // Comes last, so that listeners find the refreshed data. The null sender is replaced by the
    // dispatcher.
    PostEvent(nullptr, EventID::OnRemoteConfigComplete);
}
