/*
 * Parses the text form of a curve into points in time, and evaluates such a curve at a given
 * moment. FromText splits the text at '>' and tries each step as a note, then as a vowel, then as
 * a number; a step that is none of them, or an empty text, gives no curve. At relies on the rising
 * times that FromText enforces.
 */
#include "tools/bake-sounds/SoundCurve.hpp"

#include <algorithm>
#include <charconv>
#include <cmath>

std::optional<int> ParseNote(std::string_view text) {
    // Semitones above C for the letters A to G. Bb4 gives 11 - 1 + 12 * 5 = 70, and A4 gives 69,
    // which HertzOf maps to 440.
    static const int steps[] = {9, 11, 0, 2, 4, 5, 7};
    if (text.size() < 2 || text[0] < 'A' || text[0] > 'G') return std::nullopt;
    int note = steps[text[0] - 'A'];
    text.remove_prefix(1);
    if (text[0] == '#') {
        note++;
        text.remove_prefix(1);
    } else if (text[0] == 'b') {
        note--;
        text.remove_prefix(1);
    }
    if (text.size() != 1 || text[0] < '0' || text[0] > '9') return std::nullopt;
    return note + 12 * (text[0] - '0' + 1);
}

float HertzOf(float note) { return 440 * std::exp2((note - 69) / 12); }

static bool ParseNumber(std::string_view text, float& value) {
    auto result = std::from_chars(text.data(), text.data() + text.size(), value);
    return result.ec == std::errc() && result.ptr == text.data() + text.size();
}

std::optional<SoundCurve> SoundCurve::FromText(std::string_view text) {
    static const std::string_view vowels = "uoaei";
    SoundCurve curve;
    curve.text = text;
    curve.points.clear();
    while (!text.empty()) {
        std::string_view step = text.substr(0, text.find('>'));
        text.remove_prefix(std::min(text.size(), step.size() + 1));
        Point point{};
        size_t time = step.find('@');
        if (time != step.npos && !ParseNumber(step.substr(time + 1), point.seconds)) return std::nullopt;
        // A step without '@' has time 0, so 200>100 is refused. Strictly rising times keep At from
        // dividing by zero between two points.
        if (!curve.points.empty() && point.seconds <= curve.points.back().seconds) return std::nullopt;
        step = step.substr(0, time);
        if (std::optional<int> note = ParseNote(step)) point.value = HertzOf(float(*note));
        else if (step.size() == 1 && vowels.find(step[0]) != vowels.npos) point.value = float(vowels.find(step[0]) + 1);
        else {
            point.isMultiple = step.starts_with('x');
            if (!ParseNumber(step.substr(point.isMultiple), point.value)) return std::nullopt;
        }
        curve.points.push_back(point);
    }
    return curve.points.empty() ? std::nullopt : std::optional(curve);
}

float SoundCurve::At(float seconds, float note) const {
    size_t next = 0;
    while (next < points.size() && points[next].seconds <= seconds) next++;
    if (next == 0) return points[0].Value(note);
    float from = points[next - 1].Value(note);
    if (next == points.size()) return from;
    float to = points[next].Value(note);
    float share = (seconds - points[next - 1].seconds) / (points[next].seconds - points[next - 1].seconds);
    // Halfway through 190>55@.05 this gives about 102, where a straight line would give 122.5. A
    // ratio needs two positive ends, so a curve that touches 0 is interpolated linearly.
    return from > 0 && to > 0 ? from * std::pow(to / from, share) : from + (to - from) * share;
}
