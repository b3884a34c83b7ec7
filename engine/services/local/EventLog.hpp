// A log file of limited size. When it is full, a new one begins and the previous one is kept. A thread of its own writes it,
// since the player's folder may be on a slow disk or a network.
#pragma once
#include <condition_variable>
#include <mutex>
#include <thread>

#include "engine/services/Analytics.hpp"

class EventLog {
public:
    explicit EventLog(std::string file) : file(std::move(file)) {}
    ~EventLog();  // writes the remaining events
    void Write(const std::string& event, const AnalyticsFields& fields);
    static constexpr size_t mostBytes = 1 << 20;

private:
    void Run();
    void Append(const std::string& line) const;

    const std::string file;
    std::mutex lock;
    std::condition_variable news;
    std::vector<std::string> waiting;
    bool isOver = false;
    std::thread thread;  // starts with the first event
};
