/*
 * Collects check functions and runs them in the order of their registration.
 */
#include "game/core/ContentCheck.hpp"

#include <vector>

#include "engine/core/Log.hpp"

static std::vector<void (*)()>& Checks() {
    // Created on first use, so Add works even while global objects are being constructed.
    static std::vector<void (*)()> all;
    return all;
}

bool ContentCheck::Add(void (*check)()) {
    Checks().push_back(check);
    // A result lets the call initialize a variable, which registers a check at start-up.
    return true;
}
void ContentCheck::RunAll() {
    for (auto check : Checks()) Run(check);
}
void ContentCheck::Run(void (*check)()) {
    try {
        check();
    } catch (const std::exception& exception) {
        // An exception ends this check, but RunAll goes on to the next.
        Log::Exception(exception);
    }
}
