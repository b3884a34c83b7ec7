// A value that changes over time: 190>55@.05 falls from 190 to 55 within .05 seconds and then stays constant.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class SoundCurve {
public:
    // Each value is a number, a note (Bb4, in hertz), a multiple of the played note (x2) or a vowel (u o a e i).
    static std::optional<SoundCurve> FromText(std::string_view text);
    std::string ToText() const { return text; }

    SoundCurve(float value = 0, bool isMultiple = false) : points{{0, value, isMultiple}} {}
    bool IsZero() const { return points.size() == 1 && points[0].value == 0; }
    float At(float seconds, float note = 1) const;  // interpolates exponentially, which the ear perceives as even

private:
    struct Point {
        float seconds, value;
        bool isMultiple;
        float Value(float note) const { return isMultiple ? value * note : value; }
    };
    std::string text;
    std::vector<Point> points;
};

std::optional<int> ParseNote(std::string_view text);  // C4 is 60
float HertzOf(float note);
