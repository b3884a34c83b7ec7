// Sound as samples between -1 and 1.
#pragma once
#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/core/Random.hpp"

constexpr int sampleRate = 44100;
using Samples = std::vector<float>;

struct Stereo {
    Samples left, right;

    explicit Stereo(size_t size = 0) : left(size), right(size) {}
    size_t Size() const { return left.size(); }
    void Resize(size_t size) {
        left.resize(size);
        right.resize(size);
    }
    void Add(const Stereo& other, size_t at = 0, float gainLeft = 1, float gainRight = 1) {
        if (Size() < at + other.Size()) Resize(at + other.Size());
        for (size_t i = 0; i < other.Size(); i++) {
            left[at + i] += other.left[i] * gainLeft;
            right[at + i] += other.right[i] * gainRight;
        }
    }
    void Scale(float gain) {
        for (Samples* side : {&left, &right})
            for (float& sample : *side) sample *= gain;
    }
    // Cuts the sound off after `size` samples, and adds the rest to its beginning, so that it loops without a seam.
    void Fold(size_t size) {
        for (Samples* side : {&left, &right}) {
            for (size_t i = size; i < side->size(); i++) (*side)[i % size] += (*side)[i];
            side->resize(size);
        }
    }
    void BeginAt(size_t start) {  // for a loop: the part before goes to its end
        for (Samples* side : {&left, &right}) std::rotate(side->begin(), side->begin() + long(start), side->end());
    }
};

inline size_t SamplesIn(float seconds) { return size_t(std::max(0.f, seconds) * sampleRate); }
inline float FromDecibels(float decibels) { return std::pow(10.f, decibels / 20); }
inline float Noise() { return float(int32_t(Random::Next())) * (1 / 2147483648.f); }
