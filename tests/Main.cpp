#define DOCTEST_CONFIG_IMPLEMENT
#include <doctest/doctest.h>

#include "engine/core/Log.hpp"

int main(int count, char** arguments) {
    Log::printed = Log::Level::Error;  // the game tells much
    return doctest::Context(count, arguments).run();
}
