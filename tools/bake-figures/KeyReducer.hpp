// Reduces an animated value to few keys: returns the indices of the samples to keep, between which linear interpolation comes
// close enough to all others.
#pragma once
#include <algorithm>
#include <cmath>
#include <vector>

inline std::vector<int> KeepKeys(const std::vector<std::vector<float>>& samples, float tolerance) {
    int last = int(samples.size()) - 1;
    auto fits = [&](int from, int to) {
        for (int i = from + 1; i < to; i++)
            for (size_t k = 0; k < samples[i].size(); k++) {
                float share = float(i - from) / float(to - from);
                if (std::fabs(samples[from][k] + (samples[to][k] - samples[from][k]) * share - samples[i][k]) > tolerance)
                    return false;
            }
        return true;
    };
    std::vector<int> keys{0};
    while (keys.back() < last) {
        int to = keys.back() + 1;
        while (to < last && fits(keys.back(), to + 1)) to++;
        keys.push_back(to);
    }
    // A constant value needs one key only.
    bool isConstant = std::all_of(samples.begin(), samples.end(), [&](const std::vector<float>& sample) {
        for (size_t k = 0; k < sample.size(); k++)
            if (std::fabs(sample[k] - samples[0][k]) > tolerance / 2) return false;
        return true;
    });
    if (isConstant) keys.resize(1);
    return keys;
}
