/*
 * Implements the random draws, rounding and tolerant comparisons that game rules share. Chances
 * here are percentages, and ranges that are empty or reversed yield min.
 */
#include "game/core/MathUtility.hpp"

#include <algorithm>
#include <numbers>
#include <numeric>

float MathUtility::Random10(float min, float max, int round) {
    // The draw is 0 to 10, as 11 is excluded: from 2 to 4, a draw of 5 gives 3.
    return Round(min + (max - min) * float(Random(0, 11)) / 10, round);
}

float MathUtility::Round(float value, int round) {
    if (round == -1) return value;
    // Example: 1.25 with one decimal becomes 12.5, rounds to the even 12 and gives 1.2.
    double scale = std::pow(10.0, round);
    return float(std::nearbyint(double(value) * scale) / scale);
}

bool MathUtility::EqualDistance(Vector2 position, Vector2 targetPosition, float offset) {
    Vector2 way = targetPosition - position;
    if (std::abs(way.y) < 0.15f) way.y = 0;
    return way.x * way.x + way.y * way.y <= offset * offset;
}

float MathUtility::CalculateOffsetValue(float min, float max, float valueOffset) {
    return valueOffset < min ? min : std::min(valueOffset, max);
}

bool MathUtility::EqualAngleDirection(Vector2 forward, Vector2 lookDirection, float angle) {
    double cross = forward.x * lookDirection.y - forward.y * lookDirection.x;
    double dot = forward.x * lookDirection.x + forward.y * lookDirection.y;
    // Neither vector needs unit length, and the absolute cross product makes left and right turns
    // equal.
    return float(std::atan2(std::abs(cross), dot) * 180 / std::numbers::pi) <= angle;
}

int MathUtility::GetRandom(int min, int max) { return min < max ? min + ::Random::Below(max - min + 1) : min; }
float MathUtility::GetRandom(float min, float max) { return min < max ? ::Random::Between(min, max) : min; }
bool MathUtility::GetRandom(float rate) { return rate > 0 && (rate >= 100 || ::Random::Between(0, 100) < rate); }

int MathUtility::GetRandomPoint(const std::vector<float>& points) {
    float sum = std::accumulate(points.begin(), points.end(), 0.f);
    if (sum == 0) return 0;
    float draw = ::Random::Between(0, sum), reached = 0;
    // Weights 1 and 3: a draw of 0.5 picks index 0, a draw of 2 picks index 1. A draw equal to the
    // sum falls through to the last index.
    for (size_t i = 0; i < points.size(); i++)
        if ((reached += points[i]) > draw) return int(i);
    return int(points.size()) - 1;
}
