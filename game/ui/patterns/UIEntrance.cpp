// Slides and grows into its place whenever it is switched on, also in a paused game.
//     Details + UIEntrance from=[80 0] delay=0.05
#include "engine/tween/Tween.hpp"
#include "engine/ui/Widget.hpp"

struct COMPONENT(UIEntrance, Component) {
    FIELD(Vector2, from);  // where the widget starts, relative to its final place
    FIELD(float, fromScale, 1);
    FIELD(float, delay);
    FIELD(float, duration, 0.25f);

    void OnEnable(Hook) override {
        away = 1;
        Tween::To(*this, &UIEntrance::away, 0, duration).Ease(EaseType::OutBack).After(delay).RealTime();
    }
    // Moves the object by the change since the last tick, because the layout may move it, too.
    void OnLateUpdate(Hook) override {
        if (away == applied) return;
        Object().SetLocalPosition(Object().LocalPosition() + from * (away - applied));
        float scale = 1 + (fromScale - 1) * away;
        if (fromScale != 1) Object().SetLocalScale({scale, scale});
        applied = away;
    }

private:
    float away = 0, applied = 0;
};
