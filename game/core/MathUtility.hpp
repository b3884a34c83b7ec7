// Chance and distances as the rules of the game mean them.
#pragma once
#include <vector>

#include "engine/core/Math.hpp"
#include "engine/core/Random.hpp"

class MathUtility {
public:
    static int Random(int min, int max) { return min + ::Random::Below(max - min); }  // max is never drawn
    static float Random(float min, float max, int round = -1) {
        return Round(::Random::Between(min, max), round);
    }                                                             // both may be
    static float Random10(float min, float max, int round = -1);  // one of eleven even steps from min to max
    static float Round(float value, int round);                   // to so many decimals, halves to even; -1: not at all
    static float Value() { return ::Random::Unit(); }
    static bool BoolValue() { return GetBool(0.5f); }
    static bool GetBool(float chance = 0.5f) { return Value() < chance; }            // a share of 1
    static bool RandomRate(float rate) { return ::Random::Between(1, 100) < rate; }  // percent
    template <class T> static T GetRandomAnimation(std::initializer_list<T> types) {
        return types.begin()[Random(0, int(types.size()))];
    }
    static bool EqualDistance(Vector2 position, Vector2 targetPosition, float offset);  // small steps in height do not count
    static float CalculateOffsetValue(float min, float max, float valueOffset);         // clamped; min wins when the bounds cross
    static bool EqualAngleDirection(Vector2 forward, Vector2 lookDirection, float angle);  // at most so many degrees apart

    static int GetRandom(int min, int max);  // both included; min when there is nothing between
    static float GetRandom(float min, float max);
    static bool GetRandom(float rate);                            // percent
    static int GetRandomPoint(const std::vector<float>& points);  // an index, as likely as its weight says; 0 when all are 0
    template <class Row> static int GetRandomPoint(const std::vector<Row>& rows, float Row::*weight) {
        std::vector<float> points;
        for (const Row& row : rows) points.push_back(row.*weight);
        return GetRandomPoint(points);
    }
};
