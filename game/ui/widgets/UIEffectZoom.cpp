// Makes its object pulse for ever, even in a paused game. Each pulse starts at the normal size, and goes through all `zooms`.
#include <algorithm>

#include "engine/tween/Tween.hpp"

struct COMPONENT(UIEffectZoom, Component) {
    using Numbers = std::vector<float>;
    FIELD(Numbers, zooms, {1.05f, 1.f});
    FIELD(Numbers, times, {0.7f, 0.7f});  // seconds in which each size of `zooms` is reached

    void OnEnable(Hook) override { Loop(); }

private:
    Routine Loop() {
        for (size_t i = 0;; i = (i + 1) % zooms.size()) {
            if (i == 0) Object().SetLocalScale({1, 1});
            float time = std::max(times[i], 0.02f);
            Tween::Scale(Object(), {zooms[i], zooms[i]}, time).Ease(EaseType::OutCirc).RealTime();
            co_await RealSeconds(time);
        }
    }
};
