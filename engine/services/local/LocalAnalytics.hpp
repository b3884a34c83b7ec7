// Writes analytics events to a log file instead of sending them.
#pragma once
#include "engine/services/Analytics.hpp"
#include "engine/services/local/EventLog.hpp"

// Passes events to an EventLog, whose thread does the writing, so that callers need not wait for
// the disk. SetUser goes through SetProperty, which masks the id before it reaches the log.
class LocalAnalytics : public Analytics {
public:
    explicit LocalAnalytics(std::string file) : log(std::move(file)) {}
    void Start(Action<bool> answer) override { answer(true); }
    void Send(const std::string& event, const AnalyticsFields& fields) override { log.Write(event, fields); }
    void SetProperty(const std::string& name, const std::string& value) override;
    void SetUser(const std::string& id) override { SetProperty("user_id", id); }

private:
    EventLog log;
};
