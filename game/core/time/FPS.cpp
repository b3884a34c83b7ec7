#include <limits>

#include "engine/core/Component.hpp"
#include "engine/drawing/GraphicsCard.hpp"
#include "engine/drawing/Screen.hpp"
#include "engine/text/Text.hpp"

// Shows the frame rate and the time per frame.
struct COMPONENT(FPS, Component) {
    void OnDraw(Hook) override {
        float time = float(Clock::real - lastTick), pictures = float(GraphicsCard::frames - lastFrame);
        lastTick = Clock::real;
        lastFrame = GraphicsCard::frames;
        if (time <= 0 || time > 1) return;  // the display was off before this frame, and `time` includes that pause
        deltaTime += (time / std::max(pictures, 1.f) - deltaTime) * 0.1f;
        timeleft -= time;
        accum += pictures / time;
        frames++;
        TextStyle style;
        style.font = "OpenSans-Bold";
        style.size = std::floor(Screen::Size().y * 2 / 100);
        style.color = {0, 1, 0, 1};
        text.Set(fmt::format("{:.1f} ms ({:.0f} fps)", deltaTime * 1000, accum / frames), style);
        text.Draw({1, 0, 0, 1, {0, Screen::Size().y - text.Size().y}}, {},
                  {SortingLayer::Overlay, std::numeric_limits<int>::max()});
        if (timeleft > 0) return;
        accum = frames = 0;
        timeleft = updateInterval;
    }

private:
    static constexpr float updateInterval = 0.5f;  // seconds over which the rate is averaged
    float deltaTime = 0, accum = 0, frames = 0, timeleft = updateInterval;
    double lastTick = 0;
    long lastFrame = 0;
    TextLayout text;
};
