// Each case is a mistake that must not compile. Its comment is a part of the expected message.
#include "engine/core/SceneObject.hpp"

struct Plain {
    std::string text;
};

#if CASE == 1  // BaseOf
struct Wrong : Component {};
REGISTER(Wrong);
#endif

struct COMPONENT(Sample, Component) {
    Action<int> OnHit;
    void Take(std::string) {}
    void Run(Sample& other) {
#if CASE == 2  // cannot capture
        OnHit += {this, [&other](Sample&, int) { other.Run(other); }};
#elif CASE == 3  // keep objects as Ref
        Action<> call{this, [](Sample&, Sample*) {}, &other};
#elif CASE == 4  // fits neither
        OnHit += {this, &Sample::Take};
#elif CASE == 5  // private
        OnEnable(Hook());
#elif CASE == 6  // deleted
        Sample copy = other;
#elif CASE == 7  // never a lambda
        [this]() -> Routine { co_await NextFrame(); }();
#endif
        (void)other;
    }
#if CASE == 8  // parameters of a routine
    Routine Follow(Sample& other) { co_await NextFrame(); }
#elif CASE == 9   // parameters of a routine
    Routine Follow(std::string_view text) { co_await NextFrame(); }
#elif CASE == 10  // parameters of a routine
    Routine Follow(Plain plain) { co_await NextFrame(); }
#elif CASE == 11  // await_transform
    Routine Follow() { co_await std::suspend_always(); }
#elif CASE == 12  // keep objects as Ref
    FIELD(Sample*, other);
#elif CASE == 13  // does not override
    void OnEnabel(Hook) override {}
#elif CASE == 14  // capture by reference
    Routine Follow(std::string text) {
        co_await Until([text] { return text.empty(); });
    }
#elif CASE == 15  // discards qualifiers
    void Wake(const Sample& from) { from.Run(*this); }
#endif
};
