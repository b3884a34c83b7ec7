// Input filter for what opens by itself: a press belongs to what the player saw when he began to press. Nobody hears of presses
// during its quiet time, and for some seconds of those with which he goes on from before: by then he means it. A key or finger
// that is held down all the while has to be lifted first. What he has opened by a press of his own is only quiet, and so is what
// follows on something that he has answered, as one reward on another.
#pragma once
#include "engine/input/Input.hpp"

class InputFilter {
public:
    static void Begin(const void* opened, double quietTime);
    static void End(const void* opened);  // it has closed
    static bool Passes(Key pressed);      // asked once for each press; None: a finger or the mouse

    static inline bool isAnswering = false;  // listeners are hearing of a press or a release
};
