// Ignores presses that were meant for another screen: a press only counts if the player could already see the widget when the
// press began or, in a series of quick presses, when the series began.
#pragma once
#include "engine/ui/WidgetPart.hpp"

class Aim {
public:
    // Call it once for each press. Key::None is a finger or the mouse, at `place`. Without a part, the press controls the game.
    static bool IsMeantFor(WidgetPart* part, Key key, Vector2 place = {});
    static void Release(WidgetPart& part, const PointerEvent& event, bool isClick);  // call it at the end of a press
    static bool Steers(const WidgetPart* part);  // whether a press there controls the game: no part, or one of a HUD
    static bool HasSeen(const WidgetPart& part, Key key = Key::None);  // whether the player has had time to see it

    static void Appear(const WidgetPart& part);  // call it when the widget becomes visible or gets the focus
    static void Disappear(const WidgetPart& part);
    // Call it before something opens that the player has not asked for, even if it follows on a press. `isHurrying`: the player
    // was pressing to speed up what ends now, and may go on for a moment.
    static void Interrupt(bool isHurrying = false);
    static void Act(const WidgetPart& part);  // call it when a press takes effect: a second press right afterwards is ignored
    static inline bool isScrolling = false;   // a list scrolls: its rows that appear now count as seen
    static void Forget();                     // call it when the whole scene is destroyed
};
