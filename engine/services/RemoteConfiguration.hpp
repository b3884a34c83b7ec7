// Settings that a server can change in games already installed: texts by key.
#pragma once
#include <map>
#include <string>

#include "engine/core/Action.hpp"
#include "engine/core/Enum.hpp"

ENUM(RemoteFetch, Succeeded, Failed, Throttled, Pending)  // Throttled: too many fetches. Pending: one is still running

class RemoteConfiguration {
public:
    // Address of the settings, a JSON object of texts. The local server sends content/Data/RemoteConfiguration.txt.
    static inline std::string address;
    // The game sets this function to add settings that depend on the date. It changes only what the local server sends.
    static inline void (*amendLocal)(std::map<std::string, std::string>& texts) = nullptr;

    static void Fetch(Action<RemoteFetch> answer);                // sends a new request, unless an earlier one is still pending
    static bool IsFetching();                                     // whether a fetch has not been answered yet
    static void Activate();                                       // from now on, Text returns the settings that were fetched last
    static const std::string& Text(const std::string& key);       // empty when there is no such setting
    static inline int64_t lastFetchTime = 0, throttledUntil = 0;  // seconds since 1970, in UTC
};
