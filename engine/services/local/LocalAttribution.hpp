// Writes attribution events to a log file instead of sending them.
#pragma once
#include "engine/services/Attribution.hpp"
#include "engine/services/local/EventLog.hpp"

// Hands attribution events to an EventLog, which writes them on a thread of its own. Start has
// nothing to do, because the log is ready from construction and opens its file for each line.
class LocalAttribution : public Attribution {
public:
    explicit LocalAttribution(std::string file) : log(std::move(file)) {}
    void Start(const std::string&, const std::string&, bool) override {}
    void Send(const std::string& event, const std::map<std::string, std::string>& values) override;
    void SendRevenue(const std::string& network, double amount, const std::string& currency,
                     const std::map<std::string, std::string>& values) override;

private:
    EventLog log;
};
