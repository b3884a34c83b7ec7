#pragma once
#include "engine/physics/Body.hpp"

// A piece that a dying unit drops. Its template gives it a Body, a collider and a skeleton.
struct COMPONENT_BASE(BaseDieAnimation, Component) {
    PART(Body, rig);

    virtual void PlayUnitDisable();  // dissolves the piece, with a burst at the child "Die_Position_Top" if there is one

    void OnCreate(Hook) override;

protected:
    virtual void OnContactEnter(Collider&) {}
};
