// Decides whether a press is meant for what it reaches. It is if that was there, and seen, when the player began to press: with
// this press, or with the series of quick presses that it goes on with.
#pragma once
#include "engine/ui/WidgetPart.hpp"

class Aim {
public:
    // Asked once for each press. Key::None is a finger or the mouse, at that place on the screen. No part: it steers the game.
    static bool IsMeantFor(WidgetPart* part, Key key, Vector2 place = {});
    static void Release(WidgetPart& part, const PointerEvent& event, bool isClick);  // the end of that press
    static bool HasSeen(const WidgetPart& part);                                     // the player, so that he can answer

    static void Appear(const WidgetPart& part);  // at its place, or under the focus of keys and pad
    static void Disappear(const WidgetPart& part);
    static void Act(const WidgetPart& part);  // a second press at once is not meant to do it again
    static void Forget();                     // the world begins anew
};
