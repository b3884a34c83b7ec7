#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/tween/Tween.hpp"

// Walks a scenery figure from one marker to the other, optionally back and forth.
struct COMPONENT_BASE(ToolMapMoveUnit, Component) {
    CHILD(SceneObject, go);
    CHILD(SceneObject, Start);
    CHILD(SceneObject, End);
    FIELD(float, speed, 1);
    FIELD(float, DelayActive);  // seconds until the figure appears
    FIELD(std::string, AnimationMove, "move");
    FIELD(float, timeScale, 1);
    FIELD(bool, IsFlip);      // turns the figure round at each marker
    FIELD(bool, isloopp);     // the figure walks back and forth for ever
    FIELD(bool, IsMoveLeft);  // starts at the end marker

    // Plays a last animation, then calls back and switches itself off.
    void SetAnimationDisable(const std::string& nameAnimation, Action<> complete);

    void OnEnable(Hook) override;
    void OnDisable(Hook) override { walk.Kill(); }

private:
    void Leave(Action<> complete);
    void Appear();
    void Walk();
    void Arrive();

    Tween walk;
};
