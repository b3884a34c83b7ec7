#pragma once
#include "engine/core/SceneObject.hpp"

// A brain: it gives its unit orders while it may.
COMPONENT_BASE(IUnitAI, Component) {
    bool canAI = false;
    virtual void Init() final { RunHook(Hook::Init); }  // by the unit, whenever it begins a life; a brain's part is OnInit

    void OnInit(Hook) override { canAI = true; }
};
