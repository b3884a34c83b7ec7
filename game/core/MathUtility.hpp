// Random numbers, rounding and comparisons of positions for the game's rules.
#pragma once
#include <vector>

#include "engine/core/Math.hpp"
#include "engine/core/Random.hpp"

class MathUtility {
public:
    static int Random(int min, int max) { return min + ::Random::Below(max - min); }  // max is excluded
    static float Random(float min, float max, int round = -1) {
        return Round(::Random::Between(min, max), round);  // both bounds are included
    }
    static float Random10(float min, float max, int round = -1);  // one of eleven even steps from min to max
    static float Round(float value, int round);  // `round`: number of decimals; halves go to even; -1: no rounding
    static float Value() { return ::Random::Unit(); }
    static bool BoolValue() { return GetBool(0.5f); }
    static bool GetBool(float chance = 0.5f) { return Value() < chance; }            // chance from 0 to 1
    static bool RandomRate(float rate) { return ::Random::Between(1, 100) < rate; }  // rate in percent
    template <class T> static T GetRandomAnimation(std::initializer_list<T> types) {
        return types.begin()[Random(0, int(types.size()))];
    }
    static bool EqualDistance(Vector2 position, Vector2 targetPosition, float offset);  // ignores small differences in height
    static float CalculateOffsetValue(float min, float max, float valueOffset);  // clamps valueOffset; min wins if min > max
    static bool EqualAngleDirection(Vector2 forward, Vector2 lookDirection, float angle);  // at most `angle` degrees apart

    static int GetRandom(int min, int max);  // a random number from min to max, both included; min if max is lower
    static float GetRandom(float min, float max);
    static bool GetRandom(float rate);                            // true with a chance of `rate` percent
    static int GetRandomPoint(const std::vector<float>& points);  // a random index, weighted by points; 0 when all weights are 0
    template <class Row> static int GetRandomPoint(const std::vector<Row>& rows, float Row::* weight) {
        std::vector<float> points;
        for (const Row& row : rows) points.push_back(row.*weight);
        return GetRandomPoint(points);
    }
};
