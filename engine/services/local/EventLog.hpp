// A log file of limited size. When it is full, a new one begins and the previous one is kept.
#pragma once
#include "engine/services/Analytics.hpp"

class EventLog {
public:
    explicit EventLog(std::string file) : file(std::move(file)) {}
    void Write(const std::string& event, const AnalyticsFields& fields);
    static constexpr size_t mostBytes = 1 << 20;

private:
    std::string file;
};
