// bench [PART...] prints what the parts cost; without names, all of them.
#include <sys/resource.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <map>

#include "bench/Bench.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/World.hpp"

static std::map<std::string, void (*)()>& Parts() {
    static std::map<std::string, void (*)()> parts;
    return parts;
}
bool RegisterBench(const char* name, void (*run)()) { return Parts().emplace(name, run).second; }

void Measure(const char* what, int times, const std::function<std::function<void()>()>& setUp) {
    using Time = std::chrono::steady_clock;
    World::Clear();
    Random::Seed(1);
    std::vector<double> costs;
    {
        std::function<void()> run = setUp();
        run();
        for (int round = 0; round < 15; round++) {
            auto begin = Time::now();
            for (int i = 0; i < times; i++) run();
            costs.push_back(std::chrono::duration<double, std::micro>(Time::now() - begin).count() / times);
            World::Tick();  // frees what was destroyed
        }
    }
    std::sort(costs.begin(), costs.end());
    std::printf("%-52s %10.2f us   median %10.2f us\n", what, costs.front(), costs[costs.size() / 2]);
    std::fflush(stdout);
    World::Clear();
}

void MeasureWorst(const char* what, int times, const std::function<std::function<void()>()>& setUp) {
    using Time = std::chrono::steady_clock;
    World::Clear();
    Random::Seed(1);
    double worst = 0;
    {
        std::function<void()> run = setUp();
        for (int i = 0; i < times; i++) {
            auto begin = Time::now();
            run();
            worst = std::max(worst, std::chrono::duration<double, std::milli>(Time::now() - begin).count());
        }
    }
    std::printf("%-52s %10.2f ms\n", what, worst);
    std::fflush(stdout);
    World::Clear();
}

int main(int argc, char** argv) {
    for (auto& [name, run] : Parts())
        if (argc < 2 || std::find(argv + 1, argv + argc, name) != argv + argc) run();
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    std::printf("%-52s %10.1f MB\n", "peak memory", double(usage.ru_maxrss) / 1024);
    return 0;
}
