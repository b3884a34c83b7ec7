#pragma once
#include "game/core/SceneSingleton.hpp"

COMPONENT_BASE(CameraController, SceneSingleton<CameraController>) {
    void Shake(int) {}  // one of its kinds: 0 light, 1 normal, 2 hard; there is no camera of battles yet
};
