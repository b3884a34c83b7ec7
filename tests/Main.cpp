#define DOCTEST_CONFIG_IMPLEMENT
#include <doctest/doctest.h>

#include <cstdlib>

#include "engine/core/Log.hpp"
#include "engine/services/WallClock.hpp"

int main(int count, char** arguments) {
    Log::printed = Log::Level::Error;  // prints errors only, since the game logs a lot
    // A fixed date, since a day, week or season that ends during a test would change its result. TEST_DATE, in seconds since
    // 1970, sets another one.
    const char* date = std::getenv("TEST_DATE");
    WallClock::fixedStart = date ? std::atoll(date) : 1'800'000'000;
    return doctest::Context(count, arguments).run();
}
