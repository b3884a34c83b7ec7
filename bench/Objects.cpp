/*
 * Measures basic costs of the engine: ticking components and routines, copying a template and
 * raising an event. Each set-up creates its objects once, and the step it returns is what Measure
 * times. The small components exist only to be ticked, copied or called.
 */
#include "bench/Bench.hpp"
#include "engine/core/Templates.hpp"
#include "engine/core/World.hpp"

namespace {
struct COMPONENT(BenchIdle, Component) {
    int ticks = 0;
    void OnUpdate(Hook) override { ticks++; }
};
struct COMPONENT(BenchLabel, Component) {
    FIELD(std::string, text, "row");
    FIELD(int, size, 20);
    FIELD(Color, color);
};
struct COMPONENT(BenchButton, Component) {
    FIELD(std::string, text, "cell");
    FIELD(bool, isOn);
    PART(BenchLabel, label);
    Action<> OnClick;
};
struct COMPONENT(BenchWaiter, Component) {
    int heard = 0;
    void Hear(int value) { heard += value; }
    Routine Wait() {
        while (true) co_await NextFrame();
    }
};

void BenchObjects() {
    Measure("tick of 10,000 idle components", 20, [] {
        for (int i = 0; i < 10'000; i++) SceneObject::Make("Idle").Add<BenchIdle>();
        // Lets the new components get through their first ticks, so that only idle ones are
        // measured.
        World::Run(0.05);
        return [] { Tick(); };
    });
    Measure("tick of 10,000 routines", 20, [] {
        BenchWaiter& waiter = SceneObject::Make("Waiter").Add<BenchWaiter>();
        for (int i = 0; i < 10'000; i++) waiter.Wait();
        return [] { Tick(); };
    });
    Measure("copy of a 50-object template", 200, [] {
        SceneObject& row = SceneObject::Make("Fifty");
        // Seven rows of one object and six cells make 49, and with the root 50.
        for (int i = 0; i < 7; i++) {
            SceneObject& cells = SceneObject::Make("Row", row);
            cells.Add<BenchLabel>();
            for (int k = 0; k < 6; k++) SceneObject::Make("Cell", cells).Add<BenchButton>();
        }
        // Destroys each copy at once, so that copies do not pile up in the scene.
        return [&row] { Templates::Copy(row).Destroy(); };
    });
    Measure("event with 10 listeners", 10'000, [] {
        Action<int> event;
        for (int i = 0; i < 10; i++) event += {SceneObject::Make("Waiter").Add<BenchWaiter>(), &BenchWaiter::Hear};
        // Captures a copy, since the local event ends with the set-up.
        return [event] { event(1); };
    });
}
}  // namespace

BENCH(Objects, BenchObjects);
