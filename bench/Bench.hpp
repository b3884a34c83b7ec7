// Benchmarks. Each file here measures one part of the engine or the game and registers itself:
//     BENCH(Objects, BenchObjects);
// Times are CPU times of the main thread, which other programs hardly affect. The helpers in tests/support set up the scenes.
#pragma once
#include <array>
#include <functional>
#include <string>

// Calls `setUp` once, in an empty world. It prepares a scene, and returns the operation to measure, which then runs many times.
// Prints the operation's best and median time.
void Measure(const std::string& what, int times, const std::function<std::function<void()>()>& setUp);

// Like Measure, but for an operation of one tick. Times each tick, including the first, and prints the longest time.
void MeasureWorst(const std::string& what, int times, const std::function<std::function<void()>()>& setUp);

void Print(const std::string& what, double value, const std::string& unit);
void Tick(bool draws = false);  // advances the clock by a tick's length, and runs the tick

// Runs the function in a process of its own, which begins with nothing loaded and leaves nothing behind. The function can
// return its results in Costs.
using Costs = std::array<float, 2000>;
Costs RunApart(const std::function<void(Costs&)>& run);

// Runs the function three times, and returns the least value of each cost, which filters out disturbances by other programs.
Costs RunThrice(const std::function<void(Costs&)>& run);

bool IsOnCommandLine(const std::string& word);

void OwnThousandPieces();  // gives the player the inventory of a late game

#define BENCH(name, run) static const bool isBench##name##Registered = RegisterBench(#name, run)
bool RegisterBench(const char* name, void (*run)());
