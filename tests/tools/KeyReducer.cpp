/*
 * Checks that KeepKeys thins out a curve while straight lines between the kept keys stay within
 * the tolerance in both channels.
 */
#include "tools/bake-figures/KeyReducer.hpp"

#include "tests/support/Support.hpp"

TEST_CASE("few keys come close to every sample") {
    std::vector<std::vector<float>> swing, still(40, {7, 1}), jump;
    for (int i = 0; i <= 60; i++) swing.push_back({90 * std::sin(float(i) / 60 * 3.1416f), i < 30 ? 0.f : 5.f});
    for (int i = 0; i < 20; i++) jump.push_back({i < 10 ? 0.f : 100.f});

    std::vector<int> keys = KeepKeys(swing, .5f);
    CHECK(keys.size() < 20);
    REQUIRE(keys.front() == 0);
    REQUIRE(keys.back() == 60);
    for (size_t i = 1; i < keys.size(); i++)
        for (int at = keys[i - 1]; at <= keys[i]; at++)
            for (size_t k = 0; k < 2; k++) {
                float share = float(at - keys[i - 1]) / float(keys[i] - keys[i - 1]), from = swing[keys[i - 1]][k];
                // Compares each sample with the line between its neighbouring keys; the extra .001
                // allows for rounding.
                CHECK(std::fabs(from + (swing[keys[i]][k] - from) * share - swing[at][k]) <= .501f);
            }
    CHECK(KeepKeys(still, .5f) == std::vector<int>{0});
    // Samples 9 and 10 are both kept, since the value leaps from 0 to 100 between them.
    CHECK(KeepKeys(jump, .5f) == std::vector<int>{0, 9, 10, 19});
}
