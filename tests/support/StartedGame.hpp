// The whole game, started like the real program, but without a window and as fast as possible. The player has completed the
// tutorial, and sees the menu after World::Run(1).
#pragma once
#include <algorithm>

#include "engine/core/Scenes.hpp"
#include "engine/services/HttpClient.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "engine/services/Services.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/text/Localization.hpp"
#include "game/server/local/LocalGameServer.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "tests/support/Support.hpp"

// Records the calls to analytics and attribution: "gem=5", "hero hero_id=1 state=0", "(complete type=shop)".
class ToldAnalytics : public Analytics, public Attribution {
public:
    // When false, Start never calls back, as with a service that does not answer.
    bool isAnswering = true;
    std::vector<std::string> told;
    // Counts exact matches of the whole entry, not parts of it.
    int Count(std::string_view text) const { return int(std::count(told.begin(), told.end(), text)); }
    // Joins the entries with ", " and empties the list, so that the next call returns only what
    // was told since.
    std::string Take() {
        std::string all;
        for (const std::string& each : std::exchange(told, {})) all += (all.empty() ? "" : ", ") + each;
        return all;
    }

    void Start(Action<bool> answer) override {
        if (isAnswering) answer(true);
    }
    void Send(const std::string& event, const AnalyticsFields& fields) override {
        std::string text = event;
        // Each value is a variant; visit formats whichever type it holds.
        for (const auto& [name, value] : fields)
            text += " " + name + "=" + std::visit([](const auto& plain) { return fmt::format("{}", plain); }, value);
        told.push_back(text);
    }
    void SetProperty(const std::string& name, const std::string& value) override { told.push_back(name + "=" + value); }
    void SetUser(const std::string& id) override { told.push_back("user " + id); }

    void Start(const std::string&, const std::string&, bool) override {}
    void Send(const std::string& event, const std::map<std::string, std::string>& values) override {
        // Parentheses mark attribution, so that both services can share one list. The map is
        // sorted by name, which keeps the text the same however the values were filled in.
        std::string text = "(" + event;
        for (const auto& [name, value] : values) text += " " + name + "=" + value;
        told.push_back(text + ")");
    }
    void SendRevenue(const std::string& network, double amount, const std::string& currency,
                     const std::map<std::string, std::string>& values) override {
        // An amount of 0.5 in USD from network "net" without values becomes "(net 0.5 USD)".
        Send(fmt::format("{} {} {}", network, amount, currency), values);
    }
};

// Scene is the last member, so it clears the world and seeds the random numbers before the
// constructor's body runs. Its check for logged errors comes after the destructor's body and thus
// covers the shutdown too. The recorder is declared first and outlives it.
class StartedGame {
public:
    ToldAnalytics analytics;

    StartedGame() {
        HttpClient::isAwaited = true;
        Services::UseLocal();
        // Set after UseLocal, so that its choice of services cannot replace the recorder.
        Services::analytics = analytics;
        Services::attribution = analytics;
        LocalGameServer::Close();
        ForgetServices();
        // Stored before StartScene is loaded, so that the start already finds these settings.
        PreferenceStore::Set("SettingRoammingData", R"({"012": true})");
        CHECK(Scenes::Load("StartScene"));
    }
    ~StartedGame() {
        // The world goes first, while the preferences and services that its objects may use are
        // still there. The rest resets global state for the next test.
        World::Clear();
        Localization::SetLanguage("English");
        PreferenceStore::Close();
        HttpClient::isAwaited = false;
        Log::isShown = true;
        Services::UseLocal();
    }
    // These are singletons and statics, which would otherwise carry data from one test into the
    // next.
    static void ForgetServices() {  // clears the data that services keep in memory
        GameAnalytics::Initialized = false;
        GameRemoteConfig::Instance().ClearDataCache();
        PlayerService::Instance().ResetTimeAutoBackup();
    }
    GameSetup& Setup() { return *GameSetup::Instance(); }

private:
    Scene scene;
};
