// Grows in like a popup whenever it is switched on, for boxes that are not screens.
#include "engine/tween/Tween.hpp"

struct COMPONENT(UIAppear, Component) {
    void OnEnable(Hook) override {
        Object().SetLocalScale({0.6f, 0.6f});
        Tween::Scale(Object(), {1, 1}, 0.2f).Ease(EaseType::OutCirc).RealTime();
    }
};
