/*
 * Creates a separate object for each line, which draws itself until its end time and is then
 * destroyed. Callers only need DrawLine and get no handle to the line.
 */
#include "game/devtools/DebugLine.hpp"

#include "engine/core/Log.hpp"

REGISTER(DebugLine);

void DebugLine::DrawLine(Vector2 start, Vector2 end, Color color, int seconds, bool depthTest) {
    if (!Log::isShown) return;
    DebugLine& line = SceneObject::Make("DebugLine").Add<DebugLine>();
    line.points[0] = start;
    line.points[1] = end;
    line.color = color;
    line.layer = depthTest ? SortingLayer::Default : SortingLayer::Foreground;
    line.timeEnd = Clock::now + seconds;
}

void DebugLine::OnUpdate(Hook) {
    // Strictly greater, so a line with 0 seconds survives until the clock has moved on.
    if (Clock::now > timeEnd) Object().Destroy();
}

void DebugLine::OnDraw(Hook) { DebugView::DrawOutline(points, Object().World(), color, layer, false); }
