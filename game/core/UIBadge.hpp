// A notification badge; its owner shows and hides it.
#pragma once
#include "engine/core/SceneObject.hpp"

struct COMPONENT_BASE(UIBadge, Component) {
    void SetActiveBadge(bool isActive) { Object().SetActive(isActive); }
};
