// "bench [NAME...]" runs the named benchmarks, or all. Some take further words, which select what they measure.
#define DOCTEST_CONFIG_IMPLEMENT  // needed by the helpers in tests/support, which use doctest's assertions
#include <doctest/doctest.h>
#include <signal.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <map>

#include "bench/Bench.hpp"
#include "engine/app/TickMeter.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/World.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"

// A static inside a function exists from its first use. The benchmarks register during start-up,
// when the order between source files is not fixed, so a global map might not be constructed yet.
// Being sorted, the map also makes them run in order of their names.
static std::map<std::string, void (*)()>& Parts() {
    static std::map<std::string, void (*)()> parts;
    return parts;
}
// Returns false if the name is taken, and then keeps the first function.
bool RegisterBench(const char* name, void (*run)()) { return Parts().emplace(name, run).second; }

void Print(const std::string& what, double value, const std::string& unit) {
    std::printf("%-60s %10.2f %s\n", what.c_str(), value, unit.c_str());
    std::fflush(stdout);
}

void Tick(bool draws) {
    // Real time advances by exactly one tick, however long the work takes, so runs are repeatable.
    Clock::real += Clock::tickLength;
    World::Tick(draws);
}

// Runs the step once to warm up, then in 15 rounds of `times` runs, and prints the least and the
// median cost of one run. If 300 runs take 0.03 s, the round counts as 0.03 * 1e6 / 300 = 100 us.
void Measure(const std::string& what, int times, const std::function<std::function<void()>()>& setUp) {
    World::Clear();
    Random::Seed(1);
    std::vector<double> costs;
    {
        // The inner block destroys `run`, and the references it captured, before the world is
        // cleared below.
        std::function<void()> run = setUp();
        run();
        for (int round = 0; round < 15; round++) {
            double begin = TickMeter::WorkTime();
            for (int i = 0; i < times; i++) run();
            costs.push_back((TickMeter::WorkTime() - begin) * 1e6 / times);
            Tick();  // frees what was destroyed
        }
    }
    std::sort(costs.begin(), costs.end());
    Print(what, costs.front(), fmt::format("us   median {:10.2f} us", costs[costs.size() / 2]));
    World::Clear();
}

// Unlike Measure, it has no warm-up and prints the slowest run, so what only the first run has to
// load counts in full.
void MeasureWorst(const std::string& what, int times, const std::function<std::function<void()>()>& setUp) {
    World::Clear();
    Random::Seed(1);
    double worst = 0;
    {
        std::function<void()> run = setUp();
        for (int i = 0; i < times; i++) {
            double begin = TickMeter::WorkTime();
            run();
            worst = std::max(worst, TickMeter::WorkTime() - begin);
        }
    }
    Print(what, worst * 1000, "ms");
    World::Clear();
}

Costs RunApart(const std::function<void(Costs&)>& run) {
    // Shared memory carries the child's results back to the parent. It starts as zeros and no
    // constructor runs, so Costs must hold its values within itself.
    void* shared = mmap(nullptr, sizeof(Costs), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    Costs& costs = *static_cast<Costs*>(shared);
    // Text still buffered here would be copied by the fork and printed twice.
    std::fflush(stdout);
    pid_t child = fork();
    if (child == 0) {
        prctl(PR_SET_PDEATHSIG, SIGKILL);  // ends this process if its parent ends
        run(costs);
        // Needed because _exit does not flush the buffers.
        std::fflush(stdout);
        _exit(0);
    }
    int status = 0;
    // The status is nonzero both for an exit code other than 0 and for a death by signal.
    if (waitpid(child, &status, 0) < 0 || status != 0) {
        std::puts("it has failed");
        std::exit(1);
    }
    Costs result = costs;
    munmap(shared, sizeof(Costs));
    return result;
}

Costs RunThrice(const std::function<void(Costs&)>& run) {
    Costs least = RunApart(run);
    for (int again = 0; again < 2; again++) {
        Costs costs = RunApart(run);
        // Takes the least of each entry separately, so the result may mix values from different
        // runs.
        for (size_t i = 0; i < costs.size(); i++) least[i] = std::min(least[i], costs[i]);
    }
    return least;
}

void OwnThousandPieces() {
    const BaseEquipments& kinds = BaseData::Instance().AccessoryData().equipments;
    AccessoryRoamingData& owned = PlayerSave().AccessoryRoamingData();
    owned.RemoveallAccessory();
    for (size_t i = 0; i < 1000; i++) {
        // Steps through the kinds by sevens; with 20 kinds it takes 0, 7, 14, 1 and so on. Each
        // piece is a copy, so its level and runes leave the table unchanged.
        auto piece = std::make_shared<AccessoryItem>(*kinds[i * 7 % kinds.size()]);
        piece->SetLevel(int(i % 20));
        piece->runes = {std::make_shared<BaseItem>(ItemType::Rune), std::make_shared<BaseItem>(ItemType::Rune)};
        owned.AddAccessory(piece);
    }
}

static std::vector<std::string> words;
bool IsOnCommandLine(const std::string& word) { return std::ranges::find(words, word) != words.end(); }

static double PeakMegabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    // Linux reports this value in kilobytes.
    return double(usage.ru_maxrss) / 1024;
}

int main(int argc, char** argv) {
    words.assign(argv + 1, argv + argc);
    doctest::Context checks;
    checks.setAsDefaultForAssertsOutOfTestCases();
    // The 0 keeps a value that the user has already set.
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    Log::printed = Log::Level::Error;
    for (auto& [name, run] : Parts())
        if (words.empty() || IsOnCommandLine(name))
            RunApart([&](Costs&) {
                run();
                Print(name + ": peak memory", PeakMegabytes(), "MB");
            });
    return 0;
}
