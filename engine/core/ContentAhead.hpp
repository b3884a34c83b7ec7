// Parses content files on another thread, for FromContent to take. Whoever will soon read large ones asks for all of them first.
#pragma once
#include <optional>

#include "engine/core/Document.hpp"

class ContentAhead {
public:
    static void Parse(const std::vector<std::string>& paths);      // without those once read: somebody keeps the result
    static std::optional<Document> Take(const std::string& path);  // none when nobody asked for it

    // Whether whoever can spare a tick should wait. Only where ticks take real time: elsewhere taking waits instead, so that a
    // test goes the same way each time.
    static bool IsBusy();
    static inline bool isRealTime = false;
};
