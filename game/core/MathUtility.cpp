#include "game/core/MathUtility.hpp"

float MathUtility::Random10(float min, float max, int round) {
    return Round(min + (max - min) * float(Random(0, 11)) / 10, round);
}

float MathUtility::Round(float value, int round) {
    if (round == -1) return value;
    double scale = std::pow(10.0, round);
    return float(std::nearbyint(double(value) * scale) / scale);
}

bool MathUtility::EqualDistance(Vector2 position, Vector2 targetPosition, float offset) {
    Vector2 way = targetPosition - position;
    if (std::abs(way.y) < 0.15f) way.y = 0;
    return way.x * way.x + way.y * way.y <= offset * offset;
}
