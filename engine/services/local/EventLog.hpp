// Lines of text in a file that never grows beyond a size: then it starts anew, and the one before is kept.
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
