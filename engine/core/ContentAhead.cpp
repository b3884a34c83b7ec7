#include "engine/core/ContentAhead.hpp"

#include <algorithm>
#include <future>
#include <map>
#include <set>

#include "engine/core/Content.hpp"

static std::map<std::string, std::future<Document>> ahead;  // waits for its threads when the program ends
static std::set<std::string> filesRead;

void ContentAhead::Parse(const std::string& path) {
    if (filesRead.contains(path) || ahead.contains(path)) return;
    std::string file = Content::Find(path);
    if (file.empty()) return;
    ahead[path] = std::async(std::launch::async, [=] { return Document::Json(ReadFile(file).value_or(""), path); });
}

std::optional<Document> ContentAhead::Take(const std::string& path) {
    filesRead.insert(path);
    auto parsed = ahead.extract(path);
    return parsed ? std::optional(parsed.mapped().get()) : std::nullopt;
}

bool ContentAhead::IsBusy() {
    return isRealTime && std::ranges::any_of(ahead, [](const auto& each) {
               return each.second.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
           });
}
