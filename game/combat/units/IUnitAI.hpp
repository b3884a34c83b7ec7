#pragma once
#include "engine/core/SceneObject.hpp"

// A brain: it thinks a few times in a second and gives its unit one order at most, while it may.
COMPONENT_BASE(IUnitAI, Component) {
    FIELD(int, frameDelayToUpdate, 5);  // ticks between two thoughts
    bool canAI = false;

    virtual void Init() final { RunHook(Hook::Init); }  // by the unit, whenever it begins a life; a brain's part is OnInit
    virtual void UpdateState() {}                       // one thought

    void OnInit(Hook) override { canAI = true; }
    void OnUpdate(Hook) override {
        if (canAI && Clock::scale != 0 && Clock::tick % frameDelayToUpdate == 0) UpdateState();
    }
};
