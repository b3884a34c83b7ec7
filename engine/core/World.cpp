/*
 * Drives the game tick by tick: Tick advances the clock, then calls component hooks, phase
 * functions, coroutines and delayed calls in a fixed order. These share the lists below, which
 * game code may extend while they are being walked, so the loops over hooks, routines and calls go
 * by index up to a count taken beforehand. Stopping, cancelling and destroying only leave a mark;
 * the entries are removed later, and Free releases routines and destroyed objects once the tick's
 * loops are over.
 */
#include "engine/core/World.hpp"

#include <algorithm>
#include <cmath>
#include <deque>

namespace {
using Waiting = std::coroutine_handle<Routine::promise_type>;

// `every` is the interval of a repeating call and 0 for a single one; `since` is the tick in which
// the call was made.
struct DelayedCall {
    Ref<Component> owner;  // null once the call is over or cancelled
    Action<> call;
    double due, every;
    long since;
};

std::vector<Component*> listed[Hook::Count];  // components to call for each hook, in the order in which they were switched on
std::deque<DelayedCall> calls;                // delayed calls, in the order in which they were made
std::vector<Waiting> routines;                // waiting routines in the order of their start, so sorted by id
std::vector<SceneObject*> buried;             // destroyed objects, which are freed at the end of the tick
std::vector<Component*> buriedComponents;
uint64_t lastRoutine = 0;
// Ten steps of 0.1 add up to 0.9999999999999999; with the tolerance, something due at 1 still runs
// on the tenth.
constexpr double early = 1e-9;  // tolerance for rounding errors in sums of ticks

std::vector<void (*)()>& PhaseCalls(World::Phase phase) {
    static std::vector<void (*)()> all[World::PhaseCount];
    return all[phase];
}
void RunPhase(World::Phase phase) {
    for (auto run : PhaseCalls(phase)) {
        try {
            run();
        } catch (...) {
            ReportCaught(nullptr, "a step of the tick");
        }
    }
}

// The binary search needs rising ids, which Begin ensures by appending. The pointer is valid only
// until another routine starts, as the vector may then move. Ids begin at 1, so 0 finds nothing.
Waiting* FindRoutine(uint64_t id) {
    auto at = std::lower_bound(routines.begin(), routines.end(), id,
                               [](Waiting frame, uint64_t id) { return frame.promise().id < id; });
    return at != routines.end() && at->promise().id == id ? &*at : nullptr;
}
bool IsOver(Waiting frame) { return frame.done() || frame.promise().IsOver(); }

// If A waits for B and B for C, the end of C continues B at once, and the end of B continues A.
// Handles are copied, because a resumed routine may start others and so move the vector.
void Resume(Waiting frame) {  // also continues the routines that wait for this one
    frame.resume();
    while (frame.done()) {
        Waiting* waiter = FindRoutine(frame.promise().waiter);
        if (!waiter || IsOver(*waiter)) return;
        frame = *waiter;
        frame.resume();
    }
}

bool IsDue(const RoutineWait& wait) {
    // A wait lasts at least until the next tick, except that one for the end of the frame can end
    // in the tick it began.
    if (wait.since == Clock::tick && wait.phase != RoutineWait::EndOfFrame) return false;
    if (wait.until > Clock::now + early || wait.untilReal > Clock::real + early) return false;
    // Resume continues the waiter of a routine that finishes; this check also releases one whose
    // routine was stopped.
    if (wait.routine) {
        Waiting* other = FindRoutine(wait.routine);
        if (other && !IsOver(*other)) return false;
    }
    return !wait.test || wait.test(wait.tested);
}

void RunRoutines(RoutineWait::Phase phase) {
    for (size_t i = 0, count = routines.size(); i < count; i++) {
        Waiting frame = routines[i];
        if (frame.promise().wait.phase != phase || IsOver(frame)) continue;
        try {
            if (IsDue(frame.promise().wait)) Resume(frame);
        } catch (...) {  // the condition of Until has thrown
            // Otherwise the condition would be tried, and could throw, again in each tick.
            frame.promise().isStopped = true;
            ReportCaught(frame.promise().owner.Target(), "a routine");
        }
    }
}

void RunCalls() {
    for (size_t i = 0, count = calls.size(); i < count; i++) {
        if (calls[i].due > Clock::now + early || calls[i].since == Clock::tick || !calls[i].owner) continue;
        Action<> call = calls[i].call;
        // Adding to `due` rather than to the current time keeps repeats from drifting: an interval
        // of 0.5 from 10 gives 10.5, 11, 11.5, however late each tick falls.
        if (calls[i].every > 0) calls[i].due += calls[i].every;
        else calls[i].owner = nullptr;
        call();
    }
    std::erase_if(calls, [](const DelayedCall& each) { return !each.owner; });
}
}  // namespace

// ---- routines

void Routine::promise_type::Begin(Component& self) {
    owner = self;
    object = Link(self.Object());
    // IsOver compares this count later, so switching the object off ends the routine even if it is
    // soon switched on again.
    switchOffs = object.Slot().switchOffs;
    isStopped = !self.Object().IsActive();
    wait.since = Clock::tick;
    id = ++lastRoutine;
    routines.push_back(Waiting::from_promise(*this));
}
bool Routine::promise_type::IsOver() const { return isStopped || !owner || object.Slot().switchOffs != switchOffs; }
void Routine::promise_type::unhandled_exception() { ReportCaught(owner.Target(), "a routine"); }

Routine::promise_type::Pause Routine::promise_type::For(RoutineWait next) {
    wait = next;
    wait.since = Clock::tick;
    return {false};
}
Routine::promise_type::Pause Routine::promise_type::await_transform(Seconds wait) {
    return For({.until = Clock::now + wait.time});
}
Routine::promise_type::Pause Routine::promise_type::await_transform(RealSeconds wait) {
    // Clock::real does not follow Clock::scale, so this wait goes on while the game time stands
    // still.
    return For({.untilReal = Clock::real + wait.time});
}
Routine::promise_type::Pause Routine::promise_type::await_transform(const Routine& other) {
    if (!other.IsRunning()) return {true};
    // There is room for one waiter. If a second routine waits for the same one, it takes this
    // place, and the first goes on through IsDue.
    FindRoutine(other.id)->promise().waiter = id;
    return For({.routine = other.id});
}

Routine& Routine::operator=(Routine next) {
    if (id != next.id) Stop();
    id = next.id;
    return *this;
}
void Routine::Stop() {
    // Only marks the frame, since a routine may stop itself while it is running; Free destroys it.
    if (Waiting* frame = FindRoutine(id)) frame->promise().isStopped = true;
    id = 0;
}
bool Routine::IsRunning() const {
    Waiting* frame = FindRoutine(id);
    return frame && !IsOver(*frame);
}

Routine Component::Delay(double time, Action<> call) {
    if (time < 0) co_return;
    co_await Seconds(time);
    call();
}

// ---- delayed calls

void Component::AddCall(Action<> call, double time, double every) {
    if (time < 0 || every < 0) Log::Error("[Invoke] time < 0: {}", every < 0 ? every : time);
    // A single call with time 0 runs before AddCall returns; a repeating one waits for a later
    // tick.
    if (every > 0 || (every == 0 && time > 0)) calls.push_back({*this, std::move(call), Clock::now + time, every, Clock::tick});
    else call();
}
void Component::CancelCalls(const Action<>& call) {
    for (DelayedCall& each : calls)
        if (each.owner == this && each.call == call) each.owner = nullptr;
}
void Component::CancelInvoke() {
    for (DelayedCall& each : calls)
        if (each.owner == this) each.owner = nullptr;
}

// ---- the tick

bool World::On(Phase phase, void (*run)()) {
    PhaseCalls(phase).push_back(run);
    return true;
}

void World::Join(Component& component) {
    // Hooks already listed are left out, so joining twice does not call a component twice. With
    // hooks 0110 and 0010 listed, 0100 remains, which is hook 2.
    int missing = component.type->GetPlan().listedHooks & ~component.listed;
    if (component.isStarted) missing &= ~(1 << Hook::Start);
    component.listed |= uint16_t(missing);
    for (int hook = 0; missing; hook++, missing >>= 1)
        if (missing & 1) listed[hook].push_back(&component);
}

void World::RunHook(Hook::Kind hook) {
    std::vector<Component*>& list = listed[hook];
    size_t kept = 0, count = list.size();
    // Moves the components that stay to the front: from A, B (off), C remain A, C. Those that join
    // meanwhile stand behind `count` and survive the erase. Clearing the bit of a dropped one lets
    // Join list it again.
    for (size_t i = 0; i < count; i++) {
        Component* component = list[i];
        if (component->isOn) {
            if (hook == Hook::Start) component->isStarted = true;
            component->Run(hook);
            if (hook != Hook::Start) {
                list[kept++] = component;
                continue;
            }
        }
        component->listed &= uint16_t(~(1 << hook));
    }
    if (kept < count) list.erase(list.begin() + long(kept), list.begin() + long(count));
}

void World::StartNew() {  // also starts components that another component's Start switches on
    while (!listed[Hook::Start].empty()) RunHook(Hook::Start);
}

void World::Tick(bool draws) {
    Clock::tick++;
    Clock::delta = float(Clock::tickLength * Clock::scale);
    Clock::now += Clock::tickLength * Clock::scale;
    if (Clock::scale > 0) {
        RunHook(Hook::PhysicsStep);
        RunPhase(Physics);
        RunRoutines(RoutineWait::PhysicsStep);
    }
    StartNew();
    RunHook(Hook::Update);
    RunRoutines(RoutineWait::Frame);
    RunCalls();
    RunPhase(Frame);
    // Components switched on since the first StartNew must have started before they are animated
    // and drawn.
    StartNew();
    RunHook(Hook::Animate);
    RunHook(Hook::Follow);
    RunHook(Hook::LateUpdate);
    if (draws) {
        RunPhase(BeforeDraw);
        RunHook(Hook::Draw);
        RunPhase(AfterDraw);
    }
    RunRoutines(RoutineWait::EndOfFrame);
    Free();
}

void World::Run(double seconds) {
    // Rounds, because 0.3 / 0.1 comes out just below 3 and would lose a tick if cut off.
    for (long ticks = std::lround(seconds / Clock::tickLength); ticks > 0; ticks--) {
        Clock::real += Clock::tickLength;
        Tick();
    }
}

void World::Pause(bool pauses) { RunHook(pauses ? Hook::Pause : Hook::Resume); }

// ---- the end

void World::Bury(SceneObject& object) { buried.push_back(&object); }
void World::Bury(Component& component) { buriedComponents.push_back(&component); }

void World::Free() {
    std::vector<Waiting> ended;
    std::erase_if(routines, [&](Waiting frame) {
        if (IsOver(frame)) ended.push_back(frame);
        return IsOver(frame);
    });
    // Destroying a frame runs the destructors of its local variables, so the list is already in
    // order by then.
    for (Waiting frame : ended) frame.destroy();
    if (buried.empty() && buriedComponents.empty()) return;
    // Must come before the deletes, since Exists reads the component.
    for (auto& list : listed) std::erase_if(list, [](Component* each) { return !each->Exists(); });
    for (Component* component : std::exchange(buriedComponents, {})) delete component;
    for (SceneObject* object : std::exchange(buried, {})) delete object;
}

void World::Clear() {
    // A reference to the live list, which must shrink with each Destroy for the loop to end.
    const auto& all = SceneObject::Root().Children();
    while (!all.empty()) all.back()->Destroy();  // the newest first: they still need the older ones, for example to save
    Free();
    calls.clear();
}
