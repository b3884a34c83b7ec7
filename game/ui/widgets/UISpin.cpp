// Makes its object spin for ever, even in a paused game. Used for waiting indicators and the rays behind a prize.
#include "engine/core/SceneObject.hpp"

struct COMPONENT(UISpin, Component) {
    FIELD(float, speed, -200);  // degrees per second

    void OnUpdate(Hook) override { Object().SetLocalRotation(float(std::fmod(Clock::real * speed, 360))); }
};
