/*
 * Shows the log and the debug numbers on top of the game. While enabled, it listens to the log and
 * lays out each line once, on arrival; drawing only places the finished layouts. The numbers are
 * laid out again in OnUpdate at intervals, and a key toggles the outlines of DebugView.
 */
#include "engine/app/LogViewer.hpp"

#include <limits>

#include "engine/drawing/DebugView.hpp"
#include "engine/drawing/Screen.hpp"

REGISTER(LogViewer);

// Shortens long lines, such as stored documents, which would cover the screen. Standard error shows them in full.
static std::string Shorten(const std::string& line) {
    constexpr size_t longest = 600;
    // Cuts at the last space up to position 600, so that no word is split.
    return line.size() <= longest ? line : line.substr(0, line.rfind(' ', longest)) + " ...";
}

void LogViewer::OnEnable(Hook) {
    Input::OnKey += {this, &LogViewer::HandleOnKey};
    // Holds a Ref rather than `this`, so a line logged after the viewer is gone is ignored.
    Log::listener = [viewer = Ref<LogViewer>(this)](const Log::Line& line) {
        LogViewer* self = viewer.Get();
        if (!self) return;
        self->shown.emplace_back().Set(Shorten(line.text), self->StyleOf(line.level), {Screen::Size().x - 16, 0}, TextAlign::Left,
                                       TextFit::Wrap, false);
        // One removal is enough, since each call adds one line.
        if (int(self->shown.size()) > self->lines) self->shown.pop_front();
    };
}
void LogViewer::OnDisable(Hook) {
    Input::OnKey -= {this, &LogViewer::HandleOnKey};
    Log::listener = nullptr;
    // Otherwise the outlines would stay on with no viewer to handle the key.
    DebugView::showsOutlines = false;
}

void LogViewer::HandleOnKey(Key key, bool isDown) {
    if (key == Key::Debug && isDown) DebugView::showsOutlines = !DebugView::showsOutlines;
}

TextStyle LogViewer::StyleOf(Log::Level level) const {
    TextStyle style;
    style.font = "OpenSans-Semibold";
    style.size = size;
    style.outline = 1;
    if (level == Log::Level::Warning) style.color = {1, 0.85f, 0.3f, 1};
    if (level == Log::Level::Error) style.color = {1, 0.45f, 0.4f, 1};
    return style;
}

void LogViewer::OnUpdate(Hook) {
    if (Clock::real < nextNumbers) return;
    nextNumbers = Clock::real + 0.5;  // updates the numbers twice a second, so that they can be read
    std::string text;
    for (const DebugView::Number& each : DebugView::Numbers()) {
        double value = each.get();
        // Whole values get no decimals, others one: 60 stays "60", 16.67 becomes "16.7".
        text += fmt::format("{}{:.{}f} {}", text.empty() ? "" : "   ", value, value == std::floor(value) ? 0 : 1, each.name);
    }
    numbers.Set(text, StyleOf(Log::Level::Info));
}

void LogViewer::OnDraw(Hook) {
    DrawOrder order{SortingLayer::Overlay, std::numeric_limits<int>::max()};
    float y = 8;
    auto draw = [&](const TextLayout& text) {
        text.Draw({1, 0, 0, 1, {8, y}}, {}, order);
        y += text.Size().y;
    };
    draw(numbers);
    // Newest first, below the numbers. The test precedes the decrement, so the unsigned index ends
    // properly after 0.
    for (size_t i = shown.size(); i-- > 0;) draw(shown[i]);
}
