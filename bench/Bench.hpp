// Benchmarks. Each file here measures one part of the engine or the game and registers itself:
//     BENCH(Objects, BenchObjects);
// Times are the work of the main thread, which other programs on the machine hardly lengthen. Set-ups come from tests/support.
#pragma once
#include <array>
#include <functional>
#include <string>

// Sets a scene up, then runs what that answers many times, in an empty world; prints the best and the median time of one.
void Measure(const std::string& what, int times, const std::function<std::function<void()>()>& setUp);

// The same for a step of one tick, timed one by one from the very first; prints the worst.
void MeasureWorst(const std::string& what, int times, const std::function<std::function<void()>()>& setUp);

void Print(const std::string& what, double value, const std::string& unit);
void Tick(bool draws = false);  // with its real time, by which sounds end

// Runs it in a process of its own, which begins with nothing loaded and leaves nothing behind. It may write its costs down.
using Costs = std::array<float, 2000>;
Costs RunApart(const std::function<void(Costs&)>& run);

// For what goes the same way each time: the least of three runs, cost by cost. Whatever disturbs one run is left out.
Costs RunThrice(const std::function<void(Costs&)>& run);

bool IsOnCommandLine(const std::string& word);

void OwnThousandPieces();  // gives the player what a long game leaves in the inventory

#define BENCH(name, run) static const bool isBench##name##Registered = RegisterBench(#name, run)
bool RegisterBench(const char* name, void (*run)());
