// Checks for faults in the content that loading it does not find. Each fault is logged as an error. The program checkcontent
// runs all checks. This line in a source file adds one:
//     CONTENT_CHECK([] { for (...) if (...) Log::Error("Data/Sounds.txt: ..."); });
#pragma once
#include "engine/core/AtStart.hpp"

#define CONTENT_CHECK(...) AT_START(ContentCheck::Add(__VA_ARGS__))

class ContentCheck {
public:
    static bool Add(void (*check)());
    static void RunAll();
    static void Run(void (*check)());  // an exception counts as a fault, too
};
