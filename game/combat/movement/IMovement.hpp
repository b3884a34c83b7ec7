// What carries a unit somewhere: each way to move is a driver on the unit's own object. A driver is idle or under way; it ends
// by itself or with Stop, and calls back once, when it is idle again. A second Move replaces the first, whose callback is lost.
#pragma once
#include "engine/core/SceneObject.hpp"

struct DynamicUnit;

using MoveComplete = Action<Vector2, bool>;  // where it ended, whether it got there

COMPONENT_BASE(IMovement, Component) {
    Ref<DynamicUnit> unit;
    Vector2 targetPosition;
    float moveSpeed = 0;  // above 0 while it moves

    virtual void Init() final { RunHook(Hook::Init); }  // by the unit, whenever that begins a life; a driver's part is OnInit
    virtual bool IsMoving() const { return moveSpeed > 0; }
    virtual void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete = {});
    // Both curves lead from 0 to 1: how far it is sideways and up at even steps of the time. Only skill moves know curves.
    virtual void MoveCurve(Vector2 position, float time, MoveComplete moveComplete, std::vector<float> curveX,
                           std::vector<float> curveY);
    void Stop() { InvokeMoveFinish(false); }  // where it is; nothing when it is idle

    void OnInit(Hook) override;  // finds the unit

protected:
    // Ends the move: idle first, then the velocity settles, then the callback runs and may start the next one.
    void InvokeMoveFinish(bool isComplete);
    virtual void Settle();  // what the end leaves of the unit's velocity; nothing sideways while no other driver moves

private:
    MoveComplete moveFinish;
};
