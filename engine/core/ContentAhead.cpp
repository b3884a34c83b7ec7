/*
 * Begin starts one thread that reads the newly wanted files in turn and fulfils a promise for
 * each. `ahead` keeps the matching futures by path until TakeAny removes one, waiting if its file
 * is not read yet, and `taken` keeps Begin from reading that path again. Both are used without a
 * lock, so calls must come from one thread.
 */
#include "engine/core/ContentAhead.hpp"

#include <algorithm>
#include <chrono>
#include <future>
#include <map>
#include <set>

#include "engine/core/Content.hpp"

using Result = std::shared_ptr<void>;

static std::vector<std::future<void>> threads;  // destroying a future waits for its thread
static std::map<std::string, std::future<Result>> ahead;
static std::set<std::string> taken;

static bool IsReady(const auto& result) { return result.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }

void ContentAhead::Begin(const std::vector<std::string>& paths, Reader read) {
    std::erase_if(ahead, [&](const auto& each) { return std::ranges::find(paths, each.first) == paths.end(); });
    std::erase_if(threads, [](const auto& each) { return IsReady(each); });
    std::vector<std::pair<std::string, std::promise<Result>>> wanted;
    for (const std::string& path : paths) {
        std::string file = taken.contains(path) || ahead.contains(path) ? "" : Content::Find(path);
        // Reserves the path before any reading starts, so a path that stands twice in `paths` is
        // read once.
        if (!file.empty()) ahead[path] = wanted.emplace_back(file, std::promise<Result>()).second.get_future();
    }
    if (wanted.empty()) return;
    threads.push_back(std::async(std::launch::async, [read, wanted = std::move(wanted)]() mutable {
        for (auto& [file, result] : wanted) result.set_value(read(file));
    }));
}

std::shared_ptr<void> ContentAhead::TakeAny(const std::string& path) {
    taken.insert(path);
    auto result = ahead.extract(path);
    return result ? result.mapped().get() : nullptr;
}

void ContentAhead::Finish() { threads.clear(); }

bool ContentAhead::IsBusy() {
    return isRealTime && !std::ranges::all_of(threads, [](const auto& each) { return IsReady(each); });
}
