// Helpers of the developer panels.
#pragma once
#include <optional>

#include "engine/core/SceneObject.hpp"

struct DynamicUnit;
struct TextField;

class CheatUtility {
public:
    static std::optional<int> ReadNumber(const TextField& field);  // 0 when it is empty; none unless it holds a whole number
    static Refs<DynamicUnit> Units();                              // all spawned units; empty outside a battle
    static void StepTimeScale(float step, float most);             // back to 1 past the most
    static void LogAlways(const std::string& line);                // as an error, even while logging is off
};
