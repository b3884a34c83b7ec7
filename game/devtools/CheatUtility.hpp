// Helpers of the developer panels.
#pragma once
#include <optional>

#include "engine/core/SceneObject.hpp"

struct DynamicUnit;
struct TextField;

class CheatUtility {
public:
    static std::optional<int> ReadNumber(const TextField& field);  // 0 for an empty field, nothing unless it holds a whole number
    static Refs<DynamicUnit> Units();                              // all spawned units; empty outside a battle
    static void StepTimeScale(float step, float most);             // changes the game's speed; above `most`, it returns to 1
    static void NextDay();  // begins a new day without moving the clock: the records' times move back instead
    static void LogAlways(const std::string& line);  // logs it as an error, even while logging is off
};
