/*
 * Checks clamping, the comparison of directions by angle, and the text of a stored point.
 */
#include "game/core/MathUtility.hpp"

#include "game/core/SerializableVector3.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("Offsets are clamped, and directions compared to either side") {
    CHECK(MathUtility::CalculateOffsetValue(1, 3, 0) == 1);
    CHECK(MathUtility::CalculateOffsetValue(1, 3, 2) == 2);
    CHECK(MathUtility::CalculateOffsetValue(1, 3, 4) == 3);
    // Both diagonals lie 45 degrees from the left, one on either side, so 46 accepts and 44
    // refuses.
    CHECK(MathUtility::EqualAngleDirection({-1, 0}, {-2, -2}, 46));
    CHECK(!MathUtility::EqualAngleDirection({-1, 0}, {-2, 2}, 44));
    CHECK(!MathUtility::EqualAngleDirection({1, 0}, {-1, 0}, 179));
}

TEST_CASE("A stored point reads as a list") { CHECK(SerializableVector3(Vector2{1.5f, -2}).ToString() == "[1.5, -2, 0]"); }
