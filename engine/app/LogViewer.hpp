// Shows the engine's statistics and the last lines of the log on top of everything. While it is on, the debug key toggles the
// outlines of widgets and colliders.
#pragma once
#include <deque>

#include "engine/core/Component.hpp"
#include "engine/input/Input.hpp"
#include "engine/text/Text.hpp"

struct COMPONENT_BASE(LogViewer, Component) {
    FIELD(int, lines, 12);
    FIELD(float, size, 14);  // font size in points

    void OnEnable(Hook) override;
    void OnDisable(Hook) override;
    void OnUpdate(Hook) override;
    void OnDraw(Hook) override;

private:
    void HandleOnKey(Key key, bool isDown);
    TextStyle StyleOf(Log::Level level) const;

    std::deque<TextLayout> shown;  // the lines on the screen, the newest last
    TextLayout numbers;
    double nextNumbers = 0;
};
