// Spins for ever, also in a paused game: waiting indicators, rays behind prizes.
#include "engine/core/SceneObject.hpp"

struct COMPONENT(UISpin, Component) {
    FIELD(float, speed, -200);  // degrees per second

    void OnUpdate(Hook) override { Object().SetLocalRotation(float(std::fmod(Clock::real * speed, 360))); }
};
