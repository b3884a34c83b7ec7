// A number that changes during an effect: "2" is constant, "0>1.4>1.5" passes through all three values.
#pragma once
#include <fmt/core.h>

#include <algorithm>
#include <charconv>

#include "engine/core/Math.hpp"

// `values` must never be empty, as At and Greatest rely on a first element.
struct LifeCurve {
    std::vector<float> values;

    LifeCurve(float value) : values{value} {}
    float At(float share) const {
        // The values are spaced evenly: for "0>1.4>1.5", a share of .75 gives place 1.5 and so
        // 1.45. At share 1, `after` stays on the last value.
        float place = Clamp(share, 0, 1) * float(values.size() - 1);
        size_t before = std::min(size_t(place), values.size() - 1), after = std::min(before + 1, values.size() - 1);
        return Lerp(values[before], values[after], place - float(before));
    }
    float Greatest() const { return *std::max_element(values.begin(), values.end()); }

    static std::optional<LifeCurve> FromText(std::string_view text) {
        LifeCurve curve(0);
        curve.values.clear();
        // The end itself is included, so that an empty text or one ending in ">" reaches
        // from_chars once more and is rejected.
        for (const char *at = text.data(), *end = at + text.size(); at <= end; at++) {
            float value = 0;
            auto [stop, error] = std::from_chars(at, end, value);
            if (error != std::errc() || (stop != end && *stop != '>')) return {};
            curve.values.push_back(value);
            at = stop;
        }
        return curve;
    }
    std::string ToText() const {
        std::string text;
        for (float value : values) text += (text.empty() ? "" : ">") + fmt::format("{}", value);
        return text;
    }
};
