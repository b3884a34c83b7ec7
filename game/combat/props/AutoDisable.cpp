#include "engine/core/SceneObject.hpp"

// Switches its object off some time after each activation.
struct COMPONENT(AutoDisable, Component) {
    FIELD(float, timeAutoDisable);

    void OnEnable(Hook) override { Invoke(&AutoDisable::Deactivate, timeAutoDisable); }

private:
    void Deactivate() { SetActive(false); }
};
