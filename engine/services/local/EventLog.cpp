/*
 * Turns each event into a line of JSON and passes it through the queue `waiting` to a thread,
 * which appends it to the file. The lock guards the queue and `isOver`; Run releases it while it
 * writes, so Write does not wait for the disk.
 */
#include "engine/services/local/EventLog.hpp"

#include <cstdio>
#include <ctime>
#include <filesystem>
#include <utility>

#include <fmt/core.h>

#include "engine/core/Data.hpp"

void EventLog::Write(const std::string& event, const AnalyticsFields& fields) {
    std::string line = fmt::format("{{\"time\":{},\"event\":{}", std::time(nullptr), ToJson(event));
    for (const auto& [name, value] : fields)
        line += "," + ToJson(name) + ":" + std::visit([](const auto& plain) { return ToJson(plain); }, value);
    line += "}\n";
    std::lock_guard guard(lock);
    waiting.push_back(std::move(line));
    if (!thread.joinable()) thread = std::thread(&EventLog::Run, this);
    news.notify_one();
}

EventLog::~EventLog() {
    {
        std::lock_guard guard(lock);
        isOver = true;
        news.notify_one();
    }
    if (thread.joinable()) thread.join();
}

void EventLog::Run() {
    std::unique_lock guard(lock);
    while (true) {
        news.wait(guard, [&] { return isOver || !waiting.empty(); });
        // Lines still waiting when the log ends are written first: the loop ends only once the
        // queue is empty.
        if (waiting.empty()) return;
        std::vector<std::string> lines = std::exchange(waiting, {});
        guard.unlock();
        for (const std::string& line : lines) Append(line);
        guard.lock();
    }
}

void EventLog::Append(const std::string& line) const {
    std::error_code error;
    std::filesystem::create_directories(std::filesystem::path(file).parent_path(), error);
    // A missing file sets `error`, so the first line renames nothing. With 1048000 bytes in the
    // file, a line of 600 would pass the limit of 1048576, so the file replaces the previous .old
    // and a new one begins.
    if (uintmax_t size = std::filesystem::file_size(file, error); !error && size + line.size() > mostBytes)
        std::filesystem::rename(file, file + ".old", error);
    if (std::FILE* stream = std::fopen(file.c_str(), "ae")) {
        std::fwrite(line.data(), 1, line.size(), stream);
        std::fclose(stream);
    }
}
