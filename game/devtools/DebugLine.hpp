// Draws a line in the world for debugging. It appears only while logging is on, and removes itself.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/drawing/DebugView.hpp"

struct COMPONENT_BASE(DebugLine, Component) {
    // With depthTest, units and the foreground cover the line. A duration of 0 shows it for one tick.
    static void DrawLine(Vector2 start, Vector2 end, Color color, int seconds, bool depthTest);

    void OnUpdate(Hook) override;
    void OnDraw(Hook) override;

private:
    Vector2 points[2];
    Color color;
    SortingLayer layer{};
    double timeEnd = 0;
};
