// Settings that can be changed for games already installed: texts by key.
#pragma once
#include <map>
#include <string>

#include "engine/core/Action.hpp"
#include "engine/core/Enum.hpp"

ENUM(RemoteFetch, Succeeded, Failed, Throttled, Pending)  // Pending: an earlier fetch has not ended

class RemoteConfiguration {
public:
    // Where they are: one JSON object of texts. The local server has those of content/Data/RemoteConfiguration.txt.
    static inline std::string address;
    // Lets the game add values that depend on the date to those of the local server.
    static inline void (*amendLocal)(std::map<std::string, std::string>& texts) = nullptr;

    static void Fetch(Action<RemoteFetch> answer);                // anew each time
    static bool IsFetching();                                     // has yet to be answered
    static void Activate();                                       // from now on Text gives what was fetched
    static const std::string& Text(const std::string& key);       // empty when there is none
    static inline int64_t lastFetchTime = 0, throttledUntil = 0;  // seconds of UTC
};
