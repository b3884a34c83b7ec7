// Helpers of the developer panels.
#pragma once
#include <optional>

#include "engine/core/SceneObject.hpp"

struct DynamicUnit;
struct TextField;

class CheatUtility {
public:
    static std::optional<int> ReadNumber(const TextField& field);  // 0 if empty; no value if it is no whole number
    static Refs<DynamicUnit> Units();                              // all spawned units; empty outside a battle
    static void StepTimeScale(float step, float most);             // adds `step` to the game speed; above `most`, resets to 1
    static void NextDay();                                         // begins a new day, also for the check-in
    static void LogAlways(const std::string& line);                // logs it as an error, even while logging is off
};
