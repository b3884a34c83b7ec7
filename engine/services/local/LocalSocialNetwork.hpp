// Writes each start of the game to a log file instead of reporting it.
#pragma once
#include "engine/services/SocialNetwork.hpp"
#include "engine/services/local/EventLog.hpp"

class LocalSocialNetwork : public SocialNetwork {
public:
    explicit LocalSocialNetwork(std::string file) : log(std::move(file)) {}

    bool IsInitialized() const override { return isInitialized; }
    void Start(Action<> complete) override {
        isInitialized = true;
        complete();
    }
    void ActivateApp() override { log.Write("activate_app", {}); }

private:
    EventLog log;
    bool isInitialized = false;
};
