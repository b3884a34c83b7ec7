/*
 * Downloads settings in two stages: Fetch fills one map, while Text reads another, so values
 * change only when Activate copies the first over the second. One request runs at a time; a second
 * caller is told Pending at once and gets no later answer. A failed or throttled fetch leaves the
 * earlier settings and lastFetchTime as they were.
 */
#include "engine/services/RemoteConfiguration.hpp"

#include <ctime>

#include "engine/core/Data.hpp"
#include "engine/services/HttpClient.hpp"

using Texts = std::map<std::string, std::string>;
static Texts fetched, active;
static bool isPending = false;
static Action<RemoteFetch> waiting;

static RemoteFetch Take(const HttpReply& reply) {
    if (reply.status == 429) {
        RemoteConfiguration::throttledUntil = std::time(nullptr) + int64_t(reply.retryAfter);
        return RemoteFetch::Throttled;
    }
    Texts texts;
    if (reply.status != 200 || !FromJson(reply.text, texts, "remote configuration")) return RemoteFetch::Failed;
    fetched = std::move(texts);
    RemoteConfiguration::lastFetchTime = std::time(nullptr);
    return RemoteFetch::Succeeded;
}

void RemoteConfiguration::Fetch(Action<RemoteFetch> answer) {
    if (isPending) return answer(RemoteFetch::Pending);
    isPending = true;
    waiting = std::move(answer);
    HttpClient::Send({.url = address, .headers = {{"Cache-Control", "no-cache"}}}, [](const HttpReply& reply) {
        // Both are reset before the answer runs, so that it can call Fetch again.
        isPending = false;
        std::exchange(waiting, {})(Take(reply));
    });
}

bool RemoteConfiguration::IsFetching() { return isPending; }
void RemoteConfiguration::Activate() { active = fetched; }

const std::string& RemoteConfiguration::Text(const std::string& key) {
    // Outlives the call, since a reference to it is returned.
    static const std::string none;
    auto found = active.find(key);
    return found != active.end() ? found->second : none;
}
