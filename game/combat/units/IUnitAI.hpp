#pragma once
#include "engine/core/SceneObject.hpp"

// Base class of all AI components. While canAI is set and the game runs, the AI gives its unit at most one command every few
// ticks.
struct COMPONENT_BASE(IUnitAI, Component) {
    FIELD(int, frameDelayToUpdate, 5);  // ticks between two decisions
    bool canAI = false;
    double timeStart = 0;  // before this time, the AI makes no decision

    virtual void Init() final { RunHook(Hook::Init); }  // called by the unit's Init; subclasses write OnInit
    virtual void UpdateState() {}                       // makes one decision

    void OnInit(Hook) override { canAI = true; }
    void OnUpdate(Hook) override {
        if (canAI && Clock::now >= timeStart && Clock::scale != 0 && Clock::tick % frameDelayToUpdate == 0) UpdateState();
    }
};
