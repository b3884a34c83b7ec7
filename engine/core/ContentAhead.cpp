#include "engine/core/ContentAhead.hpp"

#include <algorithm>
#include <future>
#include <map>
#include <set>

#include "engine/core/Content.hpp"

// Their destructors wait for the threads when the program ends.
static std::vector<std::future<void>> threads;
static std::map<std::string, std::future<std::optional<Document>>> ahead;
static std::set<std::string> filesRead;

static bool IsReady(const auto& result) { return result.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }

void ContentAhead::Parse(const std::vector<std::string>& paths) {
    std::vector<std::pair<std::string, std::promise<std::optional<Document>>>> wanted;
    for (const std::string& path : paths) {
        if (filesRead.contains(path) || ahead.contains(path)) continue;
        ahead[path] = wanted.emplace_back(path, std::promise<std::optional<Document>>()).second.get_future();
    }
    std::erase_if(threads, [](const auto& each) { return IsReady(each); });
    if (wanted.empty()) return;
    auto parseAll = [folders = Content::folders, wanted = std::move(wanted)]() mutable {
        for (auto& [path, result] : wanted) {
            std::optional<std::string> text;
            for (size_t i = 0; i < folders.size() && !text; i++) text = ReadFile(folders[i] + path);
            result.set_value(text ? std::optional(Document::Json(std::move(*text), path)) : std::nullopt);
        }
    };
    threads.push_back(std::async(std::launch::async, std::move(parseAll)));
}

std::optional<Document> ContentAhead::Take(const std::string& path) {
    filesRead.insert(path);
    auto parsed = ahead.extract(path);
    return parsed ? parsed.mapped().get() : std::nullopt;
}

bool ContentAhead::IsBusy() {
    return isRealTime && !std::ranges::all_of(threads, [](const auto& each) { return IsReady(each); });
}
