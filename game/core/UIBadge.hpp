// A badge that its owner shows and hides.
#pragma once
#include "engine/core/SceneObject.hpp"

struct COMPONENT_BASE(UIBadge, Component) {
    void SetActiveBadge(bool isActive) { Object().SetActive(isActive); }
};
