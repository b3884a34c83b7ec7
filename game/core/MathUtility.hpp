// Chance and distances as the rules of the game mean them.
#pragma once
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
};
