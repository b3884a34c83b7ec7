// A badge that its owner shows and hides.
#pragma once
#include "engine/core/SceneObject.hpp"

COMPONENT_BASE(UIBadge, Component) {
    void SetActiveBadge(bool isActive) { Object().SetActive(isActive); }
};
