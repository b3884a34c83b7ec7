#pragma once
#include "engine/drawing/LineRenderer.hpp"

// Draws a line through a list of moving objects.
struct COMPONENT_BASE(lr_lineController, Component) {
    PART(LineRenderer, lr);
    FIELD(std::vector<Ref<SceneObject>>, points);

    void SetupLine(std::vector<Ref<SceneObject>> points) { this->points = std::move(points); }

    void OnLateUpdate(Hook) override;
};
