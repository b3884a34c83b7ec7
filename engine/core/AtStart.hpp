// Evaluates an expression before main, which is how a source file registers what it defines:
//     AT_START(LocalServer::Add("get-time", GetTime));
// It defines a variable with a number in its name, so that files compiled together do not clash.
#pragma once

#define AT_START(...) AT_START_AT(__COUNTER__, __VA_ARGS__)
#define AT_START_AT(number, ...) AT_START_NUMBERED(number, __VA_ARGS__)
#define AT_START_NUMBERED(number, ...) [[maybe_unused]] static const bool hasRun##number = (static_cast<void>(__VA_ARGS__), true)
