// Adds up all voices for the sound card, on the card's own thread. Every change of loudness is a short slope, so nothing
// clicks; when it gets too loud, all of it steps back for a moment instead of being cut off. What loops is the bed on which
// everything else lies: it makes room for long and loud sounds.
#pragma once
#include <cstdint>

class Recording;

class Mixer {
public:
    struct Gain {
        float left = 1, right = 1;
        bool operator==(const Gain&) const = default;
    };
    static constexpr double soft = 0.01;  // seconds: the shortest slope

    static bool Open();  // false without a sound card
    static void Close();
    static void Pause(bool pauses);

    // Voices have numbers that grow. All of these do nothing for one that is over.
    static void Play(uint64_t voice, Recording& recording, bool loops, Gain gain, double fade, float pitch = 1);
    static void SetGain(uint64_t voice, Gain gain);
    static void Hold(uint64_t voice, bool isHeld);  // it stands still; its gain is to be set when it goes on
    static void Stop(uint64_t voice, double fade);

    static void Render(float* out, int frames);  // pairs of left and right
    static inline bool isOn = false;             // somebody renders
};
