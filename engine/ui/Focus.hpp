// Keyboard and pad focus: the widget they are on, and where the arrows lead from there. It is there from the first key on,
// until a finger or the mouse takes over.
#pragma once
#include "engine/ui/Canvas.hpp"

struct ScrollView;

class Focus {
public:
    static WidgetPart* Get();  // or where it goes next, so that one screen after another leads back to the same place
    static bool IsOn(const WidgetPart& part) { return current == &part; }
    static void Set(WidgetPart& part);                // and scrolls until it is seen
    static void Begin(WidgetPart* wanted = nullptr);  // a screen has opened or closed; wanted: goes there once it can be reached
    static void Leave(WidgetPart* part = nullptr);    // nowhere until the next key; part: touched, arrows go on from there
    static WidgetPart* FirstOf(Canvas& canvas);       // where keys begin, of what can be reached

    static void HandleKey(Key key, bool isDown);
    static void HandleTyping(bool begins);
    static void Follow();  // each tick

private:
    static void Show(WidgetPart& part);
    static bool Renew();
    static void Go(Vector2 way);
    static void TurnTabs(int by);
    static WidgetPart* FindInList(ScrollView& view, Vector2 way);
    static WidgetPart* FindNext(Rect from, Vector2 way, const SceneObject* within = nullptr);

    static inline Ref<WidgetPart> current;
};
