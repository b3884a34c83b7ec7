// What things cost. Each file here measures one part of the engine or the game and registers itself:
//     BENCH(Objects, BenchObjects);
#pragma once
#include <functional>
#include <string>

// Sets a scene up, then runs what that answers many times, in an empty world; prints the best and the median time of one.
void Measure(const char* what, int times, const std::function<std::function<void()>()>& setUp);

// The same for a step of one tick, timed one by one from the very first; prints the worst.
void MeasureWorst(const char* what, int times, const std::function<std::function<void()>()>& setUp);

#define BENCH(name, run) static const bool isBench##name##Registered = RegisterBench(#name, run)
bool RegisterBench(const char* name, void (*run)());
