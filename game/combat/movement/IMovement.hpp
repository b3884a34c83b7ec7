// Base of movement drivers: components on the unit's object, one for each way to move. A move ends by itself or with Stop, and
// then calls its callback once. A second Move replaces the first, whose callback is dropped.
#pragma once
#include "engine/core/SceneObject.hpp"

struct DynamicUnit;

using MoveComplete = Action<Vector2, bool>;  // arguments: the end position, and whether the move was completed

struct COMPONENT_BASE(IMovement, Component) {
    Ref<DynamicUnit> unit;
    Vector2 targetPosition;
    float moveSpeed = 0;  // above 0 while moving

    virtual void Init() final { RunHook(Hook::Init); }  // called by the unit's Init; subclasses write OnInit
    virtual bool IsMoving() const { return moveSpeed > 0; }
    virtual void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete = {});
    // The curves give the progress in x and y, from 0 to 1, at even time steps. Only UnitMoveSkill uses them.
    virtual void MoveCurve(Vector2 position, float time, MoveComplete moveComplete, std::vector<float> curveX,
                           std::vector<float> curveY);
    void Stop() { InvokeMoveFinish(false); }  // does nothing when idle

    void OnInit(Hook) override;  // finds the unit

protected:
    // Ends the move: clears moveSpeed, settles the velocity, then runs the callback, which may start the next move.
    void InvokeMoveFinish(bool isComplete);
    virtual void Settle();  // sets the velocity after a move: by default 0 in x, unless another driver is moving the unit

private:
    MoveComplete moveFinish;
};
