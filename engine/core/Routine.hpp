// A routine is a method of a component that can wait:
//     Routine Blink() { co_await Seconds(0.5); Show(); }
// Calling it runs it up to its first wait. It ends after its last line, with Stop, or when its object is switched off; on an
// object that is off it does not start. Write only one co_await in a statement, and store its arguments in named variables first:
// g++ 12 destroys some temporaries of such a statement twice.
#pragma once
#include <coroutine>

#include "engine/core/Life.hpp"

class Component;

struct NextFrame {};
struct EndOfFrame {};  // waits until the frame has been drawn
struct NextPhysicsStep {};
struct Seconds {  // waits for this game time; 0 waits for the next tick
    explicit Seconds(double time) : time(time) {}
    double time;
};
struct RealSeconds {
    explicit RealSeconds(double time) : time(time) {}
    double time;
};
// Checks the condition at once, then in each tick: co_await Until([&] { return IsGrounded(); });
template <class F> struct Until {
    static_assert(std::is_trivially_copyable_v<F>, "capture by reference: what it names stays in place while it waits");
    explicit Until(F condition) : condition(condition) {}
    F condition;
};

class Routine {
public:
    struct promise_type;
    Routine() = default;
    Routine(const Routine&) = default;
    Routine& operator=(Routine next);  // stops the routine that this variable held before
    ~Routine() {}                      // user-defined, since g++ 12 fails on coroutines whose return object fits into registers
    void Stop();                       // a routine that stops itself continues to its next wait
    bool IsRunning() const;
    explicit operator bool() const { return id != 0; }  // false if it never held a routine; true also after its end

private:
    friend struct promise_type;
    uint64_t id = 0;
};

struct RoutineWait {
    enum Phase : uint8_t { PhysicsStep, Frame, EndOfFrame } phase = Frame;
    double until = 0, untilReal = 0;
    bool (*test)(void*) = nullptr;
    void* tested = nullptr;
    uint64_t routine = 0;  // waits until this routine has finished
    long since = 0;        // the tick in which the wait began
};

struct Routine::promise_type {
    template <class Owner, class... Args> promise_type(Owner& self, Args&...) { Begin(self); }
    Routine get_return_object() const {
        Routine routine;
        routine.id = id;
        return routine;
    }
    struct Pause {
        bool isOver;
        bool await_ready() const noexcept { return isOver; }
        void await_suspend(std::coroutine_handle<>) const noexcept {}
        void await_resume() const noexcept {}
    };
    Pause initial_suspend() const noexcept { return {!isStopped}; }
    Pause final_suspend() const noexcept { return {false}; }
    void return_void() {}
    void unhandled_exception();

    Pause await_transform(NextFrame) { return For({}); }
    Pause await_transform(EndOfFrame) { return For({.phase = RoutineWait::EndOfFrame}); }
    Pause await_transform(NextPhysicsStep) { return For({.phase = RoutineWait::PhysicsStep}); }
    Pause await_transform(Seconds time);
    Pause await_transform(RealSeconds time);
    Pause await_transform(const Routine& other);
    template <class F> auto await_transform(Until<F> until) {
        struct Test {
            promise_type& self;
            F condition;
            bool await_ready() { return condition(); }
            void await_suspend(std::coroutine_handle<>) {
                self.For({.test = [](void* test) { return static_cast<Test*>(test)->condition(); }, .tested = this});
            }
            void await_resume() const noexcept {}
        };
        return Test{*this, until.condition};
    }

    Pause For(RoutineWait next);
    void Begin(Component& self);
    bool IsOver() const;
    Ref<Living> owner;
    Link object;
    uint32_t switchOffs = 0;
    bool isStopped = false;
    RoutineWait wait;
    uint64_t id = 0, waiter = 0;  // waiter: the routine that waits for this one
};

template <class T> constexpr bool survivesWait = !std::is_reference_v<T> && !std::is_pointer_v<T> &&
    !std::is_same_v<T, std::string_view> && !(std::is_aggregate_v<T> && !std::is_trivially_copyable_v<T>);

template <class Owner, class... Args> struct std::coroutine_traits<Routine, Owner, Args...> {
    static_assert(std::is_convertible_v<std::remove_cvref_t<Owner>*, const Component*>,
                  "a routine is a method of a component, never a lambda");
    static_assert((survivesWait<Args> && ...),
                  "the parameters of a routine outlive the call: pass objects as Ref, texts as std::string, and give records "
                  "with texts or lists a constructor (g++ 12 frees plain ones twice)");
    using promise_type = Routine::promise_type;
};
